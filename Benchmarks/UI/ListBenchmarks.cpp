/*
 * Compares the game's recycling list with Qt's ListView by the processor time of a frame while
 * 10,000 rows scroll by. Both show the same row template in a window of the same size.
 * MeasureFrames drives either of them through a function that sets the scroll position, so that
 * only the lists differ.
 */
#include "Frames.h"
#include "GameWindow.h"
#include "Lists/RecyclingCollectionView.h"
#include "Scene.h"

#include <QGuiApplication>

#include <private/qquickrectangle_p.h>

#include <benchmark/benchmark.h>

#include <ctime>

using namespace OlvexApp;

static constexpr int RowCount = 10'000;
// In pixels per second. At 50 pixels a frame, the 60 + 1000 frames cover 53,000 of the 1,200,000
// pixels of all rows, so the end is never reached.
static constexpr double Speed = 3000;

/// A row of a long leaderboard.
static const QByteArray RowTemplate = R"(
    Rectangle {
        id: row
        property int index
        width: 1000
        height: 120
        color: index % 2 ? "#1d4474" : "#0b1f40"
        radius: 36
        Rectangle { x: 900; y: 20; width: 80; height: 80; radius: 40; color: "#ffcf4a" }
        Text { x: 500; y: 40; font.pixelSize: 34; color: "white"; text: "Player " + row.index }
        Text { x: 300; y: 40; font.pixelSize: 34; color: "white"; text: 3 * (10000 - row.index) }
        Text { x: 40; y: 40; font.pixelSize: 34; color: "#a9c4e2"; text: row.index + 1 }
    })";

// The size has to match the height in RowTemplate. The index can serve as the id because rows are
// never moved or removed.
class Leaderboard : public RecyclingCollectionView<QQuickRectangle>
{
public:
    using RecyclingCollectionView::RecyclingCollectionView;

private:
    double SizeOf(int) const override { return 120; }
    std::int64_t IdOf(int index) const override { return index; }
    void UpdateViewsHolder(const ViewHolder& holder) override
    {
        // This is all that a reused row needs: its colour and texts are bound to index and follow
        // it.
        holder.View->setProperty("index", holder.ItemIndex);
    }
};

// Processor time of the calling thread in seconds. Sleeping until the next event adds nothing to
// it, and work on other threads isn't seen.
static double MainThreadTime()
{
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
}

/// What the main thread does for a frame in which the list moves on, drawing included.
static void MeasureFrames(benchmark::State& state, GameWindow& window,
                          const std::function<void(double)>& scrollTo)
{
    int frames = 0;
    QObject::connect(&window, &QQuickWindow::frameSwapped, [&] { ++frames; });
    double place = 0;
    // Moves by 3000 / 60 = 50 pixels for each frame, whatever the clock says, so a slow list has
    // as many new rows to show per frame as a fast one.
    FrameTick mover(FramePhase::Update, [&] { scrollTo(place += Speed / 60); });
    mover.TurnOn();
    window.show();
    const auto drawFrame = [&] {
        // Handles events until a frame has been swapped, and sleeps between them.
        const int last = frames;
        while (frames == last) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    };
    // The first frames create the rows and fill caches, so they are left out.
    for (int i = 0; i < 60; ++i) drawFrame();
    for (auto _ : state) {
        const double begin = MainThreadTime();
        drawFrame();
        state.SetIterationTime(MainThreadTime() - begin);
    }
}

static void RecyclingListFrame(benchmark::State& state)
{
    QQmlEngine engine;
    GameWindow window(engine);
    window.resize(1000, 1600);
    QQmlComponent row(&engine);
    // The template has no import of its own, as ListViewFrame puts it inside another object.
    row.setData("import QtQuick\n" + RowTemplate, {});
    auto* const list = AddComponent<Leaderboard>(window.contentItem());
    list->setSize(window.size());
    list->setProperty("itemTemplate", QVariant::fromValue(&row));
    list->ResetItems(RowCount);
    // Scrolling down means moving the content up, hence the minus.
    MeasureFrames(state, window, [list](double place) { list->Content()->setY(-place); });
}
BENCHMARK(RecyclingListFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(1000);

/// Qt's list, with the same rows.
static void ListViewFrame(benchmark::State& state)
{
    QQmlEngine engine;
    GameWindow window(engine);
    window.resize(1000, 1600);
    QQmlComponent view(&engine);
    // Qt's list hands the index only to a required property, so the declaration is changed for it.
    // With reuseItems it recycles its rows as well, which keeps the comparison fair.
    view.setData(
        "import QtQuick\nListView { width: 1000; height: 1600; clip: true; reuseItems: true; model: " +
            QByteArray::number(RowCount) +
            "; delegate: " + QByteArray(RowTemplate).replace("property int", "required property int") + "}",
        {});
    QQuickItem* const list = Instantiate(&view, window.contentItem());
    MeasureFrames(state, window, [list](double place) { list->setProperty("contentY", place); });
}
BENCHMARK(ListViewFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(1000);

int main(int argc, char** argv)
{
    if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM")) {
        qputenv("QT_QPA_PLATFORM", "offscreen");
        qputenv("QT_QUICK_BACKEND", "software");
    }
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
