#pragma once

#include "Battle/BattleEngineHelper.h"
#include "Battle/BattleEvent.h"
#include "Battle/BattleMenu.h"
#include "Battle/Cards/BattleSlot.h"
#include "Battle/Tactics.h"
#include "PlayerTest.h"
#include "Touches.h"

namespace OlvexApp {

/// Plays a match through the screen, mostly by touches.
class BattlePlayer
{
public:
    /// Starts a battle from the home screen, and waits until its first turn has begun.
    static void JoinMatch(unsigned seed = 7);

    static BattleView& Board()
    {
        if (!BattleMenu::Instance()) throw Exception("The battle's screen has gone.");
        return *BattleMenu::Instance()->BattleView();
    }
    static std::shared_ptr<BattleEngine::IPlayerPossibleActions> Me() { return Board().Player(); }

    // Places of the scene

    static QPointF SceneAt(const QVector3D& point);
    static QPointF PlaceOf(BattleSlot* slot) { return SceneAt(slot->Spot()->Position()); }
    /// A point of a card in the hand that the next card doesn't cover.
    static QPointF PlaceInHand(int cardId);
    static BattleSlot* SlotAt(BattleEngine::SlotId slot) { return Board().SlotAt(true, slot); }

    void Tap(QPointF place) { m_Fingers.Tap(0, place); }
    /// Taps the button's middle, even if something else covers it.
    void TapOn(const QQuickItem* button) { Tap(button->mapToScene(button->boundingRect().center())); }
    void Press(QPointF place) { m_Fingers.Press(0, m_Finger = place); }
    void MoveTo(QPointF place);
    void Lift(QPointF place) { m_Fingers.Lift(0, place); }
    void LetGo() { Lift(m_Finger); }
    void Drag(QPointF from, QPointF to);

    /// Does what an expert would do next, or a player with other tactics. False when the turn is better
    /// ended.
    bool Act(decltype(LocalServer::NextAction)& tactics = LocalServer::NextAction);
    void EndTurn();
    /// Plays until the player has the ball, and a team-mate to pass it to.
    void PlayUntilPass();
    static bool IsOver();
    /// Goes on until the match is over. Without `acts`, the player only ends the turns.
    void PlayTurns(bool acts);
    /// Steps 3 seconds, after which all animations have ended.
    static void Settle();

    /// Ctrl+R makes the game load the state of the battle again.
    static void PressControlR();

    /// The battle as the board shows it, and as it should look, in lines to compare.
    static QStringList Shown();
    static QStringList Expected() { return Expected(*Board().Battle->GetLocalBattleState()); }
    static QStringList Expected(const BattleEngine::BattleReconnectDto& state);

private:
    Touches m_Fingers{StartedGame::Window()};
    QPointF m_Finger;
};

class BattleTest : public PlayerTest, protected BattlePlayer
{
protected:
    BattleTest()
    {
        StartedGame::Window().resize(1080, 1920);
        StartedGame::Window().contentItem()->setSize({1080, 1920});
    }
    /// `JoinMatch` has made the server find opponents at once, which the next test may not expect.
    ~BattleTest() override { Server.PlayAsUsual(); }

    /// Publishes an event as the engine does.
    template <class T>
    static void Announce(T data)
    {
        static int s_Id = 100'000;
        data.EventId = ++s_Id;
        BattleEngineEventRelay().PublishEvent(std::make_shared<T>(std::move(data)));
    }
};

}
