#include "ApplicationPaths.h"
#include "CameraRoll.h"
#include "PhysicalCards/Scan/CodeScanPopup.h"
#include "PlayedGame.h"

using namespace OlvexApp;

/// Cards whose codes are too short: the scanner goes on and on.
static void HoldCards(PlayedGame& game, CameraRoll& camera)
{
    for (const char* const code : {"GHKLMNPRS", "ABCDEFGHK", "STUVWXYZA"}) {
        const QString address = QStringLiteral("/media/printed-codes/%1.png").arg(code);
        camera.AddCard(QImage::fromData(game.Server.Send("GET", address).Body));
    }
}

/// What the main thread does for a frame while pictures of 1080 by 1920 are read.
static void ScannerFrame(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    OpenHome(game);
    const auto preparing = Tesseract::PrepareData({});
    game.DrawUntil([&] { return preparing.IsDone(); });
    CameraRoll camera;
    HoldCards(game, camera);
    CodeScanPopup::Open({});
    for (int i = 0; i < 60; ++i) game.DrawFrame();
    MeasureFrames(state, game);
    game.Manager->ClearPopupStack();
}
BENCHMARK(ScannerFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(300);

/// The same popup without the data for reading. Its picture never changes.
static void IdleScannerFrame(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    OpenHome(game);
    CameraRoll camera;
    HoldCards(game, camera);
    QDir(ApplicationPaths::Data() + "/tessdata").removeRecursively();
    CodeScanPopup::Open({});
    for (int i = 0; i < 60; ++i) game.DrawFrame();
    MeasureFrames(state, game);
    game.Manager->ClearPopupStack();
}
BENCHMARK(IdleScannerFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(300);
