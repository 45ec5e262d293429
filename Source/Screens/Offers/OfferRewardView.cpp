/*
 * Shows one reward as a button. `UpdateView` derives its face and decides whether it can be
 * tapped, and a tap then opens the popup for the card or the pack.
 */
#include "Offers/OfferRewardView.h"

#include "Collection/Inspect/DigitalCardInspectPopup.h"
#include "Collection/Packs/CardSetInspectPopup.h"

namespace OlvexApp {

void OfferRewardView::OnCreated()
{
    BaseButton::OnCreated();
    OnClick.Add({this, &OfferRewardView::Inspect});
}

void OfferRewardView::UpdateView(std::shared_ptr<const OfferRewardModel> data)
{
    m_Data = std::move(data);
    const int item = m_Data->ResourceId.value_or(0);
    m_Face = RewardFace::Of(m_Data->Type, m_Data->Amount, item);
    // A card that `DigitalCard::Get` doesn't find can't be tapped. `Inspect` relies on this and
    // does no lookup itself.
    const bool isKnownCard = m_Face.IsCard && DigitalCard::Get(item);
    SetInteractable(isKnownCard || m_Face.IsPack);
    emit filled();
}

QString OfferRewardView::Background() const
{
    if (m_Face.IsCard || m_Face.IsPack) return QStringLiteral("Card");
    return m_Data && m_Data->Type == ERewardType::Gem ? QStringLiteral("Gem") : QStringLiteral("Normal");
}

void OfferRewardView::Inspect(BaseButton*)
{
    if (m_Face.IsCard) {
        DigitalCardInspectPopup::OpenSimple(*m_Data->ResourceId, 0, this);
    } else {
        // Only cards and packs are interactable, so this is a pack.
        CardSetInspectPopup::Open(*m_Data->ResourceId);
    }
}

}
