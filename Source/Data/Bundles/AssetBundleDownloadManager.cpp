/*
 * Turns the entries of a manifest into Qt resources below "/Assets/Bundles/". A first pass hashes
 * the cached files to learn how much there is to download. A second one takes the bundles one by
 * one: download into a part file, hash check, renaming, registration. A return value of false
 * passes up for a file in another client's format, while errors travel as exceptions. The progress
 * fields are reset by each load and shared by all steps, so two loads must not overlap.
 */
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

// Qt's macros don't work in a namespace.
static void AddBuiltInBundles() { Q_INIT_RESOURCE(BuiltInBundles); }
static void RemoveBuiltInBundles() { Q_CLEANUP_RESOURCE(BuiltInBundles); }

namespace OlvexApp {

static QDir Cache() { return ApplicationPaths::Cache() + "/bundles"; }

// For "redeems", this is "Bundles/redeems", relative to the assets, while the root below is
// "/Assets/Bundles/redeems", where Qt has the files.
static QString FolderOf(const QString& name) { return "Bundles/" + name; }
static QString RootOf(const QString& name) { return "/Assets/" + FolderOf(name); }

/// Reading a damaged bundle would crash the client.
static bool HasHash(const QString& path, const QString& wanted)
{
    QFile file(path);
    QCryptographicHash hash(QCryptographicHash::Sha256);
    if (!file.open(QIODevice::ReadOnly) || !hash.addData(&file)) return false;
    // The manifest has only the first 32 of the 64 hex digits of a SHA-256, in upper or lower
    // case. A missing file has failed above, and so counts as not cached.
    return hash.result().toHex().first(32) == wanted.toLower().toLatin1();
}

AssetBundleDownloadManager::AssetBundleDownloadManager()
{
    // Qt has added them when the program started. But the `SoundManager` keeps the first sounds that it
    // finds, and these have to be the server's, if it has any. So a login adds the built-in ones again.
    RemoveBuiltInBundles();
}

AssetBundleDownloadManager::~AssetBundleDownloadManager()
{
    // Qt finds a registration by file and root together, so both must be the same as in
    // `Register`.
    for (const auto& [name, path] : m_LoadedBundles) QResource::unregisterResource(path, RootOf(name));
}

QString AssetBundleDownloadManager::GetBundle(const QString& name) const
{
    // The colon makes Qt look among its resources, so this finds downloaded and built-in bundles
    // alike.
    if (QFile::exists(':' + RootOf(name))) return FolderOf(name);
    Log::Warning(QStringLiteral("[AssetBundleDownloadManager] Bundle '%1' not loaded.").arg(name));
    return {};
}

bool AssetBundleDownloadManager::Forget(const QString& name)
{
    const auto bundle = m_LoadedBundles.extract(name);
    // Not a downloaded bundle, so there is nothing to fall back on. This also ends the recursion
    // in `GetAsset`: its second call fails with the built-in bundle, and gets false here.
    if (!bundle) return false;
    // Qt may have the file mapped into memory, so it has to let go of it before the file is
    // deleted.
    QResource::unregisterResource(bundle.mapped(), RootOf(name));
    QFile::remove(bundle.mapped());
    HttpBundleManifestProvider::Forget();
    return true;
}

Task<std::vector<BundleManifestEntry>>
AssetBundleDownloadManager::BeginLoadingAssetBundles(std::vector<BundleManifestEntry> entries)
{
    m_IsReady = false;
    // Taken once for the whole load: each bundle, each frame of a download and each wait between
    // tries looks at this token.
    m_LoginEnd = UserSession::LoginEnd();
    m_BundleProgress.clear();
    m_TotalBytes = m_CompletedBytes = 0;

    std::vector<Bundle> bundles;
    for (const BundleManifestEntry& entry : entries) {
        // Other clients' bundles may have names that lead out of the bundles' folder.
        static const QRegularExpression plainName(QStringLiteral("\\A\\w[\\w.-]*\\z"));
        // The first character must be a letter, a digit or an underscore, and no slash may follow,
        // so "../x" is left out. Such an entry is missing in the result too.
        if (!plainName.match(entry.BundleName).hasMatch()) continue;
        const QString path = Cache().filePath(entry.FileName());
        const bool isCached =
            co_await InBackground([path, hash = entry.Hash] { return HasHash(path, hash); });
        bundles.push_back({entry, path, isCached});
        // All names must be in the map before the first bundle is loaded, because the average
        // divides by the size of the map.
        m_BundleProgress[entry.BundleName] = 0;
        if (!isCached) m_TotalBytes += entry.SizeBytes;
    }
    if (m_TotalBytes > 0) OnBytesProgressChanged.RaiseEach(0, m_TotalBytes);

    std::vector<BundleManifestEntry> usable;
    for (const Bundle& bundle : bundles) {
        const bool isUsable = co_await LoadSingleBundle(bundle);
        if (isUsable) usable.push_back(bundle.Entry);
        // Its size was never added to the total.
        if (bundle.IsVersionCached) continue;
        if (isUsable) {
            m_CompletedBytes += bundle.Entry.SizeBytes;
        } else {
            // Otherwise, the count could never reach the total. With bundles of 30 and 70 bytes,
            // of which the second is foreign, the total falls from 100 to 30.
            m_TotalBytes -= bundle.Entry.SizeBytes;
        }
        OnBytesProgressChanged.RaiseEach(m_CompletedBytes, m_TotalBytes);
    }
    // Of two files with the same name, Qt reads the one that was added first. So the built-in ones come last.
    RemoveBuiltInBundles();
    AddBuiltInBundles();
    m_IsReady = true;
    co_return usable;
}

Task<bool> AssetBundleDownloadManager::LoadSingleBundle(Bundle bundle)
{
    const QString& name = bundle.Entry.BundleName;
    Log::Trace("[AssetBundleDownloadManager] Loading " + name);
    if (m_LoginEnd.stop_requested()) throw OperationCancelledException();
    // The version isn't compared: a name keeps the file that it was first registered with, until
    // `Forget` is called.
    if (m_LoadedBundles.contains(name)) {
        Log::Warning(QStringLiteral("Bundle %1 already loaded, skipping.").arg(name));
        co_return true;
    }
    bool isUsable = false;
    try {
        // False means that the download began like another client's format, or that Qt refused the
        // finished file.
        isUsable = (bundle.IsVersionCached || co_await Download(bundle)) && Register(bundle);
    } catch (const OperationCancelledException&) {
        // Callers know a cancelled login by this type, which the next handler would replace with
        // an ordinary failure.
        throw;
    } catch (const Exception& exception) {
        Log::Exception(exception);
        Log::Error(QStringLiteral("[AssetBundleDownloadManager] Down/Load of %1 failed.").arg(name));
        throw Exception("[AssetBundleDownloadProgressReporter] Failed to download bundle: " + name);
    }
    if (!isUsable) Log::Trace("[AssetBundleDownloadManager] Another client's bundle: " + name);
    // A skipped bundle counts as done as well, or the average would never get to 1.
    UpdateProgress(name, 1);
    co_return isUsable;
}

bool AssetBundleDownloadManager::Register(const Bundle& bundle)
{
    const QString& name = bundle.Entry.BundleName;
    if (!QResource::registerResource(bundle.Path, RootOf(name))) {
        // Its hash is right, so if it stayed, each load would take it for a usable cached file.
        QFile::remove(bundle.Path);
        return false;
    }
    m_LoadedBundles[name] = bundle.Path;

    // Removes other versions of the bundle. The name is all that stands before the last
    // underscore, so "redeems_v2_ab12" belongs to "redeems_v2" and not to "redeems".
    for (const QString& file : Cache().entryList(QDir::Files))
        if (file.section('_', 0, -2) == name && file != bundle.Entry.FileName()) Cache().remove(file);
    return true;
}

Task<bool> AssetBundleDownloadManager::Download(Bundle bundle)
{
    const QString& name = bundle.Entry.BundleName;
    static const QRegularExpression hash(QStringLiteral("\\A[0-9a-fA-F]{32}\\z"));
    // `HasHash` compares 32 digits, so a value of another length could never match. It is refused
    // before the loop, since further tries wouldn't help.
    if (!hash.match(bundle.Entry.Hash).hasMatch()) {
        throw Exception(QStringLiteral("[AssetBundleDownloadManager] Invalid hash for %1: '%2'")
                            .arg(name, bundle.Entry.Hash));
    }
    const QString address = BundleAddress::FileAddress(bundle.Entry.FileName());
    Log::Trace(
        QStringLiteral("[AssetBundleDownloadManager] Download URL for %1 bundle: %2").arg(name, address));
    for (int attempt = 1; attempt <= MaxAttemptsPerBundle; ++attempt) {
        try {
            // False is an answer and no failure, so it ends the tries too.
            co_return co_await TryToDownload(bundle, address);
        } catch (const OperationCancelledException&) {
            throw;
        } catch (const Exception& exception) {
            Log::Warning(
                QStringLiteral("[AssetBundleDownloadManager] Download of %1 failed (attempt %2/%3): %4")
                    .arg(name, QString::number(attempt), QString::number(MaxAttemptsPerBundle),
                         exception.Message()));
        }
        // Waits 1 second after the first failure and 2 after the second; after the third, it gives
        // up at once. This stands behind the handlers because C++ allows no `co_await` inside a
        // catch block.
        if (attempt < MaxAttemptsPerBundle)
            co_await FrameSeconds(RetryBaseDelay * std::exp2(attempt - 1), FrameClock::Game, m_LoginEnd);
    }
    throw Exception(QStringLiteral("[AssetBundleDownloadManager] Giving up on %1 after %2 attempts.")
                        .arg(name, QString::number(MaxAttemptsPerBundle)));
}

/// Whether a file that begins like this is in the format of another client. A text is no bundle at all: the
/// server may be busy, and some networks answer every request with a web page until somebody has signed in.
static bool IsForeign(const QNetworkReply& answer, const QByteArray& begin)
{
    const bool isFound = answer.attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt() == 200;
    // A zero byte tells binary data from text, and "qres" is how Qt's binary resource files begin.
    // What isn't foreign may still be wrong: the hash decides about that after the download.
    return isFound && begin.contains('\0') && !begin.startsWith("qres");
}

Task<bool> AssetBundleDownloadManager::TryToDownload(Bundle bundle, QString address)
{
    // As much as a frame can write without being late.
    constexpr qint64 mostBytesPerFrame = 1 << 20;
    Cache().mkpath(".");
    // A download that breaks off never has the name that the cache check looks for. Opening the
    // file empties it, so each try starts from the beginning.
    QFile file(bundle.Path + ".part");
    if (!file.open(QIODevice::WriteOnly)) throw Exception(file.errorString());
    const auto answer = HttpRequest::Stream(address, mostBytesPerFrame);
    double lastProgress = Frames::RealTime();
    for (;;) {
        const bool isComplete = answer->isFinished();
        const QByteArray bytes = answer->read(mostBytesPerFrame);
        // A finished answer may still have unread data. If 2.5 MiB are waiting, three reads fetch
        // them, and only the fourth, which is empty, ends the loop.
        if (bytes.isEmpty() && isComplete) break;
        if (!bytes.isEmpty()) {
            if (file.pos() == 0 && IsForeign(*answer, bytes)) {
                file.remove();
                co_return false;
            }
            if (file.write(bytes) != bytes.size()) throw Exception(file.errorString());
            lastProgress = Frames::RealTime();
            // Limited to 1 because the file may be longer than the manifest says.
            UpdateProgress(bundle.Entry.BundleName,
                           std::min(1.f, float(file.pos()) / float(bundle.Entry.SizeBytes)));
            // `m_CompletedBytes` grows only when a bundle is done, so the count falls back by
            // itself when a try fails.
            OnBytesProgressChanged.RaiseEach(m_CompletedBytes + file.pos(), m_TotalBytes);
        } else if (Frames::RealTime() - lastProgress > MaxSecondsWithoutData) {
            throw Exception("The download stands still.");
        }
        co_await NextFrame();
        if (m_LoginEnd.stop_requested()) throw OperationCancelledException();
    }
    // A broken connection also ends as finished, so the error has to be asked for separately.
    if (answer->error() != QNetworkReply::NoError) throw Exception(answer->errorString());
    // Writes out what is still buffered; the hash is calculated from the file on the disk.
    file.close();

    co_await InBackground([part = file.fileName(), path = bundle.Path, hash = bundle.Entry.Hash] {
        if (!HasHash(part, hash)) throw Exception("These are not the bytes that the manifest speaks of.");
        // `QFile::rename` doesn't overwrite, and a damaged file may still be at this path.
        QFile::remove(path);
        if (!QFile::rename(part, path)) throw Exception(QStringLiteral("Cannot write %1.").arg(path));
    });
    co_return true;
}

void AssetBundleDownloadManager::UpdateProgress(const QString& name, float fraction)
{
    // Each bundle has the same weight, whatever its size: with one of four done and one half done,
    // the average is 1.5 / 4 = 0.375.
    m_BundleProgress[name] = fraction;
    float sum = 0;
    for (const auto& [bundle, progress] : m_BundleProgress) sum += progress;
    OnTotalProgressChanged.RaiseEach(sum / float(m_BundleProgress.size()));
}

}
