/*
 * Passes both idle-income calls straight to the shared request helpers, marked EconomyRelated; the
 * caller's stop token travels along with each request.
 */
#include "Networking/RestAPI/IdleRewards.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::IdleRewards {

Task<std::shared_ptr<IdleRewardDTO>> Info(std::stop_token ct)
{
    return Get<std::shared_ptr<IdleRewardDTO>>("/api/v1/idlerewards/info", std::move(ct), EconomyRelated);
}

Task<> Claim(std::int64_t elapsedTicks, std::stop_token ct)
{
    return Post("/api/v1/idlerewards/claim", {{"elapsedTicks", elapsedTicks}}, std::move(ct), EconomyRelated);
}

}
