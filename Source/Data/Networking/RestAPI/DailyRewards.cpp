/*
 * Reads the daily rewards and claims one by its id. Claim doesn't read the answer, so the new
 * state must be fetched separately.
 */
#include "Networking/RestAPI/DailyRewards.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::DailyRewards {

Task<std::shared_ptr<DailyRewardsDTO>> Info(std::stop_token ct)
{
    return Get<std::shared_ptr<DailyRewardsDTO>>("/api/v1/dailyrewards/info", std::move(ct), EconomyRelated);
}

Task<> Claim(int rewardId, std::stop_token ct)
{
    return Post("/api/v1/dailyrewards/claim", {{"rewardId", rewardId}}, std::move(ct), EconomyRelated);
}

}
