/*
 * Checks the clock once a second and compares each contest's status at the last check with its
 * status now. A change is sent to the connected players, and a result also triggers their payment.
 * The time of the last check is kept only in memory, so changes from before the start aren't
 * announced.
 */
#include "Show/ContestScheduler.h"

#include "Economy/RewardNews.h"
#include "Realtime/AppHubRecords.h"
#include "Show/ContestCalendar.h"
#include "Show/Contests.h"
#include "TryAndLog.h"

#include <map>

using namespace OlvexApp;

namespace LocalServer {

ContestScheduler::ContestScheduler(const Hub& players, const Economies& economies, const ServerClock& clock)
    : m_Players(players),
      m_Economies(economies),
      m_Clock(clock),
      m_LastCheck(clock.Now())
{
    QObject::connect(&m_Timer, &QTimer::timeout, &m_Timer, [this] { TryAndLog([this] { CheckClock(); }); });
    m_Timer.start(std::chrono::seconds(1));
}

void ContestScheduler::CheckClock()
{
    const DateTime now = m_Clock.Now();
    const DateTime before = std::exchange(m_LastCheck, now);
    // The winners of contests that ended before may still be unknown, and tests may have moved the clock far
    // ahead.
    constexpr std::chrono::hours aWhile(1);
    std::map<int, Contest> contests;
    // The three moments find the contests being counted at the last check, those running then, and
    // those that ended shortly before now if the clock has jumped. The map drops repeats.
    for (const DateTime time : {before - aWhile, before, now - aWhile})
        for (const Contest& contest : ContestsRunningAt(time)) contests.emplace(contest.Id, contest);

    for (const auto& [id, contest] : contests) {
        const EOlvexShowEventStatus status = contest.StatusAt(now);
        if (status == contest.StatusAt(before) || now < before) continue;
        // If the clock jumps from before the end past the hour of counting, players are told only
        // the result.
        const bool isDecided = status == EOlvexShowEventStatus::Result;
        for (HubConnection* const player : m_Players.Connections()) {
            if (isDecided) PayAndTell(m_Economies, m_Players, player->PlayerId(), &PayForContests);
            player->Send(isDecided ? "OlvexShowEvent_Result" : "OlvexShowEvent_Ended",
                         OlvexShowEventStatusChangeEvent{id, contest.Type, status});
        }
    }
}

}
