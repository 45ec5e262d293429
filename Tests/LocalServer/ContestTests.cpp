/*
 * Checks the contests over a simulated clock: when they begin and end, how match points reach
 * their tables, and when prizes are paid. The fixture adds the show endpoints to those of the
 * economy fixture, so reads go through the router while matches are settled directly on the stored
 * economy. Time passes only where a test moves the served clock. Ids looked up before such a move
 * may belong to contests that have ended after it.
 */
#include "Draft/DraftCup.h"
#include "Economy/MatchRewards.h"
#include "EconomyTest.h"
#include "Show/ContestCalendar.h"
#include "Show/Contests.h"

using namespace OlvexApp;
using namespace std::chrono_literals;
using namespace testing;
using enum OlvexApp::EOlvexShowEventType;

namespace LocalServer {

class ContestTests : public EconomyTest
{
protected:
    ContestTests() { AddShowEndpoints(Paths, Served); }

    PlayerEconomy Economy() const { return Served.Economies.Of(Player.Id); }
    std::vector<std::shared_ptr<OlvexShowEventDto>> Contests() const
    {
        return *Get<OlvexShowEventsRes>("olvex-show/active").Events;
    }
    int Find(EOlvexShowEventType type) const
    {
        // The result of the search is dereferenced at once, so a contest of this type has to be
        // running.
        const auto contests = Contests();
        return (*std::ranges::find(contests, type, &OlvexShowEventDto::EventType))->Id;
    }
    LeaderboardDto Table(int contest) const
    {
        return Get<LeaderboardDto>(QStringLiteral("olvex-show/%1/leaderboard").arg(contest));
    }
    EventWinnersDto Winners(int contest) const
    {
        return Get<EventWinnersDto>(QStringLiteral("olvex-show/%1/winners").arg(contest));
    }

    /// Returns the points that the match has promised.
    OlvexShowScore Play(int goals) const
    {
        // The prediction is made before the match is settled and travels inside the finish
        // request, so a test can compare what was promised with what the table shows.
        const MatchRewardPredictionDTO prediction = PredictMatch(Economy());
        BattleEngine::BattleFinishRequestDto finish;
        finish.PlayerStatsA.PlayerId = Player.Id;
        finish.PlayerStatsA.Goals = goals;
        finish.PlayerStatsB.PlayerId = -1;
        finish.BattleRewardPredictionA = RawJson(JsonHelper::SerializeUTF8(prediction));
        SettleMatch(Served.Store, Served.Economies, finish);
        // A prediction without contest points becomes an empty score, so callers can read its
        // fields without a check.
        return prediction.OlvexShowScore ? *prediction.OlvexShowScore : OlvexShowScore();
    }
    void Link() const
    {
        // 720 hours are 30 days, so the link still holds after a test moves the clock by a day.
        Served.Economies.Change(Player.Id,
                                [](PlayerEconomy& economy) { economy.LinkExpiry = economy.Now + 720h; });
    }
};

TEST_F(ContestTests, WeeksBeginAtMidnightInTehranAndASeasonHasFour)
{
    // 2 January 2026 is a Friday. At UTC+3:30, 20:30 UTC on that day is 00:00 on Saturday, the
    // first moment of a new week.
    const std::chrono::sys_days friday = std::chrono::year(2026) / 1 / 2;
    const DateTime midnight(UtcClock::UnixEpoch + friday.time_since_epoch() + 20h + 30min);
    // The end belongs to the next week: one second earlier the old contest still runs, and at
    // midnight its successor does, ending 168 hours later.
    EXPECT_EQ(ContestsRunningAt(midnight - 1s)[1].End, midnight);
    EXPECT_EQ(ContestsRunningAt(midnight)[1].End, midnight + 168h);

    std::vector<Contest> all;
    for (int week = 0; week < 8; ++week)
        for (const Contest& contest : ContestsRunningAt(midnight + week * 168h)) {
            EXPECT_EQ(FindContest(contest.Id)->End, contest.End);
            // A season is met again in each of its weeks, so contests are collected once by id.
            if (std::ranges::find(all, contest.Id, &Contest::Id) == all.end()) all.push_back(contest);
        }
    // Eight weeks hold two seasons of four weeks if the first week opens a season, and otherwise
    // touch three, for example 1 + 4 + 3.
    EXPECT_THAT(std::ranges::count(all, Seasonal, &Contest::Type), AnyOf(2, 3));
    EXPECT_EQ(std::ranges::count(all, WorldCupWeekly, &Contest::Type), 8);
    std::ranges::sort(all, {}, &Contest::Id);
    EXPECT_TRUE(std::ranges::is_sorted(all, {}, &Contest::End)) << "What ends later has the higher id.";
}

TEST_F(ContestTests, MatchesThatPayLeadUpTheTable)
{
    const int worldCup = Find(WorldCupWeekly), show = Find(Weekly);
    EXPECT_EQ(Table(worldCup).UserEntry, nullptr);
    Play(0);
    EXPECT_EQ(Table(worldCup).UserEntry, nullptr) << "Nobody has scored.";

    // The first paying match may enter the table at rank 31 or better. Each later rank is compared
    // with the one before, which std::exchange returns while it stores the new one.
    int rank = 31, points = 0;
    for (int match = 0; match < 12; ++match) {
        const OlvexShowScore promised = Play(1);
        EXPECT_EQ(promised.Weekly, 0) << "The player isn't linked.";
        const auto row = Table(worldCup).UserEntry;
        ASSERT_TRUE(row);
        // The sum grows inside the expectation, so the score must equal all promises so far.
        EXPECT_EQ(row->Score, points += promised.WorldCupWeekly);
        EXPECT_LE(row->Rank, std::exchange(rank, row->Rank));
    }
    EXPECT_LT(rank, 25);
    EXPECT_EQ(Play(1).WorldCupWeekly, 0) << "Today's matches have paid.";
    EXPECT_EQ(Table(worldCup).UserEntry->Score, points);

    // Matches played before linking left no entry in this table, although they paid into the other
    // one.
    EXPECT_EQ(Table(show).UserEntry, nullptr);
    Link();
    // A new day lets matches pay again. The seasonal contest is looked up after the move, and its
    // score equals this one promise, so the unlinked matches added nothing to it.
    Served.Clock.Move(24h);
    const OlvexShowScore promised = Play(1);
    EXPECT_EQ(promised.Weekly, promised.WorldCupWeekly);
    EXPECT_EQ(Table(Find(Seasonal)).UserEntry->Score, promised.Seasonal);
    EXPECT_EQ(Send("GET", "olvex-show/-3/leaderboard").Status, 400);
}

TEST_F(ContestTests, TheFirstThreeArePaidOnce)
{
    const auto prizes = [this] {
        const auto pages = Get<std::vector<std::shared_ptr<RewardsPageDTO>>>("RewardPages/info");
        return std::ranges::count_if(pages, [](const auto& page) { return page->Title.endsWith("شدی!"); });
    };
    // This moment is kept because the contests that ran then are looked up again after the clock
    // has moved on.
    const auto now = Served.Clock.Now();
    const Contest contest = ContestsRunningAt(now)[3];
    const int mostPoints = Table(contest.Id).TopEntries.front()->Score;
    Served.Economies.Change(Player.Id, [&](PlayerEconomy& economy) {
        // The player gets exactly the leader's points, not more, and is still expected in first
        // place below.
        economy.Contests.push_back({.Contest = contest.Id, .Points = mostPoints});
    });
    Served.Clock.Move(contest.End - now + 1min);
    const auto statusOf = [&](int id) {
        const auto contests = Contests();
        const auto found = std::ranges::find(contests, id, &OlvexShowEventDto::Id);
        // An empty result means that the contest is no longer listed, which differs from every
        // status.
        return found == contests.end() ? std::nullopt : std::optional((*found)->Status);
    };
    const int withoutPoints = ContestsRunningAt(now)[1].Id;
    for (const int ended : {contest.Id, withoutPoints})
        EXPECT_EQ(statusOf(ended), EOlvexShowEventStatus::End);
    EXPECT_THAT(Winners(contest.Id).Winners, IsEmpty());
    EXPECT_EQ(prizes(), 0);

    // 61 minutes after the end the result is out. The contest in which the player has no points
    // has left the list instead.
    Served.Clock.Move(1h);
    EXPECT_EQ(statusOf(contest.Id), EOlvexShowEventStatus::Result);
    EXPECT_EQ(statusOf(withoutPoints), std::nullopt);
    const auto winners = Winners(contest.Id).Winners;
    ASSERT_THAT(winners, SizeIs(3));
    EXPECT_EQ(winners[0]->UserId, Player.Id);
    for (const auto& winner : winners) EXPECT_FALSE(winner->RealName.isEmpty());
    EXPECT_EQ(prizes(), 1);
    // Asking again must not pay again.
    EXPECT_EQ(prizes(), 1);
    // 1 minute + 1 hour + 167 hours is a week and a minute after the end. The contest is gone by
    // then, but its prize page stays single.
    Served.Clock.Move(167h);
    EXPECT_EQ(statusOf(contest.Id), std::nullopt);
    EXPECT_EQ(prizes(), 1);
}

TEST_F(ContestTests, TheLastChoiceOfASideCounts)
{
    const auto state = [this] { return Get<FanSideState>("choose-your-side/status"); };
    const auto choose = [this](const char* side) {
        return Send("POST", "choose-your-side/choose", R"({"side":)" + QByteArray(side) + '}').Status;
    };
    // The counts are compared with this first state, since they needn't start at zero.
    const FanSideState before = state();
    EXPECT_EQ(before.SelectedSide, std::nullopt);
    EXPECT_EQ(choose("3"), 400);
    // A player who has lost the answer may choose otherwise.
    EXPECT_EQ(choose("1"), 200);
    EXPECT_EQ(choose("2"), 200);
    EXPECT_EQ(state().SelectedSide, EFanSide::Zorvik);
    // Only the final side has gained a fan, and only one, so changing sides doesn't count the
    // player twice.
    EXPECT_EQ(state().GlobalStats->ZorvikFanCount, before.GlobalStats->ZorvikFanCount + 1);
    EXPECT_EQ(state().GlobalStats->HallenqFanCount, before.GlobalStats->HallenqFanCount);
}

}
