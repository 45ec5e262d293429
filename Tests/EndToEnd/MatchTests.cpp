/*
 * Plays whole matches between two headless clients to check that both follow the same course. The
 * fixture starts this program a second time with a filter for the disabled Opponent test, which
 * joins as the other player. The test then joins from its own process, waits for the end and
 * finally looks at the exit code of the other one.
 */
#include "HeadlessClient.h"
#include "ServerTest.h"
#include "StartedApp.h"

#include <QProcess>

using namespace OlvexApp;
using namespace BattleEngine;
using testing::IsEmpty;

namespace {

/// A client serves one player, so the opponent is this program again.
class MatchTest : public ServerTest
{
protected:
    MatchTest()
    {
        Server.PlayWithoutWaits(std::chrono::minutes(1));
        // Shows the output of the second process along with this one's, so that its failed checks
        // can be read in the same log.
        Opponent.setProcessChannelMode(QProcess::ForwardedChannels);
        // The second flag is needed because the DISABLED_ prefix keeps the opponent out of
        // ordinary runs, where it would have no partner.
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

    void ExpectThatTheOpponentIsContent()
    {
        EXPECT_TRUE(Opponent.waitForFinished(30'000));
        EXPECT_EQ(Opponent.exitCode(), 0);
    }

    HeadlessClient Player;
    QProcess Opponent;
};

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
    EXPECT_THAT(Player.TurnsThatDiffered, IsEmpty());
}

TEST_F(MatchTest, TwoClientsPlayFromTheTossToTheEnd)
{
    ResultOf(Player.JoinMatch());
    WaitUntil([this] { return Player.IsOver; });
    // Guards the next check: if no turns had been compared, the list of differences would be empty
    // as well.
    EXPECT_GT(Player.ComparedTurns, 10);
    EXPECT_THAT(Player.TurnsThatDiffered, IsEmpty());
    EXPECT_EQ(Player.Resets, 0);
    ExpectThatTheOpponentIsContent();
}

TEST_F(MatchTest, GoesOnAfterTheLineWasCutBetweenTwoRounds)
{
    Server.PlayWithoutWaits(std::chrono::minutes(1), std::chrono::seconds(1));
    Player.Attacks = false;
    ResultOf(Player.JoinMatch());
    WaitUntil([this] { return HasOpponentWonTheBall(); });

    Server.DropClients("/moderator/battle");
    WaitUntil([this] { return Player.Resets == 1; });
    // The state after the reset must match the one before the cut.
    EXPECT_TRUE(Player.Runner().Opponent()->HasTheBall());

    // Counts from the reset on: with 12 turns compared so far, it waits for the 17th.
    WaitUntil([this, turns = Player.ComparedTurns] { return Player.ComparedTurns > turns + 4; });
    EXPECT_THAT(Player.TurnsThatDiffered, IsEmpty());
    WaitUntil([this] { return Player.Runner().Player()->GetCanSurrender(); });
    ResultOf(Player.Runner().Surrender());
    WaitUntil([this] { return Player.IsOver; });
    ExpectThatTheOpponentIsContent();
}
