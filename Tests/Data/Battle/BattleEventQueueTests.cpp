/*
 * Tests the queue that stands between the battle engine and the board and decides when each event
 * may be shown. Announce publishes through the engine's relay, the queue passes events on to the
 * EventHub, and the fixture's handlers note their ids in Shown. Perform plays the board's report
 * that an animation has ended, which releases the next event. How long an event holds up its
 * successors depends on shared BattleSettings, which the constructor therefore sets anew for each
 * test.
 */
#include "Battle/BattleEventQueue.h"
#include "Battle/BattleSettings.h"
#include "Contracts/BoardEvents.h"
#include "EventHub.h"
#include "Frames.h"
#include "LogLines.h"
#include "StartedApp.h"
#include "TutorialFlags.h"

#include <QScopeGuard>

#include <gmock/gmock.h>

using namespace OlvexApp;
using namespace BattleEngine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using PerformType = BattleEventPerformType;

/// Publishes events like the battle engine, and receives them like the board.
class BattleEventQueueTest : public testing::Test
{
protected:
    BattleEventQueueTest()
    {
        EventHub<CardMovedEventData>::Subscribe({this, &BattleEventQueueTest::OnCardMoved});
        EventHub<CardsSwappedEventData>::Subscribe({this, &BattleEventQueueTest::OnCardsSwapped});
        Moves() = {PerformType::AnimationFinish};
    }
    ~BattleEventQueueTest() override
    {
        EventHub<CardMovedEventData>::Unsubscribe({this, &BattleEventQueueTest::OnCardMoved});
        EventHub<CardsSwappedEventData>::Unsubscribe({this, &BattleEventQueueTest::OnCardsSwapped});
        TutorialFlags::Running = false;
    }

    // Returns a reference into the shared settings, so an assignment affects every queue,
    // including those that already exist.
    static BattleSettings::EventPerformSetting& Moves()
    {
        return BattleSettings::Get().EventPerformSettings[EventType::CardMovedEvent];
    }

    template <class T = CardMovedEventData>
    void Announce(int id)
    {
        T event{{1, "Sara"}};
        event.EventId = id;
        Engine.PublishEvent(std::make_shared<const T>(event));
    }

    void OnCardMoved(const CardMovedEventData& event)
    {
        Shown.push_back(event.EventId);
        // Reports from inside the handler, so the queue is entered again while it is still
        // publishing.
        if (IsInstantBoard) Queue.OnEventPerformed(event);
    }
    void OnCardsSwapped(const CardsSwappedEventData& event) { Shown.push_back(event.EventId); }

    void Perform(int id)
    {
        // Type and id are enough to match a report with the event being shown.
        EventData event(EventType::CardMovedEvent);
        event.EventId = id;
        Queue.OnEventPerformed(event);
    }

    HandClock Clock;
    BattleEngineEventRelay Engine;
    BattleEventQueue Queue;
    bool IsInstantBoard = false;
    std::vector<int> Shown;
};

}

TEST_F(BattleEventQueueTest, ShowsOneEventAfterTheOther)
{
    Announce(1);
    Announce(2);
    EXPECT_THAT(Shown, IsEmpty()) << "The intro is still playing.";
    Queue.SetIntroEventPerformed();
    EXPECT_THAT(Shown, ElementsAre(1));
    Announce(3);

    const LogLines log;
    // Event 1 is being shown, so a report for 3 is logged and releases nothing.
    Perform(3);
    EXPECT_THAT(log.Get(),
                ElementsAre("[BattleEvent] Playback signal mismatched. expecting CardMovedEvent(1) "
                            "but have called by CardMovedEvent(3)"));
    Perform(1);
    EXPECT_THAT(Shown, ElementsAre(1, 2));
    IsInstantBoard = true;
    // Releases 3, which the board reports at once. The queue is then idle, and 4 passes without
    // waiting.
    Perform(2);
    Announce(4);
    EXPECT_THAT(Shown, ElementsAre(1, 2, 3, 4));

    Queue.Dispose();
    Announce(5);
    EXPECT_THAT(Shown, ElementsAre(1, 2, 3, 4));
}

TEST_F(BattleEventQueueTest, WaitsForAnEventAsLongAsTheSettingsSay)
{
    // Each row lists what is shown right after two events and what after half a second more.
    // Nobody reports an animation here, so AnimationFinish holds back the second event unless the
    // tutorial is running.
    const struct
    {
        PerformType Type;
        bool InTutorial;
        std::vector<int> AtOnce, AfterHalfASecond;
    } cases[]{
        {PerformType::NoWait, false, {1, 2}, {1, 2}},
        {PerformType::Duration, false, {1}, {1, 2}},
        {PerformType::AnimationFinish, false, {1}, {1}},
        {PerformType::AnimationPercentage, false, {1}, {1}},
        {PerformType::AnimationFinish, true, {1, 2}, {1, 2}},
    };
    for (const auto& [type, inTutorial, atOnce, afterHalfASecond] : cases) {
        SCOPED_TRACE(int(type));
        // The 0.5 is the wait for Duration, reached by the two steps of 0.25 below.
        Moves() = {type, 0.5f};
        TutorialFlags::Running = inTutorial;
        Shown.clear();
        // The fixture's own queue hears these events too, but its intro never ends, so it adds
        // nothing to Shown.
        BattleEventQueue queue;
        queue.SetIntroEventPerformed();
        Announce(1);
        // Another type of event, so that the wait clearly comes from the setting of the first.
        Announce<CardsSwappedEventData>(2);
        EXPECT_EQ(Shown, atOnce);
        Frames::Step(0.25);
        Frames::Step(0.25);
        EXPECT_EQ(Shown, afterHalfASecond);
    }
}

TEST_F(BattleEventQueueTest, LetsUrgentEventsPass)
{
    Queue.SetIntroEventPerformed();
    Announce(1);
    // Event 2 overtakes the first without ending its turn, which is why 3 must still wait.
    Moves() = {PerformType::Immediate};
    Announce(2);
    EXPECT_THAT(Shown, ElementsAre(1, 2));
    Moves() = {PerformType::AnimationFinish};
    Announce(3);
    EXPECT_THAT(Shown, ElementsAre(1, 2)) << "The first is still being shown.";
}

TEST_F(BattleEventQueueTest, MayEndWithTheEventThatItShows)
{
    Moves() = {PerformType::NoWait};
    auto queue = std::make_unique<BattleEventQueue>();
    // Destroys the queue in the middle of its own publishing. After the handler returns, the queue
    // may not touch its members, although NoWait would let it go straight on.
    const EventHub<CardMovedEventData>::Handler leave([&](const CardMovedEventData&) { queue.reset(); });
    EventHub<CardMovedEventData>::Subscribe(leave);
    queue->SetIntroEventPerformed();
    Announce(1);
    Announce(2);
    EventHub<CardMovedEventData>::Unsubscribe(leave);
    EXPECT_THAT(Shown, ElementsAre(1));
}
