#include "Game.h"
#include "GameWindow.h"
#include "Manager/UIManager.h"

#include <QElapsedTimer>
#include <QGuiApplication>
#include <QProcess>
#include <QQmlEngine>
#include <QTemporaryDir>

#include <benchmark/benchmark.h>

#include <ctime>

using namespace OlvexApp;

/// From the start of the game's process until its first screen has been drawn.
static void FirstFrame(benchmark::State& state)
{
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    environment.insert("QT_LOGGING_RULES", "qt.scenegraph.time.renderloop=true");
    for (auto _ : state) {
        QProcess game;
        game.setProcessEnvironment(environment);
        game.setReadChannel(QProcess::StandardError);
        QElapsedTimer timer;
        timer.start();
        game.start(GAME_PROGRAM);
        for (const char* const sign : {"(SplashMenu) Entered", "Frame rendered"}) {
            while (!game.readLine().contains(sign)) {
                if (!game.canReadLine() && !game.waitForReadyRead(5000))
                    return state.SkipWithError("The game draws nothing.");
            }
        }
        state.SetIterationTime(double(timer.nsecsElapsed()) * 1e-9);
        game.kill();
        game.waitForFinished();
    }
}
BENCHMARK(FirstFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(10);

static double MainThreadTime()
{
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
}

/// What the main thread does for a frame, drawing included, while confetti flies over the welcome screen.
static void WelcomeFrame(benchmark::State& state)
{
    QQmlEngine engine;
    GameWindow window(engine);
    window.resize(1080, 1920);
    Game::StartServices(window);
    auto* const manager =
        static_cast<UIManager*>(window.OpenScene(QUrl("qrc:/qt/qml/Olvex/App/GameScene.qml")));
    manager->StartMenu = "WelcomeMenu";
    window.show();

    int frames = 0;
    QObject::connect(&window, &QQuickWindow::frameSwapped, [&] { ++frames; });
    const auto drawUntil = [&](int count) {
        while (frames < count) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    };
    drawUntil(1);
    manager->EnterLoginBackground();
    constexpr int settled = 120;
    drawUntil(settled);

    for (auto _ : state) {
        const double begin = MainThreadTime();
        drawUntil(frames + 1);
        state.SetIterationTime(MainThreadTime() - begin);
    }
}
BENCHMARK(WelcomeFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(300);

int main(int argc, char** argv)
{
    const QTemporaryDir folder;
    qputenv("OLVEX_DATA", folder.filePath("Data").toUtf8());
    qputenv("OLVEX_CACHE", folder.filePath("Cache").toUtf8());
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    Game::Configure();
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
