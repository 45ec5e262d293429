#include "Economy/UserEconomy.h"

#include "Account/UserProfile.h"
#include "Analytics/Analytics.h"
#include "Economy/EconomyEvents.h"
#include "Economy/IEconomyBar.h"
#include "EventHub.h"
#include "Events/DraftEventViewModel.h"
#include "Events/OlvexShowEventViewModel.h"
#include "JsonHelper.h"
#include "Networking/EconomyQueue.h"
#include "Networking/RemoteConfig.h"
#include "Networking/RestAPI.h"
#include "Networking/RestAPI/Economy.h"
#include "Networking/RestAPI/Offer.h"
#include "Networking/RestAPI/Roads.h"
#include "Timer.h"

namespace OlvexApp {

using RestAPI::Present;

UserEconomy::~UserEconomy() { Dispose(); }

void UserEconomy::Dispose()
{
    EndLife();
    if (m_IdleRewardTimer) m_IdleRewardTimer->Dispose();
    if (DraftEventViewModel) DraftEventViewModel->Dispose();
    if (OlvexShowEventViewModel) OlvexShowEventViewModel->Dispose();
}

// The load

Task<std::shared_ptr<UserEconomy>> UserEconomy::Create(std::stop_token ct)
{
    const auto economy = std::make_shared<UserEconomy>();
    for (const SyncedEntry& entry : economy->SyncedEntries()) {
        const SyncedEntry::ApplyAnswer take = co_await entry.Fetch(ct);
        take();
    }
    economy->StartIdleRewardTimer();
    economy->TrophyLastSeenClaimableRewardScore = economy->GetTrophyLastClaimableRewardScore();
    economy->VipLastSeenClaimableRewardScore = economy->GetVipLastClaimableRewardScore();
    co_return economy;
}

std::shared_ptr<UserEconomy> UserEconomy::Clone(const UserEconomy& economy)
{
    auto copy = Mock(JsonHelper::Clone(economy.Wallet), JsonHelper::Clone(economy.LevelRoad),
                     JsonHelper::Clone(economy.TrophyRoad), JsonHelper::Clone(economy.VipRoad));
    copy->Settings = JsonHelper::Clone(economy.Settings);
    copy->ProfileStats = JsonHelper::Clone(economy.ProfileStats);
    copy->IdleReward = JsonHelper::Clone(economy.IdleReward);
    // The lessons fill it, also for players who have no idle income yet.
    if (!copy->IdleReward) {
        copy->IdleReward = std::make_shared<IdleRewardDTO>();
        copy->IdleReward->CycleTotalTicks = copy->IdleReward->RemainingTicks = std::chrono::hours(8);
    }
    copy->DailyRewards = JsonHelper::Clone(economy.DailyRewards);
    copy->DailyRewardsEnd = economy.DailyRewardsEnd;
    copy->RewardsPages = JsonHelper::Clone(economy.RewardsPages);
    copy->Offers = JsonHelper::Clone(economy.Offers);
    for (const auto& pack : economy.CardSets) {
        copy->CardSets.push_back(JsonHelper::Clone(pack));
        copy->CardSets.back()->TierIndex = pack->TierIndex;
        copy->CardSets.back()->SetIndex = pack->SetIndex;
    }
    if (economy.DraftEventViewModel) copy->DraftEventViewModel = economy.DraftEventViewModel->Clone();
    if (economy.OlvexShowEventViewModel)
        copy->OlvexShowEventViewModel = economy.OlvexShowEventViewModel->Clone();
    copy->m_OpenClaims = economy.m_OpenClaims;
    copy->StartIdleRewardTimer();
    return copy;
}

std::shared_ptr<UserEconomy> UserEconomy::Mock(std::shared_ptr<WalletDTO> wallet,
                                               std::shared_ptr<RoadDTO<UserLevelDTO>> levelRoad,
                                               std::shared_ptr<RoadDTO<TrophyLevelDTO>> trophyRoad,
                                               std::shared_ptr<RoadDTO<VipLevelDTO>> vipRoad)
{
    auto economy = std::make_shared<UserEconomy>();
    economy->Wallet = std::move(wallet);
    economy->LevelRoad = std::move(levelRoad);
    economy->TrophyRoad = std::move(trophyRoad);
    economy->VipRoad = std::move(vipRoad);
    return economy;
}

// Refreshes

template <class T>
Task<UserEconomy::Road<T>> UserEconomy::FetchRoad(ERoadType type, Road<T> UserEconomy::*field,
                                                  Task<Road<T>> (*fetch)(std::stop_token), std::stop_token ct)
{
    const int level = (this->*field)->UserLevel;
    const Road<T> road = Present(co_await fetch(ct));
    Take(type, this->*field, road);
    EventHub<DataUpdatedEvent<Road<T>>>::Publish(road);
    if (road->UserLevel != level) co_await OnRoadLevelChanges(type, road->UserLevel, ct);
    co_return this->*field;
}

Task<UserEconomy::Road<TrophyLevelDTO>> UserEconomy::FetchTrophyRoad(std::stop_token ct)
{
    return FetchRoad(ERoadType::Trophy, &UserEconomy::TrophyRoad, &RestAPI::Roads::Trophy, ct);
}

Task<UserEconomy::Road<UserLevelDTO>> UserEconomy::FetchLevelRoad(std::stop_token ct)
{
    return FetchRoad(ERoadType::Level, &UserEconomy::LevelRoad, &RestAPI::Roads::Level, ct);
}

Task<UserEconomy::Road<VipLevelDTO>> UserEconomy::FetchVipRoad(std::stop_token ct)
{
    return FetchRoad(ERoadType::Vip, &UserEconomy::VipRoad, &RestAPI::Roads::Vip, ct);
}

Task<> UserEconomy::OnRoadLevelChanges(ERoadType road, int level, std::stop_token ct)
{
    if (road == ERoadType::Trophy) Analytics::SetArena(level);
    if (road == ERoadType::Level) {
        co_await ResetWallet(ct);
        co_await FetchTrophyRoad(ct);
        co_await FetchVipRoad(ct);
    }
    co_await FetchIdleReward(ct);
    co_await FetchDailyRewards(ct);
    EventHub<RoadLevelChangedEvent>::Publish({road, level});
}

Task<> UserEconomy::Update(ESyncedEntry entry, std::stop_token ct)
{
    const auto entries = SyncedEntries();
    const auto known = std::ranges::find(entries, SyncedEntryKey(entry), &SyncedEntry::Key);
    const SyncedEntry::ApplyAnswer take = co_await known->Fetch(ct);
    take()();
}

Task<std::shared_ptr<IdleRewardDTO>> UserEconomy::FetchIdleReward(std::stop_token ct)
{
    co_await Update(ESyncedEntry::IdleReward, ct);
    co_return IdleReward;
}

Task<std::vector<std::shared_ptr<CardSetDtoExtended>>> UserEconomy::FetchCardSets(std::stop_token ct)
{
    co_await Update(ESyncedEntry::CardSets, ct);
    co_return CardSets;
}

Task<std::shared_ptr<DailyRewardsDTO>> UserEconomy::FetchDailyRewards(std::stop_token ct)
{
    co_await Update(ESyncedEntry::DailyRewards, ct);
    co_return DailyRewards;
}

Task<std::shared_ptr<ProfileStatsDTO>> UserEconomy::FetchProfileStat(std::stop_token ct)
{
    co_await Update(ESyncedEntry::ProfileStats, ct);
    co_return ProfileStats;
}

Task<std::shared_ptr<WalletDTO>> UserEconomy::ResetWallet(std::stop_token ct)
{
    WalletDTO before;
    std::shared_ptr<WalletDTO> wallet;
    do {
        before = *Wallet;
        wallet = Present(co_await RestAPI::Economy::Wallet(ct));
        // What the player has gained or paid meanwhile isn't in this answer.
    } while (*Wallet != before);
    Take(wallet);
    co_return wallet;
}

UserEconomy::WalletHold UserEconomy::HoldWallet()
{
    if (const WalletHold hold = m_WalletHold.lock()) return hold;
    const auto letGo = [this, life = LifeGuard::Of(this), calls = EconomyQueue::Current()](const void*) {
        // Once the server has refused a call, only a new login sets the wallet right.
        if (!life.IsGone() && calls->IsOpen() && !HasTutorialCopy() && IEconomyBar::Current)
            IEconomyBar::Current->CompareWallet();
    };
    const WalletHold hold(this, letGo);
    m_WalletHold = hold;
    return hold;
}

Task<std::vector<std::shared_ptr<OfferModel>>> UserEconomy::FetchOffers(std::stop_token ct)
{
    if (!RemoteConfig::FeatureFlag::IsOfferEnabled()) co_return {};
    co_return co_await RestAPI::Offer::GetOffers(ct);
}

// What screens ask

static int LastClaimableScore(const IRoadDTO& road)
{
    int score = 0;
    for (const auto& reward : road.Rewards)
        if (reward->Status == ERewardStatus::Claimable) score = std::max(score, reward->Score);
    return score;
}

int UserEconomy::GetTrophyLastClaimableRewardScore() const { return LastClaimableScore(*TrophyRoad); }
int UserEconomy::GetVipLastClaimableRewardScore() const { return LastClaimableScore(*VipRoad); }

bool UserEconomy::HasTutorialCopy() const
{
    const auto player = UserProfile::Current();
    return player && player->Economy.get() != this;
}

// Idle income

void UserEconomy::StartIdleRewardTimer()
{
    m_IdleRewardTimer = Timer::Create(std::chrono::seconds(1), true, {this, &UserEconomy::IdleReward_Tick});
}

void UserEconomy::IdleReward_Tick()
{
    if (!IdleReward || IdleReward->RemainingTicks <= TimeSpan(0)) return;
    IdleReward->RemainingTicks =
        std::max<TimeSpan>(IdleReward->RemainingTicks - std::chrono::seconds(1), TimeSpan(0));
    const auto elapsed = std::chrono::floor<std::chrono::seconds>(IdleReward->ElapsedTicks()).count();
    if (elapsed >= 60 && elapsed % 60 == 0) IdleReward_IncreaseClaimable();
    if (HasTutorialCopy()) return;
    EventHub<DataUpdatedEvent<std::shared_ptr<IdleRewardDTO>>>::Publish(IdleReward);
}

void UserEconomy::IdleReward_IncreaseClaimable()
{
    const auto claimable = IdleReward->ClaimableAmount;
    for (const auto& [type, amount] : claimable)
        IdleReward->ClaimableAmount[type] = amount + IdleReward->Rates.OfMinute(type);
}

}
