/*
 * Fetches the manifest, hands its bundles to the download manager, and passes the manager's two
 * progress events on to the callbacks of the caller. The outcome also decides about the stored
 * manifest: it is cut down to the usable bundles when some were skipped, and forgotten when the
 * load fails. A cancelled login leaves it as it is.
 */
#include "Bundles/AssetBundleDownloadProgressReporter.h"

#include "Account/UserSession.h"
#include "Bundles/AssetBundleDownloadManager.h"
#include "Bundles/HttpBundleManifestProvider.h"
#include "Log.h"

namespace OlvexApp {

// Never returns. The check for a missing list relies on that, since the list is dereferenced right
// after it.
static void Fail(const QString& reason)
{
    const QString text = "[AssetBundleDownloadProgressReporter] " + reason;
    Log::Error(text);
    throw Exception(text);
}

Task<> AssetBundleDownloadProgressReporter::HandleDownload(ProgressReporter progress, BytesReporter bytes)
{
    // Set before the events are connected, because the handlers call these members.
    m_ProgressReporter = std::move(progress);
    m_BytesReporter = std::move(bytes);
    AssetBundleDownloadManager& manager = *AssetBundleDownloadManager::Instance();
    manager.OnTotalProgressChanged.AddOnce({this, &AssetBundleDownloadProgressReporter::HandleProgress});
    manager.OnBytesProgressChanged.AddOnce({this, &AssetBundleDownloadProgressReporter::HandleBytes});

    BundleManifest manifest;
    try {
        manifest = co_await HttpBundleManifestProvider().FetchManifest(UserSession::LoginEnd());
    } catch (const OperationCancelledException&) {
        throw;
    } catch (const Exception& exception) {
        Fail("Manifest fetch failed: " + exception.Message());
    }
    // Only a missing list is an error. With an empty one, the load succeeds and leaves just the
    // built-in bundles.
    if (!manifest.Bundles) Fail("Manifest was empty or malformed.");
    for (const BundleManifestEntry& bundle : *manifest.Bundles) {
        Log::Trace(QStringLiteral("[AssetBundleDownloadProgressReporter] Manifest Bundle %1: %2 bytes.")
                       .arg(bundle.BundleName, QString::number(bundle.SizeBytes)));
    }
    try {
        // The result is a part of the list that was passed in, so comparing the sizes is enough to
        // see whether something was skipped.
        const auto usable = co_await manager.BeginLoadingAssetBundles(*manifest.Bundles);
        // Otherwise, each login would ask for the other clients' bundles again.
        if (usable.size() < manifest.Bundles->size()) HttpBundleManifestProvider::Replace({usable});
    } catch (const OperationCancelledException&) {
        throw;
    } catch (const Exception&) {
        // The manifest may have named a bundle that doesn't exist.
        HttpBundleManifestProvider::Forget();
        throw;
    }
    Log::Trace("[AssetBundleDownloadProgressReporter] All bundles downloaded.");
}

void AssetBundleDownloadProgressReporter::HandleProgress(float fraction)
{
    m_ProgressReporter(QStringLiteral("Downloading..."), fraction);
}

void AssetBundleDownloadProgressReporter::HandleBytes(std::int64_t downloaded, std::int64_t total)
{
    m_BytesReporter(downloaded, total);
}

}
