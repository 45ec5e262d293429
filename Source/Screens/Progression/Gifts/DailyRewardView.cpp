/*
 * Shows one daily reward and turns a tap on it into a claim. UpdateView keeps the offer's id and
 * what the view displays, not the offer itself, so a tap looks the offer up again in the profile
 * by that id. A free, claimable offer is claimed at once, and any other goes through the popup.
 * Both ways end in ShowClaimed, which raises m_IsPaying and waits until UIManager counts no popup
 * before paidOut is emitted.
 */
#include "Progression/Gifts/DailyRewardView.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "CollectionHelper.h"
#include "DeferredCall.h"
#include "Layout/TransformHelper.h"
#include "Manager/UIManager.h"
#include "Progression/Gifts/DailyRewardClaimPopup.h"
#include "Sound/BundleSound.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

namespace OlvexApp {

void DailyRewardView::OnCreated()
{
    BaseButton::OnCreated();
    OnClick.Add({this, &DailyRewardView::OnTap});
}

void DailyRewardView::UpdateView(const DailyRewardOfferDTO& data)
{
    // This has to run before m_Id is overwritten, because it compares with the old id. A refresh
    // with the same claimed offer lets a running payout go on, while another id or status ends it.
    // It can clear the flag but never raise it.
    m_IsPaying &= m_Id == data.Id && data.Status == ERewardStatus::Claimed;
    m_Id = data.Id;
    const bool isAvailable = data.Id != 0 && data.Status != ERewardStatus::Invalid;
    SetInteractable(isAvailable);
    m_LockSelector->SetPage(isAvailable ? "Available" : "Unavailable");
    m_UnavailableText =
        StringHelper::TranslateTemplate(QStringLiteral("lbl_dailyreward_unavailable"),
                                        {{StringIds::Params::Value, QString::number(data.UnlockLevel)}});
    // A price of 0 skips the question of what the player can afford.
    m_IsWithinReach = isAvailable && data.Status == ERewardStatus::Claimable &&
                      (data.Price == 0 || DailyRewardClaimPopup::CanAfford(data));
    if (isAvailable) {
        m_Face = DailyRewardFace::Of(data);
        m_Status = data.Status;
    }
    emit filled();
}

void DailyRewardView::SetLoading()
{
    m_LockSelector->SetPage("Loading");
    SetInteractable(false);
}

std::shared_ptr<DailyRewardOfferDTO> DailyRewardView::Data() const
{
    const auto isIt = [this](const auto& offer) { return offer->Id == m_Id; };
    return CollectionHelper::FirstOrDefault(UserProfile::Current()->Economy->DailyRewards->Offers, isIt,
                                            std::shared_ptr<DailyRewardOfferDTO>());
}

void DailyRewardView::OnTap(BaseButton*)
{
    const auto data = Data();
    if (!data)
        return Log::Error(
            QStringLiteral(
                "Failed to claim daily reward, because there is no daily reward found with id -> %1")
                .arg(m_Id));
    if (data->Price != 0 || data->Status != ERewardStatus::Claimable) {
        const auto sounds = SoundManager::Instance()->GetSoundAssetBundle();
        if (sounds && sounds->GenericClick) sounds->GenericClick->Play();
        // The profile's offer may have been replaced while the popup was open, so it is looked up
        // again. If it's gone, the captured one, kept alive by the lambda, is shown.
        const auto showClaimed = [=, this] {
            const auto present = Data();
            ShowClaimed(present ? *present : *data, QStringLiteral("Purchase"));
        };
        DailyRewardClaimPopup::Open(m_Id, {this, showClaimed});
    } else {
        PlayBundleSound(&SoundAssetBundle::DailyRewardViewSounds, &DailyRewardViewSounds::ClaimSound);
        UserProfile::Current()->Economy->ClaimDailyReward(data,
                                                          QVector3D(TransformHelper::WorldPosition(this)));
        ShowClaimed(*data, QStringLiteral("Claimed Reward"));
    }
}

void DailyRewardView::ShowClaimed(const DailyRewardOfferDTO& data, const QString& event)
{
    UpdateView(data);
    Analytics::DesignEvent(QStringLiteral("Menu:Shop:Daily Reward:%1:%2").arg(data.SlotNo).arg(event));
    // Raised after UpdateView, which can only clear the flag. The second signal tells QML about
    // it.
    m_IsPaying = true;
    emit filled();
    PayOutWhenSeen();
}

/// Hiding the shop ends the wait, so it begins again when the shop is shown.
void DailyRewardView::OnEnabled()
{
    if (m_IsPaying) PayOutWhenSeen();
}

void DailyRewardView::PayOutWhenSeen()
{
    const auto isSeen = [] { return UIManager::Instance()->PopupCount() == 0; };
    const auto payOut = [this] {
        // Lowered first, so that whoever handles paidOut already reads isPaying as false.
        m_IsPaying = false;
        emit filled();
        emit paidOut();
    };
    DeferredCall::WaitUntil(this, isSeen, {this, payOut});
}

}
