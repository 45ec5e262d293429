#include "Networking/RestAPI/AssetBundleManifestFileName.h"

#include "Networking/EconomyQueue.h"
#include "Networking/RemoteAddress.h"
#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::AssetBundleManifestFileName {

/// Waits in the `EconomyQueue` like other calls, but its failure doesn't log the player out: the caller tries
/// again.
Task<std::shared_ptr<BundleManifestNameDto>> GetAssetBundleManifestFileName(std::stop_token ct)
{
    const QString address = RemoteAddress::Server() + "/api/v1/server/asset-bundle-manifest";
    const auto queue = EconomyQueue::Current();
    const QByteArray answer = co_await queue->Request("GET", address, JsonBody(), ct);
    if (answer.isEmpty()) co_return nullptr;
    co_return JsonHelper::DeserializeUTF8<std::shared_ptr<BundleManifestNameDto>>(answer);
}

}
