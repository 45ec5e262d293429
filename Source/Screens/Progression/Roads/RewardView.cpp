/*
 * Shows a reward's face and status, and passes taps on its button to the view model. `Bind` goes
 * through `UpdateView`, and that through `UpdateStatusView`, so `changed` is emitted once, after
 * all state is set.
 */
#include "Progression/Roads/RewardView.h"

#include "Account/UserProfile.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

namespace OlvexApp {

void RewardView::OnCreated()
{
    // Reads the view model at the time of the tap, so binding another reward needs no new handler.
    // The local copy keeps the view model alive even if a handler binds the view anew.
    const auto tell = [this](BaseButton*) {
        if (const auto viewModel = m_ViewModel) viewModel->Clicked.Raise(this);
    };
    if (m_Button) m_Button->OnClick.Add({this, tell});
}

void RewardView::Bind(std::shared_ptr<RewardViewModel> viewModel)
{
    m_ViewModel = std::move(viewModel);
    UpdateView(m_ViewModel->Data);
}

void RewardView::UpdateView(std::shared_ptr<RewardDTO> data)
{
    m_Data = std::move(data);
    const int item = ItemIn(m_Data->Payload, m_Data->Type).value_or(0);
    m_Face = RewardFace::Of(m_Data->Type, m_Data->Amount, item);
    UpdateStatusView(false);
}

void RewardView::UpdateStatusView(bool claiming)
{
    // Must come before the next line, which overwrites what was shown until now. After a claim has
    // been shown, a second call with `true` finds false here and starts no animation.
    m_IsClaiming = claiming && m_SaysClaimable;
    m_SaysClaimable = IsClaimable();
    if (m_Button) m_Button->SetInteractable(IsClaimable());
    emit changed();
}

QString RewardView::ClaimPopup() const
{
    switch (m_Data ? m_Data->Type : ERewardType::NotSet) {
    case ERewardType::Instant: return QStringLiteral("InstantRewardPopup");
    case ERewardType::SingleCard: return QStringLiteral("SingleCardRewardPopup");
    case ERewardType::CardPack: return QStringLiteral("CardSetOpeningPopup");
    case ERewardType::NotSet:
    case ERewardType::Gem:
    case ERewardType::Gold:
    case ERewardType::TokenA:
    case ERewardType::TokenB:
    case ERewardType::TokenC:
    case ERewardType::OlvexShowWeeklyScore:
    case ERewardType::OlvexShowSeasonalScore:
    case ERewardType::WorldCupWeeklyScore:
    case ERewardType::WorldCupSeasonalScore: break;
    }
    return {};
}

QString RewardView::UnlockLabel() const
{
    const auto player = UserProfile::Current();
    if (!IsLocked() || !player || player->Economy->LevelRoad->UserLevel >= m_Data->UnlockLevel) return {};
    return StringHelper::TranslateTemplate(
        StringIds::UnlockAtLevel, {{QStringLiteral("{LEVEL}"), QString::number(m_Data->UnlockLevel)}});
}

}
