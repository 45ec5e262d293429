/*
 * Reads the reward pages and claims one item of a page, both as EconomyRelated requests.
 */
#include "Networking/RestAPI/RewardsPage.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::RewardsPage {

Task<std::vector<std::shared_ptr<RewardsPageDTO>>> Info(std::stop_token ct)
{
    return Get<std::vector<std::shared_ptr<RewardsPageDTO>>>("/api/v1/RewardPages/info", std::move(ct),
                                                             EconomyRelated);
}

Task<QString> Claim(int pageId, int rewardId, std::stop_token ct)
{
    // The reward's id travels as ItemId.
    const ClaimRewardPageItemDTO claim{.RewardPageId = pageId, .ItemId = rewardId};
    // Fetched raw and decoded only as UTF-8, so the caller has to interpret it.
    const QByteArray answer =
        co_await RequestRaw("POST", "/api/v1/RewardPages/claim", claim, {std::move(ct), EconomyRelated});
    co_return QString::fromUtf8(answer);
}

}
