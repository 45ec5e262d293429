/*
 * Reloads, leaves or loses the connection to a battle at awkward moments and checks that the
 * player comes back to the right place. A new EventQueue on the board is the sign of a reload, so
 * tests remember the old one and compare. The local server is told in advance how to answer single
 * calls, which allows a refused, ignored or lost call to be played on purpose. Several tests hold
 * the board's lines against those of the battle state to see that nothing was lost.
 */
#include "Battle/BattleEvent.h"
#include "Battle/BattleTest.h"
#include "Battle/Duel/BattleSkillFlipPopup.h"
#include "Battle/End/BattleEndPopup.h"
#include "Battle/Intro/BattleIntroPopup.h"
#include "Battle/MadeUpDuel.h"
#include "Dispatcher.h"
#include "EventHub.h"

using namespace testing;
using namespace BattleEngine;

namespace OlvexApp {

/// Reloads the battle with Ctrl+R at the worst moments.
class BattleResetTest : public BattleTest
{
protected:
    static void ReloadBattle()
    {
        // Waiting for the queue to change keeps a test from going on with the board as it was
        // before the reload.
        const auto before = Board().EventQueue;
        PressControlR();
        WaitUntil([&] { return Board().EventQueue != before; });
    }
    static void Surrender()
    {
        Board().UI->SurrenderButton->Press();
        Popup<DialogPopup>()->CloseWithResult(DialogPopup::Yes);
    }
    // Counts the intros, because asking whether one is open couldn't tell one from two.
    static int Intros()
    {
        const auto isIntro = [](OlvexApp::Popup* popup) { return dynamic_cast<BattleIntroPopup*>(popup); };
        return int(UIManager::Instance()->FindPopups(isIntro).size());
    }
};

TEST_F(BattleResetTest, ThereIsOnlyOneIntro)
{
    // Doesn't use JoinMatch, which returns only when a turn is running and so would miss the
    // intro.
    Server.PlayAsUsual();
    GameTest::Press("battleButton");
    PlayUntil([] { return Intros() == 1; });
    ReloadBattle();
    EXPECT_EQ(Intros(), 1);
    while (Intros() > 0) {
        EXPECT_FALSE(Board().TurnTimeout()) << "nothing is played yet";
        Frames::Step(0.05);
    }
    // With the intro gone, the first turn has to start by itself.
    PlayUntil([] { return Board().TurnTimeout(); });
}

/// While the game is minimised, frames stand still, but the moderator's messages arrive.
TEST_F(BattleResetTest, WhoeverLooksAwayInTheTunnelReturnsToTheMatch)
{
    Server.PlayAsUsual();
    GameTest::Press("battleButton");
    PlayUntil([] { return Intros() == 1; });
    const auto queue = Board().EventQueue;
    HandClock clock;
    // A short absence of two seconds changes nothing: the intro is still open and the queue is the
    // same.
    clock.Pass(2);
    StepFor(0.5);
    EXPECT_EQ(Intros(), 1);
    EXPECT_EQ(Board().EventQueue, queue);

    // The server's clock and the client's move on by the same 20 seconds, so that they still agree
    // after the long absence.
    Server.MoveClock(std::chrono::seconds(20));
    clock.Pass(20);
    const auto hasBegun = [] {
        // No frames run here, so the waiting messages are handed out by this call.
        Dispatcher::Drain(0);
        return Board().Battle->GetLocalBattleState()->CurrentFlowDto.TurnInfo.has_value();
    };
    ASSERT_TRUE(RestUntil(hasBegun, 10'000));
    // This time the board is loaded anew instead of playing what was missed, hence another queue
    // and no intro.
    PlayUntil([&] { return Board().EventQueue != queue; });
    EXPECT_EQ(Intros(), 0);
    EXPECT_EQ(Shown(), Expected());
    // The counters have to be visible even though the intro was not watched to its end.
    for (const bool self : {true, false}) {
        const QVariant number = Board().UI->Of(self).DrawPileAnimator->property("number");
        EXPECT_EQ(number.value<QQuickItem*>()->opacity(), 1) << self;
    }
}

TEST_F(BattleResetTest, ABannerThatIsCutOffComesAgain)
{
    JoinMatch();
    // True only in the first 0.3 of the banner of a normal turn of the player's. Holding again
    // right after the reload means that the banner has started over.
    const auto hasJustBegun = [] {
        const bool isLongTurn = Board().IsMyTurn() && !Board().IsFastTurn;
        return isLongTurn && Board().UI->Announcer->NormalizedTime() < 0.3;
    };
    EndTurn();
    PlayUntil(hasJustBegun);
    ReloadBattle();
    EXPECT_TRUE(hasJustBegun());
}

TEST_F(BattleResetTest, ADuelEndsAndItsBattleGoesOn)
{
    JoinMatch();
    PlayUntil([] { return Board().IsMyTurn(); });
    const auto duel = [] { EventHub<DuelCompletedEventData>::Publish(MadeUpDuel::LostAttack()); };
    const auto isDuel = [] { return UIManager::Instance()->IsPopupOpen<BattleSkillFlipPopup>(); };

    // The duel closes an open question.
    Board().UI->SurrenderButton->Press();
    EXPECT_TRUE(Popup<DialogPopup>());
    duel();
    PlayUntil(isDuel);
    EXPECT_FALSE(Popup<DialogPopup>());

    // The reload comes while the duel may still be on screen; afterwards the popup must be gone
    // and the player able to act.
    Settle();
    ReloadBattle();
    EXPECT_FALSE(isDuel());
    EXPECT_TRUE(Act());
    PlayUntil([] { return Shown() == Expected(); });
    // The question that the duel closed can be asked again.
    Board().UI->SurrenderButton->Press();
    EXPECT_TRUE(Popup<DialogPopup>());
}

TEST_F(BattleResetTest, ASurrenderOutlivesTheLoading)
{
    JoinMatch();
    PlayUntil([] { return Board().IsMyTurn(); });
    Board().UI->SurrenderButton->Press();
    // Makes the connection fail during the first reload, so that the answer to the question falls
    // into a loading that doesn't succeed.
    Server.PlanCall({.Hub = "/moderator/battle", .Method = "Connect", .Error = "busy"});
    PressControlR();
    Popup<DialogPopup>()->CloseWithResult(DialogPopup::Yes);
    PlayUntil([] { return Popup<DialogPopup>(); });
    // The player's Yes is remembered through the failure. The second reload then carries it out
    // without another question.
    EXPECT_TRUE(Board().UI->IsSurrendering());
    PressControlR();
    PlayUntil([] { return UIManager::Instance()->IsPopupOpen<BattleEndPopup>(); });
    EXPECT_FALSE(Popup<DialogPopup>());
}

/// As it may do between two turns.
TEST_F(BattleResetTest, ASurrenderIsSaidAgainWhenTheModeratorIgnoresIt)
{
    JoinMatch();
    PlayUntil([] { return Board().IsMyTurn(); });
    // The player confirms only once, so after this refusal the client has to repeat the call by
    // itself.
    Server.PlanCall({.Hub = "/moderator/battle", .Method = "Surrender", .Result = RawJson("false")});
    Surrender();
    PlayUntil(&IsOver);
}

TEST_F(BattleResetTest, ASurrenderIsSaidAgainWhenItWasLost)
{
    JoinMatch();
    PlayUntil([] { return Board().IsMyTurn(); });
    // The answer would take a minute, and the connection is cut long before, so the client never
    // hears whether it was understood.
    Server.PlanCall({.Hub = "/moderator/battle", .Method = "Surrender", .DelayMilliseconds = 60'000});
    Surrender();
    StepFor(0.5);
    Server.DropClients("/moderator/battle");
    const auto line = m_Player->BattleRunnerChannel();
    // Waits for the loss to be noticed first. Otherwise the wait for Connected below could be over
    // at once, with the old connection.
    WaitUntil([&] { return line->State() != RealtimeChannel::EState::Connected; });
    StepFor(2);
    WaitUntil([&] { return line->State() == RealtimeChannel::EState::Connected; });
    PlayUntil([] { return UIManager::Instance()->IsPopupOpen<BattleEndPopup>(); });
}

TEST_F(BattleResetTest, NothingChangesAfterTheEnd)
{
    JoinMatch();
    PlayUntil([] { return Me()->GetCanSurrender(); });
    // Surrenders through the channel and not with the button, so no dialog is involved.
    FireAndForget(m_Player->BattleRunnerChannel()->Surrender());
    bool isOver = false;
    // Declared after isOver and so destroyed before it, as the handler that is tied to this object
    // writes to isOver.
    const QObject life;
    EventHub<BattleFinishedEventData>::Subscribe({&life, [&](const auto&) { isOver = true; }});
    PlayUntil([&] { return isOver; });
    Frames::Step(0.5);
    const auto queue = Board().EventQueue;
    // The server has forgotten the match, and its kind.
    m_Player->BattleMakerChannel->Room = BattleStreamState::ELobbyRoom::Draft;
    PressControlR();
    PlayUntil([] { return UIManager::Instance()->IsPopupOpen<BattleEndPopup>(); });
    Settle();
    // The same queue as before Ctrl+R: a finished battle isn't loaded again, and its end popup is
    // the only one.
    EXPECT_EQ(Board().EventQueue, queue);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 1);
    Popup<BattleEndPopup>()->property("continueButton").value<BaseButton*>()->Press();
    PlayUntil([] { return Menu() != "BattleMenu"; });
    EXPECT_EQ(Menu(), "HomeMenu");
}

}
