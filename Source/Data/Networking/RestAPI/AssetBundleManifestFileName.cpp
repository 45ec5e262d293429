#include "Networking/RestAPI/AssetBundleManifestFileName.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::AssetBundleManifestFileName {

Task<std::shared_ptr<BundleManifestNameDto>> GetAssetBundleManifestFileName(std::stop_token ct)
{
    return Get<std::shared_ptr<BundleManifestNameDto>>("/api/v1/server/asset-bundle-manifest", std::move(ct),
                                                       EconomyRelated);
}

}
