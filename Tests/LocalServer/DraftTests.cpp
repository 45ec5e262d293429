/*
 * Plays through draft cups: paying, submitting a deck, matches, the table and the prize after the
 * cup. Entry and decks go through the endpoints, while matches are settled directly on the stored
 * economy. The clock decides which cup is the present one, so tests move it to reach the next cup.
 * A finished cup is paid when the player next turns to the draft, and this must happen once only.
 */
#include "Draft/DraftCup.h"
#include "Draft/DraftEntries.h"
#include "Economy/MatchRewards.h"
#include "Economy/Numbers.h"
#include "EconomyTest.h"

#include <numeric>

using namespace OlvexApp;
using namespace std::chrono_literals;
using namespace testing;

namespace LocalServer {

class DraftTests : public EconomyTest
{
protected:
    static constexpr char Pay[] = "draft/event/current/user-deck/pay";
    static constexpr char Submit[] = "draft/event/current/user-deck/draft";

    // Each test begins an hour into a cup, away from the moment when one cup gives way to another.
    DraftTests() { GoTo(1h); }

    /// Moves the clock to this time after the present cup began.
    void GoTo(TimeSpan time)
    {
        const DateTime now = Served.Clock.Now();
        // The target counts from the start of the cup that runs now, so the move may go backwards.
        // 25 hours lead one hour into the following cup, and a second call goes on from there.
        Served.Clock.Move(DraftCup::At(now).StartTime + time - now);
    }

    static QByteArray BodyOf(const std::vector<int>& deck)
    {
        // The deck needs 20 cards. The ranges exclude their end: cards 0 and 1, 2 and 3, the
        // goalkeeper at 4, and 5 to 19.
        const auto part = [&](int from, int to) {
            return std::vector(deck.begin() + from, deck.begin() + to);
        };
        return JsonHelper::SerializeUTF8(DraftingDeckCards{part(0, 2), part(2, 4), deck[4], part(5, 20)});
    }
    int Enter()
    {
        // Payment has to come first, as a deck is refused without it. The status of the submission
        // is left to the caller.
        EXPECT_EQ(Send("PUT", Pay).Status, 200);
        return Send("PUT", Submit, BodyOf(DraftCup::RandomDeck())).Status;
    }

    void Play(int goals, int conceded, TimeSpan duration = {})
    {
        // Marks the match as begun, since no endpoint is called to start it.
        Served.Economies.Change(Player.Id, [](PlayerEconomy& economy) { economy.Draft.IsPlaying = true; });
        BattleEngine::BattleFinishRequestDto finish;
        finish.PlayerStatsA.PlayerId = Player.Id;
        finish.PlayerStatsA.Goals = goals;
        finish.PlayerStatsB.PlayerId = -1;
        finish.PlayerStatsB.Goals = conceded;
        finish.BattleResultDto.ResultType = goals > conceded   ? BattleEngine::BattleResultType::PlayerAWins
                                            : goals < conceded ? BattleEngine::BattleResultType::PlayerBWins
                                                               : BattleEngine::BattleResultType::DrawnBattle;
        finish.BattleRewardPredictionA =
            RawJson(JsonHelper::SerializeUTF8(PredictDraftMatch(Served.Economies.Of(Player.Id))));
        // The clock moves between prediction and settlement, so a long match can outlast its cup.
        // The payment for the old cup then runs before the result is settled.
        Served.Clock.Move(duration);
        Served.Economies.Change(Player.Id, &PayForLastCup);
        SettleMatch(Served.Store, Served.Economies, finish);
    }

    DraftEventUserData State() const { return Get<DraftEventUserData>("draft/event/current/user-state"); }
};

TEST_F(DraftTests, ANewcomerPaysPicksAndClimbsWithEachWin)
{
    // A player without an entry has no state.
    EXPECT_EQ(Send("GET", "draft/event/current/user-state").Body, "null");
    EXPECT_EQ(Get<DraftLeaderboard>("draft/event/current/leaderboard").TopPlayerScores.size(), 30u);
    const int gold = Served.Economies.Of(Player.Id).Wallet.Gold;
    ASSERT_EQ(Enter(), 200);
    EXPECT_EQ(Served.Economies.Of(Player.Id).Wallet.Gold, gold - DraftCup::At(Served.Clock.Now()).DraftCost);
    EXPECT_EQ(Send("PUT", Pay).Status, 400) << "One entry a cup.";

    int rank = State().Leaderboard->Rank;
    std::vector<double> skills;
    for (int wins = 1; wins <= 7; ++wins) {
        // The rival depends on the player's present standing, so it is asked for anew before each
        // win.
        const Contestant above = DraftRivalOf(Served.Economies.Of(Player.Id));
        EXPECT_GT(above.Trophy, State().Leaderboard->Score);
        skills.push_back(above.Skill);
        Play(2, 0);
        EXPECT_LT(State().Leaderboard->Rank, rank);
        rank = State().Leaderboard->Rank;
    }
    EXPECT_EQ(rank, 1);
    constexpr double beginner = 0, expert = 1;
    EXPECT_EQ(skills.front(), beginner);
    // The first skill is 0, so the other six must add up to between 6.3 and 7.7 for the mean of
    // seven to lie within 0.1 of 1. Later rivals therefore exceed 1 on average.
    EXPECT_NEAR(std::accumulate(skills.begin(), skills.end(), 0.) / 7, expert, 0.1);
    // Seven wins use up the deck just as three defeats do.
    EXPECT_EQ(State().State->Status, EDraftDeckStatus::Expired);
    const auto table = Get<DraftLeaderboard>("draft/event/current/leaderboard");
    EXPECT_EQ(table.TopPlayerScores.front()->UserId, Player.Id);
    // 30 rivals and the player make 31 rows.
    EXPECT_EQ(table.TopPlayerScores.back()->Rank, 31);
    // Draft matches leave the ordinary trophies alone.
    EXPECT_EQ(Served.Economies.Of(Player.Id).Trophies.Score, 0);

    GoTo(24h + 1h);
    // This request in the next cup brings the prize page, so it has to come before the pages are
    // read.
    Send("GET", "draft/event/current/user-state");
    const auto pages = Get<std::vector<std::shared_ptr<RewardsPageDTO>>>("RewardPages/info");
    EXPECT_EQ(pages.back()->Items.front()->Amount, Numbers().Cup.Prizes.front().GoldRewardCount);
}

TEST_F(DraftTests, ThreeDefeatsEndADeck)
{
    Enter();
    // Two defeats and a draw leave the deck playable, so a draw doesn't count as a defeat.
    for (const auto& [goals, conceded] : {std::pair(0, 1), {1, 1}, {0, 1}}) Play(goals, conceded);
    EXPECT_TRUE(CanPlayDraft(Served.Economies.Of(Player.Id)));
    Play(0, 1);
    EXPECT_FALSE(CanPlayDraft(Served.Economies.Of(Player.Id)));
    // The single point comes from the draw.
    EXPECT_EQ(State().Leaderboard->Score, 1);
}

TEST_F(DraftTests, RefusesDecksThatNobodyCanPick)
{
    const std::vector<int> deck = DraftCup::RandomDeck();
    EXPECT_EQ(Send("PUT", Submit, BodyOf(deck)).Status, 400) << "Nobody has paid.";
    Send("PUT", Pay);
    const std::pair<const char*, std::function<void(std::vector<int>&)>> faults[] = {
        {"a card twice", [](auto& cards) { cards[1] = cards[0]; }},
        {"no goalkeeper", [](auto& cards) { cards[4] = cards[5]; }},
        {"not from one bucket",
         [](auto& cards) { std::swap(cards[5], cards[19]), std::swap(cards[6], cards[16]); }},
        {"an unknown card", [](auto& cards) { cards[7] = 999; }},
    };
    for (const auto& [name, spoil] : faults) {
        // Each fault spoils a fresh copy, so exactly one thing is wrong at a time.
        auto spoilt = deck;
        spoil(spoilt);
        EXPECT_EQ(Send("PUT", Submit, BodyOf(spoilt)).Status, 400) << name;
    }
    // Refused decks don't use up the payment.
    EXPECT_EQ(Send("PUT", Submit, BodyOf(deck)).Status, 200);
}

TEST_F(DraftTests, ACupPaysOnceHoweverLateThePlayerComes)
{
    const auto pages = [this] {
        const auto all = Get<std::vector<std::shared_ptr<RewardsPageDTO>>>("RewardPages/info");
        return std::ranges::count(all, ERewardSource::DraftEvent,
                                  [](const auto& page) { return page->Source; });
    };
    Enter();
    Play(1, 0);
    EXPECT_EQ(pages(), 0);
    GoTo(24h + 1h);
    // The second move skips a whole cup, so the prize is more than one cup late.
    GoTo(24h + 1h);
    EXPECT_EQ(Send("GET", "draft/event/current/user-state").Body, "null");
    EXPECT_EQ(pages(), 1);
    EXPECT_EQ(pages(), 1);

    // The page also comes when the player enters the next cup without having asked for it. An entry without a
    // match brings none.
    Enter();
    Play(1, 0);
    GoTo(24h + 1h);
    EXPECT_EQ(Send("PUT", Pay).Status, 200);
    GoTo(24h + 1h);
    // One page came for the cup with a match, when the player paid for the next. The entry that
    // followed had no match and added nothing.
    EXPECT_EQ(pages(), 2);

    // The cup ends during a match, perhaps because the computer sleeps.
    Enter();
    Play(1, 0);
    Play(1, 0, 24h);
    EXPECT_EQ(pages(), 3);
    // The win that was settled after the cup's end doesn't turn into ordinary trophies either.
    EXPECT_EQ(Served.Economies.Of(Player.Id).Trophies.Score, 0);
}

}
