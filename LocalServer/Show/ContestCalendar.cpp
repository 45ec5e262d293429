/*
 * Computes contests from the time alone, without storing any. A week's number and a type's
 * position make up a contest's id, and the id gives back both, so its title, banner and end can be
 * derived again later. `ContestsCountedAt` asks `ContestsRunningAt` about an earlier moment to
 * find what has just ended.
 */
#include "Show/ContestCalendar.h"

using namespace OlvexApp;
using namespace std::chrono_literals;

namespace LocalServer {

using Weeks = std::chrono::duration<int, std::chrono::weeks::period>;
using enum EOlvexShowEventType;

static constexpr int WeeksOfSeason = 4;
/// `DateTime` counts from a Monday. Weeks begin on Friday at 20:30 UTC, which is midnight in Tehran.
static constexpr TimeSpan Beginning = 4 * 24h + 20h + 30min;
/// The time between the end of a contest and the announcement of its winners.
static constexpr TimeSpan Counting = 1h;

// The position in this list is part of every id, so another order would change what stored ids
// mean.
static constexpr EOlvexShowEventType Types[] = {Seasonal, Weekly, WorldCupSeasonal, WorldCupWeekly};
static constexpr int TypeCount = std::size(Types);

static Contest EndingWith(int week, int type)
{
    // Week 7 and type 1 give id 29, and the contest ends as week 8 begins.
    return {.Id = week * TypeCount + type, .Type = Types[type], .End = DateTime(Weeks(week + 1) + Beginning)};
}

bool Contest::IsWeekly() const { return Type == Weekly || Type == WorldCupWeekly; }

QString Contest::Title() const
{
    static const QString weeks[WeeksOfSeason] = {"هفتهٔ اول", "هفتهٔ دوم", "هفتهٔ سوم", "هفتهٔ چهارم"};
    const QString time = IsWeekly() ? weeks[Id / TypeCount % WeeksOfSeason] : "فصل";
    return QString(IsOfShow(Type) ? "%1ِ شو" : "%1 جام جهانی").arg(time);
}

QString Contest::Banner() const
{
    const QString time = IsWeekly() ? QString::number(Id / TypeCount % WeeksOfSeason + 1) : "season";
    return QStringLiteral("contests/%1-%2.png").arg(IsOfShow(Type) ? "show" : "world-cup", time);
}

EOlvexShowEventStatus Contest::StatusAt(DateTime time) const
{
    // Each limit belongs to the later status: exactly at `End`, the contest is already over.
    return time < End              ? EOlvexShowEventStatus::Running
           : time < End + Counting ? EOlvexShowEventStatus::End
                                   : EOlvexShowEventStatus::Result;
}

std::optional<Contest> FindContest(int id)
{
    if (id < 0) return std::nullopt;
    const Contest contest = EndingWith(id / TypeCount, id % TypeCount);
    // Seasonal ids exist only for the last week of a season: id 28 (week 7) is valid, id 24 (week
    // 6) isn't.
    const bool endsSeason = (id / TypeCount + 1) % WeeksOfSeason == 0;
    return contest.IsWeekly() || endsSeason ? std::optional(contest) : std::nullopt;
}

std::vector<Contest> ContestsRunningAt(DateTime time)
{
    const int week = std::chrono::floor<Weeks>(time.time_since_epoch() - Beginning).count();
    // For week 5 this is 5 - 1 + 4 - 1 = 7, the last of the weeks 4 to 7.
    const int lastOfSeason = week - week % WeeksOfSeason + WeeksOfSeason - 1;
    std::vector<Contest> contests;
    for (int type = 0; type < TypeCount; ++type) {
        const Contest ofTheWeek = EndingWith(week, type);
        contests.push_back(ofTheWeek.IsWeekly() ? ofTheWeek : EndingWith(lastOfSeason, type));
    }
    return contests;
}

std::vector<Contest> ContestsCountedAt(DateTime time)
{
    // What ended within the last hour was still running an hour ago. Seasons that go on are found
    // as well, and removed below.
    std::vector<Contest> contests = ContestsRunningAt(time - Counting);
    std::erase_if(contests, [=](const Contest& contest) {
        return contest.StatusAt(time) != EOlvexShowEventStatus::End;
    });
    return contests;
}

}
