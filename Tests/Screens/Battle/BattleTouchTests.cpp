/*
 * Plays on the battle screen by touch and checks that cards, ball and hands end up where they
 * belong, also when a call is slow or fails, or when the turn or the match ends under the finger.
 * Each test starts from the same seeded match, settled in the player's own turn. PlayUntil waits
 * for what the server has to bring about, while Frames::Step moves animations by a known time. The
 * reload tests compare Shown with Expected, and count objects to find what an interrupted movement
 * has left behind.
 */
#include "Battle/Ball/BattleBall.h"
#include "Battle/BattleTest.h"
#include "Contracts/BoardEvents.h"
#include "Contracts/FlowEvents.h"
#include "EventHub.h"
#include "LoadingPictures.h"
#include "LogLines.h"

using namespace testing;
using namespace BattleEngine;

namespace OlvexApp {

class BattleTouchTest : public BattleTest
{
protected:
    BattleTouchTest()
    {
        constexpr unsigned matchWithAnEarlyPass = 16;
        JoinMatch(matchWithAnEarlyPass);
        // JoinMatch only waits for the first turn, which may be the opponent's.
        PlayUntil([] { return Board().IsMyTurn(); });
        Settle();
        // Other matches may have left buffered events.
        Analytics::FlushBufferedEvents();
        // Taken last, so Counted sees only what the test itself has caused.
        m_ReportedBefore = m_Reports->Lines().size();
    }

    /// A card of the hand, and a slot that would take it.
    static std::pair<int, BattleSlot*> Deployable()
    {
        // A card may be deployable by its cost or kind and still have no slot, so the first with
        // both is taken.
        for (const int card : Me()->GetDeployableCardIds()) {
            const auto places = Me()->GetDeployableSlotIds(card);
            if (!places.empty()) return {card, SlotAt(places.front())};
        }
        throw Exception("No card can be played.");
    }
    static bool IsInHand(int cardId)
    {
        return std::ranges::count(Board().SelfHand->Cards(), cardId, &BattleCard::InstanceId) > 0;
    }
    /// How often the events of that name were counted.
    int Counted(const QString& name) const
    {
        // Buffered events have no line yet, so they are flushed before counting. The filter
        // matches parts of a line: "BattleAction:CardDrop" also counts
        // "BattleAction:CardDrop:Failed".
        Analytics::FlushBufferedEvents();
        return int(m_Reports->Lines().mid(m_ReportedBefore).filter(name).size());
    }

    static int CountObjects(const QQuickItem* item)
    {
        // The item counts itself, so one without children gives 1.
        int count = 1;
        for (const QQuickItem* const child : item->childItems()) count += CountObjects(child);
        return count;
    }
    static int ReloadBattle()
    {
        BattleMenu::Instance()->ResetState();
        // The new state comes with a new event queue, which tells that the reload is through.
        const auto before = Board().EventQueue;
        PlayUntil([&] { return Board().EventQueue != before; });
        EXPECT_EQ(Shown(), Expected());
        // Objects that are destroyed but not yet deleted would still be counted as children.
        DeleteTheDestroyed();
        return CountObjects(&Board());
    }

private:
    qsizetype m_ReportedBefore = 0;
};

TEST_F(BattleTouchTest, ADroppedCardDoesNotWaitForTheModerator)
{
    const auto [card, slot] = Deployable();
    // The answer takes 3 seconds, yet the card is looked for in its slot right after the drag, so
    // the screen has to place it on its own.
    Server.PlanCall({.Hub = "/moderator/battle", .Method = "DeployCard", .DelayMilliseconds = 3000});
    Drag(PlaceInHand(card), PlaceOf(slot));
    ASSERT_TRUE(slot->Card());
    EXPECT_EQ(slot->Card()->InstanceId, card);
    EXPECT_FALSE(IsInHand(card));
}

TEST_F(BattleTouchTest, ACardCanBeTouchedAgainWhenItsMoveHasFailed)
{
    // The first card may get the ball, and whoever has that stays.
    while (Me()->GetMovableCardIds().empty()) {
        const auto [card, slot] = Deployable();
        Drag(PlaceInHand(card), PlaceOf(slot));
        Settle();
    }
    const int card = Me()->GetMovableCardIds().front();
    BattleSlot* const next = SlotAt(Me()->GetPossibleMoveDestinationSlotIds(card).front());
    // Only this call fails. The card is expected to stay in its new slot and to become
    // interactable again.
    Server.PlanCall({.Hub = "/moderator/battle", .Method = "MoveCard", .Error = "broken"});
    Drag(PlaceOf(Board().GetBattleCard(true, card)->Slot), PlaceOf(next));
    PlayUntil(
        [=] { return next->Card() && next->Card()->InstanceId == card && next->Card()->Interactable(); });
}

/// Compares two pictures of the same frame: with the finger down, and lifted.
TEST_F(BattleTouchTest, AQuickTouchEnlargesNoCard)
{
    // Pictures get their round corners when they are drawn for the first time.
    StartedGame::Window().grabWindow();
    WaitUntil([] { return !IsLoading(StartedGame::Window().contentItem()); });
    const auto redInTheMiddle = [] {
        // Shrinks an area around the middle of the screen's width, 400 + 280 / 2 = 540, to a
        // single pixel, which gives its average colour.
        const QImage middle = StartedGame::Window().grabWindow().copy(400, 450, 280, 300);
        return qRed(middle.scaled(1, 1, Qt::IgnoreAspectRatio, Qt::SmoothTransformation).pixel(0, 0));
    };
    // A quarter of a second is still a quick touch, while half a second enlarges the card.
    for (const auto& [seconds, isEnlarged] : {std::pair(0.25, false), {0.5, true}}) {
        SCOPED_TRACE(seconds);
        BattlePlayer::Press(PlaceInHand(Deployable().first));
        for (double time = 0; time < seconds; time += 0.02) Frames::Step(0.02);
        const int held = redInTheMiddle();
        LetGo();
        // The picture after lifting is the measure for the one before: a difference of up to 5
        // counts as no change.
        EXPECT_EQ(std::abs(held - redInTheMiddle()) > 5, isEnlarged) << held;
    }
}

TEST_F(BattleTouchTest, TheBackKeyPutsAnEnlargedCardBack)
{
    const auto [card, slot] = Deployable();
    Drag(PlaceInHand(card), PlaceOf(slot));
    Settle();
    Tap(PlaceOf(slot));
    EXPECT_TRUE(Board().CardInspect->IsActive());
    BattleMenu::Instance()->BackPressed();
    EXPECT_FALSE(Board().CardInspect->IsActive());
}

TEST_F(BattleTouchTest, ALongPassBouncesMoreOften)
{
    BattleBall* const ball = Board().Ground->Ball;
    int bounces = 0;
    QObject::connect(ball, &BattleBall::hitGround, [&] { ++bounces; });
    for (const auto& [length, expected] : {std::pair(110, 4), std::pair(31, 3)}) {
        const QVector3D place = ball->Spot()->LocalPosition();
        // Moves the ball away from its own slot and then passes it back there, so the pass is
        // exactly as long as the offset.
        ball->Spot()->SetLocalPosition(place + QVector3D(float(length), 0, 0));
        bounces = 0;
        bool hasArrived = false;
        ball->PassTo(ball->Slot(), true, [&] { hasArrived = true; });
        // At most 3.2 seconds, so a ball that never arrives fails the test instead of blocking it.
        for (int i = 0; i < 200 && !hasArrived; ++i) Frames::Step(0.016);
        EXPECT_TRUE(hasArrived);
        EXPECT_EQ(bounces, expected) << length;
    }
}

TEST_F(BattleTouchTest, ACardReturnsFromWhereItMayNotStand)
{
    const auto [card, slot] = Deployable();
    const QPointF home = PlaceInHand(card);
    // The goalkeeper's slot is on the player's own side but doesn't take this card.
    Drag(home, PlaceOf(Board().Ground->Slots(true)[int(EMatchSlot::GoalKeeper)]));
    EXPECT_EQ(PlaceInHand(card), home);
    EXPECT_EQ(Counted("BattleAction:CardDrop"), 0) << "an own slot has sent it back";

    // A slot of the opponent doesn't send the card back itself, so this drop is reported.
    Drag(home, PlaceOf(Board().Ground->Slots(false)[0]));
    EXPECT_EQ(PlaceInHand(card), home);
    Tap(home);
    EndTurn();
    PlayUntil([] { return !Board().IsMyTurn(); });
    // The count was 0 before the second drag, so exactly one failure has been added since.
    EXPECT_EQ(Counted("BattleAction:CardDrop:Failed"), 1);
    EXPECT_TRUE(IsInHand(card));
}

TEST_F(BattleTouchTest, OnlyWhoCanTakeTheBallAnswersIt)
{
    PlayUntilPass();
    const auto receivers = Me()->GetPossibleBallReceiverCardIds();
    BattlePlayer::Press(SceneAt(Board().Ground->Ball->Spot()->Position()));
    // The ball stays under the finger from slot to slot. An empty slot must not answer, nor one
    // whose card isn't among the receivers.
    for (BattleSlot* const slot : Board().Ground->Slots(true)) {
        MoveTo(PlaceOf(slot));
        EXPECT_EQ(slot->property("isHovered").toBool(),
                  slot->Card() && std::ranges::count(receivers, slot->Card()->InstanceId))
            << int(slot->SlotID());
    }
    LetGo();
}

TEST_F(BattleTouchTest, ACardReturnsWhenTheTurnEndsUnderTheFinger)
{
    const auto [card, slot] = Deployable();
    // The card is looked up each time, since the hand may have changed.
    const auto isInPlace = [card = card] {
        const auto& cards = Board().SelfHand->Cards();
        const auto found = std::ranges::find(cards, card, &BattleCard::InstanceId);
        // A card at rest has no offset from its place in the hand. The card must still be in the
        // hand, since the result of the search isn't checked.
        return (*found)->Spot()->LocalPosition().isNull();
    };
    BattlePlayer::Press(PlaceInHand(card));
    MoveTo(PlaceOf(slot));
    EXPECT_FALSE(isInPlace());
    const QObject life;
    bool hasEnded = false;
    EventHub<TurnEndedEventData>::Subscribe({&life, [&](const auto&) { hasEnded = true; }});
    EndTurn();
    PlayUntil([&] { return hasEnded; });
    // Checked before the finger is lifted: the end of the turn alone has to bring the card back.
    EXPECT_TRUE(isInPlace());
    LetGo();
    // Lifting over the slot afterwards must not play the card.
    EXPECT_FALSE(slot->Card() && slot->Card()->InstanceId == card);
}

TEST_F(BattleTouchTest, ACardReturnsWhenTheMatchEndsUnderTheFinger)
{
    const auto [card, slot] = Deployable();
    // Made before the touch, so it holds whatever the drag, the surrender and the late lift write
    // to the log.
    const LogLines log;
    BattlePlayer::Press(PlaceInHand(card));
    MoveTo(PlaceOf(slot));
    FireAndForget(m_Player->BattleRunnerChannel()->Surrender());
    // With the match over, no card can be played, while the finger still holds one.
    PlayUntil([] { return Me()->GetDeployableCardIds().empty(); });
    LetGo();
    StepFor(0.5);
    EXPECT_TRUE(IsInHand(card));
    EXPECT_THAT(log.Get().filter("failed"), IsEmpty());
}

TEST_F(BattleTouchTest, ANewStateEndsWhateverMoves)
{
    ReloadBattle();
    const auto goal = [](bool self) {
        const auto& player = self ? Me() : Board().Opponent();
        // Published to the screen alone: the match doesn't know of this goal, so the expected
        // state stays as it was.
        EventHub<GoalScoredEventData>::Publish(GoalScoredEventData{{player->PlayerId(), QString()}, 1});
    };
    // Each entry only starts a movement. The banner also runs 50 steps of 0.05, or 2.5 seconds, to
    // be caught later than the goal.
    const std::pair<const char*, std::function<void()>> movements[] = {
        {"deploy", [this] { Act(); }},
        {"pass", [] { Board().UpdateBallCarrier(Board().Ground->Slots(false)[4], true, {}); }},
        {"swap", [] { Board().MoveSwapSlotsCards(true, SlotId::ACF1, SlotId::ALB3, {}); }},
        {"discard", [] { Board().Ground->Slots(true)[1]->DiscardCard(true, {}); }},
        {"slide", [] { Board().SetPlaySide(EPlaySide::OpponentGoal, true, {}); }},
        {"goal", [&] { goal(true); }},
        {"banner",
         [&] {
             goal(false);
             for (int i = 0; i < 50; ++i) Frames::Step(0.05);
         }},
    };
    for (const auto& [name, move] : movements) {
        SCOPED_TRACE(name);
        move();
        // After 0.15 seconds the movement is still under way when the new state comes.
        for (int i = 0; i < 3; ++i) Frames::Step(0.05);
        const int after = ReloadBattle();
        EXPECT_FALSE(Board().NoInteraction());
        EXPECT_FALSE(Board().Ground->Ball->property("hasTrail").toBool());
        // A played card has more child objects than a card back and an empty slot, so there the numbers
        // differ.
        if (name != std::string_view("deploy")) {
            // The second reload interrupts nothing. If it finds as many objects as the first, the
            // movement has left none behind.
            EXPECT_EQ(after, ReloadBattle());
        }
        // Leaves time for a late callback of the interrupted movement, which would spoil the board
        // now.
        Settle();
        EXPECT_EQ(Shown(), Expected());
    }
    EXPECT_TRUE(Board().IsMyTurn());
    EndTurn();
    PlayUntil([] { return !Board().IsMyTurn(); });
}

TEST_F(BattleTouchTest, ANewStateFindsTheHandsInOrder)
{
    const auto state = Board().Battle->GetLocalBattleState();
    const CardDto drawn =
        BattleEngineHelper::GetPlayer(*state).PlayerCardSetsReconnectDto.HandCards.Cards.back();
    // Lists the places of both hands by index, so cards in a wrong order or still on their way
    // make a difference.
    const auto places = [] {
        std::vector<QVector3D> found;
        for (const BattleHand* const hand :
             std::initializer_list<BattleHand*>{Board().SelfHand, Board().OpponentHand}) {
            for (int i = 0; i < hand->GetCardCount(); ++i)
                found.push_back(hand->GetCardTransform(i)->Position());
        }
        return found;
    };
    const auto inOrder = places();
    // Both draw a card, which is still on its way.
    Board().SelfHand->RemoveCard(drawn.CardId, false, {});
    Board().SelfHand->AddCards({drawn}, true, {});
    // One card less and one more, so the number stays the same.
    Board().OpponentHand->AddCard(-1, false);
    Board().OpponentHand->AddCard(1, true);
    Frames::Step(0.05);
    // Makes sure that something is out of place, or the check after the reset would prove nothing.
    EXPECT_NE(places(), inOrder);
    // No frame is stepped afterwards, so the reset itself has to put the cards in place.
    Board().ResetState(*state);
    EXPECT_EQ(places(), inOrder);

    // As many cards, but one of them was played long ago.
    CardDto old = drawn;
    // No card of the state has this id, so a reset that compared only the number of cards would
    // keep the wrong one.
    old.CardId = 999;
    Board().SelfHand->RemoveCard(drawn.CardId, false, {});
    Board().SelfHand->AddCards({old}, false, {});
    Board().ResetState(*state);
    EXPECT_EQ(Shown(), Expected());
}

}
