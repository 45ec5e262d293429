#include "Sound/RedeemFeedbackAssets.h"

#include "Bundles/AssetBundleDownloadManager.h"

#include <map>

namespace OlvexApp {

std::shared_ptr<const RedeemFeedbackAssets> RedeemFeedbackAssets::Load(const QString& animation)
{
    // Shared as long as they are in use, with the sound that they have loaded.
    static std::map<QString, std::weak_ptr<const RedeemFeedbackAssets>> kept;
    std::weak_ptr<const RedeemFeedbackAssets>& place = kept[animation];
    if (auto assets = place.lock()) return assets;
    const std::shared_ptr<const RedeemFeedbackAssets> assets =
        AssetBundleDownloadManager::Instance()->GetAsset<RedeemFeedbackAssets>(
            "redeems-" + animation.toLower(), animation);
    place = assets;
    return assets;
}

}
