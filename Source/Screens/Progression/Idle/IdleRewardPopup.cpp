/*
 * Shows what the idle chest holds and how fast it fills, and claims its contents. Open and the
 * update events lead to UpdateView, which hands the profile's record to one method each for the
 * time, the rates, the rewards and the button. Claim sets m_IsClaimed, which freezes all of them
 * until the popup closes, and OnDestroyed then fetches the next record. HadForceOpen is static and
 * outlives the popup: OpenWhenFull sets it, and Claim clears it.
 */
#include "Progression/Idle/IdleRewardPopup.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "DeferredCall.h"
#include "Economy/RewardLib.h"
#include "Home/Landing/WaitForTurn.h"
#include "Layout/TransformHelper.h"
#include "Manager/RedrawOnSync.h"
#include "Manager/UIManager.h"
#include "Progression/Idle/IdleProgress.h"
#include "Progression/Roads/LevelName.h"
#include "Scene.h"
#include "Settings/Assets.h"
#include "Texts/StringHelper.h"
#include "Texts/StringIds.h"

namespace OlvexApp {

using StringHelper::Translate;

static const QString ARENA_RATE_TEMPLATE_FALLBACK = QStringLiteral("لیگ {ARENA} :   {RATE}");
static const QString VIP_RATE_TEMPLATE_FALLBACK = QStringLiteral("VIP سطح {LEVEL} :   {RATE}");
static const QString RATE_TEMPLATE_FALLBACK = QStringLiteral("{VALUE} / دقیقه");

IdleRewardPopup* IdleRewardPopup::Open()
{
    auto* const popup = UIManager::Instance()->OpenPopup<IdleRewardPopup>();
    // Without a record this already calls Close on the popup that is returned.
    popup->UpdateView();
    return popup;
}

Task<bool> IdleRewardPopup::OpenWhenFull(QPointer<Menu> screen)
{
    if (!co_await WaitForTurn(screen)) co_return false;
    // After a claim, the chest is empty, though the server's next record may still be on its way.
    const auto player = UserProfile::Current();
    const auto reward = player ? player->Economy->IdleReward : nullptr;
    const bool isFull = reward && IdleProgress::IsComplete(*reward) && !reward->ClaimableAmount.empty();
    // The flag is exchanged only for a full chest, so a call that comes too early doesn't use up
    // the one opening. The first call with a full chest finds false and opens, and the next finds
    // true and gives up.
    if (!isFull || std::exchange(HadForceOpen, true)) co_return false;
    Open();
    co_return true;
}

void IdleRewardPopup::OnCreated()
{
    m_ClaimButton->OnClick.Add({this, &IdleRewardPopup::Claim});
    RedrawOnSync(this, &IdleRewardPopup::UpdateView);
    EventHub<DataUpdatedEvent<std::shared_ptr<IdleRewardDTO>>>::Subscribe(
        {this, &IdleRewardPopup::OnIdleRewardUpdated});
}

void IdleRewardPopup::OnEnabled()
{
    Popup::OnEnabled();
    Analytics::DesignEvent("Menu:Home:Idle Reward:Opened");
}

void IdleRewardPopup::ReportInfo() const { Analytics::DesignEvent("Menu:Home:Idle Reward:Info"); }

void IdleRewardPopup::OnDestroyed()
{
    Popup::OnDestroyed();
    // The claimed record isn't updated any more.
    const auto player = UserProfile::Current();
    if (m_IsClaimed && player) FireAndForget(player->Economy->FetchIdleReward());
}

// The contents. They are updated each second, and what hasn't changed isn't drawn again.

void IdleRewardPopup::OnIdleRewardUpdated(const DataUpdatedEvent<std::shared_ptr<IdleRewardDTO>>&)
{
    UpdateView();
}

void IdleRewardPopup::UpdateView()
{
    // What was claimed stays in sight until the popup closes.
    if (m_IsClaimed) return;
    const auto reward = UserProfile::Current()->Economy->IdleReward;
    if (!reward) return Close();
    UpdateRemainingTime(*reward);
    UpdateRates(reward->Rates);
    UpdateRewards(*reward);
    UpdateClaimableButton(*reward);
}

void IdleRewardPopup::UpdateRemainingTime(const IdleRewardDTO& reward)
{
    m_TimeGroupState->SetPage(IdleProgress::IsComplete(reward) ? "Full" : "Normal");
    m_Stage = IdleProgress::StageOf(reward);
    m_CycleProgress = IdleProgress::FillOf(reward);
    m_Time = IdleProgress::ClockText(reward.ElapsedTicks());
    emit updated();
}

static Decimal RateOf(const OrderedMap<EResourceType, Decimal>& rates, EResourceType type)
{
    // A resource without an entry brings nothing, so it counts as 0.
    const Decimal* const rate = rates.Find(type);
    return rate ? *rate : 0;
}

static QString ToText(const Decimal& rate) { return QString::fromStdString(rate.str()); }

static QUrl IconOf(EResourceType type)
{
    const RewardLib::Item* const info = RewardLib::Get().GetRewardInfo(type);
    return info ? Assets::Url(info->Icon) : QUrl();
}

/// Empty when it brings nothing.
static QString RateText(const Decimal& rate, const QString& id, const QString& fallback,
                        const QString& placeholder, const QString& value)
{
    if (rate <= 0) return {};
    const QString perMinute = Translate(QStringLiteral("idle_reward_rate_template"), RATE_TEMPLATE_FALLBACK);
    // The order matters: the text put in for {RATE} brings the placeholder of the value with it,
    // so the value has to come last. With level 2 and rate 5, the VIP fallback first gets its 2,
    // then "{VALUE}" per minute, and then 5 per minute.
    return Translate(id, fallback)
        .replace(placeholder, value)
        .replace("{RATE}", perMinute)
        .replace(StringIds::Params::Value, ToText(rate));
}

void IdleRewardPopup::UpdateRates(const IdleRewardDTO::InstantRewardRates& rates)
{
    m_CoinRate->Fill(IconOf(EResourceType::Gold), ToText(rates.OfMinute(EResourceType::Gold)));
    const auto comesIn = [&](EResourceType type) { return rates.OfMinute(type) > 0; };
    constexpr auto& Order = ResourceRewards::Order;
    // Takes the first token with a rate, so the sequence in Order decides which one is shown if
    // several come in.
    const auto token =
        std::ranges::find_if(Order, [&](EResourceType type) { return IsToken(type) && comesIn(type); });
    if (token != Order.end()) m_TokenRate->Fill(IconOf(*token), ToText(rates.OfMinute(*token)));
    // Without any token the item keeps its former contents, but is hidden.
    SetActive(m_TokenRate, token != Order.end());

    const auto economy = UserProfile::Current()->Economy;
    const QString arena = ArenaName(economy->TrophyRoad->UserLevel);
    // The text names one level less than the road counts: a UserLevel of 4 is shown as 3.
    const QString vipLevel = QString::number(economy->VipRoad->UserLevel - 1);
    int shown = 0;
    for (int i = 0; i < m_RateInfoItems.size(); ++i) {
        // Items and resources are matched by index alone. QML may therefore declare no more items
        // than Order has entries, and has to keep to its sequence.
        const EResourceType type = Order[std::size_t(i)];
        IdleRewardRateInfoItem* const item = m_RateInfoItems[i];
        item->Fill(IconOf(type),
                   RateText(RateOf(rates.ArenaRate, type),
                            QStringLiteral("idle_reward_normal_rate_info_template"),
                            ARENA_RATE_TEMPLATE_FALLBACK, QStringLiteral("{ARENA}"), arena),
                   RateText(RateOf(rates.VipRate, type), QStringLiteral("idle_reward_vip_rate_info_template"),
                            VIP_RATE_TEMPLATE_FALLBACK, QStringLiteral("{LEVEL}"), vipLevel));
        SetActive(item, comesIn(type));
        shown += comesIn(type);
    }
    // The coin and token items above cover two rates at most, so the button appears from the third
    // resource on.
    SetActive(m_MoreRatesButton, shown > 2);
}

void IdleRewardPopup::UpdateRewards(const IdleRewardDTO& reward)
{
    ResourceAmounts amounts;
    // The fraction is cut off, so 2.7 is shown as 2. A full chest with just 0.4 shows 0 here,
    // though it can be claimed.
    for (const auto& [type, amount] : reward.ClaimableAmount) amounts[type] = amount.convert_to<int>();
    m_Rewards->Show(amounts);
}

void IdleRewardPopup::UpdateClaimableButton(const IdleRewardDTO& reward)
{
    // The server keeps less than a whole coin, token or gem for the next claim. But a full chest fills again
    // only after a claim, however little it holds.
    const bool isFull = IdleProgress::IsComplete(reward);
    // If 0.4 coins are all there is, a chest that is still filling gets the page "Disable", and a
    // full one gets "Full". With 1 coin, the filling chest gets "Active".
    const auto isEnough = [=](const auto& entry) { return isFull ? entry.second > 0 : entry.second >= 1; };
    const bool isAny = std::ranges::any_of(reward.ClaimableAmount, isEnough);
    m_ClaimButton->SetInteractable(isAny);
    m_ClaimButtonState->SetPage(!isAny ? "Disable" : isFull ? "Full" : "Active");
}

void IdleRewardPopup::Claim(BaseButton*)
{
    constexpr double CloseDelay = 0.5;
    // The popup stays open for the length of CloseDelay, and a second tap in that time must not
    // claim again.
    m_ClaimButton->SetInteractable(false);
    // Set before the claim, so that an update caused by it doesn't replace the rewards the player
    // is looking at.
    m_IsClaimed = true;
    DeferredCall::Delayed(this, CloseDelay, {this, [this] { Close(); }});

    const auto economy = UserProfile::Current()->Economy;
    // Has to be read before the claim, which empties the chest. Otherwise the event below couldn't
    // tell a full chest from a partly filled one.
    const bool isComplete = IdleProgress::IsComplete(*economy->IdleReward);
    economy->ClaimIdleReward(QVector3D(TransformHelper::WorldPosition(m_ClaimButton)));
    // The chest has been emptied, so it may open by itself again once it is full.
    HadForceOpen = false;
    Analytics::DesignEvent(isComplete ? "Menu:Home:Idle Reward:Claimed Best"
                                      : "Menu:Home:Idle Reward:Claimed");
    emit claimed();
}

}
