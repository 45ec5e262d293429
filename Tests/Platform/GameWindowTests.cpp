/*
 * Checks a real window and its frame clock against the event loop, first pacing, drawing, pausing
 * and waiting for pictures, then what frames cost, then the state of the primary pointer. Most
 * window tests write a small QML scene to a temporary folder, open it and let the event loop run
 * until enough frames have passed or a hook has been heard. Frame callbacks and Qt's drawing
 * signals write into local variables that the test then reads. The pointer tests need no running
 * loop, since they send events to a bare window and step the frames by hand.
 */
#include "FrameProfiler.h"
#include "GameWindow.h"
#include "Picture.h"
#include "PointerItem.h"
#include "PrimaryPointer.h"
#include "SceneTest.h"
#include "SlowPictures.h"
#include "Touches.h"

#include <QDeadlineTimer>
#include <QGuiApplication>
#include <QImage>
#include <QMouseEvent>
#include <QTemporaryDir>

#include <ctime>
#include <set>

using namespace testing;

namespace OlvexApp {

/// Runs the event loop until the condition holds, or for 10 seconds.
template <class Condition>
static bool WaitFor(Condition condition)
{
    const QDeadlineTimer end(10'000);
    // The condition is tested before any events are processed, so one that already holds returns
    // at once.
    while (!condition() && !end.hasExpired())
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents, 10);
    // Asked once more, so that what the last round of events brought about still counts.
    return condition();
}

static bool WaitForFrames(int count)
{
    // The goal is fixed when the call begins, so frames that had passed before don't count.
    const std::int64_t last = Frames::Count() + count;
    return WaitFor([last] { return Frames::Count() >= last; });
}

class GameWindowTest : public Test
{
protected:
    GameWindowTest()
    {
        m_Window.resize(90, 160);
        m_Window.show();
    }

    // Puts the imports before the text, so a test passes only the body of its scene. Each call
    // overwrites the same Scene.qml, a name that the profiler test relies on.
    QQuickItem* OpenScene(const QByteArray& text)
    {
        QFile file(m_Folder.filePath("Scene.qml"));
        EXPECT_TRUE(file.open(QIODevice::WriteOnly));
        file.write("import QtQuick\nimport Olvex.Platform\n" + text);
        // Closing writes out what is still buffered, which has to happen before the window reads
        // the file.
        file.close();
        return m_Window.OpenScene(QUrl::fromLocalFile(file.fileName()));
    }

    const QTemporaryDir m_Folder;

    // The window is built with the engine, so the engine must be declared before it. It then also
    // outlives the window, as members are destroyed in reverse order.
    QQmlEngine m_Engine;
    GameWindow m_Window{m_Engine};
};

TEST_F(GameWindowTest, DrivesSixtyFramesASecondWhenNothingChanges)
{
    ASSERT_TRUE(WaitForFrames(2));
    const double time = Frames::Time(), realTime = Frames::RealTime();
    ASSERT_TRUE(WaitForFrames(20));
    const double passed = Frames::Time() - time;
    // Twenty frames last 20/60 = 0.333 s. The bound of 19.9/60 leaves room for rounding only.
    EXPECT_GE(passed, 19.9 / 60);
    // The clock of the frames may run ahead of real time, but by no more than two frames, or 0.033
    // s.
    EXPECT_LE(passed, Frames::RealTime() - realTime + 2 / 60.0);
}

TEST_F(GameWindowTest, DrawsOnlyWhatHasChanged)
{
    QQuickItem* const scene = OpenScene("Rectangle { color: '#204060' }");
    int drawings = 0;
    QObject::connect(&m_Window, &QQuickWindow::frameSwapped, [&] { ++drawings; });
    // The first two frames let a drawing that is still due from an earlier change go by. Only then
    // does the count begin.
    const auto drawingsIn20Frames = [&] {
        EXPECT_TRUE(WaitForFrames(2));
        drawings = 0;
        EXPECT_TRUE(WaitForFrames(20));
        return drawings;
    };
    EXPECT_EQ(drawingsIn20Frames(), 0);

    // The opacity alternates between 1 and 0.5, since 1.5 - 1 = 0.5 and 1.5 - 0.5 = 1, so each
    // call is a real change.
    FrameTick mover(FramePhase::Animate, [=] { scene->setOpacity(1.5 - scene->opacity()); });
    mover.TurnOn();
    // One drawing of the twenty may fall outside the counted stretch.
    EXPECT_GE(drawingsIn20Frames(), 19);
    mover.TurnOff();
    EXPECT_EQ(drawingsIn20Frames(), 0);

    drawings = 0;
    m_Window.SavePicture(m_Folder.filePath("Scene.png"));
    EXPECT_TRUE(WaitFor([&] { return drawings > 0; })) << "what has changed may be in the picture only";

    EXPECT_EQ(drawingsIn20Frames(), 0);
    drawings = 0;
    m_Window.resize(180, 160);
    EXPECT_TRUE(WaitFor([&] { return drawings > 1; })) << "the first one may still have had the old size";
}

TEST_F(GameWindowTest, EndsNoFrameBeforeItIsDrawn)
{
    QQuickItem* const scene = OpenScene("Rectangle { color: '#204060' }");
    ASSERT_TRUE(WaitForFrames(2));
    // Cleared when a frame animates and set when the window has rendered. At the end of the frame
    // it therefore tells whether this frame's own change was drawn.
    bool isDrawn = false;
    int early = 0;
    QObject::connect(&m_Window, &QQuickWindow::afterRendering, [&] { isDrawn = true; });
    FrameTick mover(FramePhase::Animate, [&] {
        scene->setOpacity(1.5 - scene->opacity());
        isDrawn = false;
        // A drawing that Qt has begun by itself ends during this frame.
        emit m_Window.frameSwapped();
    });
    FrameTick end(FramePhase::End, [&] { early += !isDrawn; });
    mover.TurnOn();
    end.TurnOn();
    EXPECT_TRUE(WaitForFrames(10));
    EXPECT_EQ(early, 0);
}

TEST_F(GameWindowTest, StandsStillWhilePaused)
{
    std::vector<std::string> calls;
    m_Window.OnPause.Add([&] { calls.push_back("pause"); });
    m_Window.OnResume.Add([&] { calls.push_back("resume"); });
    ASSERT_TRUE(WaitForFrames(1));

    m_Window.setWindowState(Qt::WindowMinimized);
    WaitFor([&] { return !calls.empty(); });
    const std::int64_t count = Frames::Count();
    // At sixty frames a second, 100 ms would hold six frames. One is allowed, because it may have
    // been under way when the pause came.
    const QDeadlineTimer end(100);
    WaitFor([&] { return end.hasExpired(); });
    EXPECT_LE(Frames::Count(), count + 1);

    m_Window.setWindowState(Qt::WindowNoState);
    EXPECT_TRUE(WaitForFrames(2));
    EXPECT_THAT(calls, ElementsAre("pause", "resume"));
}

TEST_F(GameWindowTest, PausesOnceItStaysHidden)
{
    std::vector<std::string> calls;
    m_Window.OnPause.Add([&] { calls.push_back("pause"); });
    m_Window.OnResume.Add([&] { calls.push_back("resume"); });
    ASSERT_TRUE(WaitForFrames(1));

    m_Window.hide();
    ASSERT_TRUE(WaitFor([&] { return !m_Window.isExposed(); }));
    m_Window.show();
    // At sixty a second, 70 frames take about 1.17 s, so a pause that was merely delayed would
    // have shown up by then.
    ASSERT_TRUE(WaitForFrames(70)) << "more than a second";
    EXPECT_THAT(calls, ElementsAre()) << "a busy desktop hides a window for a moment";

    // This time nothing shows the window again until the pause has been heard.
    m_Window.hide();
    ASSERT_TRUE(WaitFor([&] { return !calls.empty(); }));
    m_Window.BringToFront();
    EXPECT_TRUE(WaitForFrames(2));
    EXPECT_THAT(calls, ElementsAre("pause", "resume"));
}

TEST_F(GameWindowTest, GoesOnWhenAPlayerWhoWasAwayPressesAKey)
{
    ASSERT_TRUE(WaitForFrames(1));
    m_Window.SetPlayerAway(true);
    // Set by hand, as the test listens for the resumption only. The event is sent directly, so its
    // effect can be checked without running the loop.
    bool isPaused = true;
    m_Window.OnResume.Add([&] { isPaused = false; });
    QKeyEvent key(QEvent::KeyPress, Qt::Key_Space, {});
    QCoreApplication::sendEvent(&m_Window, &key);
    EXPECT_FALSE(isPaused);
    EXPECT_TRUE(WaitForFrames(2));
}

TEST_F(GameWindowTest, ShowsItsSceneAndSavesAPicture)
{
    OpenScene("Rectangle { color: '#204060' }");
    m_Window.resize(180, 320);
    // Ends with anti-aliasing on, after switching it both ways while the scene is open.
    for (const bool enable : {true, false, true}) m_Window.SetAntiAliasing(enable);
    ASSERT_TRUE(WaitForFrames(2));
    const QString picture = m_Folder.filePath("Scene.png");
    m_Window.SavePicture(picture);
    const QImage image(picture);
    EXPECT_EQ(image.size(), QSize(180, 320));
    // This is the last pixel of the new size. It would have another color if the scene had kept
    // the 90 by 160 of the start.
    EXPECT_EQ(image.pixelColor(179, 319).name(), "#204060");
    EXPECT_THROW(m_Window.SavePicture("/nowhere/Scene.png"), Exception);
}

TEST_F(GameWindowTest, DrawsNoListCellBeforeItsHooksHaveRun)
{
    // Forty rows of 20 make a list 800 high, of which 8 rows fit into the window at first. Each
    // text is empty until its clip event has been reached.
    QQuickItem* const list = OpenScene(R"(
        ListView {
            model: 40
            delegate: Text {
                id: cell
                height: 20
                Animator { AnimatorState { ClipEvent { onReached: cell.text = "ready" } } }
            }
        })");
    ASSERT_TRUE(WaitForFrames(2));
    std::set<std::string> drawn;
    QObject::connect(&m_Window, &QQuickWindow::afterRendering, [&] {
        for (const QQuickItem* item : list->property("contentItem").value<QQuickItem*>()->childItems()) {
            const QVariant text = item->property("text");
            // An empty text is recorded too, and this is what would give away a cell that was
            // drawn too early. Children without a text are passed over.
            if (text.isValid()) drawn.insert(text.toString().toStdString());
        }
    });
    // A height of 400 has room for 20 rows, so the list must create new cells while the test is
    // watching.
    m_Window.resize(90, 400);
    ASSERT_TRUE(WaitForFrames(3));
    EXPECT_THAT(drawn, ElementsAre("ready"));
}

TEST_F(GameWindowTest, StandsStillWhileAScreenIsMade)
{
    ASSERT_TRUE(WaitForFrames(2));
    QElapsedTimer timer;
    timer.start();
    OpenScene("Item { Repeater { model: 30000; Item { Item {} } } }");
    // The test would prove nothing if the scene were made within one frame, so it insists on
    // nearly two frames' worth of time.
    ASSERT_GT(timer.elapsed(), 30) << "heavy enough";
    ASSERT_TRUE(WaitForFrames(1));
    // The frame after the long stop may report little more than 1/60 s, or animations would jump
    // ahead by the time spent on creating the items.
    EXPECT_LE(Frames::DeltaTime(), 1.1 / 60);
}

class TapCounter : public PointerItem
{
public:
    using PointerItem::PointerItem;
    // Counts the tap and always answers true, as the count is at least 1 by then.
    bool OnTapped(const Finger&) override { return ++Count > 0; }

    int Count = 0;
};

TEST_F(GameWindowTest, DrawsWhatOpensWhenItsPicturesHaveLoaded)
{
    // The engine takes ownership of the provider, so the test doesn't delete it.
    m_Engine.addImageProvider("slow", new SlowPictures);
    QQuickItem* const scene = OpenScene(R"(
        Item {
            Picture { asynchronous: true; source: "image://slow/30" }
            Picture { asynchronous: true }
        })");
    auto* const button = AddComponent<TapCounter>(scene);
    button->setSize(m_Window.size());
    // Called before the window has had a chance to draw the new scene. The first recorded drawing
    // must therefore already find the first picture ready.
    GameWindow::AwaitPictures(scene);
    Touches touches(m_Window);
    const auto images = scene->childItems();
    std::vector<bool> drawn;
    QObject::connect(&m_Window, &QQuickWindow::afterRendering,
                     [&] { drawn.push_back(images[0]->property("status").toInt() == Picture::Ready); });
    ASSERT_TRUE(WaitFor([&] { return !drawn.empty(); }));
    // The button covers the whole window and would get this tap, but the new scene has only just
    // been drawn.
    touches.Tap(1, {45, 80});
    EXPECT_EQ(button->Count, 0) << "the tap was meant for what stood there until now";
    ASSERT_TRUE(WaitForFrames(3));
    EXPECT_THAT(drawn, Each(true));
    touches.Tap(1, {45, 80});
    EXPECT_EQ(button->Count, 1);

    // Handling a picture may take longer than waiting for it.
    auto* const second = qobject_cast<Picture*>(images[1]);
    // Sleeping in the handler holds up the main thread for 50 ms, the length of three frames, just
    // when the picture arrives.
    QObject::connect(second, &Picture::statusChanged, [=] {
        if (second->status() == Picture::Ready) QThread::msleep(50);
    });
    double nextFrame = 0;
    // Keeps the length of the first animated frame after something was drawn, which is the frame
    // where an entrance would go on. The zero marks that none has been kept yet.
    FrameTick clock(FramePhase::Animate, [&] {
        if (!drawn.empty() && nextFrame == 0) nextFrame = Frames::DeltaTime();
    });
    clock.TurnOn();
    drawn.clear();
    second->setSource(QUrl("image://slow/10"));
    GameWindow::AwaitPictures(scene);
    ASSERT_TRUE(WaitFor([&] { return nextFrame > 0; }));
    EXPECT_LE(nextFrame, 1.1 / 60) << "the entrance would begin in its middle";

    drawn.clear();
    images[1]->setProperty("source", "image://slow/600");
    GameWindow::AwaitPictures(scene);
    QElapsedTimer timer;
    timer.start();
    ASSERT_TRUE(WaitFor([&] { return !drawn.empty(); }));
    // The window holds back its drawing for about 200 ms and then draws without the picture. The
    // bound is 1 ms lower to allow for the timer's rounding.
    EXPECT_GE(timer.elapsed(), 199);
    EXPECT_EQ(images[1]->property("status").toInt(), Picture::Loading) << "it takes too long";
}

TEST_F(GameWindowTest, EndsWithAPictureThatItsSceneGivesUp)
{
    // The layer follows the visibility of its item, so the item loses it when it is hidden.
    // Besides the two frames, the test needs the fixture to be torn down without trouble while
    // anti-aliasing is on.
    OpenScene("Rectangle { onVisibleChanged: layer.enabled = visible }");
    m_Window.SetAntiAliasing(true);
    EXPECT_TRUE(WaitForFrames(2));
}

// What frames cost

/// Keeps the main thread busy.
static void Work(double milliseconds)
{
    // The standard clock counts processor time, which sleeping wouldn't use up, so the loop below
    // has to keep computing.
    const auto now = [] { return 1000. * double(std::clock()) / CLOCKS_PER_SEC; };
    for (const double end = now() + milliseconds; now() < end;) {
    }
}

TEST_F(GameWindowTest, TellsWhatMadeAFrameLate)
{
    std::vector<FrameCost> frames;
    FrameProfiler profiler(m_Engine, [&](const FrameCost& frame) { frames.push_back(frame); });
    profiler.Follow(m_Window);
    ASSERT_TRUE(WaitFor([&] { return frames.size() > 2; }));
    // Forgets the frames of the start, so that index 0 is the frame that pays for the work, the
    // scene and the garbage collection.
    frames.clear();
    Work(50);
    OpenScene("Rectangle {}");
    m_Engine.collectGarbage();
    ASSERT_TRUE(WaitFor([&] { return frames.size() > 2; }));

    EXPECT_GT(frames[0].Milliseconds, 45);
    ASSERT_EQ(frames[0].Templates.size(), 1);
    EXPECT_EQ(frames[0].Templates[0].fileName(), "Scene.qml");
    EXPECT_TRUE(frames[0].HasCollectedGarbage);
    // Two frames later, none of these costs may be reported again.
    EXPECT_LT(frames[2].Milliseconds, 45);
    EXPECT_TRUE(frames[2].Templates.empty());
    EXPECT_FALSE(frames[2].HasCollectedGarbage);
}

TEST_F(GameWindowTest, CollectsGarbageWhenNothingMovesAnyMore)
{
    QQuickItem* const scene = OpenScene(R"(
        Item {
            Item {
                id: runner
                Animator { AnimatorState { Move { target: runner; property: "x"; to: 9; end: 0.5 } } }
            }
        })");
    const QQuickItem* const runner = scene->childItems().first();
    std::vector<double> places;
    // Notes where the runner is at each collection. A single 9 therefore means one collection so
    // far, after the half second of movement had ended.
    FrameProfiler profiler(m_Engine, [&](const FrameCost& frame) {
        if (frame.HasCollectedGarbage) places.push_back(runner->x());
    });
    profiler.Follow(m_Window);
    EXPECT_TRUE(WaitFor([&] { return !places.empty(); }));
    EXPECT_THAT(places, ElementsAre(9));
}

TEST_F(GameWindowTest, CountsOnlyTheWorkOfAFrameThatIsStepped)
{
    std::vector<double> frames;
    FrameProfiler profiler(m_Engine, [&](const FrameCost& frame) { frames.push_back(frame.Milliseconds); });
    for (const double others : {50., 0.}) {
        for (int i = 0; i < 2; ++i) {
            // Measures for as long as it lives, which is one round of the loop. Two rounds of 10
            // ms give about 20 ms for the frame.
            const FrameProfiler::Work own;
            Work(10);
        }
        // Lies outside any measured scope. If the 50 ms counted, the frame would come to 70 ms and
        // break the upper bound of 45.
        Work(others);
        profiler.EndFrame();
    }
    EXPECT_THAT(frames, Each(AllOf(Gt(18), Lt(45))));
}

class PrimaryPointerTest : public SceneTest
{
protected:
    PrimaryPointerTest() { PrimaryPointer::Watch(&m_Window); }

    void Send(QEvent::Type type, Qt::MouseButton button = Qt::LeftButton)
    {
        // The event names the button that changed but lists none as held, so the held state has to
        // follow from the presses and releases.
        QMouseEvent event(type, QPointF(), QPointF(), button, {}, {});
        QCoreApplication::sendEvent(&m_Window, &event);
    }

    /// Down, held and up, as this frame sees them.
    static std::array<bool, 3> NextFrameSees()
    {
        // What was sent becomes visible with the next frame, so each call answers for the time
        // since the call before.
        Frames::Step(0.25);
        return {PrimaryPointer::WentDown(), PrimaryPointer::IsHeld(), PrimaryPointer::WentUp()};
    }

    QWindow m_Window;
};

TEST_F(PrimaryPointerTest, TellsEachFrameWhatHappenedSinceTheLast)
{
    Send(QEvent::MouseButtonPress);
    EXPECT_THAT(NextFrameSees(), ElementsAre(true, true, false));
    EXPECT_THAT(NextFrameSees(), ElementsAre(false, true, false));
    Send(QEvent::MouseButtonRelease);
    EXPECT_THAT(NextFrameSees(), ElementsAre(false, false, true));
    EXPECT_THAT(NextFrameSees(), ElementsAre(false, false, false));

    Send(QEvent::MouseButtonPress, Qt::RightButton);
    EXPECT_THAT(NextFrameSees(), ElementsAre(false, false, false));

    // Both fall between two frames. The frame must still learn of the press and the release,
    // although it never sees the button held.
    Send(QEvent::MouseButtonPress);
    Send(QEvent::MouseButtonRelease);
    EXPECT_THAT(NextFrameSees(), ElementsAre(true, false, true));
}

TEST_F(PrimaryPointerTest, FollowsTheFirstFinger)
{
    const QPointingDevice screen("screen", 1, QInputDevice::DeviceType::TouchScreen,
                                 QPointingDevice::PointerType::Finger, QInputDevice::Capability::Position, 2,
                                 0);
    const auto touch = [&](QEvent::Type type, QEventPoint::State first, QEventPoint::State second) {
        QTouchEvent event(type, &screen, {}, {QEventPoint(1, first, {}, {}), QEventPoint(2, second, {}, {})});
        QCoreApplication::sendEvent(&m_Window, &event);
    };
    touch(QEvent::TouchBegin, QEventPoint::Pressed, QEventPoint::Pressed);
    EXPECT_THAT(NextFrameSees(), ElementsAre(true, true, false));
    // The second finger leaves while the first one rests, which must neither end the hold nor
    // count as a release.
    touch(QEvent::TouchUpdate, QEventPoint::Stationary, QEventPoint::Released);
    EXPECT_THAT(NextFrameSees(), ElementsAre(false, true, false));
    touch(QEvent::TouchEnd, QEventPoint::Released, QEventPoint::Released);
    EXPECT_THAT(NextFrameSees(), ElementsAre(false, false, true));
}

}
