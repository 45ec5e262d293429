/*
 * Runs the download of the OCR data and turns its outcome into a page of `m_State`; an exception
 * is logged and counts as a failure.
 */
#include "PhysicalCards/Scan/OcrDownloaderPopup.h"

#include "Manager/UIManager.h"
#include "Scanning/Tesseract.h"

namespace OlvexApp {

enum EOcrPage
{
    Downloading = 1,
    Done = 2,
    Failed = 3
};

void OcrDownloaderPopup::Open() { UIManager::Instance()->OpenPopup<OcrDownloaderPopup>(); }

void OcrDownloaderPopup::OnStarted()
{
    if (Tesseract::IsReady()) return Close();
    Popup::OnStarted();
}

void OcrDownloaderPopup::OnDestroyed()
{
    Popup::OnDestroyed();
    // The next download writes into the same file.
    Cancel();
}

void OcrDownloaderPopup::Download() { FireAndForget(Prepare()); }

Task<> OcrDownloaderPopup::Prepare()
{
    m_State->SetPage(Downloading);
    // A stop request can't be taken back, so each try needs a new source. With the old one, a
    // download after `Cancel` would start out stopped.
    m_CancellationToken = std::stop_source();
    bool isReady = false;
    try {
        isReady = co_await Tesseract::PrepareData({m_Progress, &ProgressBarImageFill::SetValue},
                                                  m_CancellationToken.get_token());
    } catch (const Exception& failure) {
        Log::Exception(failure);
    }
    m_State->SetPage(isReady ? Done : Failed);
}

}
