#include "Sound/RedeemFeedbackAssets.h"

#include "Bundles/AssetBundleDownloadManager.h"

namespace OlvexApp {

std::shared_ptr<const RedeemFeedbackAssets> RedeemFeedbackAssets::Load(const QString& animation)
{
    return AssetBundleDownloadManager::Instance()->GetAsset<RedeemFeedbackAssets>(
        "redeems-" + animation.toLower(), animation);
}

}
