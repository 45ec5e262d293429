/*
 * Shows one daily reward and claims it at the press of a button. Both ways to open it end in
 * `UpdateView`, which derives all that is shown from the offer and keeps the offer in `m_Data` for
 * `Draw` and `Claim`. After a sync, `Draw` looks the offer up again by its id, and closes the
 * popup if it is gone.
 */
#include "Progression/Gifts/DailyRewardClaimPopup.h"

#include "Account/UserProfile.h"
#include "Economy/EconomyBar.h"
#include "Layout/TransformHelper.h"
#include "Manager/RedrawOnSync.h"
#include "Manager/UIManager.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

namespace OlvexApp {

/// Null for an unknown id.
static std::shared_ptr<DailyRewardOfferDTO> FindOffer(int id)
{
    const auto& offers = UserProfile::Current()->Economy->DailyRewards->Offers;
    const auto offer = std::ranges::find(offers, id, &DailyRewardOfferDTO::Id);
    return offer == offers.end() ? nullptr : *offer;
}

void DailyRewardClaimPopup::Open(int id, Handler<> onClaimed)
{
    if (const auto offer = FindOffer(id)) Open(offer, std::move(onClaimed));
}

void DailyRewardClaimPopup::Open(std::shared_ptr<DailyRewardOfferDTO> data, Handler<> onClaimed)
{
    auto* const popup = UIManager::Instance()->OpenPopup<DailyRewardClaimPopup>();
    popup->m_OnClaimed = std::move(onClaimed);
    popup->UpdateView(std::move(data));
}

void DailyRewardClaimPopup::OnCreated()
{
    m_ClaimButton->OnClick.Add({this, &DailyRewardClaimPopup::Claim});
    RedrawOnSync(this, &DailyRewardClaimPopup::Draw);
}

void DailyRewardClaimPopup::Draw()
{
    if (const auto offer = FindOffer(m_Data->Id))
        UpdateView(offer);
    else
        Close();
}

void DailyRewardClaimPopup::UpdateView(std::shared_ptr<DailyRewardOfferDTO> data)
{
    m_Data = std::move(data);
    m_Face = DailyRewardFace::Of(*m_Data);
    m_LockText =
        StringHelper::TranslateTemplate(QStringLiteral("lbl_dailyreward_claim_locked"),
                                        {{StringIds::Params::Value, QString::number(m_Data->UnlockLevel)}});
    // Only the price counts here. Whether the reward is locked or already claimed is told by the
    // status properties.
    m_ClaimButton->SetInteractable(CanAfford(*m_Data));
    emit filled();
}

bool DailyRewardClaimPopup::CanAfford(const DailyRewardOfferDTO& data)
{
    const auto balance = UserProfile::Current()->Economy->Wallet->Balance(data.PaymentType);
    // A balance equal to the price is enough: 100 pays for 100. No balance at all means that the
    // resource isn't unlocked.
    return balance && *balance >= data.Price;
}

void DailyRewardClaimPopup::Claim(BaseButton*)
{
    // Both calls below get the same point, the button's place in the scene.
    const QVector3D place(TransformHelper::WorldPosition(m_ClaimButton));
    // The bar shows the payment before the claim is made, so the player sees it without waiting
    // for an answer.
    EconomyBar::Instance()->UpdateForOptimisticPayment({{m_Data->PaymentType, m_Data->Price}}, place);
    UserProfile::Current()->Economy->ClaimDailyReward(m_Data, place);
    // The caller hears of the claim while the popup is still open.
    m_OnClaimed();
    Close();
}

}
