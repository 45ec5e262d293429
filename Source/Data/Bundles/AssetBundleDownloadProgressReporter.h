#pragma once

#include "Handler.h"
#include "Mortal.h"
#include "Task.h"

namespace OlvexApp {

/// Fetches all that the game's screens need beyond the program, and tells a screen how far it is.
class AssetBundleDownloadProgressReporter : public Mortal
{
public:
    using ProgressReporter = Handler<const QString&, float>;
    using BytesReporter = Handler<std::int64_t, std::int64_t>;

    /// Hears the name of the stage and its part that is done, and the bytes that have come of all that must.
    Task<> HandleDownload(ProgressReporter progress, BytesReporter bytes = {});

private:
    void HandleProgress(float fraction);
    void HandleBytes(std::int64_t downloaded, std::int64_t total);

    ProgressReporter m_ProgressReporter;
    BytesReporter m_BytesReporter;
};

}
