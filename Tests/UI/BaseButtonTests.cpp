/*
 * Tests a button through what a player does with mouse, fingers and keys, and through `Press`,
 * which is the way of code. The fixture adds a handler to the buttons it makes, and the tests
 * compare the number of clicks, the look and the width on the screen, which shrinks to nine tenths
 * under a finger. Debouncing, throttling and fading are tested with frames stepped by hand, so
 * their times are exact and nothing really waits.
 */
#include "FrameWait.h"
#include "Manager/InteractionBlock.h"
#include "PrimaryPointer.h"
#include "WidgetTest.h"
#include "Widgets/BaseButton.h"

#include <QKeyEvent>

#include <private/qquickwindow_p.h>

using namespace testing;

namespace OlvexApp {

class BaseButtonTest : public WidgetTest
{
protected:
    BaseButton* MakeButton(const QByteArray& properties = {})
    {
        // QML refuses a property that is set twice, so `properties` can't contain another width or
        // height.
        auto* const button =
            MakeWidget<BaseButton>("BaseButton { width: 100; height: 100; " + properties + " }");
        // The buttons of a test share one counter, so it doesn't tell which of them was clicked.
        button->OnClick.Add([this](BaseButton*) { ++Clicks; });
        return button;
    }

    void PressKey(BaseButton* button)
    {
        // The reason matters: focus that comes by Tab is shown as `Selected`. The key goes
        // straight to the button and is never released, so the press alone must click.
        button->forceActiveFocus(Qt::TabFocusReason);
        QKeyEvent press(QEvent::KeyPress, Qt::Key_Return, {});
        QCoreApplication::sendEvent(button, &press);
    }

    /// The width on the screen, with every scale.
    static double Width(const BaseButton* button)
    {
        return button->mapRectToScene({0, 0, button->width(), button->height()}).width();
    }

    const QPointF Inside{50, 50};
    const QPointF Outside{500, 500};
    int Clicks = 0;
};

TEST_F(BaseButtonTest, ShrinksUnderTheFingerAndClicksWhenItLeaves)
{
    // The button grows while it appears.
    BaseButton* const button = MakeButton("scale: 0; property int heard: 0; onClicked: ++heard");
    // The button was created with scale 0, so it must not take its first scale for its normal one.
    // At 1.2 it is 120 wide, and nine tenths of that are 108.
    button->setScale(1.2);
    Send(QEvent::MouseButtonPress, Inside);
    EXPECT_FLOAT_EQ(Width(button), 108);
    EXPECT_EQ(button->Look(), BaseButton::Pressed);
    EXPECT_EQ(Clicks, 0);
    Send(QEvent::MouseButtonRelease, Inside);
    EXPECT_FLOAT_EQ(Width(button), 120);
    EXPECT_EQ(Clicks, 1);
    EXPECT_EQ(button->property("heard"), 1);

    // Neither a release outside nor the right mouse button clicks.
    Send(QEvent::MouseButtonPress, Inside);
    Send(QEvent::MouseButtonRelease, Outside);
    Click(Inside, Qt::RightButton);
    EXPECT_FLOAT_EQ(Width(button), 120);
    EXPECT_EQ(Clicks, 1);

    // This removes the handler written in QML as well: `heard` stays at 1, too.
    button->RemoveAllOnClickHandlers();
    Click(Inside);
    EXPECT_EQ(Clicks, 1);
    EXPECT_EQ(button->property("heard"), 1);
}

TEST_F(BaseButtonTest, CountsAPressAtItsVeryEdge)
{
    MakeButton();
    // Shrunk to 90 around its middle, the button covers x from 5 to 95. The finger at 1 is then
    // beside what is drawn, but its release must still click.
    Click({1, 50});
    EXPECT_EQ(Clicks, 1);
}

TEST_F(BaseButtonTest, CountsEveryTapWhileAThumbRests)
{
    MakeButton();
    MakeButton("x: 200");
    // The thumb holds the second button while another finger taps the first one four times.
    // Lifting the thumb is the fifth click.
    Fingers.Press(0, {250, 50});
    for (int tap = 0; tap < 4; ++tap) Fingers.Tap(1, Inside);
    EXPECT_EQ(Clicks, 4);
    Fingers.Lift(0, {250, 50});
    EXPECT_EQ(Clicks, 5);
}

TEST_F(BaseButtonTest, GivesTheFingerToAListThatScrolls)
{
    for (const QByteArray list :
         {"ScrollView { Item { width: 400; height: 2000; ", "Flickable { contentHeight: 2000; Item { "}) {
        QQuickItem* const view = MakeWidget(
            list + "BaseButton { width: 400; height: 100; property int clicks; onClicked: ++clicks } } }");
        // The view must be lower than its content of 2000, or there would be nothing to scroll.
        view->setSize({400, 400});
        auto* const button = FindComponent<BaseButton>(view);
        Send(QEvent::MouseButtonPress, {50, 90});
        EXPECT_FLOAT_EQ(Width(button), 360);
        // The finger moves from 90 to 30 in steps of 10. The list must take it over on the way, so
        // the button has its full width again before the release.
        for (double y = 80; y > 20; y -= 10) Send(QEvent::MouseMove, {50, y});
        EXPECT_FLOAT_EQ(Width(button), 400) << list.data();
        Send(QEvent::MouseButtonRelease, {50, 20});
        EXPECT_EQ(button->property("clicks"), 0) << list.data();
        Destroy(view);
    }
}

TEST_F(BaseButtonTest, KeepsThePressFromWhatLiesBehindItWhenItIsOff)
{
    // Both buttons lie at the same place and count into `Clicks`, so 0 means that neither of them
    // was clicked.
    MakeButton();
    BaseButton* const front = MakeButton("interactable: false");
    Send(QEvent::MouseButtonPress, Inside);
    EXPECT_FLOAT_EQ(Width(front), 100);
    Send(QEvent::MouseButtonRelease, Inside);
    front->Press();
    EXPECT_EQ(Clicks, 0);

    // An inactive button, unlike one that is merely off, lets the click through to the one behind
    // it.
    SetActive(front, false);
    Click(Inside);
    EXPECT_EQ(Clicks, 1);
}

TEST_F(BaseButtonTest, CountsABurstOnceWhenItIsOver)
{
    BaseButton* const button = MakeButton("debounceInterval: 300");
    for (int i = 0; i < 3; ++i) {
        button->Press();
        Frames::Step(0.1);
    }
    // The presses came at 0, 0.1 and 0.2 seconds, and each begins the interval of 0.3 anew. Now it
    // is 0.4, only 0.2 after the last press; the next step leads to 0.55, and the burst counts
    // once.
    Frames::Step(0.1);
    EXPECT_EQ(Clicks, 0);
    Frames::Step(0.15);
    EXPECT_EQ(Clicks, 1);
}

TEST_F(BaseButtonTest, IgnoresClicksWhileItsWorkIsUnderWay)
{
    struct Worker : Mortal
    {
        Task<> Work(BaseButton*)
        {
            ++Begun;
            co_await FrameSeconds(2);
        }
        int Begun = 0;
    } worker;

    BaseButton* const button = MakeButton("debounceInterval: 300");
    button->OnClickThrottle.Add(&worker, &Worker::Work);
    button->Press();
    // Unlike `OnClick`, this handler begins with the first press and doesn't wait for the interval
    // to pass.
    EXPECT_EQ(worker.Begun, 1) << "the burst may go on";
    Frames::Step(1);
    // The interval of 0.3 seconds is long over, so only the unfinished work of 2 seconds can hold
    // this press back.
    button->Press();
    EXPECT_EQ(worker.Begun, 1);
    StepFrames(2, 1);
    button->Press();
    EXPECT_EQ(worker.Begun, 2);
}

TEST_F(BaseButtonTest, AnswersTheMouseButNoFinger)
{
    PrimaryPointer::Watch(&Window);
    BaseButton* const button = MakeButton();
    const auto look = [&] {
        // Before each drawing, Qt looks again for what lies under the pointer.
        Root.polish();
        QQuickWindowPrivate::get(&Window)->deliveryAgentPrivate()->flushFrameSynchronousEvents(&Window);
        return std::pair(button->Look(), Window.cursor().shape());
    };
    const auto move = [this](QPointF place) {
        // The event takes the way of a real mouse through Qt, and is handled before the call
        // returns.
        QWindowSystemInterface::handleMouseEvent<QWindowSystemInterface::SynchronousDelivery>(
            &Window, place, place, Qt::NoButton, Qt::NoButton, QEvent::MouseMove);
    };
    const std::pair lit(BaseButton::Highlighted, Qt::PointingHandCursor);
    const std::pair plain(BaseButton::Normal, Qt::ArrowCursor);
    EXPECT_EQ(look(), plain);
    move(Inside);
    EXPECT_EQ(look(), lit);
    button->SetInteractable(false);
    EXPECT_EQ(look(), std::pair(BaseButton::Disabled, Qt::ArrowCursor));
    button->SetInteractable(true);
    EXPECT_EQ(look(), lit);
    // The mouse hasn't moved, but another item now lies between it and the button.
    QQuickItem* const cover = MakeWidget("PointerItem { width: 1000; height: 1000 }");
    EXPECT_EQ(look(), plain);
    Destroy(cover);
    EXPECT_EQ(look(), lit);

    // The mouse still rests over the button, but after a tap its place no longer counts. Only when
    // the mouse itself moves over the button does it light up again.
    Fingers.Tap(0, Inside);
    EXPECT_EQ(look(), plain);
    move(Outside);
    EXPECT_EQ(look(), plain);
    Fingers.Tap(0, Inside);
    EXPECT_EQ(look(), plain);
    move(Inside);
    EXPECT_EQ(look(), lit);
}

TEST_F(BaseButtonTest, IsPressedByKeyAndShowsIt)
{
    BaseButton* const button = MakeButton("fadeDuration: 200");
    button->forceActiveFocus(Qt::TabFocusReason);
    EXPECT_EQ(button->Look(), BaseButton::Selected);
    PressKey(button);
    EXPECT_EQ(Clicks, 1);
    EXPECT_EQ(button->Look(), BaseButton::Pressed);
    // This takes longer than the fade of 0.2 seconds, after which the look of a press by key must
    // end.
    StepFrames(3, 0.15);
    EXPECT_EQ(button->Look(), BaseButton::Selected);

    Send(QEvent::MouseButtonPress, Inside);
    // Pressing the mouse has hidden the focus, so the first key only brings it back. The second
    // key makes the second click, and the release of the mouse the third.
    PressKey(button);
    EXPECT_EQ(Clicks, 1) << "the player sees no focus, and may mean something else";
    PressKey(button);
    StepFrames(3, 0.15);
    Send(QEvent::MouseButtonRelease, Inside);
    EXPECT_EQ(Clicks, 3) << "the finger was there all the time";
    EXPECT_FLOAT_EQ(Width(button), 100);
    EXPECT_EQ(button->Look(), BaseButton::Selected);

    Click(Inside);
    EXPECT_NE(button->Look(), BaseButton::Selected);
}

TEST_F(BaseButtonTest, IsOutOfTheKeysReachWhereFingersDontReachIt)
{
    BaseButton* const button = MakeButton();
    SetParent(button, Manager->PopupsRoot);
    // The key must work also if another item covers the button's middle.
    Make("PointerItem { x: 20; y: 20; width: 60; height: 60 }");
    PressKey(button);
    EXPECT_EQ(Clicks, 1);
    {
        // The block lasts as long as this object, so the key works again after the closing brace.
        const InteractionBlock block;
        PressKey(button);
        EXPECT_EQ(Clicks, 1);
    }
    PressKey(button);
    EXPECT_EQ(Clicks, 2);
    // The smaller item left a border of 20 where a finger could still reach the button. This one
    // covers it entirely, so the key must fail as well.
    MakeWidget("PointerItem { width: 1000; height: 1000 }");
    PressKey(button);
    EXPECT_EQ(Clicks, 2);
    // `Press` ignores what covers the button, but not `interactable`: a button that is off doesn't
    // click even then.
    button->Press();
    EXPECT_EQ(Clicks, 3) << "code reaches everything";
}

}
