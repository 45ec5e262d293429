/*
 * Measures what a tutorial costs on the main thread. Lesson lays the overlay over the home screen
 * and keeps its highlight moving, while PaintedDimmer swaps the overlay's darkness for one painted
 * with QPainter, so that the two ways can be compared. The other pair of benchmarks looks for the
 * longest frame on the way from the deck builder to the home screen, once by plain calls and once
 * by a tap inside a running scenario. All share one PlayedGame and start from its home screen.
 */
#include "FrameTick.h"
#include "Frames.h"
#include "Manager/UIManager.h"
#include "PlayedGame.h"
#include "Scene.h"
#include "SceneSearch.h"
#include "TaskHelper.h"
#include "Tutorial/Overlay/TutorialUI.h"
#include "Tutorial/TutorialManager.h"
#include "Widgets/NavigationBar.h"

#include <QDir>
#include <QPainter>
#include <QPainterPath>
#include <QQmlComponent>
#include <QQuickPaintedItem>
#include <QScopeGuard>
#include <QTemporaryFile>

using namespace OlvexApp;

namespace {

/// The tutorial's overlay over the home screen. A hole, an outline and an arrow move between two buttons all
/// the time.
class Lesson
{
public:
    Lesson() : m_Overlay(TutorialUI::Open(OverlayFile))
    {
        QQmlComponent layout(qmlEngine(m_Overlay));
        // Each place cuts its hole and draws its outline around the target, with an arrow from the
        // other item. The two places are mirrored, so switching between them moves every shape at
        // once.
        layout.setData(R"(
            import QtQuick
            import Olvex.Screens
            Item {
                id: layout
                component Place: HighlightSetting {
                    id: place
                    property Item target
                    property Item other
                    unmasks: [place.target]
                    outlineItems: OutlineItem { target: place.target }
                    arrowItems: ArrowItem { start: place.other; end: place.target }
                }
                property list<HighlightSetting> places: [
                    Place { target: battle; other: chest },
                    Place { target: chest; other: battle }
                ]
                Item { id: battle; x: 200; y: 1450; width: 680; height: 216 }
                Item { id: chest; x: 40; y: 900; width: 180; height: 200 }
            }
        )",
                       {});
        m_Places = QQmlListReference(Instantiate(&layout, m_Overlay), "places");
        // Only now, as Move reads the list of places.
        m_Mover.TurnOn();
    }
    ~Lesson() { Destroy(m_Overlay); }

    TutorialDimmer* Dimmer() const
    {
        return m_Overlay->Highlighter->property("dimmer").value<TutorialDimmer*>();
    }

private:
    static inline const QUrl OverlayFile{"qrc:/qt/qml/Olvex/Screens/TutorialUITemplate.qml"};

    void Move()
    {
        constexpr double morph = 0.25;
        // Switches the target every quarter of a second, and on the first call at once, since
        // m_Next starts at 0. The turn is raised before it is used, so the places come in the
        // order 1, 0, 1: the chest is first.
        if (Frames::Time() < m_Next) return;
        m_Next = Frames::Time() + morph;
        m_Overlay->Highlighter->UpdateHighlight(*static_cast<HighlightSetting*>(m_Places.at(++m_Turn % 2)));
    }

    TutorialUI* m_Overlay;
    QQmlListReference m_Places;
    double m_Next = 0;
    int m_Turn = 0;
    // Declared last, so it is destroyed first, before the members that Move uses.
    FrameTick m_Mover{FramePhase::Update, [this] { Move(); }};
};

/// The same darkness as one picture, painted again for each frame.
class PaintedDimmer : public QQuickPaintedItem
{
public:
    // Takes the place of the given dimmer: same parent, same size, and the original hidden. The
    // size is read only once, so the window must not be resized meanwhile.
    explicit PaintedDimmer(TutorialDimmer* dimmer) : QQuickPaintedItem(dimmer->parentItem()), m_Dimmer(dimmer)
    {
        setSize(dimmer->size());
        m_Dimmer->setVisible(false);
        m_Painter.TurnOn();
    }

    void paint(QPainter* painter) override
    {
        QPainterPath dark;
        dark.addRect(boundingRect());
        for (const auto& hole : m_Dimmer->Holes()) {
            QPainterPath area;
            area.addRoundedRect(hole->Area, 36, 36);
            // Holes are subtracted one by one, so they stay open where they overlap. An odd-even
            // fill of all the outlines would darken the overlap again.
            dark -= area;
        }
        painter->setRenderHint(QPainter::Antialiasing);
        painter->fillPath(dark, QColor(3, 8, 22, 180));
    }

private:
    TutorialDimmer* m_Dimmer;
    // Runs late in each frame, so the original is hidden even if something has shown it earlier in
    // that frame. Without update(), Qt would keep the old picture and paint would not run again.
    FrameTick m_Painter{FramePhase::Late, [this] {
                            m_Dimmer->setVisible(false);
                            update();
                        }};
};

}

static void LessonFrame(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    OpenHome(game);
    const Lesson lesson;
    MeasureFrames(state, game);
}
BENCHMARK(LessonFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(300);

static void PaintedLessonFrame(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    OpenHome(game);
    const Lesson lesson;
    // Declared after the lesson, so it is gone before the lesson destroys the dimmer it points to.
    const PaintedDimmer dimmer(lesson.Dimmer());
    MeasureFrames(state, game);
}
BENCHMARK(PaintedLessonFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(300);

// The longest frame on the way from the deck builder to a newly created home screen, until that rests.

static constexpr int HomeEntrance = 350;

static void LongestFrameWithoutALesson(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    for (auto _ : state) {
        // Each iteration starts from home and walks to the deck builder, so that the way back is
        // the same every time.
        OpenHome(game);
        game.Open("NewDeckBuilderMenu");
        game.Manager->ExitLoginBackground();
        // In the middle of a frame, as a lesson does it.
        const auto goHome = [&]() -> Task<> {
            co_await NextFrame();
            // Drops the home screen that was kept, and lets the deck builder go when it is left.
            // Otherwise SetMenu could show the old home screen instead of creating one.
            game.Manager->DestroyMenusExceptCurrent();
            game.Manager->CurrentMenu()->PersistInMemory = false;
            game.Manager->SetMenu("HomeMenu", true);
        };
        // The coroutine waits for a frame that LongestFrame has yet to draw, so nothing may wait
        // for it here. After that pause it still reads the captures of goHome, which is why the
        // closure has a name and outlives the call.
        state.SetIterationTime(LongestFrame(
            game, [&] { TaskHelper::FireAndForget(goHome()); }, HomeEntrance));
    }
}
BENCHMARK(LongestFrameWithoutALesson)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(10);

static void LongestFrameBehindALesson(benchmark::State& state)
{
    QTemporaryFile lesson(QDir::tempPath() + "/XXXXXX.qml");
    if (!lesson.open()) throw Exception("There is no room for a lesson.");
    // The steps count from 0, so the wait for the tap on the home tab is step 3. The check in the
    // loop below depends on that number and must change with this list.
    lesson.write(R"(
        import Olvex.Screens
        TutorialScenario {
            name: "Last"
            stepLists: TutorialStepList {
                SetupMenuForTutorialMenuTutStep {}
                OpenDeckBuilderMenuTutStep {}
                SeamlessStartPostTutorialTutStep {}
                WaitForButtonClickMenuTutStep {
                    type: WaitForButtonClickMenuTutStep.NavButton
                    navType: WaitForButtonClickMenuTutStep.Home
                    stepName: "Tap"
                }
                NoOpStep { stepName: "End"; checkpoint: true }
            }
        }
    )");
    // Closing writes the text out. The file itself stays until the object is destroyed, so the
    // scenario can be loaded by its name in every iteration.
    lesson.close();
    PlayedGame& game = PlayedGame::Get();
    TutorialManager& manager = *TutorialManager::Instance();
    manager.Skip = false;
    manager.setProperty("testScenario", QUrl::fromLocalFile(lesson.fileName()));
    // Later benchmarks use the same manager and expect no tutorial, even if this one ends with an
    // exception.
    const QScopeGuard noTutorial([&] {
        manager.Testing = false;
        manager.Skip = true;
    });
    for (auto _ : state) {
        OpenHome(game);
        // Runs the lesson until it waits for the tap on the tab.
        manager.Testing = true;
        const Task<bool> start = manager.TryStartTutorial();
        // There is no run until the tutorial has started, hence the check for null. The menu must
        // be at rest, too, or the end of its entrance would be measured with the tap.
        const auto isWaiting = [&] {
            const ScenarioRun* const run = manager.CurrentRun();
            return run && run->StepIndex() == 3 && UIManager::IsMenuAtRest();
        };
        game.DrawUntil(isWaiting);
        for (int i = 0; i < 60; ++i) game.DrawFrame();
        const auto& tabs = FindComponent<NavigationBar>(game.Manager->NavigationBar)->Buttons();
        // The third tab has to be the home tab that the step waits for.
        state.SetIterationTime(LongestFrame(
            game, [&] { tabs[2]->Press(); }, HomeEntrance));
        // Leaving the tutorial creates the home screen once more.
        const QPointer<Menu> home(game.Manager->CurrentMenu());
        manager.ExitTutorial();
        // The pointer turns null once the old home screen is deleted. Only when a new one stands
        // in its place and rests can the next iteration open its screens.
        game.DrawUntil([&] { return !home && game.Manager->CurrentMenu() && UIManager::IsMenuAtRest(); });
    }
}
BENCHMARK(LongestFrameBehindALesson)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(10);
