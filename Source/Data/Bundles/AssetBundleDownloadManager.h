#pragma once

#include "Autoload.h"
#include "Bundles/RedeemAssetBundle.h"
#include "Event.h"
#include "Log.h"
#include "Mortal.h"
#include "RestAPI/AssetBundleRecords.h"
#include "Settings/Assets.h"
#include "Task.h"

#include <map>
#include <stop_token>

namespace OlvexApp {

/// Downloads bundles: sounds and other data. From its first load until the client quits, a bundle's files are
/// among the assets, below "Bundles/" and its name. The program has bundles of its own, and uses them where
/// the server has none for this client.
class AssetBundleDownloadManager : public Autoload<AssetBundleDownloadManager>, public Mortal
{
public:
    static constexpr int MaxAttemptsPerBundle = 3;
    /// In seconds. Each further try waits twice as long.
    static constexpr double RetryBaseDelay = 1;
    /// A download fails when it gets no data for this number of seconds.
    static constexpr double MaxSecondsWithoutData = 10;

    AssetBundleDownloadManager();
    ~AssetBundleDownloadManager() override;

    /// The average progress of all bundles that are being loaded, from 0 to 1.
    Event<float> OnTotalProgressChanged;
    /// The number of downloaded bytes, and the total.
    Event<std::int64_t, std::int64_t> OnBytesProgressChanged;

    /// True when the last `BeginLoadingAssetBundles` has loaded all of its bundles.
    bool IsReady() const { return m_IsReady; }

    /// Loads one bundle after the other: from the device, if the file there has the manifest's hash, or else
    /// from the server. Throws for the first that can't be loaded, and is cancelled when the login ends.
    /// Bundles in the format of another client are skipped. Returns the others.
    Task<std::vector<BundleManifestEntry>> BeginLoadingAssetBundles(std::vector<BundleManifestEntry> bundles);

    /// Reads a JSON document of a bundle. If that fails, a downloaded bundle is forgotten, and the built-in
    /// one is used. Null when the bundle or the document is missing.
    template <class T>
    std::shared_ptr<T> GetAsset(const QString& bundleName, const QString& assetName)
    {
        const QString folder = GetBundle(bundleName);
        if (folder.isNull()) return nullptr;
        try {
            return std::make_shared<T>(Assets::ReadSettings<T>(folder + u'/' + assetName + ".json"));
        } catch (const Exception& exception) {
            Log::Exception(exception);
            return Forget(bundleName) ? GetAsset<T>(bundleName, assetName) : nullptr;
        }
    }
    std::shared_ptr<RedeemAssetBundle> GetRedeemAssetBundle()
    {
        return GetAsset<RedeemAssetBundle>("redeems", "RedeemAssetBundle");
    }
    /// The bundle's folder among the assets, or a null string.
    QString GetBundle(const QString& name) const;
    /// Call it for a bundle that can't be used. The next load fetches the list of bundles and the bundle
    /// again. Meanwhile the built-in bundle is used. False if that is the one which can't be used.
    bool Forget(const QString& name);

private:
    struct Bundle
    {
        BundleManifestEntry Entry;
        /// On this device.
        QString Path;
        bool IsVersionCached = false;
    };

    // These return false for bundles in the format of another client.
    Task<bool> LoadSingleBundle(Bundle bundle);
    Task<bool> Download(Bundle bundle);
    Task<bool> TryToDownload(Bundle bundle, QString address);
    bool Register(const Bundle& bundle);
    void UpdateProgress(const QString& name, float fraction);

    bool m_IsReady = false;
    std::int64_t m_TotalBytes = 0;
    std::int64_t m_CompletedBytes = 0;
    /// The files of the downloaded bundles by their names.
    std::map<QString, QString> m_LoadedBundles;
    std::map<QString, float> m_BundleProgress;
    std::stop_token m_LoginEnd;
};

}
