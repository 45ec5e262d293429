/*
 * Holds the contests with their tables and winners, the fan poll and the promotion campaigns.
 * `Load` fetches them all once and then subscribes to the server's messages. After that, messages
 * either change a record directly or mark an entry as stale, and the entries from `SyncedEntries`
 * bring the answers back to the `Take` overloads. These replace missing parts with defaults, which
 * the rest of the code relies on. After a match, the running tables are fetched and compared with
 * the scores announced last, to show what the player has gained.
 */
#include "Events/OlvexShowEventViewModel.h"

#include "Account/UserProfile.h"
#include "Economy/IEconomyBar.h"
#include "EventHub.h"
#include "JsonHelper.h"
#include "Networking/HttpRequestException.h"
#include "Networking/RemoteConfig.h"
#include "Networking/RestAPI/OlvexShow.h"
#include "Networking/RestAPI/PromotionEvent.h"

namespace OlvexApp {

// The load

Task<std::shared_ptr<OlvexShowEventViewModel>> OlvexShowEventViewModel::Load(std::stop_token ct)
{
    using Flag = RemoteConfig::FeatureFlag;
    // One of the two features is enough to need the model. The poll and the campaigns check their
    // own flags again below.
    if (!Flag::IsOlvexShowEnabled() && !Flag::IsPromotionEnabled()) co_return nullptr;
    const auto contests = co_await RestAPI::OlvexShow::GetEvents(ct);
    if (!contests || !contests->Events) co_return nullptr;

    const auto model = std::make_shared<OlvexShowEventViewModel>();
    model->Events = *contests->Events;
    model->ScoreSetting = contests->ScoreSetting;
    // Failures in here are only logged, so a missing table doesn't stop the load. A failed request
    // for the campaigns below does.
    co_await model->LoadResults(ct);
    if (Flag::IsPromotionEnabled()) model->Take(co_await RestAPI::PromotionEvent::GetActiveEvents(ct));
    model->Listen();
    co_return model;
}

/// Logs a failure instead of throwing it: the game works without these data.
static Task<> WithoutFailure(Task<> request)
{
    try {
        co_await std::move(request);
    } catch (...) {
        Log::CurrentException();
    }
}

Task<> OlvexShowEventViewModel::LoadResults(std::stop_token ct)
{
    std::vector<Task<>> tables;
    // The requests are all made before the first one is awaited. `WithoutFailure` wraps each of
    // them, so one failure doesn't keep the others from being awaited.
    for (const auto& event : Events) tables.push_back(WithoutFailure(UpdateLeaderboard(event->Id, ct)));
    for (const Task<>& table : tables) co_await table;

    std::vector<Task<>> winners;
    for (const auto& event : Events)
        if (event->Status == EOlvexShowEventStatus::Result)
            winners.push_back(WithoutFailure(LoadWinners(event->Id, ct)));
    for (const Task<>& list : winners) co_await list;

    if (RemoteConfig::FeatureFlag::IsOlvexShowEnabled()) co_await WithoutFailure(LoadFanSideState(ct));
}

Task<> OlvexShowEventViewModel::LoadWinners(int eventId, std::stop_token ct)
{
    Take(eventId, co_await RestAPI::OlvexShow::GetWinners(eventId, ct));
}

Task<> OlvexShowEventViewModel::LoadFanSideState(std::stop_token ct)
{
    Take(co_await RestAPI::OlvexShow::GetFanSideState(ct));
}

void OlvexShowEventViewModel::Take(const std::shared_ptr<OlvexApp::FanSideState>& state)
{
    FanSideState = state;
    if (!FanSideState) return;
    // With these defaults, a state that isn't null has both a side and the counts. `ChooseFanSide`
    // uses them without a check.
    if (!FanSideState->SelectedSide) FanSideState->SelectedSide = EFanSide::None;
    if (!FanSideState->GlobalStats) FanSideState->GlobalStats = std::make_shared<FanSideStats>();
}

void OlvexShowEventViewModel::Take(const std::shared_ptr<ActivePromotionEventsRes>& campaigns)
{
    PromotionEvents.clear();
    if (campaigns) PromotionEvents = campaigns->Events;
    // The list holds only active campaigns, and `HasActivePromotion` goes by this field.
    for (const auto& campaign : PromotionEvents) campaign->Status = ECrossPromotionStatus::Active;
}

void OlvexShowEventViewModel::Listen()
{
    using Self = OlvexShowEventViewModel;
    EventHub<OlvexShowEventStatusChangeEvent>::Subscribe({this, &Self::OnStatusChanged});
    EventHub<BattleResultFeedbackFinishedEvent>::Subscribe({this, &Self::OnBattleResult});
    EventHub<VipRoadMenuClosedWithRedeem>::Subscribe({this, &Self::OnRedeem});
    EventHub<OlvexShowScoreUpdatedEvent>::Subscribe({this, &Self::OnOlvexShowScoreUpdated});
    EventHub<FilimoLinkUpdatedEvent>::Subscribe({this, &Self::OnFilimoLinkUpdated});
    EventHub<PromotionUpdatedEvent>::Subscribe({this, &Self::OnPromotionUpdated});
    const auto onPlayerChanged = [this](const auto&) { OnPlayerChanged(); };
    EventHub<UsernameChangedEvent>::Subscribe({this, onPlayerChanged});
    EventHub<AvatarChangedEvent>::Subscribe({this, onPlayerChanged});
}

std::shared_ptr<OlvexShowEventViewModel> OlvexShowEventViewModel::Clone() const
{
    // The copy doesn't listen to messages, and starts without announced scores or request numbers.
    auto copy = std::make_shared<OlvexShowEventViewModel>();
    copy->Events = JsonHelper::Clone(Events);
    copy->Leaderboards = JsonHelper::Clone(Leaderboards);
    copy->Winners = JsonHelper::Clone(Winners);
    copy->ScoreSetting = JsonHelper::Clone(ScoreSetting);
    copy->FanSideState = JsonHelper::Clone(FanSideState);
    copy->PromotionEvents = JsonHelper::Clone(PromotionEvents);
    return copy;
}

// Tables and winners

Task<> OlvexShowEventViewModel::UpdateLeaderboard(int eventId, std::stop_token ct)
{
    // The number tells the order of the requests. If 4 and 5 ask for the same contest and 5 is
    // answered first, 5 is noted, and the late answer to 4 is dropped because 4 < 5.
    const int request = ++m_LastRequest;
    const auto table = co_await RestAPI::OlvexShow::GetLeaderboard(eventId, ct);
    // An earlier answer may come late.
    if (request < m_LeaderboardRequests[eventId]) co_return;
    m_LeaderboardRequests[eventId] = request;
    Take(eventId, table);
    OnUpdated.Raise(eventId);
}

void OlvexShowEventViewModel::Take(int eventId, const std::shared_ptr<LeaderboardDto>& answer)
{
    const auto table = answer ? answer : std::make_shared<LeaderboardDto>();
    // A player without an entry gets one with rank -1, so `UserEntry` can be read in every stored
    // table.
    if (!table->UserEntry)
        table->UserEntry = std::make_shared<LeaderboardEntryDto>(LeaderboardEntryDto{.Rank = -1});
    Leaderboards[eventId] = table;
    // `emplace` does nothing if the contest has a score already. The first table sets the starting
    // point, say 100. A later table with 130 leaves it at 100, so `AnnounceGains` still finds the
    // 30 points.
    m_AnnouncedScores.emplace(eventId, table->UserEntry->Score);
}

void OlvexShowEventViewModel::Take(int eventId, const std::shared_ptr<EventWinnersDto>& answer)
{
    // An empty record is stored even for a null answer, so the contest no longer counts as missing
    // in `SyncedEntries`.
    Winners[eventId] = answer ? answer : std::make_shared<EventWinnersDto>();
}

/// The result of the match has shown its points already, so they follow the player to no other screen.
void OlvexShowEventViewModel::OnBattleResult(const BattleResultFeedbackFinishedEvent& result)
{
    FireAndForget(UpdateActiveLeaderboards({}, result.IsLandingOpen));
}

Task<> OlvexShowEventViewModel::UpdateActiveLeaderboards(std::optional<EOlvexShowEventType> only,
                                                         std::function<bool()> mayShowGains)
{
    // A list of its own, because `Events` may be replaced while the tables are awaited.
    std::vector<EventRecord> active;
    for (const auto& event : Events)
        if (event->Status == EOlvexShowEventStatus::Running && (!only || event->EventType == *only))
            active.push_back(event);
    std::vector<Task<>> tables;
    for (const auto& event : active) tables.push_back(UpdateLeaderboard(event->Id));
    for (const Task<>& table : tables) co_await table;
    // Asked only now, since the player may have gone to another screen during the requests.
    // Without a function, the gains may be shown.
    AnnounceGains(active, !mayShowGains || mayShowGains());
}

/// The contests of the show usually get the same points together, and so do those of the world cup. Each of
/// the two groups shows only one animation.
void OlvexShowEventViewModel::AnnounceGains(const std::vector<EventRecord>& events, bool mayShow)
{
    OrderedMap<EOlvexShowEventType, int> gains;
    for (const auto& event : events) {
        // The table must exist. `UpdateActiveLeaderboards` sees to that: a failed request throws
        // before this call, and an outdated answer is dropped only when a newer one has been
        // stored.
        const int score = Leaderboards[event->Id]->UserEntry->Score;
        // Stores the new score and subtracts the old one: 130 after 100 gives 30, and a second
        // call with 130 gives 0.
        const int gain = score - std::exchange(m_AnnouncedScores[event->Id], score);
        const bool isOfShow = IsOfShow(event->EventType);
        int& largest = gains[isOfShow ? EOlvexShowEventType::Weekly : EOlvexShowEventType::WorldCupWeekly];
        // The largest gain of the group counts, not the sum. Two contests with 30 points each show
        // 30.
        largest = std::max(largest, gain);
    }
    for (const auto& [type, gain] : gains) {
        if (gain < 1) continue;
        // The bar may be missing or the animation unwanted, but the event below is published in
        // any case.
        if (IEconomyBar::Current && mayShow) IEconomyBar::Current->OnOlvexShowScore(type, gain, {});
        EventHub<OlvexShowScoreGainEvent>::Publish({gain, type});
    }
}

// What the server tells

static auto FindById(auto& records, int id)
{
    return std::ranges::find(records, id, [](const auto& record) { return record->Id; });
}

void OlvexShowEventViewModel::OnStatusChanged(const OlvexShowEventStatusChangeEvent& change)
{
    const auto event = FindById(Events, change.EventId);
    if (event == Events.end()) return;
    (*event)->Status = change.Status;
    if (change.Status == EOlvexShowEventStatus::End) {
        EventHub<DataStaleEvent>::Publish({ESyncedEntry::ContestTable, change.EventId});
        // Campaigns end with the week, too.
        EventHub<DataStaleEvent>::Publish({ESyncedEntry::Campaigns});
    } else if (change.Status == EOlvexShowEventStatus::Result) {
        // The server may have been asked for the winners before there were any.
        EventHub<DataStaleEvent>::Publish({ESyncedEntry::ContestWinners, change.EventId});
    } else {
        // Other statuses, such as a start, need no fetch.
        return;
    }
    // The next contest may have begun already, so the list is fetched again, after the winners of the ended
    // one.
    EventHub<DataStaleEvent>::Publish({ESyncedEntry::Contests});
}

/// The tables show the player's name and avatar.
void OlvexShowEventViewModel::OnPlayerChanged() const
{
    for (const auto& event : Events)
        for (const ESyncedEntry entry : {ESyncedEntry::ContestTable, ESyncedEntry::ContestWinners})
            EventHub<DataStaleEvent>::Publish({entry, event->Id});
}

Handler<> OlvexShowEventViewModel::Take(const std::shared_ptr<OlvexShowEventsRes>& answer)
{
    if (!answer || !answer->Events) return {};
    const auto before = std::exchange(Events, *answer->Events);
    ScoreSetting = answer->ScoreSetting;
    std::vector<OlvexShowEventStatusChangeEvent> changes;
    for (const auto& event : before) {
        const EOlvexShowEventStatus status = event->Status;
        const auto now = FindById(Events, event->Id);
        // The new data goes into the old record, which then takes its place in the new list.
        // Whoever holds the old pointer sees the update.
        if (now != Events.end()) {
            *event = **now;
            *now = event;
        } else {
            // A contest that the server no longer lists counts as decided. Its record leaves
            // `Events`, but holders of it see the final status.
            event->Status = EOlvexShowEventStatus::Result;
        }
        if (event->Status != status || now == Events.end())
            changes.push_back({event->Id, event->EventType, event->Status});
    }
    // These events also reach `OnStatusChanged`, which may mark the list as stale again. The same
    // answer then yields no changes, so this comes to an end.
    return [changes] {
        for (const auto& change : changes) EventHub<OlvexShowEventStatusChangeEvent>::Publish(change);
    };
}

std::vector<SyncedEntry> OlvexShowEventViewModel::SyncedEntries()
{
    using JsonHelper::SerializeUTF8;
    using Flag = RemoteConfig::FeatureFlag;
    std::vector<SyncedEntry> entries;
    const auto ofContest = [this]<class T>(ESyncedEntry entry, int id, auto ask, T& answers,
                                           bool mayBeStale) {
        const auto take = [=, this](const typename T::mapped_type& answer) { Take(id, answer); };
        const auto fetch = [=](std::stop_token ct) { return WhenAnswered(ask(id, ct), take); };
        // `contains` is asked first because `answers[id]` would add an empty record, and the
        // contest would no longer count as missing.
        const auto read = [=, &answers] {
            return SerializeUTF8(answers.contains(id) ? answers[id] : nullptr);
        };
        // Winners pass false and are marked only while they are missing. The table of a running
        // contest is marked each time.
        return SyncedEntry{{entry, id}, fetch, read, mayBeStale || !answers.contains(id)};
    };
    // The winners come before the list: a server may leave out a contest as soon as it is decided.
    for (const auto& event : Events)
        if (event->Status == EOlvexShowEventStatus::Result)
            entries.push_back(ofContest(ESyncedEntry::ContestWinners, event->Id,
                                        &RestAPI::OlvexShow::GetWinners, Winners, false));
    const auto takeContests = [this](const auto& answer) { return Take(answer); };
    entries.push_back({ESyncedEntry::Contests,
                       FetchBy(&RestAPI::OlvexShow::GetEvents, takeContests),
                       [this] { return SerializeUTF8(Events); },
                       true,
                       {"OlvexShowEvent"}});
    for (const auto& event : Events) {
        const bool isRunning = event->Status == EOlvexShowEventStatus::Running;
        entries.push_back(ofContest(ESyncedEntry::ContestTable, event->Id,
                                    &RestAPI::OlvexShow::GetLeaderboard, Leaderboards, isRunning));
    }
    if (Flag::IsOlvexShowEnabled()) {
        const auto takePoll = [this](const std::shared_ptr<OlvexApp::FanSideState>& state) { Take(state); };
        entries.push_back({ESyncedEntry::FanPoll, FetchBy(&RestAPI::OlvexShow::GetFanSideState, takePoll),
                           [this] { return SerializeUTF8(FanSideState); }, !FanSideState});
    }
    if (Flag::IsPromotionEnabled()) {
        const auto takeCampaigns = [this](const auto& campaigns) { Take(campaigns); };
        entries.push_back({ESyncedEntry::Campaigns,
                           FetchBy(&RestAPI::PromotionEvent::GetActiveEvents, takeCampaigns),
                           [this] { return SerializeUTF8(PromotionEvents); },
                           true,
                           {"CrossPromotionEvents"}});
    }
    return entries;
}

void OlvexShowEventViewModel::OnPromotionUpdated(const PromotionUpdatedEvent& update)
{
    // A known campaign is replaced even if it has ended, so the list can hold inactive ones until
    // the next fetch. An unknown one is added only if it is active.
    const auto campaign = FindById(PromotionEvents, update.PromotionEvent->Id);
    if (campaign != PromotionEvents.end())
        PromotionEvents[campaign - PromotionEvents.begin()] = update.PromotionEvent;
    else if (update.PromotionEvent->Status == ECrossPromotionStatus::Active)
        PromotionEvents.push_back(update.PromotionEvent);
}

bool OlvexShowEventViewModel::HasActivePromotion() const
{
    return std::ranges::any_of(PromotionEvents, [](const auto& campaign) {
        return campaign->Status == ECrossPromotionStatus::Active;
    });
}

// The poll

Task<> OlvexShowEventViewModel::ChooseFanSide(EFanSide side, std::stop_token ct)
{
    if (side == EFanSide::None) co_return;
    try {
        co_await RestAPI::OlvexShow::ChooseFanSide(side, ct);
    } catch (const HttpRequestException&) {
        // The poll may have ended, or the player has voted on another phone.
        EventHub<DataStaleEvent>::Publish({ESyncedEntry::FanPoll});
        // The caller still has to learn that the vote didn't count.
        throw;
    }
    // The data from the server may contain this vote already.
    if (!FanSideState || std::exchange(FanSideState->SelectedSide, side) == side) co_return;
    // Reached only if the vote is new to this state, so a vote that the server's counts may
    // contain isn't added twice.
    FanSideStats& fans = *FanSideState->GlobalStats;
    // `None` was ruled out at the start, so any side but `Hallenq` is the other one. A count of 41
    // becomes 42 without another fetch.
    ++(side == EFanSide::Hallenq ? fans.HallenqFanCount : fans.ZorvikFanCount);
}

}
