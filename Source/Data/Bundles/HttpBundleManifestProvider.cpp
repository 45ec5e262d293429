/*
 * Asks the REST API for the manifest's file name on each call, but downloads the manifest only if
 * its address isn't the stored one or the stored JSON is of no use. Address and JSON are two
 * entries in the device's preferences, and the address tells which manifest the JSON belongs to.
 * Only the download of the manifest is repeated here; a failed question for the name or a parse
 * error goes straight to the caller.
 */
#include "Bundles/HttpBundleManifestProvider.h"

#include "Bundles/BundleAddress.h"
#include "FrameWait.h"
#include "JsonHelper.h"
#include "Log.h"
#include "Networking/HttpRequest.h"
#include "Networking/RestAPI.h"
#include "Networking/RestAPI/AssetBundleManifestFileName.h"
#include "Storage/UserPref.h"

#include <cmath>

namespace OlvexApp {

static const QString CachedManifestUrlKey = QStringLiteral("BundleManifest_CachedUrl");
static const QString CachedManifestJsonKey = QStringLiteral("BundleManifest_CachedJson");

// At least one attempt, because `Download` counts from 1 and gives up only when it meets this
// number exactly.
HttpBundleManifestProvider::HttpBundleManifestProvider(int maxAttempts, float retryBaseDelaySeconds)
    : m_MaxAttempts(std::max(1, maxAttempts)),
      m_RetryBaseDelaySeconds(std::max(0.f, retryBaseDelaySeconds))
{}

static Task<QString> FetchAddress(std::stop_token ct)
{
    QString name;
    try {
        const auto answer =
            co_await RestAPI::AssetBundleManifestFileName::GetAssetBundleManifestFileName(std::move(ct));
        name = RestAPI::Present(answer)->ManifestFileName;
    } catch (const OperationCancelledException&) {
        throw;
    } catch (const Exception& exception) {
        throw Exception("Rest API Manifest File Name fetch error: " + exception.Message());
    }
    Log::Trace("[HttpBundleManifestProvider] Rest API manifest file name is: " + name);
    const QString address = BundleAddress::FileAddress(name);
    Log::Trace("[HttpBundleManifestProvider] Server Download URL is: " + address);
    co_return address;
}

static std::optional<BundleManifest> LoadCached(const QString& address)
{
    using UserPref = Storage::UserPref;
    // The address stands for the content, so a changed manifest has to come under a new name to be
    // noticed.
    if (UserPref::GetString(Storage::WHOLE_DEVICE, CachedManifestUrlKey) != address) return {};
    try {
        const QString json = UserPref::GetString(Storage::WHOLE_DEVICE, CachedManifestJsonKey);
        auto manifest = JsonHelper::Deserialize<BundleManifest>(json);
        // JSON without a list is treated like broken JSON: the manifest is downloaded again.
        if (manifest.Bundles) return manifest;
    } catch (const JsonException&) {
        // It is fetched again.
    }
    return {};
}

void HttpBundleManifestProvider::Replace(const BundleManifest& manifest)
{
    // The stored address stays, so `LoadCached` takes the new list for the server's current
    // manifest.
    Storage::UserPref::SetString(Storage::WHOLE_DEVICE, CachedManifestJsonKey,
                                 JsonHelper::Serialize(manifest));
}

void HttpBundleManifestProvider::Forget()
{
    Storage::UserPref::Delete(Storage::WHOLE_DEVICE, CachedManifestUrlKey);
    Storage::UserPref::Delete(Storage::WHOLE_DEVICE, CachedManifestJsonKey);
}

static BundleManifest Parse(const QByteArray& json)
{
    try {
        return JsonHelper::DeserializeUTF8<BundleManifest>(json);
    } catch (const JsonException& exception) {
        throw Exception("[HttpBundleManifestProvider] Manifest parse error: " + exception.Message());
    }
}

Task<QByteArray> HttpBundleManifestProvider::Download(QString address, std::stop_token ct) const
{
    // Has no end condition: it is left by the return, or by the exception of the last attempt.
    // Exceptions other than `HttpRequestException` aren't caught, and end it at once.
    for (int attempt = 1;; ++attempt) {
        try {
            co_return co_await HttpRequest::Download(address, {}, ct);
        } catch (const HttpRequestException& exception) {
            Log::Warning(
                QStringLiteral("[HttpBundleManifestProvider] Manifest fetch attempt %1/%2 failed: %3")
                    .arg(QString::number(attempt), QString::number(m_MaxAttempts), exception.Message()));
            if (attempt == m_MaxAttempts) throw;
        }
        // By default, this waits 1 second and then 2, and the third failure is thrown.
        co_await FrameSeconds(m_RetryBaseDelaySeconds * std::exp2(attempt - 1), FrameClock::Game, ct);
    }
}

Task<BundleManifest> HttpBundleManifestProvider::FetchManifest(std::stop_token ct) const
{
    const QString address = co_await FetchAddress(ct);
    if (auto cached = LoadCached(address)) {
        Log::Trace("[HttpBundleManifestProvider] Loaded manifest from cache.");
        co_return *std::move(cached);
    }
    const QByteArray json = co_await Download(address, ct);
    const BundleManifest manifest = Parse(json);
    // A manifest without a list is returned but not stored, so the caller has to check for it, and
    // the next call downloads it again.
    if (manifest.Bundles) {
        // The JSON goes first. If the client ends between the two writes, the old address doesn't
        // match and the manifest is fetched again; the other way round, the new address would
        // vouch for the old JSON.
        Storage::UserPref::SetString(Storage::WHOLE_DEVICE, CachedManifestJsonKey, QString::fromUtf8(json));
        Storage::UserPref::SetString(Storage::WHOLE_DEVICE, CachedManifestUrlKey, address);
        Log::Trace("[HttpBundleManifestProvider] Manifest cached.");
    }
    co_return manifest;
}

}
