/*
 * Plays matches between two processes, and checks in both of them that the turns agreed and that
 * the server has paid what the result promised. MatchTest starts this program again as the
 * opponent and gives it the addresses of a proxy, while its own client uses the server directly.
 * When a match is over, each process runs ExpectPromisedRewards for its own player.
 */
#include "Battle/BattleEngineHelper.h"
#include "Battle/MatchRewardDTO.h"
#include "HeadlessClient.h"
#include "Networking/RestAPI/Economy.h"
#include "Networking/RestAPI/User.h"
#include "ServerTest.h"
#include "StartedApp.h"
#include "StrictProxy.h"

#include <QProcess>

using namespace OlvexApp;
using namespace BattleEngine;
using testing::IsEmpty;

namespace {

/// When a client receives the match's end, the server must have paid the rewards already.
Task<> ExpectPromisedRewards(const HeadlessClient& player)
{
    // The result describes sides A and B, and this tells which of them is the local player. The
    // promise, the goals and the winner below all depend on it.
    const bool isA = player.Runner().MatchStart()->PlayerReconnectDtoA.IsMine;
    const auto& result = player.Result;
    const auto promised = JsonHelper::Deserialize<MatchRewardPredictionDTO>(
        isA ? result.BattleRewardPredictionA : result.BattleRewardPredictionB);
    const EMatchResult winner = BattleEngineHelper::MatchResult(result, isA);
    const auto& [a, b] = result.ScoreboardDto;

    const auto stats = co_await RestAPI::User::Profile();
    // An exact count, so the player must not have played before this match.
    EXPECT_EQ(stats->GamesPlayed, 1);
    // The comparison counts as 1 for a win, and as 0 for a loss or a tie.
    EXPECT_EQ(stats->GamesWon, winner == EMatchResult::Self);
    EXPECT_EQ(stats->GoalsScored, (isA ? a : b).Goals);

    const auto economy = UserProfile::Current()->Economy;
    const auto trophyRoad = co_await economy->FetchTrophyRoad();
    // Compares the whole score and not a gain, which assumes that the player started without
    // trophies.
    EXPECT_EQ(trophyRoad->UserCurrentScore, winner == EMatchResult::Self       ? promised.WiningTrophy
                                            : winner == EMatchResult::Opponent ? promised.LossingTrophy
                                                                               : promised.TiedTrophy);

    const auto wallet = co_await RestAPI::Economy::Wallet();
    // Both players see the same end reason, so the loser must be found too: the one who stayed
    // still gets a reward.
    const bool hasSurrendered = result.BattleResultDto.EndReason == BattleEndReason::PlayerSurrendered &&
                                winner == EMatchResult::Opponent;
    EXPECT_EQ(promised.Reward->Items.empty(), hasSurrendered);
    for (const auto& item : promised.Reward->Items) {
        // A match without goals pays nothing, whatever was promised. With 20 + 5 promised, a 2:1
        // must add 25 to the wallet and a 0:0 nothing.
        const int gain = a.Goals + b.Goals > 0 ? item->Amount + item->VipAmount : 0;
        // The economy's own wallet must still hold the balance from before the match, as it is the
        // base for the one just fetched.
        EXPECT_EQ(wallet->GetAmount(item->ResourceType),
                  economy->Wallet->GetAmount(item->ResourceType) + gain);
    }
}

/// A program can have only one signed-in player, so the opponent is a second process of this program. No
/// WebSocket gets through to it.
class MatchTest : public ServerTest
{
protected:
    MatchTest()
    {
        Server.PlayWithoutWaits({.Search = std::chrono::minutes(1)});
        // Starts from a copy of this process's environment, because setting one replaces
        // everything that the child would otherwise inherit.
        QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
        environment.insert("OLVEX_ADDRESSES", JsonHelper::Serialize(Proxy.Addresses()));
        Opponent.setProcessEnvironment(environment);
        Opponent.setProcessChannelMode(QProcess::ForwardedChannels);
        Opponent.start(QCoreApplication::applicationFilePath(),
                       {"--gtest_filter=Opponent.*", "--gtest_also_run_disabled_tests"});
    }

    /// Play has stopped, and a card of the defender holds the ball.
    bool HasOpponentWonTheBall() const
    {
        const auto battle = Player.Runner().BattleInteractor();
        return battle->Player()->IsAttacker() && battle->Opponent()->HasTheBall() &&
               battle->GetLocalBattleState()->CurrentFlowDto.BattlePhase == BattleFlowPhase::RoundEnd;
    }

    void ExpectThatTheOpponentHasPassed()
    {
        // A blocking waitForFinished would stop this thread's event loop while the opponent may
        // still be checking its rewards through the proxy in this process.
        WaitUntil([this] { return Opponent.state() == QProcess::NotRunning; });
        EXPECT_EQ(Opponent.exitCode(), 0);
    }

    HeadlessClient Player;
    // Stands before Opponent, so it is destroyed after it: the process has ended before its proxy
    // goes away.
    StrictProxy Proxy{Server.Addresses()};
    QProcess Opponent;
};

// Isn't a ServerTest, since it plays on the server of the process that started it.
class Opponent : public WaitingTest
{
protected:
    Opponent() { HttpRequest::Init(); }

    HeadlessClient Player;
};

}

TEST_F(Opponent, DISABLED_PlaysAMatch)
{
    ResultOf(Player.JoinMatch());
    WaitUntil([this] { return Player.IsOver; });
    ResultOf(ExpectPromisedRewards(Player));
    EXPECT_THAT(Player.TurnsThatDiffered, IsEmpty());
}

TEST_F(MatchTest, TwoClientsPlayFromTheTossToTheEnd)
{
    ResultOf(Player.JoinMatch());
    WaitUntil([this] { return Player.IsOver; });
    ResultOf(ExpectPromisedRewards(Player));
    EXPECT_GT(Player.ComparedTurns, 10);
    EXPECT_THAT(Player.TurnsThatDiffered, IsEmpty());
    EXPECT_EQ(Player.Resets, 0);
    ExpectThatTheOpponentHasPassed();
}

TEST_F(MatchTest, GoesOnAfterTheLineWasCutBetweenTwoRounds)
{
    // With these cards, the opponent soon wins the ball. In some matches it never does, or only at the end.
    Server.PlayWithoutWaits(
        {.Search = std::chrono::minutes(1), .RoundEnd = std::chrono::seconds(1), .Seed = 7});
    Player.Attacks = false;
    ResultOf(Player.JoinMatch());
    WaitUntil([this] { return HasOpponentWonTheBall(); });

    Server.DropClients("/moderator/battle");
    // Waits until the client has noticed the cut and taken over the state again. Checking earlier
    // could still see the old state.
    WaitUntil([this] { return Player.Resets == 1; });
    EXPECT_TRUE(Player.Runner().Opponent()->HasTheBall());

    WaitUntil([this, turns = Player.ComparedTurns] { return Player.ComparedTurns > turns + 4; });
    EXPECT_THAT(Player.TurnsThatDiffered, IsEmpty());
    WaitUntil([this] { return Player.Runner().Player()->GetCanSurrender(); });
    ResultOf(Player.Runner().Surrender());
    WaitUntil([this] { return Player.IsOver; });
    // Here the local player has surrendered, so the promise must be empty. For the opponent the
    // same end is a win, and its promise must hold something.
    ResultOf(ExpectPromisedRewards(Player));
    ExpectThatTheOpponentHasPassed();
}
