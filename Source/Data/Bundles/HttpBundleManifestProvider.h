#pragma once

#include "RestAPI/AssetBundleRecords.h"
#include "Task.h"

#include <stop_token>

namespace OlvexApp {

/// Knows which bundles there are. The list is fetched when the server names another one than last time.
class HttpBundleManifestProvider
{
public:
    explicit HttpBundleManifestProvider(int maxAttempts = 3, float retryBaseDelaySeconds = 1);

    /// Throws with a text for the log.
    Task<BundleManifest> FetchManifest(std::stop_token ct = {}) const;

    /// The next time, the list is fetched in any case: this one was of no use.
    static void Forget();

private:
    Task<QByteArray> Download(QString address, std::stop_token ct) const;

    const int m_MaxAttempts;
    const float m_RetryBaseDelaySeconds;
};

}
