#pragma once

#include "Account/FilimoLinkUpdatedEvent.h"
#include "Account/SyncedEntry.h"
#include "Economy/EconomyEvents.h"
#include "Event.h"
#include "Events/FanSideState.h"
#include "Events/Leaderboard.h"
#include "Events/OlvexShowEvent.h"
#include "Events/PointEvents.h"
#include "Mortal.h"
#include "Realtime/AppHubEvents.h"
#include "Task.h"

#include <map>
#include <stop_token>

namespace OlvexApp {

/// The contests of the Olvex show and the world cup, the poll in which fans choose a side, and the campaigns
/// of partners.
class OlvexShowEventViewModel : public Mortal
{
public:
    using EventRecord = std::shared_ptr<OlvexShowEventDto>;

    /// Null while the show and the campaigns are switched off, and when the server has no contests.
    static Task<std::shared_ptr<OlvexShowEventViewModel>> Load(std::stop_token ct = {});
    /// A deep copy for a scenario of the tutorial. It doesn't follow the server's messages or the clock.
    std::shared_ptr<OlvexShowEventViewModel> Clone() const;
    void Dispose() { EndLife(); }
    std::vector<SyncedEntry> SyncedEntries();

    /// An update changes the existing record of a contest instead of replacing it. So a screen can still show
    /// a contest that the server has removed from the list.
    std::vector<EventRecord> Events;
    // By the contests' ids. What couldn't be fetched is missing.
    OrderedMap<int, std::shared_ptr<LeaderboardDto>> Leaderboards;
    OrderedMap<int, std::shared_ptr<EventWinnersDto>> Winners;
    OlvexShowScoreSetting ScoreSetting;
    /// Null while the show is switched off or has no poll, or when it couldn't be fetched.
    std::shared_ptr<OlvexApp::FanSideState> FanSideState;
    std::vector<std::shared_ptr<PromotionEventDto>> PromotionEvents;
    bool HasActivePromotion() const;

    /// Raised with the contest's id after `UpdateLeaderboard` has stored a new leaderboard.
    Event<int> OnUpdated;

    /// An answer is ignored when a later request has been answered already.
    Task<> UpdateLeaderboard(int eventId, std::stop_token ct = {});
    Task<> ChooseFanSide(EFanSide side, std::stop_token ct = {});

private:
    Task<> LoadResults(std::stop_token ct);
    Task<> LoadWinners(int eventId, std::stop_token ct);
    Task<> LoadFanSideState(std::stop_token ct);
    void Listen();
    void OnPlayerChanged() const;
    void OnStatusChanged(const OlvexShowEventStatusChangeEvent& change);
    void OnBattleResult(const BattleResultFeedbackFinishedEvent& result);
    void OnRedeem(const VipRoadMenuClosedWithRedeem&) { FireAndForget(UpdateActiveLeaderboards()); }
    void OnFilimoLinkUpdated(const FilimoLinkUpdatedEvent&) { FireAndForget(UpdateActiveLeaderboards()); }
    void OnOlvexShowScoreUpdated(const OlvexShowScoreUpdatedEvent& event)
    {
        FireAndForget(UpdateActiveLeaderboards(event.EventType));
    }
    void OnPromotionUpdated(const PromotionUpdatedEvent& update);

    Task<> UpdateActiveLeaderboards(std::optional<EOlvexShowEventType> only = {},
                                    std::function<bool()> mayShowGains = {});
    void AnnounceGains(const std::vector<EventRecord>& events, bool mayShow);

    Handler<> Take(const std::shared_ptr<OlvexShowEventsRes>& answer);
    void Take(int eventId, const std::shared_ptr<LeaderboardDto>& answer);
    void Take(int eventId, const std::shared_ptr<EventWinnersDto>& answer);
    void Take(const std::shared_ptr<OlvexApp::FanSideState>& state);
    void Take(const std::shared_ptr<ActivePromotionEventsRes>& campaigns);

    int m_LastRequest = 0;
    /// The numbers of the requests that have brought the present leaderboards, by the contests' ids.
    std::map<int, int> m_LeaderboardRequests;
    /// The player's scores, by the contests' ids, for which the animation has been shown.
    std::map<int, int> m_AnnouncedScores;
};

}
