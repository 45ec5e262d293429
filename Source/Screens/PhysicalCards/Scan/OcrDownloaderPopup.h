#pragma once

#include "Manager/Popup.h"
#include "Widgets/PageSelector.h"
#include "Widgets/ProgressBarImageFill.h"

#include <stop_token>

namespace OlvexApp {

/// Asks whether to download the text recognition (OCR) that reads printed codes, and downloads it. Closes at
/// once if the device already has it.
class OcrDownloaderPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    /// Has four pages: the question, the progress of the download, its success and its failure.
    Q_PROPERTY(OlvexApp::PageSelector* state MEMBER m_State)
    Q_PROPERTY(OlvexApp::ProgressBarImageFill* progress MEMBER m_Progress)

public:
    static void Open();

    Q_INVOKABLE void Download();
    Q_INVOKABLE void Cancel() { m_CancellationToken.request_stop(); }

protected:
    void OnStarted() override;
    void OnDestroyed() override;

private:
    Task<> Prepare();

    PageSelector* m_State = nullptr;
    ProgressBarImageFill* m_Progress = nullptr;
    std::stop_source m_CancellationToken{std::nostopstate};
};

}
