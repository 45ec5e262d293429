#pragma once

#include "Handler.h"
#include "Mortal.h"
#include "Task.h"

namespace OlvexApp {

/// Downloads all bundles, and reports the progress to a screen.
class AssetBundleDownloadProgressReporter : public Mortal
{
public:
    using ProgressReporter = Handler<const QString&, float>;
    using BytesReporter = Handler<std::int64_t, std::int64_t>;

    /// `progress` gets the name of the stage and its progress from 0 to 1; `bytes` gets the number of
    /// downloaded bytes and the total.
    Task<> HandleDownload(ProgressReporter progress, BytesReporter bytes = {});

private:
    void HandleProgress(float fraction);
    void HandleBytes(std::int64_t downloaded, std::int64_t total);

    ProgressReporter m_ProgressReporter;
    BytesReporter m_BytesReporter;
};

}
