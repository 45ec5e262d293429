/*
 * Takes pictures of the scanner with and without a camera, and of each page of the popup that
 * downloads its data.
 */
#include "ApplicationPaths.h"
#include "CameraRoll.h"
#include "PhysicalCards/Scan/CodeScanPopup.h"
#include "PhysicalCards/Scan/OcrDownloaderPopup.h"
#include "PictureTest.h"

namespace OlvexApp {

TEST_P(PictureTest, Scanner)
{
    OpenHome();
    CameraRoll camera;
    // Too short to be accepted.
    const QByteArray back = Server.Send("GET", "/media/printed-codes/GHKLMNPRS.png").Body;
    // A code that is refused keeps the scanner open long enough for its picture.
    camera.AddCard(QImage::fromData(back), {{4, -6}, 1, 1.2});
    CodeScanPopup::Open({});
    auto* const popup = UIManager::Instance()->GetPopup<CodeScanPopup>();
    auto* const view = popup->property("cameraImage").value<CameraView*>();
    WaitUntil([&] { return view->IsShowing(); });
    Take("scanner");
    UIManager::Instance()->ClearPopupStack();

    // The path leads nowhere, so the scanner that is opened next has no camera to show.
    qputenv("OLVEX_CAMERA", "/nowhere");
    CodeScanPopup::Open({});
    Take("scanner-no-camera");
}

TEST_P(PictureTest, ScannerData)
{
    OpenHome();
    // The download is offered when the data is missing.
    QDir(ApplicationPaths::Data() + "/tessdata").removeRecursively();
    OcrDownloaderPopup::Open();
    Take("scanner-offer");
    auto* const popup = UIManager::Instance()->GetPopup<OcrDownloaderPopup>();
    auto* const pages = popup->property("state").value<PageSelector*>();
    // Nothing is downloaded here: the progress is set by hand and the pages are turned directly.
    popup->property("progress").value<ProgressBarImageFill*>()->SetValue(0.45f);
    for (const auto& [page, name] :
         {std::pair(1, "download"), std::pair(2, "done"), std::pair(3, "failed")}) {
        pages->SetPage(page);
        Take(QStringLiteral("scanner-%1").arg(name));
    }
}

}
