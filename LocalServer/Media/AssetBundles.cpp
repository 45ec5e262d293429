/*
 * Serves the bundles built into the server, together with a JSON manifest that lists their names,
 * hashes and sizes. Everything is read into memory on first use and then answered from one map,
 * whose keys are file names without the platform folder.
 */
#include "Media/AssetBundles.h"

#include "JsonHelper.h"
#include "RestAPI/AssetBundleRecords.h"

#include <QCryptographicHash>
#include <QDir>

#include <map>

using namespace OlvexApp;

namespace LocalServer::AssetBundles {

static QString HashOf(const QByteArray& content)
{
    // Keeps the first 32 of the 64 hex digits.
    return QCryptographicHash::hash(content, QCryptographicHash::Sha256).toHex().first(32);
}

namespace {

struct BundleFiles
{
    BundleFiles()
    {
        BundleManifest manifest;
        auto& bundles = manifest.Bundles.emplace();
        // Sorting by name keeps the manifest's bytes, and so its hash, the same for the same
        // bundles.
        for (const QFileInfo& file :
             QDir(QStringLiteral(":/bundles")).entryInfoList(QDir::Files, QDir::Name)) {
            QFile source(file.filePath());
            source.open(QIODevice::ReadOnly);
            const QByteArray content = source.readAll();
            bundles.push_back({file.baseName(), HashOf(content), content.size()});
            Files[bundles.back().FileName()] = content;
        }
        const QByteArray json = JsonHelper::SerializeUTF8(manifest);
        // The JSON contains the hash of each bundle, so a changed bundle also renames the
        // manifest.
        ManifestName = "manifest_" + HashOf(json) + ".json";
        Files[ManifestName] = json;
    }

    QString ManifestName;
    std::map<QString, QByteArray> Files;
};

}

static const BundleFiles& AllBundleFiles()
{
    // Built by the first call, once even if several threads arrive together.
    static const BundleFiles bundles;
    return bundles;
}

QString ManifestFileName() { return AllBundleFiles().ManifestName; }

QByteArray Read(const QString& address)
{
    for (const QString platform : {"AssetBundles/Android/", "AssetBundles/iOS/"}) {
        if (!address.startsWith(platform)) continue;
        const auto file = AllBundleFiles().Files.find(address.sliced(platform.size()));
        if (file != AllBundleFiles().Files.end()) return file->second;
    }
    return {};
}

}
