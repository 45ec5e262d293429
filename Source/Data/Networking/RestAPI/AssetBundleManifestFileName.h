/*
 * Fetches the name of the asset bundle manifest; an empty answer gives null.
 */
#pragma once

#include "RestAPI/AssetBundleRecords.h"
#include "Task.h"

#include <stop_token>

namespace OlvexApp::RestAPI::AssetBundleManifestFileName {

Task<std::shared_ptr<BundleManifestNameDto>> GetAssetBundleManifestFileName(std::stop_token ct = {});

}
