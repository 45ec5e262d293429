#include "Account/UserProfile.h"
#include "AppFlow/LoginMenu.h"
#include "ApplicationPaths.h"
#include "Game.h"
#include "GameWindow.h"
#include "JsonHelper.h"
#include "Settings/GlobalData.h"
#include "TestServer.h"

#include <QElapsedTimer>
#include <QFile>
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

/// The game in its window, with its real server and a home that does nothing.
class PlayedGame
{
public:
    static PlayedGame& Get()
    {
        if (!s_Game) s_Game.reset(new PlayedGame);
        return *s_Game;
    }
    /// Before the application object.
    static void End() { s_Game.reset(); }

    void DrawUntil(const std::function<bool()>& condition) const
    {
        while (!condition()) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    }
    void DrawFrame()
    {
        const int next = m_Frames + 1;
        DrawUntil([&] { return m_Frames >= next; });
    }
    void Open(const QString& menu)
    {
        Manager->SetMenu(menu, false);
        Manager->EnterLoginBackground();
        constexpr int settled = 120;
        for (int i = 0; i < settled; ++i) DrawFrame();
    }

    TestServer Server;
    UIManager* Manager = nullptr;

private:
    PlayedGame()
    {
        qputenv("OLVEX_ADDRESSES", JsonHelper::SerializeUTF8(Server.Addresses()));
        m_Window.resize(1080, 1920);
        Game::StartServices(m_Window);
        Manager = static_cast<UIManager*>(m_Window.OpenScene(QUrl("qrc:/qt/qml/Olvex/App/GameScene.qml")));
        Manager->StartMenu.clear();
        QObject::connect(&m_Window, &QQuickWindow::frameSwapped, [this] { ++m_Frames; });
        m_Window.show();
        DrawFrame();
    }

    static inline std::unique_ptr<PlayedGame> s_Game;

    QQmlEngine m_Engine;
    GameWindow m_Window{m_Engine};
    int m_Frames = 0;
};

/// What the main thread does for a frame, drawing included.
static void MeasureFrames(benchmark::State& state, PlayedGame& game)
{
    for (auto _ : state) {
        const double begin = MainThreadTime();
        game.DrawFrame();
        state.SetIterationTime(MainThreadTime() - begin);
    }
}

/// Confetti flies over the stadium.
static void WelcomeFrame(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    game.Open("WelcomeMenu");
    MeasureFrames(state, game);
}
BENCHMARK(WelcomeFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(300);

/// A footballer runs through it, too.
static void LoadingFrame(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    game.Server.Plan({.Path = "/api/v1/auth/login", .DelayMilliseconds = 60'000});
    game.Open("LoginMenu");
    MeasureFrames(state, game);
}
BENCHMARK(LoadingFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(300);

/// From the loading screen's opening to the door of the home screen, with nothing to download.
static void Loading(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    game.Server.Reset();
    QFile home(ApplicationPaths::Data() + "/HomeMenuTemplate.qml");
    if (!home.open(QIODevice::WriteOnly)) return state.SkipWithError("There is no home.");
    home.write("import Olvex.UI\nAppMenu {}");
    home.close();
    auto& menus = GlobalData::Get().Templates.MenuTemplates;
    menus.insert(menus.begin(), QUrl::fromLocalFile(home.fileName()).toString());

    const auto goHome = [&] {
        game.DrawUntil([&] { return game.Manager->CurrentMenu()->objectName() == "HomeMenu"; });
    };
    UserSession::SetAuthorization({});
    game.Manager->SetMenu("WelcomeMenu", false);
    LoginMenu::Open(false);
    goHome();
    for (auto _ : state) {
        state.PauseTiming();
        UserProfile::Current()->Logout(ELogoutFlags::None);
        game.DrawFrame();
        state.ResumeTiming();
        LoginMenu::Open(false);
        goHome();
    }
}
BENCHMARK(Loading)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(20);

/// The same account without a screen.
static void BareLoad(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    for (auto _ : state) {
        state.PauseTiming();
        if (UserProfile::Current()) UserProfile::Current()->Logout(ELogoutFlags::None);
        game.DrawFrame();
        state.ResumeTiming();
        const auto load = UserProfile::LoginAndLoadUser();
        game.DrawUntil([&] { return load.IsDone(); });
        load.Result();
    }
}
BENCHMARK(BareLoad)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(20);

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
    PlayedGame::End();
}
