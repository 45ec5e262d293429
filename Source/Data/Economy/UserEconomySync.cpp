/*
 * Lists the server data that is kept up to date for `UserEconomy`, and takes over the answers. An
 * entry joins a key, a fetch whose answer goes to a `take` function, and a read that turns the
 * held data into JSON for comparison. Taking an answer first merges it with local state, such as
 * unsent prices and claims. Some `take` functions return a handler that publishes the news apart
 * from the change itself. The draft and show models add entries of their own once they are loaded.
 */
#include "Account/UserSession.h"
#include "Analytics/Analytics.h"
#include "Economy/EconomyEvents.h"
#include "Economy/UserEconomy.h"
#include "EventHub.h"
#include "Events/DraftEventViewModel.h"
#include "Events/OlvexShowEventViewModel.h"
#include "Networking/RestAPI.h"
#include "Networking/RestAPI/CardSet.h"
#include "Networking/RestAPI/DailyRewards.h"
#include "Networking/RestAPI/Economy.h"
#include "Networking/RestAPI/IdleRewards.h"
#include "Networking/RestAPI/RewardsPage.h"
#include "Networking/RestAPI/Roads.h"
#include "Networking/RestAPI/User.h"

/// The entries of `UserEconomy` that a login fetches and the `Refresher` keeps fresh.
namespace OlvexApp {

using JsonHelper::SerializeUTF8;
using RestAPI::Present;

// The handler holds a copy of the pointer or list, so it publishes what was taken even if the
// field has been replaced by then.
template <class T>
static Handler<> Announce(const T& data)
{
    return [data] { EventHub<DataUpdatedEvent<T>>::Publish(data); };
}

std::vector<SyncedEntry> UserEconomy::SyncedEntries()
{
    // The remaining time differs between two answers that are otherwise equal, so it is blanked,
    // in a copy that leaves the held record alone. `DailyRewards` must be set.
    const auto readDaily = [this] {
        DailyRewardsDTO rewards = *DailyRewards;
        rewards.RemainingTime = {};
        return SerializeUTF8(rewards);
    };
    const auto takeDaily = [this](const std::shared_ptr<DailyRewardsDTO>& rewards) {
        Take(Present(rewards));
    };
    // Having no idle reward is a valid state and reads as `null`. The ticks and the claimable
    // amount are blanked in a copy, so a difference in them alone is no change.
    const auto readIdle = [this]() -> QByteArray {
        if (!IdleReward) return "null";
        IdleRewardDTO reward = *IdleReward;
        reward.RemainingTicks = {};
        reward.ClaimableAmount.clear();
        return SerializeUTF8(reward);
    };
    const auto takeIdle = [this](const std::shared_ptr<IdleRewardDTO>& reward) {
        Take(reward);
        return Announce(reward);
    };
    const auto readPages = [this] {
        // The server leaves out pages whose rewards are all claimed.
        auto pages = JsonHelper::Clone(RewardsPages);
        std::erase_if(pages, [](const auto& page) { return page->IsConsumed; });
        // The pages are clones, so the held ones keep their claim dates. Two lists that differ
        // only in these dates read the same.
        for (const auto& page : pages)
            for (const auto& item : page->Items) item->ClaimedDate.reset();
        return SerializeUTF8(pages);
    };
    const auto takePages = [this](const std::vector<std::shared_ptr<RewardsPageDTO>>& pages) { Take(pages); };
    const auto takeWallet = [this](const std::shared_ptr<WalletDTO>& wallet) -> Handler<> {
        Take(Present(wallet));
        return [] { EventHub<EconomyReloadedEvent>::Publish({}); };
    };
    const auto takeSettings = [this](const std::shared_ptr<EconomySettingsDTO>& settings) {
        Settings = Present(settings);
    };
    const auto takeStats = [this](const std::shared_ptr<ProfileStatsDTO>& stats) {
        ProfileStats = Present(stats);
    };
    const auto takePacks = [this](const std::vector<std::shared_ptr<CardSetDtoExtended>>& packs) {
        CardSets = packs;
        return Announce(packs);
    };
    // Announced at once, also during a tutorial's scenario, because this starts the download of their
    // pictures.
    const auto takeOffers = [this](const std::vector<std::shared_ptr<OfferModel>>& offers) {
        Offers = offers;
        Announce(Offers)();
    };
    // The field is captured by reference, so a read gives its value at the time of the call. The
    // entries must not outlive this object.
    const auto read = [](const auto& field) { return [&field] { return SerializeUTF8(field); }; };
    std::vector<SyncedEntry> entries{
        RoadEntry(ESyncedEntry::TrophyRoad, ERoadType::Trophy, &UserEconomy::TrophyRoad,
                  &RestAPI::Roads::Trophy),
        RoadEntry(ESyncedEntry::LevelRoad, ERoadType::Level, &UserEconomy::LevelRoad, &RestAPI::Roads::Level),
        RoadEntry(ESyncedEntry::VipRoad, ERoadType::Vip, &UserEconomy::VipRoad, &RestAPI::Roads::Vip),
        {ESyncedEntry::Wallet, FetchBy(&RestAPI::Economy::Wallet, takeWallet), read(Wallet), true},
        {ESyncedEntry::Settings, FetchBy(&RestAPI::Economy::UnlockSettings, takeSettings), read(Settings)},
        {ESyncedEntry::CardSets, FetchBy(&RestAPI::CardSet::Info, takePacks), read(CardSets)},
        {ESyncedEntry::ProfileStats, FetchBy(&RestAPI::User::Profile, takeStats), read(ProfileStats), true},
        {ESyncedEntry::DailyRewards, FetchBy(&RestAPI::DailyRewards::Info, takeDaily), readDaily, true},
        {ESyncedEntry::IdleReward, FetchBy(&RestAPI::IdleRewards::Info, takeIdle), readIdle, true},
        {ESyncedEntry::RewardsPages,
         FetchBy(&RestAPI::RewardsPage::Info, takePages),
         readPages,
         true,
         {"Reward"}},
        DraftEntry(),
        {ESyncedEntry::Offers, FetchBy(&FetchOffers, takeOffers), read(Offers), true, {"Offer"}},
    };
    if (DraftEventViewModel)
        std::ranges::move(DraftEventViewModel->SyncedEntries(), std::back_inserter(entries));
    // A loaded show model brings its own entry for the contests and replaces `ShowEntry`.
    // `DraftEntry` stays in the list, because it also updates a model that exists.
    if (OlvexShowEventViewModel)
        std::ranges::move(OlvexShowEventViewModel->SyncedEntries(), std::back_inserter(entries));
    else
        entries.push_back(ShowEntry());
    return entries;
}

template <class T>
SyncedEntry UserEconomy::RoadEntry(ESyncedEntry entry, ERoadType type, Road<T> UserEconomy::*field,
                                   Task<Road<T>> (*fetch)(std::stop_token))
{
    const auto take = [=, this](const Road<T>& road) -> Handler<> {
        const Road<T> before = this->*field;
        Take(type, this->*field, Present(road));
        // Without a change, the old object is kept. Open roads compare the pointer, and don't draw the same
        // road again.
        if (before && SerializeUTF8(before) == SerializeUTF8(road)) this->*field = before;
        // The first road taken has no predecessor and announces no level. A step from level 4 to 5
        // publishes 5, and so would a fall from 6 to 5.
        const bool isNewLevel = before && before->UserLevel != road->UserLevel;
        if (isNewLevel && type == ERoadType::Trophy) Analytics::SetArena(road->UserLevel);
        return [=] {
            EventHub<DataUpdatedEvent<Road<T>>>::Publish(road);
            EventHub<EconomyReloadedEvent>::Publish({});
            if (isNewLevel) EventHub<RoadLevelChangedEvent>::Publish({type, road->UserLevel});
        };
    };
    return {entry, FetchBy(fetch, take), [=, this] { return SerializeUTF8(this->*field); },
            type == ERoadType::Trophy};
}

void UserEconomy::Take(const std::shared_ptr<WalletDTO>& wallet)
{
    // The server's amounts don't contain these prices yet. With 500 in the answer and an unsent
    // price of 120, the wallet holds 380. Otherwise a fetch would give the player the 120 back for
    // a while.
    for (const auto& [resource, price] : m_UnsentPrices) wallet->Add(resource, -price);
    Wallet = wallet;
}

void UserEconomy::Take(const std::shared_ptr<DailyRewardsDTO>& rewards)
{
    // This must come before the assignment, while `DailyRewards` still points to the old record.
    KeepClaims(*rewards);
    DailyRewards = rewards;
    // A server that is late with the next ones may give no time. Then the day stays over.
    if (rewards->RemainingTime != TimeSpan())
        DailyRewardsEnd = UserSession::ServerTime() + rewards->RemainingTime;
}

void UserEconomy::Take(const std::shared_ptr<IdleRewardDTO>& reward)
{
    // The answer may be older than a claim that is still open, and would show the claimed amount
    // again.
    if (reward && m_OpenIdleClaims > 0) reward->ClaimableAmount.clear();
    IdleReward = reward;
}

/// Pages that are known already keep their record, since one may be open. What was claimed there stays
/// claimed.
void UserEconomy::Take(const std::vector<std::shared_ptr<RewardsPageDTO>>& pages)
{
    const auto known = std::exchange(RewardsPages, pages);
    for (auto& page : RewardsPages) {
        const auto same = std::ranges::find(known, page->Id, &RewardsPageDTO::Id);
        if (same == known.end()) continue;
        // An old item counts as claimed if it was so before, if the answer lacks it, or if the
        // answer says so. With old items 1, 2 and 3 and an answer that has 2 unclaimed and 3
        // claimed, 1 and 3 become claimed and 2 stays as it was.
        for (const auto& item : (*same)->Items) {
            const auto now = std::ranges::find(page->Items, item->Id, &RewardsPageDTO::RewardItem::Id);
            item->Claimed |= now == page->Items.end() || (*now)->Claimed;
        }
        page = *same;
    }
}

// The events

SyncedEntry UserEconomy::DraftEntry()
{
    using Model = std::shared_ptr<OlvexApp::DraftEventViewModel>;
    // Screens hold the model, so the old one takes over the new one's data.
    const auto take = [this](const Model& model) -> Handler<> {
        if (DraftEventViewModel) return DraftEventViewModel->Take(model.get());
        DraftEventViewModel = model;
        // Without a signed-in player, the model's `OnLoggedIn` makes this call later.
        if (!model || !UserSession::Current()) return {};
        model->BeginWithPlayer();
        return [status = model->EventData->Status] {
            EventHub<DraftEventStatusChangedEvent>::Publish({status});
        };
    };
    const auto read = [this] { return DraftEventViewModel ? DraftEventViewModel->Read() : "null"; };
    return {ESyncedEntry::Draft,
            FetchBy<Model>(&OlvexApp::DraftEventViewModel::Load, take),
            read,
            true,
            {"DraftEvent"}};
}

/// Used while the client knows no contests.
SyncedEntry UserEconomy::ShowEntry()
{
    using Model = std::shared_ptr<OlvexApp::OlvexShowEventViewModel>;
    const auto take = [this](const Model& model) { OlvexShowEventViewModel = model; };
    // Only the existence of the model counts here. Once there is one, `SyncedEntries` asks the
    // model for its entries instead.
    const auto read = [this] { return SerializeUTF8(OlvexShowEventViewModel != nullptr); };
    return {ESyncedEntry::Show, FetchBy<Model>(&OlvexApp::OlvexShowEventViewModel::Load, take), read, true};
}

}
