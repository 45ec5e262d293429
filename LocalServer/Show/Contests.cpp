/*
 * Keeps a player's points for each contest in `economy.Contests` and combines them with the clock
 * and invented rivals. `AddPoints` fills the entries, the functions for lists, tables and winners
 * read them, and `PayForContests` pays for them and later removes them. Rivals are built anew from
 * the contest's id on each call, and `RankOf` places the player among them both for the table and
 * for the prize. `DraftCup::RivalsOf` must therefore return the same rivals for the same id, or
 * the two would disagree.
 */
#include "Show/Contests.h"

#include "Draft/DraftCup.h"
#include "Economy/Numbers.h"
#include "Economy/RewardPages.h"
#include "Http/HttpAnswer.h"
#include "Show/ContestCalendar.h"

using namespace OlvexApp;

namespace LocalServer {

/// How long the winners of a contest stay listed.
static constexpr TimeSpan Memory = std::chrono::weeks(1);

static Contest Find(int id)
{
    const auto contest = FindContest(id);
    if (!contest) throw HttpRefusal(400, QStringLiteral("There is no contest %1.").arg(id));
    return *contest;
}

// Points

OlvexShowScore PointsFor(const PlayerEconomy& economy, EOlvexShowEventActions action)
{
    const auto* const points = Numbers().ContestPoints.Find(action);
    if (!points) return {};
    // A copy, so that the zeros below don't change the shared numbers. Points for the world cup
    // need no link.
    OlvexShowScore score = **points;
    if (!economy.IsLinked()) score.Seasonal = score.Weekly = 0;
    return score;
}

/// Null without points.
template <class Economy>
static auto* FindEntry(Economy& economy, int contest)
{
    const auto found = std::ranges::find(economy.Contests, contest, &ContestEntry::Contest);
    return found == economy.Contests.end() ? nullptr : &*found;
}

void AddPoints(PlayerEconomy& economy, EOlvexShowEventActions action)
{
    const OlvexShowScore score = PointsFor(economy, action);
    for (const Contest& contest : ContestsRunningAt(economy.Now)) {
        const int points = score.Of(contest.Type);
        // Without this, players who aren't linked would get entries without points, and
        // `ContestsFor` would list those contests as theirs.
        if (points == 0) continue;
        if (auto* const entry = FindEntry(economy, contest.Id))
            entry->Points += points;
        else
            economy.Contests.push_back({contest.Id, points});
    }
}

static int PointsIn(const PlayerEconomy& economy, int contest)
{
    const auto* const entry = FindEntry(economy, contest);
    return entry ? entry->Points : 0;
}

OlvexShowEventsRes ContestsFor(const PlayerEconomy& economy)
{
    std::vector<Contest> contests = ContestsRunningAt(economy.Now);
    std::ranges::copy(ContestsCountedAt(economy.Now), std::back_inserter(contests));
    for (const ContestEntry& entry : economy.Contests) {
        const Contest contest = Find(entry.Contest);
        const bool hasWinners = contest.StatusAt(economy.Now) == EOlvexShowEventStatus::Result;
        // The week counts from `End`, not from the announcement an hour later. Contests that are
        // running or being counted are in the list already, so taking only those with winners
        // avoids repeats.
        if (hasWinners && economy.Now < contest.End + Memory) contests.push_back(contest);
    }
    OlvexShowEventsRes answer{.ScoreSetting = Numbers().ContestPoints};
    for (const Contest& contest : contests) {
        const auto event = answer.Events->emplace_back(std::make_shared<OlvexShowEventDto>());
        event->Id = contest.Id;
        event->Title = contest.Title();
        event->EndTime = contest.End;
        event->Status = contest.StatusAt(economy.Now);
        event->EventType = contest.Type;
        event->BannerImage = contest.Banner();
    }
    return answer;
}

// The table

/// `DraftCup` has invented players with the points of a day. Here they get the points of somebody who plays
/// to win.
static std::vector<LeaderboardEntryDto> RivalsIn(const Contest& contest)
{
    const int forAMatch = (*Numbers().ContestPoints.Find(EOlvexShowEventActions::BattleRewarded))->Weekly;
    const double effort = contest.IsWeekly() ? 1.8 : 7;
    // Below -1, which marks an empty row.
    int id = -2;
    std::vector<LeaderboardEntryDto> rivals;
    // The fraction is cut off before the multiplication, so each score is a whole number of
    // matches: 7 points give int(12.6) = 12 matches in a weekly contest, and 49 in a season.
    for (const DraftCup::Rival& rival : DraftCup::RivalsOf(contest.Id))
        rivals.push_back({.UserId = id--,
                          .Username = rival.Name,
                          .Score = int(rival.Points * effort) * forAMatch,
                          .AvatarId = rival.Avatar});
    return rivals;
}

// Only higher scores count, which puts the player above equals: 200 points against 300, 200 and
// 100 make rank 2.
static int RankOf(int points, const std::vector<LeaderboardEntryDto>& rivals)
{
    return 1 + int(std::ranges::count_if(rivals, [=](const auto& rival) { return rival.Score > points; }));
}

LeaderboardDto ContestTableFor(const Account& player, const PlayerEconomy& economy, int contest)
{
    auto rows = RivalsIn(Find(contest));
    const int points = PointsIn(economy, contest);
    // Rank 2 goes to index 1. The table stays in order only if the rivals come with the highest
    // score first.
    if (points > 0)
        rows.insert(
            rows.begin() + RankOf(points, rows) - 1,
            {.UserId = player.Id, .Username = player.Username, .Score = points, .AvatarId = player.Avatar});
    LeaderboardDto table;
    for (LeaderboardEntryDto& row : rows) {
        // The rank is the place in the list, so rivals with equal scores still get different
        // ranks.
        row.Rank = int(table.TopEntries.size()) + 1;
        table.TopEntries.push_back(std::make_shared<LeaderboardEntryDto>(row));
        // Shares the row's object with the table. The rivals' negative ids keep them from being
        // taken for the player.
        if (row.UserId == player.Id) table.UserEntry = table.TopEntries.back();
    }
    return table;
}

// The prizes

static Resources PrizeOf(const Contest& contest, int place)
{
    // `place` counts from 1 and must not go beyond the list of prizes.
    return (contest.IsWeekly() ? Numbers().WeeksPrizes : Numbers().SeasonsPrizes)[place - 1];
}

static QString TextOf(const Resources& prize)
{
    return QStringLiteral("%1 سکه و %2 الماس").arg(prize.Gold).arg(prize.Gem);
}

EventWinnersDto ContestWinnersFor(const Account& player, const PlayerEconomy& economy, int id)
{
    const Contest contest = Find(id);
    EventWinnersDto winners;
    if (contest.StatusAt(economy.Now) != EOlvexShowEventStatus::Result) return winners;
    const LeaderboardDto table = ContestTableFor(player, economy, id);
    // Needs at least three rows. The rivals have to supply them, since a player without points has
    // no row.
    for (const auto& row : std::span(table.TopEntries).first<3>())
        winners.Winners.push_back(std::make_shared<EventWinnerItemDto>(
            EventWinnerItemDto{.UserId = row->UserId,
                               .Username = row->Username,
                               .Place = row->Rank,
                               .Prize = TextOf(PrizeOf(contest, row->Rank)),
                               .RealName = row->Username,
                               .AvatarId = row->AvatarId}));
    return winners;
}

void PayForContests(PlayerEconomy& economy)
{
    static const QString places[] = {"اول", "دوم", "سوم"};
    for (ContestEntry& entry : economy.Contests) {
        const Contest contest = Find(entry.Contest);
        if (entry.IsPaid || contest.StatusAt(economy.Now) != EOlvexShowEventStatus::Result) continue;
        // Set before the rank is known, so that an entry without a prize isn't ranked again on the
        // next call and can be removed below.
        entry.IsPaid = true;
        const int place = RankOf(entry.Points, RivalsIn(contest));
        if (place > int(std::size(places))) continue;
        const Resources prize = PrizeOf(contest, place);
        RewardsPageDTO page;
        page.Source = ERewardSource::OnDemand;
        page.Title = places[place - 1] + " شدی!";
        page.Description = contest.Title() + " تموم شد و این جایزهٔ توئه.";
        page.Items = {PageReward(ERewardType::Gold, prize.Gold), PageReward(ERewardType::Gem, prize.Gem)};
        Grant(economy, page);
    }
    // Uses the same limit as `ContestsFor`, so no entry disappears while its contest should still
    // be listed.
    std::erase_if(economy.Contests, [&](const ContestEntry& entry) {
        return entry.IsPaid && Find(entry.Contest).End + Memory <= economy.Now;
    });
}

}
