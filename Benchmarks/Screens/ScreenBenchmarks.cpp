/*
 * Times the game's screens with Google Benchmark, from the first frame of a fresh process to a
 * duel over a full board. Except for FirstFrame, the benchmarks share the one PlayedGame: they
 * bring it to a screen, then time steady frames, the longest frame of an opening, or a whole
 * loading. What a benchmark opens or changes there stays for the next one, so several clean up at
 * their end. The program's entry point prepares the environment before the application exists and
 * ends the game before the application goes.
 */
#include "AppFlow/LoginMenu.h"
#include "Battle/Ball/BattleBall.h"
#include "Battle/Cards/BattleSlot.h"
#include "Economy/ScoreParticleObject.h"
#include "Game.h"
#include "PlayedMatch.h"
#include "Scene.h"
#include "Settings/GlobalData.h"
#include "Social/FriendsPopup.h"

#include <QElapsedTimer>
#include <QGuiApplication>
#include <QProcess>
#include <QQmlComponent>
#include <QQmlProperty>
#include <QTemporaryDir>

#include <benchmark/benchmark.h>

using namespace OlvexApp;

/// From the start of the game's process until its first screen has been drawn.
static void FirstFrame(benchmark::State& state)
{
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    // With this category on, Qt Quick's render loop logs "Frame rendered" to standard error, which
    // is the second sign awaited below.
    environment.insert("QT_LOGGING_RULES", "qt.scenegraph.time.renderloop=true");
    for (auto _ : state) {
        QProcess game;
        game.setProcessEnvironment(environment);
        game.setReadChannel(QProcess::StandardError);
        QElapsedTimer timer;
        timer.start();
        game.start(GAME_PROGRAM);
        // The order matters: a frame rendered before the splash menu was entered doesn't count,
        // because the second sign is looked for only after the first.
        for (const char* const sign : {"(SplashMenu) Entered", "Frame rendered"}) {
            while (!game.readLine().contains(sign)) {
                // Waits only when no whole line is left in the buffer. Five seconds of silence end
                // the benchmark with an error, and the destructor of QProcess then kills the game.
                if (!game.canReadLine() && !game.waitForReadyRead(5000))
                    return state.SkipWithError("The game draws nothing.");
            }
        }
        // The library wants seconds: 2'500'000'000 ns become 2.5.
        state.SetIterationTime(double(timer.nsecsElapsed()) * 1e-9);
        // The time is already set, so the end of the process isn't counted. Waiting for it keeps
        // the old game from running beside the next one.
        game.kill();
        game.waitForFinished();
    }
}
BENCHMARK(FirstFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(10);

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
    // The answer to the login is held back for a minute, so the loading screen is still there
    // while its 300 frames are measured.
    game.Server.Plan({.Path = "/api/v1/auth/login", .DelayMilliseconds = 60'000});
    game.Open("LoginMenu");
    MeasureFrames(state, game);
}
BENCHMARK(LoadingFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(300);

/// Many coins fly from the battle button to the bar for as long as frames are measured.
constexpr int CoinCount = 40;
// In seconds. At 60 frames a second, 60 frames of warming up and 300 measured ones take 6 seconds,
// so the coins are still in the air at the end.
constexpr double CoinFlight = 8;

/// A frame without flying coins.
static void HomeFrame(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    OpenHome(game);
    const int before = game.DrawnFrames();
    MeasureFrames(state, game);
    // Only frames since the measuring began count, as those drawn earlier are subtracted. At 60 a
    // second, 600 iterations last the 10 seconds of the name.
    state.counters["drawn in 10 s"] = game.DrawnFrames() - before;
}
BENCHMARK(HomeFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(600);

/// The longest frame while the friends' window opens and fills, with that many friends.
static void FriendsOpening(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    OpenHome(game);
    MakeFriends(game, int(state.range(0)));
    for (auto _ : state) {
        double longest = 0;
        // Runs some work and the frame after it as one piece, and keeps the longest piece in main
        // thread time. Work that blocks the frame therefore counts as part of it.
        const auto measure = [&](auto work) {
            const double begin = MainThreadTime();
            work();
            game.DrawFrame();
            longest = std::max(longest, MainThreadTime() - begin);
        };
        measure(&FriendsPopup::Open);
        const auto* const popup = game.Manager->GetPopup<FriendsPopup>();
        // The list fills while frames are drawn. The loop below measures frames until all 10 or
        // 1000 friends are in it.
        const auto* const rows = popup->property("friends").value<PlayerList*>();
        while (rows->Count() < state.range(0)) measure([] {});
        // Rows may still cost time after the last friend has arrived, so 30 more frames take part
        // in the search for the longest.
        for (int i = 0; i < 30; ++i) measure([] {});
        state.SetIterationTime(longest);
        // Closing comes after the time is set, and ten unmeasured frames keep its work out of the
        // next iteration.
        game.Manager->ClearPopupStack();
        for (int i = 0; i < 10; ++i) game.DrawFrame();
    }
}
BENCHMARK(FriendsOpening)->Arg(10)->Arg(1000)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(5);

// The game's own particle object flies the coins here. ImagesFrame flies as many for the same
// time, so the two results can be compared.
static void CoinsFrame(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    QQuickItem* const sky = OpenHome(game);
    QQmlComponent flight(qmlEngine(sky));
    flight.setData("import Olvex.UI\nScoreParticleObject { anchors.fill: parent }", {});
    const QImage coin = QImage(":/Assets/Pictures/Rewards/Gold.svg").scaledToWidth(160);
    QQuickItem number(sky);
    number.setPosition({700, 60});
    Instantiate<ScoreParticleObject>(&flight, sky)->Fly(coin, {540, 1500}, &number, CoinCount, CoinFlight);
    for (int i = 0; i < 60; ++i) game.DrawFrame();
    MeasureFrames(state, game);
    // The flight holds a pointer to number, which lives on this function's stack. So frames are
    // drawn until the flight's item has left the sky and number is its only child.
    game.DrawUntil([&] { return sky->childItems() == QList{&number}; });
}
BENCHMARK(CoinsFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(300);

/// The same with Qt's own pictures and animations.
static void ImagesFrame(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    QQuickItem* const sky = OpenHome(game);
    QQmlComponent images(qmlEngine(sky));
    // Coin by coin, the burst turns by 2.4 radians and moves outwards with the root of the index,
    // which spreads the coins evenly: the first lands 35 pixels from the start, the last 314.
    // Pictures are 84 wide and scale around their middle, so x: 500 puts the middle at 542 and x:
    // 660 at 702, close to the 540 and 700 of CoinsFrame.
    images.setData(R"(
        import QtQuick
        Item {
            id: sky
            property int count
            property real time
            component Move: NumberAnimation { duration: 0.65 * sky.time; easing.type: Easing.InCubic }
            component Burst: NumberAnimation { duration: 0.35 * sky.time; easing.type: Easing.OutCubic }
            Repeater {
                model: sky.count
                Image {
                    id: coin
                    property real far: 50 * Math.sqrt(index + 0.5)
                    x: 500; y: 1460; width: 84; height: 84; scale: 0
                    source: "qrc:/Assets/Pictures/Rewards/Gold.svg"
                    sourceSize.width: 160
                    SequentialAnimation {
                        running: true
                        PauseAnimation { duration: 20 * index }
                        ParallelAnimation {
                            Burst { target: coin; property: "x"; to: 500 + coin.far * Math.cos(2.4 * index) }
                            Burst { target: coin; property: "y"; to: 1460 + coin.far * Math.sin(2.4 * index) }
                            Burst { target: coin; property: "rotation"; to: index - 20 }
                            Burst { target: coin; property: "scale"; to: 1 }
                        }
                        ParallelAnimation {
                            Move { target: coin; property: "x"; to: 660 }
                            Move { target: coin; property: "y"; to: 20 }
                            Move { target: coin; property: "rotation"; to: 0 }
                            Move { target: coin; property: "scale"; to: 0.65 }
                        }
                    }
                }
            }
        })",
                   {});
    QQuickItem* const coins = Instantiate(&images, sky);
    // The time must be set before the count. Setting the count creates the coins, whose animations
    // start at once and would last 0 ms without it. With 8000 ms, a burst takes 2800 and the move
    // 5200; the last coin starts 780 ms after the first.
    coins->setProperty("time", 1000 * CoinFlight);
    coins->setProperty("count", CoinCount);
    for (int i = 0; i < 60; ++i) game.DrawFrame();
    MeasureFrames(state, game);
    Destroy(coins);
}
BENCHMARK(ImagesFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(300);

/// From the opening of the loading screen until the home screen opens, with nothing to download.
static void Loading(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    game.Server.Reset();
    auto& menus = GlobalData::Get().Templates.MenuTemplates;
    // An empty home menu goes to the front of the templates, so that building the real one isn't
    // part of the time. The guard erases whatever is in front at the end, so nothing else may be
    // inserted there meanwhile.
    menus.insert(menus.begin(), game.WriteTemplate("HomeMenuTemplate.qml", "import Olvex.UI\nAppMenu {}"));
    const auto end = qScopeGuard([&] { menus.erase(menus.begin()); });

    const auto goHome = [&] {
        game.DrawUntil([&] { return game.Manager->CurrentMenu()->objectName() == "HomeMenu"; });
    };
    // One loading from a signed-out state runs before the loop. It keeps one-time work out of the
    // results, and the loop relies on the user it leaves behind: it calls Logout without a check
    // for null.
    UserSession::SetAuthorization({});
    game.Manager->SetMenu("WelcomeMenu", false);
    LoginMenu::Open(false);
    goHome();
    for (auto _ : state) {
        // Logging out and the frame after it are not part of a loading, so the clock stands still
        // for them.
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
        // When this benchmark runs alone, there may be no user yet in the first iteration.
        if (UserProfile::Current()) UserProfile::Current()->Logout(ELogoutFlags::None);
        game.DrawFrame();
        state.ResumeTiming();
        const auto load = UserProfile::LoginAndLoadUser();
        game.DrawUntil([&] { return load.IsDone(); });
        load.Result();
    }
}
BENCHMARK(BareLoad)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(20);

/// The pitch slides, the ball flies and a card is dragged. Scripts/measure-board lets a graphics driver draw
/// it.
static void MeasureBoard(benchmark::State& state, bool asTextures)
{
    PlayedGame& game = PlayedGame::Get();
    BattleView& board = OpenFullBoard(game);
    // Turning off a layer deletes the item of its texture, so all layers are found before.
    std::vector<QQmlProperty> layers;
    // Walks the whole tree of items below the board and collects the layers that are turned on. It
    // is a std::function because it calls itself.
    const std::function<void(QQuickItem*)> findLayers = [&](QQuickItem* item) {
        if (const QQmlProperty layer(item, "layer.enabled"); layer.read().toBool()) layers.push_back(layer);
        for (QQuickItem* const child : item->childItems()) findLayers(child);
    };
    // With textures, the list stays empty and the loop below changes nothing.
    if (!asTextures) findLayers(&board);
    for (const QQmlProperty& layer : layers) layer.write(false);

    double time = 0;
    const auto move = [&] {
        // Time advances by a fixed step for each frame instead of following the clock, so every
        // run draws the same movement. A full swing takes 2π / 0.016, about 393 frames; the 360
        // drawn here cover most of one.
        time += 0.016;
        const auto swing = float(std::sin(time));
        board.Ground->Transform->SetLocalPosition({0, 40 * swing, 0});
        board.Ground->Ball->Spot()->SetLocalPosition({30 * swing, 20, 0});
        board.SelfHand->Cards().front()->Spot()->SetPosition({3 * swing, -2, -3});
    };
    FrameTick mover(FramePhase::Animate, move);
    mover.TurnOn();
    for (int i = 0; i < 60; ++i) game.DrawFrame();
    MeasureFrames(state, game);
    // The movement reaches into the board and its first card, so it must stop before the battle is
    // left.
    mover.TurnOff();
    LeaveBattle(game);
}
static void BoardFrame(benchmark::State& state) { MeasureBoard(state, true); }
static void BoardFrameWithoutTextures(benchmark::State& state) { MeasureBoard(state, false); }
BENCHMARK(BoardFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(300);
BENCHMARK(BoardFrameWithoutTextures)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(300);

/// The longest frame while a duel opens over the full board.
static void MeasureDuel(benchmark::State& state, const std::function<void(BattleView&)>& open)
{
    PlayedGame& game = PlayedGame::Get();
    BattleView& board = OpenFullBoard(game);
    for (auto _ : state) {
        double longest = 0;
        for (int frame = 0; frame < 40; ++frame) {
            const double begin = MainThreadTime();
            // The opening belongs to the first of the 40 frames. The later ones are watched too,
            // as the longest may come while the window is already moving.
            if (frame == 0) open(board);
            game.DrawFrame();
            longest = std::max(longest, MainThreadTime() - begin);
        }
        state.SetIterationTime(longest);
        // The window closes outside the measured time, and 20 frames let the board settle before
        // the next duel.
        game.Manager->ClearPopupStack();
        for (int i = 0; i < 20; ++i) game.DrawFrame();
    }
    LeaveBattle(game);
}

static void DuelOpening(benchmark::State& state) { MeasureDuel(state, &OpenDuel); }
/// The same window without a duel in it.
static void BareDuelOpening(benchmark::State& state)
{
    MeasureDuel(state, [](BattleView&) { UIManager::Instance()->OpenPopup<BattleSkillFlipPopup>(); });
}
BENCHMARK(DuelOpening)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(20);
BENCHMARK(BareDuelOpening)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(20);

int main(int argc, char** argv)
{
    // Data and cache go to a temporary folder that is deleted at the end of main, so a run neither
    // reads nor changes what a player has stored. The variables are set before anything of the
    // game runs.
    const QTemporaryDir folder;
    qputenv("OLVEX_DATA", folder.filePath("Data").toUtf8());
    qputenv("OLVEX_CACHE", folder.filePath("Cache").toUtf8());
    // Qt reads these when the application is created. Whoever names a platform also keeps the
    // choice of the backend.
    if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM")) {
        qputenv("QT_QPA_PLATFORM", "offscreen");
        qputenv("QT_QUICK_BACKEND", "software");
    }
    Game::Configure();
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
    // The game has to end while the application and the folder still exist; both go when main
    // returns.
    PlayedGame::End();
}
