#include "TaskHelper.h"
#include "WidgetTest.h"
#include "Widgets/BaseButton.h"

#include <QKeyEvent>
#include <QtTest/qtesttouch.h>

using namespace testing;

namespace OlvexApp {

class BaseButtonTest : public WidgetTest
{
protected:
    BaseButton* MakeButton(const QByteArray& properties = {})
    {
        auto* const button =
            MakeWidget<BaseButton>("BaseButton { width: 100; height: 100; " + properties + " }");
        button->OnClick.Add([this](BaseButton*) { ++Clicks; });
        return button;
    }

    void PressKey(BaseButton* button)
    {
        QKeyEvent press(QEvent::KeyPress, Qt::Key_Return, {});
        QCoreApplication::sendEvent(button, &press);
    }

    const QPointF Inside{50, 50};
    const QPointF Outside{500, 500};
    int Clicks = 0;
};

TEST_F(BaseButtonTest, ShrinksUnderTheFingerAndClicksWhenItLeaves)
{
    BaseButton* const button = MakeButton("scale: 1.2; property int heard: 0; onClicked: ++heard");
    Send(QEvent::MouseButtonPress, Inside);
    EXPECT_DOUBLE_EQ(button->scale(), 1.2 * 0.9);
    EXPECT_EQ(button->Look(), BaseButton::Pressed);
    EXPECT_EQ(Clicks, 0);
    Send(QEvent::MouseButtonRelease, Inside);
    EXPECT_DOUBLE_EQ(button->scale(), 1.2);
    EXPECT_EQ(Clicks, 1);
    EXPECT_EQ(button->property("heard"), 1);

    Send(QEvent::MouseButtonPress, Inside);
    Send(QEvent::MouseButtonRelease, Outside);
    Click(Inside, Qt::RightButton);
    EXPECT_DOUBLE_EQ(button->scale(), 1.2);
    EXPECT_EQ(Clicks, 1);

    button->RemoveAllOnClickHandlers();
    Click(Inside);
    EXPECT_EQ(Clicks, 1);
    EXPECT_EQ(button->property("heard"), 1);
}

TEST_F(BaseButtonTest, CountsAPressAtItsVeryEdge)
{
    MakeButton();
    Click({1, 50});
    EXPECT_EQ(Clicks, 1);
}

TEST_F(BaseButtonTest, CountsEveryTapOfAQuickFinger)
{
    MakeButton();
    const std::unique_ptr<QPointingDevice> finger(QTest::createTouchDevice());
    for (int tap = 0; tap < 4; ++tap) {
        QTest::touchEvent(&Window, finger.get()).press(0, Inside.toPoint());
        QTest::touchEvent(&Window, finger.get()).release(0, Inside.toPoint());
    }
    EXPECT_EQ(Clicks, 4);
}

TEST_F(BaseButtonTest, GivesTheFingerToAListThatScrolls)
{
    auto* const list = MakeWidget(R"(
        Flickable {
            width: 400; height: 400; contentHeight: 2000
            BaseButton { width: 400; height: 100; property int clicks: 0; onClicked: ++clicks }
        })");
    auto* const button = FindComponent<BaseButton>(list);
    Send(QEvent::MouseButtonPress, {50, 90});
    EXPECT_DOUBLE_EQ(button->scale(), 0.9);
    for (int y = 80; y > 20; y -= 10) Send(QEvent::MouseMove, QPointF(50, y));
    EXPECT_DOUBLE_EQ(button->scale(), 1);
    Send(QEvent::MouseButtonRelease, {50, 20});
    EXPECT_EQ(button->property("clicks"), 0);
}

TEST_F(BaseButtonTest, KeepsThePressFromWhatLiesBehindItWhenItIsOff)
{
    MakeButton();
    BaseButton* const front = MakeButton("interactable: false");
    Send(QEvent::MouseButtonPress, Inside);
    EXPECT_DOUBLE_EQ(front->scale(), 1);
    Send(QEvent::MouseButtonRelease, Inside);
    front->Press();
    EXPECT_EQ(Clicks, 0);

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
            co_await TaskHelper::Delay(2);
        }
        int Begun = 0;
    } worker;

    BaseButton* const button = MakeButton("debounceInterval: 300");
    button->OnClickThrottle.Add(&worker, &Worker::Work);
    button->Press();
    EXPECT_EQ(worker.Begun, 1) << "the burst may go on";
    Frames::Step(1);
    button->Press();
    EXPECT_EQ(worker.Begun, 1);
    StepFrames(2, 1);
    button->Press();
    EXPECT_EQ(worker.Begun, 2);
}

TEST_F(BaseButtonTest, IsPressedByKeyAndShowsIt)
{
    BaseButton* const button = MakeButton("fadeDuration: 200");
    button->forceActiveFocus(Qt::TabFocusReason);
    EXPECT_EQ(button->Look(), BaseButton::Selected);
    PressKey(button);
    EXPECT_EQ(Clicks, 1);
    EXPECT_EQ(button->Look(), BaseButton::Pressed);
    StepFrames(3, 0.15);
    EXPECT_EQ(button->Look(), BaseButton::Selected);

    Send(QEvent::MouseButtonPress, Inside);
    PressKey(button);
    StepFrames(3, 0.15);
    Send(QEvent::MouseButtonRelease, Inside);
    EXPECT_EQ(Clicks, 3) << "the finger was there all the time";
    EXPECT_DOUBLE_EQ(button->scale(), 1);
}

}
