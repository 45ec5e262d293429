/*
 * Sends touches and animation time through small QML scenes and checks which events come out, in
 * which order and how often. Fingers plays the touches into a real window, and Frames::Step moves
 * animators and publishers on. Handlers write what they hear into strings, lists or counters,
 * which are then compared as a whole, so an extra event fails a test just like a missing one.
 */
#include "Animator.h"
#include "EventHub.h"
#include "Motion/AnimationEventPublisher.h"
#include "Motion/MessageCallback.h"
#include "Motion/UIEventTrigger.h"
#include "PrimaryPointer.h"
#include "SceneSearch.h"
#include "SceneTest.h"
#include "Touches.h"
#include "Widgets/ScrollView.h"

#include <QQuickWindow>

using namespace testing;

namespace OlvexApp {

class EventRelayTest : public SceneTest
{
protected:
    EventRelayTest()
    {
        Window.resize(400, 400);
        // Touches go to the window, so the items that are made under Root have to hang in its
        // content to receive them.
        Root.setParentItem(Window.contentItem());
    }

    void Drag(QPointF way)
    {
        const QPointF start(200, 200);
        Fingers.Press(0, start);
        // Four equal moves: a way of (0, -160) from y = 200 passes 160, 120, 80 and 40. The lift
        // then repeats the last position.
        for (int i = 1; i <= 4; ++i) Fingers.Move(0, start + way * i / 4);
        Fingers.Lift(0, start + way);
    }

    QQuickWindow Window;
    Touches Fingers{Window};
};

TEST_F(EventRelayTest, HandsADragToTheViewThatGoesItsWay)
{
    // The views are given as `targets`, or lie behind.
    for (const QByteArray targets : {"targets: [list, pager]", ""}) {
        QQuickItem* const scene = Make(R"(
            import Olvex.UI
            Item {
                ScrollView { id: list; width: 400; height: 400; Item { width: 400; height: 2000 } }
                ScrollView { id: pager; width: 400; height: 400; Item { width: 2000; height: 400 } }
                DragEventsPropagator { width: 400; height: 400; )" +
                                       targets + "} }");
        const auto scrolled = [scene](int view) {
            return !static_cast<ScrollView*>(scene->childItems()[view])->Content()->position().isNull();
        };
        // An exact diagonal favours neither view, so both stay. In the next two drags one
        // direction is eight times the other, which decides between them.
        Drag({-80, -80});
        EXPECT_FALSE(scrolled(0) || scrolled(1));
        Drag({-160, -20});
        EXPECT_FALSE(scrolled(0));
        EXPECT_TRUE(scrolled(1));
        Drag({-20, -160});
        EXPECT_TRUE(scrolled(0));
        // Otherwise this scene would still lie in the window when the next one gets its touches.
        Destroy(scene);
    }
}

TEST_F(EventRelayTest, TellsHowFarAClipIs)
{
    // Static, because the subscription is not taken back here and may be called after this test
    // has ended. Clearing it gives a repeated run a fresh start.
    static QStringList published;
    published.clear();
    EventHub<AnimationEvent>::Subscribe([](const AnimationEvent& event) { published += event.EventName; });
    QQuickItem* const effect = Make(R"(
        import Olvex.UI
        Item {
            Animator {
                AnimatorState {
                    ClipEvent { at: 0.25; onReached: publisher.OnEvent("Half") }
                    ClipEvent { at: 0.25; onReached: messages.TriggerMessage("Hello") }
                    ClipEvent { at: 0.5; onReached: { publisher.publishOnEventHub = true; publisher.OnEvent("Done") } }
                    ClipEvent { at: 0.75; onReached: publisher.DestroySelf() }
                }
            }
            AnimationEventPublisher { id: publisher }
            MessageCallback { id: messages }
        })");
    QStringList raised;
    ComponentOf<AnimationEventPublisher>(effect)->OnAnimationEventRaised.Add(
        [&](const QString& name) { raised += name; });
    ComponentOf<MessageCallback>(effect)->OnMessage.Add([&](const QString& name) { raised += name; });
    Frames::Step(0.25);
    Frames::Step(0.25);
    // The two steps reach 0.5, so the third event is just due. Events at the same time come in the
    // order in which they are written.
    EXPECT_THAT(raised, ElementsAre("Half", "Hello", "Done"));
    // Publishing on the hub is switched on in the handler of "Done", so "Half" was raised on the
    // component alone.
    EXPECT_THAT(published, ElementsAre("Done"));
    EXPECT_TRUE(effect->parentItem());
    Frames::Step(0.25);
    EXPECT_FALSE(effect->parentItem());
}

TEST_F(EventRelayTest, KeepsLoopsInStep)
{
    const QByteArray coin = R"(
        import Olvex.UI
        Item {
            Animator { AnimatorState { duration: 2; loops: true } }
            AnimationTimeSync {}
        })";
    const auto* const first = ComponentOf<Animator>(Make(coin));
    Frames::Step(1.25);
    const auto* const second = ComponentOf<Animator>(Make(coin));
    Frames::Step(0.25);
    const auto phase = [](const Animator* animator) { return std::fmod(animator->NormalizedTime(), 1); };
    // Started on their own, the first would stand at 1.5 / 2 = 0.75 and the second at 0.25 / 2 =
    // 0.125. The whole loops are cut off, since only the place within a loop has to agree.
    EXPECT_DOUBLE_EQ(phase(first), phase(second));
}

TEST_F(EventRelayTest, TellsWhatAFingerDoes)
{
    for (const bool isOverList : {false, true}) {
        QQuickItem* const scene = Make(R"(
            import Olvex.UI
            Item {
                ScrollView {
                    width: 400; height: 400
                    Item { width: 400; height: 2000; UIEventTrigger { width: 400; height: 2000 } }
                }
                UIEventTrigger { width: 400; height: 400; passesOn: true }
            })");
        auto* const view = static_cast<ScrollView*>(scene->childItems().first());
        // A trigger in the list would receive the finger first.
        auto* const trigger = FindComponent<UIEventTrigger>(isOverList ? scene->childItems()[1] : view);
        if (isOverList) SetActive(FindComponent<UIEventTrigger>(view), false);
        QString heard;
        const std::pair<Event<const Finger&>&, const char*> events[] = {
            {trigger->OnPointerClick, "click"}, {trigger->OnPointerDown, "down"},
            {trigger->OnPointerUp, "up"},       {trigger->OnPointerMove, "move"},
            {trigger->OnBeginDrag, "begin"},    {trigger->OnEndDrag, "end"},
            {trigger->OnDrag, "drag"}};
        for (const auto& [event, name] : events)
            event.Add([&heard, name = name](const Finger& finger) {
                heard += QStringLiteral("%1 %2; ").arg(name).arg(finger.Position.y());
            });
        for (int tap = 0; tap < 2; ++tap) Fingers.Tap(0, {200, 200});
        EXPECT_EQ(heard, "down 200; up 200; click 200; down 200; up 200; click 200; ");
        heard.clear();
        Drag({0, -160});
        // The first move already begins the drag, and each move is told before its drag. A finger
        // that has dragged ends without a click.
        EXPECT_EQ(heard, "down 200; move 160; begin 160; drag 160; move 120; drag 120; move 80; drag 80; "
                         "move 40; drag 40; up 40; end 40; ");
        // A trigger inside the list keeps the drag for itself. One that lies over the list and
        // passes touches on hears the same events, while the list scrolls the full 160.
        EXPECT_EQ(view->Content()->y(), isOverList ? -160 : 0);
        // The handlers refer to heard, so the scene goes while that string still exists.
        Destroy(scene);
    }
}

TEST_F(EventRelayTest, PublishesDragsAndLiftedFingers)
{
    PrimaryPointer::Watch(&Window);
    QQuickItem* const page = Make(R"(
        import Olvex.UI
        Item {
            property int clicks
            property int drags
            ClickEventPublisher { onClicked: ++parent.clicks }
            DragEventPublisher { width: 400; height: 400; onDragBegan: ++parent.drags }
        })");
    const auto counts = [page] {
        // Gives the publishers a frame in which to notice the finger before the counters are read.
        Frames::Step(0.25);
        return std::pair(page->property("clicks").toInt(), page->property("drags").toInt());
    };
    Fingers.Press(0, {10, 10});
    EXPECT_EQ(counts(), std::pair(0, 0));
    Fingers.Lift(0, {10, 10});
    EXPECT_EQ(counts(), std::pair(1, 0));
    Drag({40, 40});
    // The drag ends with a lifted finger, which counts as a click too, and its four moves begin a
    // single drag.
    EXPECT_EQ(counts(), std::pair(2, 1));
}

}
