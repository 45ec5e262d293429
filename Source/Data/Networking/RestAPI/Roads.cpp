/*
 * Fetches three reward roads, each with its own level type inside the same RoadDTO template, and
 * claims rewards on them, all as EconomyRelated requests.
 */
#include "Networking/RestAPI/Roads.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::Roads {

Task<std::shared_ptr<RoadDTO<TrophyLevelDTO>>> Trophy(std::stop_token ct)
{
    return Get<std::shared_ptr<RoadDTO<TrophyLevelDTO>>>("/api/v1/roads/trophy", std::move(ct),
                                                         EconomyRelated);
}

Task<std::shared_ptr<RoadDTO<UserLevelDTO>>> Level(std::stop_token ct)
{
    return Get<std::shared_ptr<RoadDTO<UserLevelDTO>>>("/api/v1/roads/level", std::move(ct), EconomyRelated);
}

Task<std::shared_ptr<RoadDTO<VipLevelDTO>>> Vip(std::stop_token ct)
{
    return Get<std::shared_ptr<RoadDTO<VipLevelDTO>>>("/api/v1/roads/vip", std::move(ct), EconomyRelated);
}

Task<QString> ClaimReward(ERoadType road, int rewardId, std::stop_token ct)
{
    // Claims for different roads share one address, so roadType must say which road the reward id
    // belongs to.
    const JsonBody claim{{"roadType", road}, {"rewardId", rewardId}};
    // Awaited as raw bytes; the caller gets them as text.
    const QByteArray answer =
        co_await RequestRaw("POST", "/api/v1/roads/claim-reward", claim, {std::move(ct), EconomyRelated});
    co_return QString::fromUtf8(answer);
}

}
