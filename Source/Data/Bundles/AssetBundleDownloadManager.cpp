#include "Bundles/AssetBundleDownloadManager.h"

#include "Account/UserSession.h"
#include "ApplicationPaths.h"
#include "Bundles/BundleAddress.h"
#include "Bundles/HttpBundleManifestProvider.h"
#include "FrameWait.h"
#include "Frames.h"
#include "InBackground.h"
#include "Networking/HttpRequest.h"

#include <QCryptographicHash>
#include <QDir>
#include <QNetworkReply>
#include <QRegularExpression>
#include <QResource>
#include <cmath>
#include <numeric>

namespace OlvexApp {

static QDir Cache() { return ApplicationPaths::Cache() + "/bundles"; }

static QString FolderOf(const QString& name) { return "Bundles/" + name; }
static QString RootOf(const QString& name) { return "/Assets/" + FolderOf(name); }

/// Reading a damaged bundle would crash the client.
static bool HasHash(const QString& path, const QString& wanted)
{
    QFile file(path);
    QCryptographicHash hash(QCryptographicHash::Sha256);
    if (!file.open(QIODevice::ReadOnly) || !hash.addData(&file)) return false;
    return hash.result().toHex().first(32) == wanted.toLatin1();
}

AssetBundleDownloadManager::~AssetBundleDownloadManager()
{
    for (const auto& [name, path] : m_LoadedBundles) QResource::unregisterResource(path, RootOf(name));
}

QString AssetBundleDownloadManager::GetBundle(const QString& name) const
{
    if (m_LoadedBundles.contains(name)) return FolderOf(name);
    Log::Warning(QStringLiteral("[AssetBundleDownloadManager] Bundle '%1' not loaded.").arg(name));
    return {};
}

void AssetBundleDownloadManager::Forget(const QString& name)
{
    const auto bundle = m_LoadedBundles.extract(name);
    if (!bundle) return;
    QResource::unregisterResource(bundle.mapped(), RootOf(name));
    QFile::remove(bundle.mapped());
    HttpBundleManifestProvider::Forget();
}

Task<> AssetBundleDownloadManager::BeginLoadingAssetBundles(std::vector<BundleManifestEntry> entries)
{
    m_IsReady = false;
    m_LoginEnd = UserSession::LoginEnd();
    m_BundleProgress.clear();
    m_TotalBytes = m_CompletedBytes = 0;

    std::vector<Bundle> bundles;
    for (const BundleManifestEntry& entry : entries) {
        const QString path = Cache().filePath(entry.FileName());
        const bool isCached =
            co_await InBackground([path, hash = entry.Hash] { return HasHash(path, hash); });
        bundles.push_back({entry, path, isCached});
        m_BundleProgress[entry.BundleName] = 0;
        if (!isCached) m_TotalBytes += entry.SizeBytes;
    }
    if (m_TotalBytes > 0) OnBytesProgressChanged.RaiseEach(0, m_TotalBytes);

    for (const Bundle& bundle : bundles) {
        co_await LoadSingleBundle(bundle);
        if (bundle.IsVersionCached) continue;
        m_CompletedBytes += bundle.Entry.SizeBytes;
        OnBytesProgressChanged.RaiseEach(m_CompletedBytes, m_TotalBytes);
    }
    m_IsReady = true;
}

Task<> AssetBundleDownloadManager::LoadSingleBundle(Bundle bundle)
{
    const QString& name = bundle.Entry.BundleName;
    Log::Trace("[AssetBundleDownloadManager] Loading " + name);
    if (m_LoginEnd.stop_requested()) throw OperationCancelledException();
    if (m_LoadedBundles.contains(name)) {
        Log::Warning(QStringLiteral("Bundle %1 already loaded, skipping.").arg(name));
        co_return;
    }
    try {
        if (!bundle.IsVersionCached) co_await Download(bundle);
        Register(bundle);
    } catch (const OperationCancelledException&) {
        throw;
    } catch (const Exception& exception) {
        Log::Exception(exception);
        Log::Error(QStringLiteral("[AssetBundleDownloadManager] Down/Load of %1 failed.").arg(name));
        throw Exception("[AssetBundleDownloadProgressReporter] Failed to download bundle: " + name);
    }
    UpdateProgress(name, 1);
}

void AssetBundleDownloadManager::Register(const Bundle& bundle)
{
    const QString& name = bundle.Entry.BundleName;
    // With a slash in the name, the files could lie outside of the bundles' folder, where the client expects
    // nothing downloaded.
    if (name.contains(u'/')) throw Exception("[AssetBundleDownloadManager] No name of a bundle: " + name);
    if (!QResource::registerResource(bundle.Path, RootOf(name)))
        throw Exception("[AssetBundleDownloadManager] Bundle content was null for " + name);
    m_LoadedBundles[name] = bundle.Path;

    for (const QString& file : Cache().entryList(QDir::Files))
        if (file.section('_', 0, -2) == name && file != bundle.Entry.FileName()) Cache().remove(file);
}

Task<> AssetBundleDownloadManager::Download(Bundle bundle)
{
    const QString& name = bundle.Entry.BundleName;
    static const QRegularExpression hash(QStringLiteral("\\A[0-9a-f]{32}\\z"));
    if (!hash.match(bundle.Entry.Hash).hasMatch()) {
        throw Exception(QStringLiteral("[AssetBundleDownloadManager] Invalid hash for %1: '%2'")
                            .arg(name, bundle.Entry.Hash));
    }
    const QString address = BundleAddress::FileAddress(bundle.Entry.FileName());
    Log::Trace(
        QStringLiteral("[AssetBundleDownloadManager] Download URL for %1 bundle: %2").arg(name, address));
    for (int attempt = 1; attempt <= MaxAttemptsPerBundle; ++attempt) {
        try {
            co_return co_await TryToDownload(bundle, address);
        } catch (const OperationCancelledException&) {
            throw;
        } catch (const Exception& exception) {
            Log::Warning(
                QStringLiteral("[AssetBundleDownloadManager] Download of %1 failed (attempt %2/%3): %4")
                    .arg(name, QString::number(attempt), QString::number(MaxAttemptsPerBundle),
                         exception.Message()));
        }
        if (attempt < MaxAttemptsPerBundle)
            co_await FrameSeconds(RetryBaseDelay * std::exp2(attempt - 1), FrameClock::Game, m_LoginEnd);
    }
    throw Exception(QStringLiteral("[AssetBundleDownloadManager] Giving up on %1 after %2 attempts.")
                        .arg(name, QString::number(MaxAttemptsPerBundle)));
}

Task<> AssetBundleDownloadManager::TryToDownload(Bundle bundle, QString address)
{
    // As much as a frame can write without being late.
    constexpr qint64 mostBytesPerFrame = 1 << 20;
    Cache().mkpath(".");
    QFile file(bundle.Path + ".part");
    if (!file.open(QIODevice::WriteOnly)) throw Exception(file.errorString());
    const auto answer = HttpRequest::Stream(address, mostBytesPerFrame);
    double lastProgress = Frames::RealTime();
    for (;;) {
        const bool isComplete = answer->isFinished();
        const QByteArray bytes = answer->read(mostBytesPerFrame);
        if (bytes.isEmpty() && isComplete) break;
        if (!bytes.isEmpty()) {
            if (file.write(bytes) != bytes.size()) throw Exception(file.errorString());
            lastProgress = Frames::RealTime();
            UpdateProgress(bundle.Entry.BundleName,
                           std::min(1.f, float(file.pos()) / float(bundle.Entry.SizeBytes)));
            OnBytesProgressChanged.RaiseEach(m_CompletedBytes + file.pos(), m_TotalBytes);
        } else if (Frames::RealTime() - lastProgress > MaxSecondsWithoutData) {
            throw Exception("The download stands still.");
        }
        co_await NextFrame();
        if (m_LoginEnd.stop_requested()) throw OperationCancelledException();
    }
    if (answer->error() != QNetworkReply::NoError) throw Exception(answer->errorString());
    file.close();

    co_await InBackground([part = file.fileName(), path = bundle.Path, hash = bundle.Entry.Hash] {
        if (!HasHash(part, hash)) throw Exception("These are not the bytes that the manifest speaks of.");
        QFile::remove(path);
        if (!QFile::rename(part, path)) throw Exception(QStringLiteral("Cannot write %1.").arg(path));
    });
}

void AssetBundleDownloadManager::UpdateProgress(const QString& name, float fraction)
{
    m_BundleProgress[name] = fraction;
    float sum = 0;
    for (const auto& [bundle, progress] : m_BundleProgress) sum += progress;
    OnTotalProgressChanged.RaiseEach(sum / float(m_BundleProgress.size()));
}

}
