/*
 * Settles matches between two accounts and compares their economies with what was promised. A
 * match takes a prediction for each player when it starts; SettleMatch later reads the result and
 * the goals, updates trophies, wallet and statistics, and puts the final prediction, or null, back
 * into the same match object. Start and Finish are these two moments, and a test can move the
 * clock between them. The callback names the players who were paid.
 */
#include "Economy/DailyCycle.h"
#include "Economy/MatchRewards.h"
#include "Economy/Roads.h"
#include "EconomyTest.h"

using namespace BattleEngine;
using namespace LocalServer;
using namespace OlvexApp;
using enum BattleResultType;

namespace {

/// The player sits at B, a friend with a fresh account at A.
class MatchRewardTest : public EconomyTest
{
protected:
    MatchRewardTest() { AddUserEndpoints(Paths, Served); }

    PlayerEconomy Economy() const { return Served.Economies.Of(Player.Id); }
    int BattlesLeft() const
    {
        return Get<BattleRewardsSummary>("battlerewards/summary").RewardableBattleInThisCycle;
    }

    static RawJson Predicted(const PlayerEconomy& economy)
    {
        return RawJson(JsonHelper::SerializeUTF8(PredictMatch(economy)));
    }

    // Fixes both predictions from the economies as they are at this moment. The test around
    // midnight depends on a match keeping them while the clock moves on.
    BattleFinishRequestDto Start() const
    {
        BattleFinishRequestDto match;
        match.PlayerStatsA.PlayerId = Friend.Id;
        match.PlayerStatsB.PlayerId = Player.Id;
        match.BattleRewardPredictionA = Predicted(Served.Economies.Of(Friend.Id));
        match.BattleRewardPredictionB = Predicted(Economy());
        return match;
    }
    /// Returns the prediction that the player gets with the result.
    MatchRewardPredictionDTO Finish(BattleFinishRequestDto match, BattleResultType result, int goals,
                                    int conceded) const
    {
        match.BattleResultDto = BattleResultDto::EndedByMaxRounds(result);
        match.PlayerStatsA.Goals = conceded;
        match.PlayerStatsB.Goals = goals;
        // Paid holds one match at a time; without this, players from earlier matches would stay in
        // the list.
        Paid.clear();
        SettleMatch(Served.Store, Served.Economies, match,
                    [this](int playerId) { Paid.push_back(playerId); });
        // Can be read only after SettleMatch, which replaces the prediction that Start has put
        // there.
        return JsonHelper::Deserialize<MatchRewardPredictionDTO>(match.BattleRewardPredictionB);
    }

    /// Whom the last match has paid.
    mutable std::vector<int> Paid;
    Account Friend = Served.Players.Create();
};

}

TEST_F(MatchRewardTest, PaysWhatItHasPredictedAndCountsTheMatch)
{
    const auto& arenas = Numbers().Arenas;
    const int checkpoint = std::ranges::find_if(arenas, &Arena::IsCheckpoint)->StartScore;
    const int secondArena = arenas[1].StartScore;
    const struct
    {
        const char* Name;
        BattleResultType Result;
        int Goals;
        int Conceded;
        int Trophies;
        // A defeat doesn't take a player below a checkpoint or below zero: checkpoint + 1 becomes
        // checkpoint, and 0 stays 0. Reaching the second arena adds its EntranceBonus to the
        // trophies of the win.
        int TrophiesAfter;
        // Matches played, won, and won without conceding, then goals scored and conceded. The rows
        // share one account, so these are running totals and the order of the rows matters: after
        // 3:1 and 2:0 there are 5 goals scored and 1 conceded. The goalless defeat raises only the
        // first number.
        ProfileStatsDTO Stats;
    } matches[]{
        {"won", PlayerBWins, 3, 1, 10, 10 + Numbers().TrophiesForAWin, {1, 1, 0, 3, 1}},
        {"won by two goals to none, into the second arena",
         PlayerBWins,
         2,
         0,
         secondArena - 1,
         secondArena - 1 + Numbers().TrophiesForAWin + arenas[1].EntranceBonus,
         {2, 2, 1, 5, 1}},
        {"lost at a checkpoint", PlayerAWins, 0, 1, checkpoint + 1, checkpoint, {3, 2, 1, 5, 2}},
        {"lost without trophies", PlayerAWins, 1, 2, 0, 0, {4, 2, 1, 6, 4}},
        {"lost before a goal", PlayerAWins, 0, 0, 50, 50 - arenas[0].TrophiesForALoss, {5, 2, 1, 6, 4}},
        {"drawn", DrawnBattle, 1, 1, 50, 50 + Numbers().TrophiesForADraw, {6, 2, 1, 7, 5}},
    };
    for (const auto& match : matches) {
        SCOPED_TRACE(match.Name);
        // Give adds to the present score, so it gets the difference. After the row that ends at 0,
        // the next one adds 50 to begin at 50.
        Give({.Scores = {{ERoadType::Trophy, match.Trophies - Economy().Trophies.Score}}});
        // Taken after Give, so that only the match itself is measured.
        const WalletDTO before = Economy().Wallet;
        const int battlesBefore = BattlesLeft();
        const MatchRewardPredictionDTO told = Finish(Start(), match.Result, match.Goals, match.Conceded);

        // A match without a goal pays nobody and uses up no rewardable battle, though its trophies
        // and statistics still count.
        const bool isPaid = match.Goals + match.Conceded > 0;
        EXPECT_EQ(told.CurrentTrophy, match.Trophies);
        EXPECT_EQ(Economy().Trophies.Score, match.TrophiesAfter);
        ASSERT_FALSE(told.Reward->Items.empty());
        for (const auto& item : told.Reward->Items)
            EXPECT_EQ(Economy().Wallet.GetAmount(item->ResourceType),
                      before.GetAmount(item->ResourceType) + (isPaid ? item->Amount + item->VipAmount : 0));
        EXPECT_EQ(BattlesLeft(), battlesBefore - isPaid);
        EXPECT_EQ(Paid, isPaid ? std::vector({Friend.Id, Player.Id}) : std::vector<int>());
        if (isPaid) {
            EXPECT_EQ(told.Reward->RemainingRewardableBattle, BattlesLeft());
        }
        EXPECT_EQ(JsonHelper::Serialize(Get<ProfileStatsDTO>("user/profile")),
                  JsonHelper::Serialize(match.Stats));
    }
    // The three defeats of the player are the friend's wins, the goalless one included.
    EXPECT_EQ(Served.Economies.Of(Friend.Id).Matches.GamesWon, 3);
}

TEST_F(MatchRewardTest, CostsWhoeverLeavesTheTrophiesAndPaysTheWinner)
{
    for (const auto& ending :
         {BattleResultDto::EndedBySurrender(PlayerAWins), BattleResultDto::EndedByRedCard(PlayerAWins)}) {
        Give({.Scores = {{ERoadType::Trophy, 50 - Economy().Trophies.Score}}});
        // The whole economy is compared at the end, so whatever isn't adjusted below, such as the
        // wallet, must stay as it was.
        PlayerEconomy expected = Economy();
        BattleFinishRequestDto match = Start();
        match.BattleResultDto = ending;
        match.PlayerStatsA.Goals = 1;
        std::vector<int> paid;
        SettleMatch(Served.Store, Served.Economies, match, [&](int playerId) { paid.push_back(playerId); });

        expected.Trophies.Score -= Numbers().Arenas[0].TrophiesForALoss;
        expected.Matches.GamesPlayed += 1;
        expected.Matches.GoalsConceded += 1;
        EXPECT_EQ(JsonHelper::Serialize(Economy()), JsonHelper::Serialize(expected));
        EXPECT_THAT(paid, testing::ElementsAre(Friend.Id));
        const auto told = JsonHelper::Deserialize<MatchRewardPredictionDTO>(match.BattleRewardPredictionB);
        EXPECT_THAT(told.Reward->Items, testing::IsEmpty());
        EXPECT_EQ(told.OlvexShowScore, nullptr);
    }
}

TEST_F(MatchRewardTest, PaysOnlySoManyMatchesADay)
{
    // Drawn 1:1, because a match without a goal would not count towards the day's limit.
    for (int left = BattlesLeft(); left > 0; --left) Finish(Start(), DrawnBattle, 1, 1);
    const WalletDTO before = Economy().Wallet;
    EXPECT_TRUE(Finish(Start(), PlayerBWins, 1, 0).Reward->Items.empty());
    EXPECT_THAT(Paid, testing::IsEmpty());
    EXPECT_EQ(Economy().Wallet, before);
    EXPECT_EQ(BattlesLeft(), 0);

    // What was promised before midnight is paid after it, and counts for the new day.
    Served.Clock.Move(std::chrono::hours(24));
    const BattleFinishRequestDto late = Start();
    // The match starts on one day and ends on the next, so it is the count of the later day that
    // drops by one.
    Served.Clock.Move(std::chrono::hours(24));
    const MatchRewardPredictionDTO told = Finish(late, PlayerBWins, 1, 0);
    EXPECT_GT(Economy().Wallet.Gold, before.Gold);
    EXPECT_EQ(BattlesLeft(), Numbers().RewardableBattlesPerDay - 1);
    EXPECT_EQ(told.Reward->RemainingRewardableBattle, BattlesLeft());
}

TEST_F(MatchRewardTest, ChangesOnlyTheStatisticsAfterAFriendlyMatch)
{
    PlayerEconomy before = Economy();
    BattleFinishRequestDto match = Start();
    // Without predictions there is nothing to pay, so trophies and wallet must match the copy
    // taken before.
    match.BattleRewardPredictionA = match.BattleRewardPredictionB = {};
    match.BattleResultDto = BattleResultDto::EndedByMaxGoals(PlayerBWins);
    match.PlayerStatsB.Goals = 3;
    SettleMatch(Served.Store, Served.Economies, match);
    EXPECT_TRUE(match.BattleRewardPredictionB.IsNull());
    before.Matches = {1, 1, 1, 3, 0};
    EXPECT_EQ(JsonHelper::Serialize(Economy()), JsonHelper::Serialize(before));
}

TEST_F(MatchRewardTest, PromisesNothingWhenOneOfThePlayersCannotBePaid)
{
    const int friendsGold = Served.Economies.Of(Friend.Id).Wallet.Gold;
    BattleFinishRequestDto match = Start();
    match.BattleResultDto = BattleResultDto::EndedByMaxGoals(PlayerAWins);
    match.PlayerStatsA.Goals = 3;
    // Makes SQLite refuse to insert the player's row, while the friend's can still be written. The
    // friend has won and would be paid, so an unchanged balance shows that the failure of one side
    // undoes the other as well.
    Served.Store.Run(QStringLiteral("CREATE TRIGGER Full BEFORE INSERT ON Economies WHEN NEW.Account = %1"
                                    " BEGIN SELECT raise(ABORT, 'full'); END")
                         .arg(Player.Id));
    SettleMatch(Served.Store, Served.Economies, match);
    EXPECT_TRUE(match.BattleRewardPredictionA.IsNull());
    EXPECT_TRUE(match.BattleRewardPredictionB.IsNull());
    EXPECT_EQ(Served.Economies.Of(Friend.Id).Wallet.Gold, friendsGold);
}
