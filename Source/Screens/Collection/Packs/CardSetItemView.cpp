/*
 * Draws one pack with its prices and state, and on a tap opens the purchase popup or, for a locked
 * pack, the popup that explains the lock. The pack is shared and kept in m_Data, so UpdateView
 * without arguments can draw it again after its values or payByGem have changed.
 */
#include "Collection/Packs/CardSetItemView.h"

#include "Collection/Packs/CardSetLockedPopup.h"
#include "Collection/Packs/CardSetPurchasePopup.h"
#include "Economy/RewardLib.h"
#include "Scene.h"
#include "Settings/Assets.h"
#include "Themes/Themable.h"

namespace OlvexApp {

void CardSetItemView::OnCreated()
{
    BaseButton::OnCreated();
    OnClick.Add({this, &CardSetItemView::Open});
}

void CardSetItemView::Open(BaseButton*)
{
    if (!m_Data) return;
    if (m_Data->IsUnlocked) {
        CardSetPurchasePopup::Open(m_Data->Id, m_PayByGem);
    } else {
        CardSetLockedPopup::Open(m_Data->Id, m_PayByGem);
    }
}

void CardSetItemView::UpdateView(std::shared_ptr<CardSetDtoExtended> pack)
{
    m_Data = std::move(pack);
    UpdateView();
}

void CardSetItemView::UpdateView()
{
    if (!m_Data) return;
    m_Face = PackFace::Of(*m_Data);
    m_ResourcePrice = m_PayByGem ? m_Data->GemCost : m_Data->GoldCost;
    m_TokenPrice = m_PayByGem ? 0 : m_Data->TokenCost;
    const RewardLib::Item* const token = RewardLib::Get().GetRewardInfo(m_Data->TokenType);
    // A token type that the library doesn't know leaves the icon empty.
    m_TokenIcon = token ? Assets::Url(token->Icon) : QUrl();
    emit filled();

    const auto isOwned = [](const auto& card) { return card.second; };
    // Also true for a pack whose ownership table is empty.
    const bool isComplete = std::ranges::all_of(m_Data->CardsOwnershipStatus, isOwned);
    // Locked goes before completed: a locked pack shows "Locked" even when the player owns all its
    // cards.
    m_StateSelector->SetPage(!m_Data->IsUnlocked ? "Locked" : isComplete ? "Completed" : "Normal");
    SetActive(m_PromoteFx, m_Data->IsUnlocked && !isComplete && m_Data->Promote);
    ThemableExt::SetThemeInChildren(this, *m_StateTheme, m_Data->IsUnlocked ? "Normal" : "Locked");
}

}
