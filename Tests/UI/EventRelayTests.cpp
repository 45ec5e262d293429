#include "Animator.h"
#include "EventHub.h"
#include "Motion/AnimationEventPublisher.h"
#include "Motion/MessageCallback.h"
#include "Motion/UIEventTrigger.h"
#include "PrimaryPointer.h"
#include "SceneSearch.h"
#include "SceneTest.h"

#include <QMouseEvent>
#include <QQuickWindow>
#include <QtTest/qtesttouch.h>

using namespace testing;

namespace OlvexApp {

class EventRelayTest : public SceneTest
{
protected:
    EventRelayTest()
    {
        Window.resize(400, 400);
        Root.setParentItem(Window.contentItem());
    }

    void SendMouse(QEvent::Type type, QPointF position)
    {
        const Qt::MouseButton button = type == QEvent::MouseMove ? Qt::NoButton : Qt::LeftButton;
        const Qt::MouseButton held = type == QEvent::MouseButtonRelease ? Qt::NoButton : Qt::LeftButton;
        QMouseEvent event(type, position, position, button, held, Qt::NoModifier);
        event.setTimestamp(m_Time += 100);
        QCoreApplication::sendEvent(&Window, &event);
    }

    void Drag(QPointF way)
    {
        const QPointF start(200, 200);
        SendMouse(QEvent::MouseButtonPress, start);
        for (int i = 1; i <= 4; ++i) SendMouse(QEvent::MouseMove, start + way * i / 4);
        SendMouse(QEvent::MouseButtonRelease, start + way);
    }

    QQuickWindow Window;

private:
    quint64 m_Time = 0;
};

TEST_F(EventRelayTest, HandsADragToTheViewThatGoesItsWay)
{
    QQuickItem* const scene = Make(R"(
        import Olvex.UI
        Item {
            width: 400; height: 400
            Flickable { id: list; anchors.fill: parent; contentWidth: 400; contentHeight: 2000 }
            Flickable { id: pager; anchors.fill: parent; contentWidth: 2000; contentHeight: 400 }
            DragEventsPropagator { anchors.fill: parent; targets: [list, pager] }
        })");
    const auto scrolled = [scene](int view) {
        QQuickItem* const item = scene->childItems()[view];
        return std::max(item->property("contentX").toDouble(), item->property("contentY").toDouble()) > 0;
    };
    Drag({-80, -80});
    EXPECT_FALSE(scrolled(0) || scrolled(1));
    Drag({-160, -20});
    EXPECT_FALSE(scrolled(0));
    EXPECT_TRUE(scrolled(1));
    Drag({-20, -160});
    EXPECT_TRUE(scrolled(0));
}

TEST_F(EventRelayTest, TellsHowFarAClipIs)
{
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
    EXPECT_THAT(raised, ElementsAre("Half", "Hello", "Done"));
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
    EXPECT_DOUBLE_EQ(phase(first), phase(second));
}

TEST_F(EventRelayTest, FollowsAFingerFromWhereItWentDown)
{
    QQuickItem* const view = Make(R"(
        import Olvex.UI
        Flickable {
            width: 400; height: 400; contentWidth: 400; contentHeight: 2000
            UIEventTrigger { x: 150; y: 150; width: 100; height: 100 }
        })");
    auto* const bar = FindComponent<UIEventTrigger>(view);
    std::vector<QPointF> places;
    for (Event<QPointF>* const event : {&bar->OnPointerDown, &bar->OnPointerMove, &bar->OnPointerUp})
        event->Add([&](QPointF place) { places.push_back(place); });
    Drag({0, -160});
    EXPECT_THAT(places, ElementsAre(QPointF(50, 50), QPointF(50, 10), QPointF(50, -30), QPointF(50, -70),
                                    QPointF(50, -110), QPointF(50, -110)));
}

TEST_F(EventRelayTest, HearsEveryTapOfAQuickFinger)
{
    auto* const area = Make<UIEventTrigger>("import Olvex.UI\nUIEventTrigger { width: 400; height: 400 }");
    QString heard;
    area->OnPointerDown.Add([&](QPointF) { heard += "down "; });
    area->OnPointerUp.Add([&](QPointF) { heard += "up "; });
    const std::unique_ptr<QPointingDevice> finger(QTest::createTouchDevice());
    for (int tap = 0; tap < 2; ++tap) {
        QTest::touchEvent(&Window, finger.get()).press(0, {10, 10});
        QTest::touchEvent(&Window, finger.get()).release(0, {10, 10});
    }
    EXPECT_EQ(heard, "down up down up ");
}

TEST_F(EventRelayTest, HearsEachLiftedFinger)
{
    PrimaryPointer::Watch(&Window);
    QQuickItem* const page = Make(R"(
        import Olvex.UI
        Item { property int clicks; ClickEventPublisher { onClicked: ++parent.clicks } })");
    Frames::Step(0.25);
    SendMouse(QEvent::MouseButtonPress, {10, 10});
    Frames::Step(0.25);
    EXPECT_EQ(page->property("clicks"), 0);
    SendMouse(QEvent::MouseButtonRelease, {10, 10});
    Frames::Step(0.25);
    Frames::Step(0.25);
    EXPECT_EQ(page->property("clicks"), 1);
}

}
