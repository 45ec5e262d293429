#pragma once

#include "RestAPI/AssetBundleRecords.h"
#include "Task.h"

#include <stop_token>

namespace OlvexApp {

/// Provides the list of all bundles. It is downloaded only when the server names another file than last time.
class HttpBundleManifestProvider
{
public:
    explicit HttpBundleManifestProvider(int maxAttempts = 3, float retryBaseDelaySeconds = 1);

    /// Throws with a text for the log.
    Task<BundleManifest> FetchManifest(std::stop_token ct = {}) const;

    /// Replaces the list on the device, until the server names another file.
    static void Replace(const BundleManifest& manifest);
    /// Call it when the list was of no use: the next time, it is downloaded in any case.
    static void Forget();

private:
    Task<QByteArray> Download(QString address, std::stop_token ct) const;

    const int m_MaxAttempts;
    const float m_RetryBaseDelaySeconds;
};

}
