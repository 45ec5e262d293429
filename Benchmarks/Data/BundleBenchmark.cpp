#include "ApplicationPaths.h"
#include "Bundles/AssetBundleDownloadManager.h"
#include "JsonHelper.h"
#include "Networking/HttpRequest.h"
#include "Networking/RemoteAddress.h"
#include "StepUntil.h"
#include "TestServer.h"

#include <QCryptographicHash>
#include <QDir>

#include <benchmark/benchmark.h>

using namespace OlvexApp;

namespace {

/// A file of 20 MB, and the server from which it is downloaded. It begins with a bundle, and the rest is
/// padding.
struct Download
{
    Download()
    {
        QFile settings(QStringLiteral(BUNDLES) + "/redeems.rcc");
        if (!settings.open(QIODevice::ReadOnly)) throw Exception(settings.errorString());
        Content = settings.readAll().leftJustified(20 << 20, '.');
        Entry = {"redeems", QCryptographicHash::hash(Content, QCryptographicHash::Sha256).toHex().first(32),
                 Content.size()};
        Server.PutMedia("AssetBundles/Android/" + Entry.FileName(), Content);
        qputenv("OLVEX_ADDRESSES", JsonHelper::SerializeUTF8(Server.Addresses()));
    }

    TestServer Server{{}};
    QByteArray Content;
    BundleManifestEntry Entry;
};

}

/// Measures the time from the request until a document of the bundle can be used.
static void Bundle(benchmark::State& state)
{
    const Download download;
    double longest = 0;
    for (auto _ : state) {
        state.PauseTiming();
        QDir(ApplicationPaths::Cache() + "/bundles").removeRecursively();
        AssetBundleDownloadManager manager;
        state.ResumeTiming();
        const auto run = manager.BeginLoadingAssetBundles({download.Entry});
        longest = std::max(longest, StepUntil([&] { return run.IsDone(); }));
        run.Result();
        benchmark::DoNotOptimize(Assets::Read("Bundles/redeems/RedeemAssetBundle.json"));
    }
    state.counters["longest frame in ms"] = longest;
}
BENCHMARK(Bundle)->Unit(benchmark::kMillisecond)->UseRealTime();

/// Downloads the same bytes into memory, without checking them.
static void BareDownload(benchmark::State& state)
{
    const Download download;
    const QString address = RemoteAddress::Media() + "AssetBundles/Android/" + download.Entry.FileName();
    double longest = 0;
    for (auto _ : state) {
        const auto run = HttpRequest::Download(address);
        longest = std::max(longest, StepUntil([&] { return run.IsDone(); }));
        benchmark::DoNotOptimize(run.Result());
    }
    state.counters["longest frame in ms"] = longest;
}
BENCHMARK(BareDownload)->Unit(benchmark::kMillisecond)->UseRealTime();
