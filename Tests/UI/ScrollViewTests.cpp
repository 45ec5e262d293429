/*
 * Tests how a scroll view answers fingers, the wheel and code, alone and nested in other views.
 * The fixture's view shows 500 pixels of a content 5000 high, which leaves 4500 to scroll, with a
 * button over the first 1000. Drag and Flick produce finger movements at a known speed, and the
 * content's own position is what the tests compare: its y falls from 0 to -4500 while the vertical
 * position falls from 1 to 0. Tests that run several cases put the view back after each, since the
 * same objects serve them all.
 */
#include "Layout/MiscHelper.h"
#include "Layout/ScrollRectHelper.h"
#include "Wheel.h"
#include "WidgetTest.h"
#include "Widgets/BaseButton.h"
#include "Widgets/InputField.h"

using namespace testing;

namespace OlvexApp {

class ScrollViewTest : public WidgetTest
{
protected:
    /// Moves a finger a hundredth of a second at a time, and leaves it down.
    void Drag(int finger, QPointF from, QPointF way, int frames = 10)
    {
        Fingers.Press(finger, from);
        for (int i = 1; i <= frames; ++i) {
            Fingers.Move(finger, from + way * i / frames);
            Frames::Step(0.01);
        }
    }
    // Lifts without a frame in between, so the finger still has its speed and the view glides.
    // Tests that want no glide use Drag, step a while and lift by themselves.
    void Flick(QPointF from, QPointF way)
    {
        Drag(0, from, way);
        Fingers.Lift(0, from + way);
    }

    ScrollView* View = MakeWidget<ScrollView>(R"(
        ScrollView {
            width: 500; height: 500
            Item {
                width: 500; height: 5000
                BaseButton { width: 500; height: 1000 }
            }
        })");
    // Found inside View, so it has to be declared after it.
    BaseButton* Row = FindComponent<BaseButton>(View);
    Wheel MouseWheel{Window};
};

TEST_F(ScrollViewTest, FollowsTheFingerAndGlidesOn)
{
    int scrolls = 0, clicks = 0;
    View->OnScroll.Add([&] { ++scrolls; });
    Row->OnClick.Add([&](BaseButton*) { ++clicks; });
    const auto place = [this] { return -View->Content()->y(); };

    Drag(0, {250, 400}, {0, -300});
    EXPECT_EQ(place(), 300);
    // One report for each of the ten moves.
    EXPECT_EQ(scrolls, 10);
    // Resting for 0.2 seconds lets the finger's speed fade, so lifting starts no glide.
    Frames::Step(0.2);
    Fingers.Lift(0, {250, 100});
    StepFrames(10);
    EXPECT_EQ(place(), 300) << "the finger had come to rest";

    Flick({250, 400}, {0, -150});
    StepFrames(3, 0.02);
    EXPECT_GT(place(), 200);
    // This tap lands on the button while the view glides. It stops the view and must not count as
    // a click; the same tap on a resting view does.
    Fingers.Tap(0, {250, 100});
    const double stopped = place();
    StepFrames(3);
    EXPECT_EQ(place(), stopped);
    EXPECT_EQ(clicks, 0) << "the finger stopped the list";
    Fingers.Tap(0, {250, 100});
    EXPECT_EQ(clicks, 1);
}

TEST_F(ScrollViewTest, GoesOnWhenTheRowUnderTheFingerIsHidden)
{
    Drag(0, {250, 300}, {0, -100});
    // The press went to the button. Hiding it in the middle of the drag must not lose the finger:
    // 300 to 150 still gives 150.
    SetActive(Row, false);
    Fingers.Move(0, {250, 150});
    EXPECT_EQ(View->Content()->y(), -150);
}

TEST_F(ScrollViewTest, ScrollsFromATextField)
{
    SetActive(Row, false);
    // A scroll view around this one must not scroll, too.
    auto* const page =
        MakeWidget<ScrollView>("ScrollView { width: 500; height: 500; Item { width: 500; height: 5000 } }");
    SetParent(View, page->Content());
    auto* const field = Make("import Olvex.UI\nTextBox { width: 500; height: 300; text: 'Captain' }");
    SetParent(field, View->Content());
    auto* const input = FindComponent<QQuickTextInput>(field);
    Fingers.Tap(0, {250, 150});
    EXPECT_TRUE(input->hasActiveFocus());
    // The small sideways part could select text in the field. As the view takes the finger over,
    // nothing is selected, and the outer page stays where it is.
    Drag(0, {250, 250}, {20, -200});
    EXPECT_EQ(View->Content()->y(), -200);
    EXPECT_EQ(page->Content()->y(), 0);
    EXPECT_EQ(input->property("selectedText"), "");
    Fingers.Lift(0, {270, 50});
}

TEST_F(ScrollViewTest, ScrollsWhileAThumbRestsElsewhere)
{
    MakeWidget("BaseButton { x: 600; width: 100; height: 100 }");
    Fingers.Press(0, {650, 50});
    // Finger 0 rests on a button outside the view and must not keep finger 1 from scrolling it.
    Drag(1, {250, 300}, {0, -100});
    EXPECT_EQ(View->Content()->y(), -100);
}

TEST_F(ScrollViewTest, ComesBackFromBeyondItsEnds)
{
    // The content is narrower than the view and stands 100 from its left edge. Coming back from an
    // end must leave that x alone.
    View->Content()->setWidth(300);
    View->Content()->setX(100);
    for (const double end : {0.0, -4500.0}) {
        // Ends 0 and -4500 give positions 1 and 0, so each pull of 300 starts right at an end and
        // goes beyond it.
        View->SetVerticalPosition(1 + end / 4500);
        const QPointF way(0, end == 0 ? 300 : -300);
        Drag(0, {250, 250}, way);
        const double pulled = std::abs(View->Content()->y() - end);
        EXPECT_GT(pulled, 50);
        EXPECT_LT(pulled, 200) << "the finger feels the end";
        Fingers.Lift(0, QPointF(250, 250) + way);
        StepFrames(100, 0.01);
        EXPECT_EQ(View->Content()->position(), QPointF(100, end)) << "sideways there is nothing to scroll";
    }
}

TEST_F(ScrollViewTest, SharesTheFingerWithTheViewsAroundIt)
{
    auto* const page = MakeWidget<ScrollView>(R"(
        ScrollView {
            width: 500; height: 500
            Item {
                width: 500; height: 5000
                ScrollView { width: 500; height: 500; Item { width: 5000; height: 500 } }
            }
        })");
    auto* const strip = FindComponent<ScrollView>(page->Content());
    const std::tuple<QPointF, bool, QPointF> cases[] = {
        {{-90, -40}, true, {-90, 0}},
        {{-40, -90}, true, {0, -90}},
        {{-90, -60}, false, {0, -60}},
        {{-90, -20}, false, {0, 0}},
    };
    for (const auto& [way, stripScrolls, gone] : cases) {
        strip->SetHorizontal(stripScrolls);
        // The whole way comes in a single move, so the direction is judged on all of it at once.
        Drag(0, {250, 250}, way, 1);
        EXPECT_EQ(QPointF(strip->Content()->x(), page->Content()->y()), gone) << way.x() << ' ' << way.y();
        Frames::Step(0.2);
        Fingers.Lift(0, QPointF(250, 250) + way);
        strip->Content()->setX(0);
        page->SetVerticalPosition(1);
    }
}

TEST_F(ScrollViewTest, FollowsTheWheelUnlessItIsCovered)
{
    const auto turn = [this](int angle) {
        MouseWheel.Turn({250, 250}, {0, angle});
        return -View->Content()->y();
    };
    EXPECT_EQ(turn(-120), 120);
    // From 120 the turn back would lead to -120; the wheel stops at the end instead of pulling
    // beyond it.
    EXPECT_EQ(turn(240), 0);
    // An item that lies over the view and takes the pointer keeps the wheel from it.
    MakeWidget("PointerItem { width: 500; height: 500 }");
    EXPECT_EQ(turn(-120), 0);
}

TEST_F(ScrollViewTest, FollowsTheWheelSidewaysIfNothingElseGoesUpAndDown)
{
    auto* const page = MakeWidget<ScrollView>(R"(
        ScrollView {
            width: 700; height: 500
            Item {
                width: 700; height: 5000
                ScrollView { id: strip; width: 500; height: 500; Row { Item { width: 5000; height: 500 } } }
                PointerItem { parent: strip; width: 700; height: 500 }
            }
        })");
    auto* const strip = FindComponent<ScrollView>(page->Content());
    const struct
    {
        bool PageScrolls;
        Qt::LayoutDirection Direction;
        QPoint Angle;
        QPointF Gone;
    } cases[]{{true, Qt::LeftToRight, {0, -120}, {0, 120}},
              {true, Qt::LeftToRight, {-120, 20}, {120, 0}},
              {false, Qt::LeftToRight, {0, -120}, {120, 0}},
              {false, Qt::RightToLeft, {0, -120}, {-120, 0}},
              {false, Qt::RightToLeft, {-120, 0}, {120, 0}}};
    for (const double place : {250, 600}) {
        for (const auto& [pageScrolls, direction, angle, gone] : cases) {
            page->SetVertical(pageScrolls);
            page->SetVerticalPosition(1);
            strip->Content()->setProperty("layoutDirection", direction);
            // Starts away from the end, so that the strip has room to move both ways.
            strip->Content()->setX(-1000);
            MouseWheel.Turn({place, 250}, angle);
            EXPECT_EQ(QPointF(-1000 - strip->Content()->x(), -page->Content()->y()), gone)
                << place << ": " << pageScrolls << direction << ' ' << angle.x() << ' ' << angle.y();
        }
    }
}

TEST_F(ScrollViewTest, TurnsOnePageForEachGesture)
{
    auto* const pages = MakeWidget<ScrollView>(
        "ScrollView { width: 500; height: 500; glides: false; Item { width: 1500; height: 500 } }");
    std::vector<int> turns;
    // With glides off the view only reports the turns; moving to the page is left to the listener,
    // so the position is still 0 at the end.
    pages->OnPageTurn.Add([&](int way) { turns.push_back(way); });
    const struct
    {
        const char* Name;
        std::vector<QPoint> Angles;
        int Rest;
        std::vector<int> Turns;
    } cases[]{
        {"notches of a mouse wheel", {{0, -120}, {0, -120}, {0, 120}}, 300, {1, 1, -1}},
        {"a notch of a finer wheel", std::vector<QPoint>(8, {0, -15}), 20, {1}},
        {"a touchpad with momentum", std::vector<QPoint>(200, {40, 10}), 10, {-1}},
        {"two fingers that rest on a touchpad", {{10, 0}, {-15, 5}, {5, 5}}, 10, {}},
    };
    for (const auto& [name, angles, rest, expected] : cases) {
        turns.clear();
        // An empty turn after a long rest separates the cases, so that one gesture does not run on
        // into the next.
        MouseWheel.Turn({250, 250}, {}, 1000);
        for (const QPoint angle : angles) MouseWheel.Turn({250, 250}, angle, rest);
        EXPECT_EQ(turns, expected) << name;
    }
    EXPECT_EQ(pages->HorizontalPosition(), 0) << "its owner turns the page";
}

TEST_F(ScrollViewTest, BringsAnItemIntoSight)
{
    const auto scrollTo = [this](double itemPosition, double viewPosition) {
        const QPointF position =
            ScrollRectHelper::CalculateNormalizedPosition(View, Row, itemPosition, viewPosition);
        View->SetVerticalPosition(position.y());
        EXPECT_EQ(position.x(), 0) << "the view cannot scroll sideways";
        return -View->Content()->y();
    };
    Row->setHeight(200);
    Row->setY(2000);
    // Both positions count from the bottom, 0, to the top, 1. The row's middle is at 2100 and the
    // view's at 250, which gives 1850; bottom to bottom gives 2200 - 500 = 1700.
    EXPECT_DOUBLE_EQ(scrollTo(0.5, 0.5), 1850);
    EXPECT_DOUBLE_EQ(scrollTo(1, 1), 2000) << "its top to the top";
    EXPECT_DOUBLE_EQ(scrollTo(0, 0), 1700) << "its bottom to the bottom";
    Row->setY(4800);
    EXPECT_DOUBLE_EQ(scrollTo(1, 1), 4500) << "no further than the end";
}

TEST_F(ScrollViewTest, MovesAfterSomeFramesOrOverSomeTime)
{
    // This only stops fingers: code can still scroll the view.
    View->SetVertical(false);
    int calls = 0;
    const auto count = [&] { ++calls; };
    // Now there are 200 pixels to scroll sideways as well, so {1, 0.5} means -200 and half of
    // 4500.
    View->Content()->setWidth(700);
    MiscHelper::SetNormalizedPosWithDelay(View, {1, 0.5}, 0, count);
    EXPECT_EQ(View->Content()->position(), QPointF(-200, -2250));
    MiscHelper::SetNormalizedVerticalPosWithDelay(View, 0, 0, count);
    EXPECT_EQ(View->Content()->y(), -4500);
    // A delay of 0 has moved the view and called back at once, twice by now. This one waits for
    // the second frame.
    MiscHelper::SetNormalizedVerticalPosWithDelay(View, 1, 2, count);
    Frames::Step(0.25);
    EXPECT_EQ(calls, 2);
    Frames::Step(0.25);
    EXPECT_EQ(View->Content()->y(), 0);

    ScrollRectHelper::AnimateScrollVertical(View, 1, 0, 0.5);
    Frames::Step(0.25);
    // Half of the time has gone by, so the view is halfway: the movement is even.
    EXPECT_EQ(View->Content()->y(), -2250);
    MiscHelper::SetNormalizedVerticalPosWithDelay(View, 1, 1, count);
    // The view goes while a scroll still runs and a delayed move waits. Both must end with it, and
    // the callback does not come either: the count stays at the 3 from before.
    delete View;
    Frames::Step(0.25);
    EXPECT_EQ(calls, 3);
}

TEST_F(ScrollViewTest, FollowsOneOfTwoThumbs)
{
    const auto place = [this] { return -View->Content()->y(); };
    Drag(0, {150, 400}, {0, -100});
    Drag(1, {350, 400}, {0, -100});
    // The first finger leads. The second one moves along without adding its own 100.
    EXPECT_EQ(place(), 100);
    Fingers.Move(0, {150, 250});
    EXPECT_EQ(place(), 150);
    Frames::Step(0.01);
    Fingers.Lift(0, {150, 250});
    StepFrames(10, 0.02);
    EXPECT_EQ(place(), 150) << "the other one holds it";
    // The lead has passed to this finger, and its way counts from where it was at 300, so 50 more
    // are added with no jump.
    Fingers.Move(1, {350, 250});
    EXPECT_EQ(place(), 200);
    Frames::Step(0.01);
    Fingers.Lift(1, {350, 250});
    StepFrames(10, 0.02);
    EXPECT_GT(place(), 210) << "it glides when the last has gone";
}

TEST_F(ScrollViewTest, ComesBackWhateverHappensToItMeanwhile)
{
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"gets short", [this] { View->Content()->setHeight(300); }},
        {"is switched off", [this] { View->SetVertical(false); }},
        {"is hidden",
         [this] {
             SetActive(View, false);
             SetActive(View, true);
         }},
    };
    for (const auto& [name, change] : cases) {
        Drag(0, {250, 100}, {0, 300});
        EXPECT_GT(View->Content()->y(), 50);
        change();
        Fingers.Lift(0, {250, 400});
        StepFrames(100, 0.01);
        EXPECT_EQ(View->Content()->y(), 0) << name;
        // Undoes the first two changes, so the next case starts from the same view.
        View->Content()->setHeight(5000);
        View->SetVertical(true);
    }
}

TEST_F(ScrollViewTest, LeavesWhatFitsWhereItsTemplatePutsIt)
{
    auto* const view = MakeWidget<ScrollView>(R"(
        ScrollView {
            id: view
            width: 500; height: 500
            Item { width: 500; height: 800; y: Math.max(0, (view.height - height) / 2) }
        })");
    StepFrames(3, 0.02);
    view->Content()->setHeight(300);
    StepFrames(3, 0.02);
    EXPECT_EQ(view->Content()->y(), 100);
}

TEST_F(ScrollViewTest, StandsStillWhenItIsShownAgain)
{
    Flick({250, 400}, {0, -200});
    StepFrames(2, 0.02);
    // Hiding the view in the middle of a glide ends the glide; it must not go on from there when
    // the view is shown again.
    SetActive(View, false);
    const double place = View->Content()->y();
    SetActive(View, true);
    StepFrames(5, 0.02);
    EXPECT_EQ(View->Content()->y(), place);
}

}
