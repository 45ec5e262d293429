#include "Animator.h"
#include "Motion/Tween.h"
#include "SceneTest.h"
#include "Widgets/ScrollView.h"

using namespace testing;

namespace OlvexApp {

class TweenTest : public SceneTest
{
protected:
    static constexpr ETweenCurve Linear = ETweenCurve::Linear;

    Handler<> Note(int entry)
    {
        return [=, this] { Notes.push_back(entry); };
    }

    /// The results of `read` after each of the next frames.
    template <class Read>
    auto Watch(int frames, Read read)
    {
        std::vector<std::decay_t<decltype(read())>> seen;
        for (int i = 0; i < frames; ++i) {
            Frames::Step(0.25);
            seen.push_back(read());
        }
        return seen;
    }

    QQuickItem* Panel = Make("Item { width: 100; height: 200 }");
    Component* Owner = AddComponent<Component>(&Root);
    std::vector<int> Notes;
};

TEST(TweenLerpTest, MixesEachKindOfValue)
{
    EXPECT_EQ(TweenLerp(0, 5, 0.5f), 2) << "halves go to the even neighbour";
    EXPECT_EQ(TweenLerp(0, 7, 0.5f), 4);
    EXPECT_EQ(TweenLerp(0, -5, 0.5f), -2);
    EXPECT_EQ(TweenLerp(QPointF(0, 10), QPointF(10, 0), 1.5f), QPointF(15, -5));
    EXPECT_EQ(TweenLerp(QRectF(0, 0, 10, 10), QRectF(10, 20, 30, 10), 0.5f), QRectF(5, 10, 20, 10));
    EXPECT_EQ(TweenLerp(qRgba(0, 255, 0, 255), qRgba(255, 0, 255, 255), 0.5f), qRgba(127, 127, 127, 255));
    EXPECT_EQ(TweenLerp(QColor(Qt::black), QColor(Qt::white), 0.5f).name(), "#808080");

    const auto turn = [](float degrees) { return QQuaternion::fromAxisAndAngle(0, 0, 1, degrees); };
    const QQuaternion beyond = TweenLerp(turn(0), turn(90), 1.3f);
    EXPECT_FLOAT_EQ(beyond.length(), 1);
    EXPECT_TRUE(qFuzzyCompare(TweenLerp(turn(0), -turn(90), 0.5f), turn(45)));
}

TEST_F(TweenTest, MovesAlongItsCurveAndEndsExactly)
{
    Tween tween = Tween::Create(0.5, Linear).TweenScale(Panel, {0.3, 0.7}).Call(Note(1)).Play();
    EXPECT_THAT(Watch(2, [&] { return Panel->scale(); }), ElementsAre(DoubleNear(0.5, 1e-6), 0.7));
    EXPECT_THAT(Notes, IsEmpty());
    EXPECT_TRUE(tween);

    // A curve that overshoots must still end exactly at the target.
    Panel->setScale(3);
    Frames::Step(0.25);
    EXPECT_EQ(Panel->scale(), 0.7);
    EXPECT_THAT(Notes, ElementsAre(1));
    EXPECT_FALSE(tween);
}

TEST_F(TweenTest, RunsInOneFrameWhatTakesNoTime)
{
    Tween::Create(0.5)
        .TweenScale(Panel, 2)
        .Call(Note(1))
        .BeginParallel()
        .EndParallel()
        .TweenScale(Panel, 3, {0})
        .Call([this] { Notes.push_back(int(Panel->scale())); })
        .Call(Note(2))
        .Play();
    EXPECT_THAT(Watch(3, [&] { return Notes.size(); }), ElementsAre(0, 0, 3));
    EXPECT_THAT(Notes, ElementsAre(1, 3, 2));
}

TEST_F(TweenTest, BeginsWhereTheObjectIsWhenItsTurnComes)
{
    Tween::Create(0.25, Linear).TweenScale(Panel, {0, 4}).TweenScale(Panel, 2, {0.5}).Play();
    EXPECT_THAT(Watch(4, [&] { return Panel->scale(); }), ElementsAre(4, 3, 2, 2));
}

TEST_F(TweenTest, TakesFromItsGroupWhatAMovementLeavesOpen)
{
    Tween::Create(8, Linear)
        .BeginParallel({0.5})
        .TweenScale(Panel, {0, 4})
        .BeginParallel({.Transition = ETweenCurve::EaseIn})
        .TweenLocalPosition(Panel, {QPointF(), QPointF(8, 0)}, {1})
        .EndParallel()
        .EndParallel()
        .Call(Note(1))
        .Play();
    EXPECT_THAT(Watch(5, [&] { return Panel->scale(); }), ElementsAre(2, 4, 4, 4, 4));
    EXPECT_THAT(Notes, ElementsAre(1)) << "a group lasts as long as its longest step";

    Tween::Create(1, Linear)
        .TweenLocalPosition(Panel, {QPointF(), QPointF(8, 0)}, {1, ETweenCurve::EaseIn})
        .Play();
    Frames::Step(0.5);
    EXPECT_LT(Panel->x(), 4);
}

TEST_F(TweenTest, EndsWithItsDependencyAndNotWithWhatItMoves)
{
    Tween paused =
        Tween::Create().SetDependency(Owner).SetDestroyAction(Note(1)).Pause().Call(Note(-1)).Play();
    Tween::Create(0.5).TweenScale(Panel, 2).Call(Note(2)).Play();
    Frames::Step(0.25);
    EXPECT_TRUE(paused.Paused());
    Destroy(Owner);
    delete Panel;
    Watch(2, [] { return 0; });
    EXPECT_FALSE(paused);
    EXPECT_THAT(Notes, ElementsAre(1, 2));
}

TEST_F(TweenTest, CallsNobodyOnceItsDependencyIsGone)
{
    const auto destroyOwner = [this] { Destroy(Owner); };
    Tween::Create().SetDependency(Owner).Call(destroyOwner).Call(Note(1)).Play();
    Tween::Create().SetDependency(Owner).Wait(1).Call(Note(2)).Play();
    Frames::Step(2);
    Frames::Step(2);
    EXPECT_THAT(Notes, IsEmpty());
}

TEST_F(TweenTest, GoesOnWhenItIsUnpaused)
{
    Tween tween = Tween::Create(0.25, Linear).Pause().TweenScale(Panel, 3).Play();
    Frames::Step(0.25);
    Panel->setScale(2);
    tween.SetPaused(false);
    EXPECT_THAT(Watch(2, [&] { return Panel->scale(); }), ElementsAre(3, 3));
    EXPECT_FALSE(tween);

    Tween::Create().Pause().Call(Note(1)).Play().SetPaused(false);
    Frames::Step(0.25);
    EXPECT_THAT(Notes, ElementsAre(1)) << "before its first frame";
}

TEST_F(TweenTest, CanBeStoppedDestroyedOrCompleted)
{
    const auto play = [this](int entry) {
        return Tween::Create(1, Linear)
            .SetDestroyAction(Note(10 * entry))
            .TweenScale(Panel, {0, 4})
            .Wait(1)
            .BeginParallel()
            .TweenLocalPosition(Panel, QPointF(8, 0))
            .Call(Note(entry))
            .EndParallel()
            .Play();
    };
    Tween stopped = play(1);
    Frames::Step(0.25);
    stopped.Stop();
    Frames::Step(0.25);
    EXPECT_EQ(Panel->scale(), 1);
    EXPECT_TRUE(stopped);
    stopped.Play();
    Frames::Step(0.5);
    EXPECT_EQ(Panel->scale(), 2) << "from the beginning";

    stopped.Destroy();
    EXPECT_EQ(Panel->scale(), 2);
    EXPECT_THAT(Notes, ElementsAre(10));

    play(2).Complete();
    EXPECT_EQ(Panel->scale(), 4);
    EXPECT_EQ(Panel->x(), 8);
    EXPECT_THAT(Notes, ElementsAre(10, 2, 20));

    Tween none;
    none.Stop(), none.Complete(), none.Destroy();
}

TEST_F(TweenTest, CanBePlayedAgainWhenAskedTo)
{
    Tween tween = Tween::Create(0.25).SetAutoDestroy(false).TweenScale(Panel, {0, 1}).Call(Note(1)).Play();
    Watch(2, [] { return 0; });
    EXPECT_FALSE(tween.IsPlaying());
    tween.Play();
    Watch(2, [] { return 0; });
    EXPECT_THAT(Notes, ElementsAre(1, 1));
}

// Each of these steps ends the tween from within.
TEST_F(TweenTest, ObeysItsOwnCallbacks)
{
    Tween tween;
    const std::function<void()> ends[] = {[&] { tween.Stop(); }, [&] { tween.Destroy(); },
                                          [&] { tween = {}; }, [&] { tween.Complete(); },
                                          [] { throw std::runtime_error("Oh!"); }};
    for (const auto& end : ends) {
        tween = Tween::Create().Call(end).Call(Note(1)).Play();
        Frames::Step(0.25);
        Notes.push_back(0);
    }
    EXPECT_THAT(Notes, ElementsAre(0, 0, 1, 0, 1, 0, 1, 0));
}

TEST_F(TweenTest, CountsSecondsAndFrames)
{
    Tween::Create().DelayedCall(0.5, Note(3)).Play();
    Tween::Create().WaitFrames(2).Call(Note(4)).Play();
    Tween::Create().Wait(0.5, true).Call(Note(2)).Play();
    Tween::Create(1, Linear, true).TweenScale(Panel, {0, 8}).Play();
    Clock.Pass(0.25);
    EXPECT_THAT(Watch(4, [&] { return Notes.size(); }), ElementsAre(0, 1, 2, 3));
    EXPECT_THAT(Notes, ElementsAre(2, 3, 4));
    EXPECT_EQ(Panel->scale(), 8) << "on the clock that did not stand still";
}

TEST_F(TweenTest, WaitsForAnimatorsAndRoutines)
{
    QQuickItem* const ball = Make(R"(
        Item {
            Animator {
                AnimatorState { name: "Idle"; duration: 0.5; loops: true }
                AnimatorState { name: "Jump"; duration: 1; trigger: "Go" }
            }
        })");
    auto* const animator = ball->findChild<Animator*>();
    Frames::Step(0.25);

    const auto sleep = []() -> Routine { co_await FrameSeconds(0.5); };
    const auto time = [] { return Frames::Time(); };
    std::vector<double> times{time()};
    const auto note = [&] { times.push_back(time()); };
    Tween::Create()
        .WaitOnAnimator(animator)
        .Call(note)
        .TriggerAnimator(animator, "Go")
        .Call(note)
        .PlayAnimator(animator, "Jump", 0.5)
        .Call(note)
        .RunRoutine(sleep())
        .Call(note)
        .Play();
    Watch(16, [] { return 0; });
    for (std::size_t i = times.size() - 1; i > 0; --i) times[i] -= times[i - 1];
    times.erase(times.begin());
    EXPECT_THAT(times, ElementsAre(0.75, 1, 0.5, 0.5)) << "one frame to follow, then one whole loop";
}

TEST_F(TweenTest, BringsTheMiddleOfAThingToAPlaceInTheScene)
{
    QQuickItem* const board = Make(R"(
        Item {
            x: 100; y: 50; width: 400; height: 200; rotation: 90; scale: 2
            Item { width: 80; height: 120; scale: 0.5; rotation: 20; transformOrigin: Item.TopLeft }
            Item { x: 10; y: 70; width: 50; height: 60; rotation: 45 }
        })");
    QQuickItem* const card = board->childItems().first();
    const QQuickItem* const slot = board->childItems().last();
    const auto middle = [](const QQuickItem* item) {
        return item->mapToScene(item->boundingRect().center()).toPoint();
    };
    const auto fly = [&](Tween tween) {
        tween.Play();
        const std::vector<QPoint> way = Watch(3, [&] { return middle(card); });
        EXPECT_EQ(way[2], middle(slot));
        return way[0];
    };
    const QPointF goal = slot->mapToScene({25, 30}), start = goal - QPointF(200, 0);
    EXPECT_EQ(fly(Tween::Create(0.5, Linear).TweenPosition(card, {start, goal})),
              middle(slot) - QPoint(100, 0));
    EXPECT_EQ(fly(Tween::Create(0.5, Linear).TweenPositionArc(card, start + QPointF(100, 80), {start, goal})),
              middle(slot) - QPoint(100, -40));
}

TEST_F(TweenTest, TurnsAndLaysOutThingsWhoeverTheirParentIs)
{
    QQuickItem* const hand =
        Make("Item { x: 100; y: 50; width: 400; height: 200; rotation: 90; scale: 2; Item {} }");
    QQuickItem* const card = hand->childItems().first();
    Tween::Create(1, Linear).TweenRotation(card, {350, 20}).Play();
    Frames::Step(0.5);
    EXPECT_FLOAT_EQ(card->rotation(), 5 - 90) << "the shorter way";

    Tween::Create(1, Linear)
        .TweenAnchorMinMax(card, {{QPointF(0, 0), QPointF(1, 1)}, {QPointF(0.5, 0.5), QPointF(1, 1)}})
        .Play();
    Frames::Step(0.5);
    EXPECT_EQ(QRectF(card->position(), card->size()), QRectF(100, 50, 300, 150));
}

TEST_F(TweenTest, ChangesColorsNumbersAndScrollPositions)
{
    QQuickItem* const picture = Make("Rectangle { color: Qt.rgba(0.5, 0.5, 0.5, 1) }");
    QQuickItem* const text = Make(R"(Text { text: "۱۲" })");
    auto* const view = Make<ScrollView>(
        "import Olvex.UI\nScrollView { width: 100; height: 100; Item { width: 300; height: 500 } }");
    Tween::Create(1, Linear)
        .BeginParallel()
        .TweenColor(picture, Qt::black)
        .TweenIntegerText(text, 20)
        .TweenScrollViewVertical(view, 0)
        .TweenScrollViewHorizontal(view, {0.5, 1})
        .TweenProperty<double>(picture, &QQuickItem::setOpacity, &QQuickItem::opacity, 0)
        .TweenScale(nullptr, 1)
        .EndParallel()
        .Play();
    Frames::Step(0.5);
    EXPECT_EQ(picture->property("color").value<QColor>().name(), "#404040");
    EXPECT_EQ(picture->opacity(), 0.5);
    EXPECT_EQ(text->property("text"), "16");
    EXPECT_EQ(view->Content()->position(), QPointF(-150, -200));
}

}
