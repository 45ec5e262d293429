/*
 * Reads the battle rewards through the EconomyQueue, where a failure logs the player out.
 */
#include "Networking/RestAPI/BattleRewards.h"

#include "Networking/RestAPI.h"

namespace OlvexApp::RestAPI::BattleRewards {

Task<std::shared_ptr<BattleRewardsSummary>> GetSummary(std::stop_token ct)
{
    return Get<std::shared_ptr<BattleRewardsSummary>>("/api/v1/battlerewards/summary", std::move(ct),
                                                      EconomyRelated);
}

// The ticks go into the query as a decimal number, which needs no percent-encoding.
Task<std::shared_ptr<InfoResp>> Info(std::int64_t matchStartedTicks, std::stop_token ct)
{
    return Get<std::shared_ptr<InfoResp>>("/api/v1/battlerewards/info?matchStartedTicks=" +
                                              QString::number(matchStartedTicks),
                                          std::move(ct), EconomyRelated);
}

// An int has no empty value: the server must send a number even when the count is zero.
Task<int> GetRewardableMatchesCount(std::stop_token ct)
{
    return Get<int>("/api/v1/battlerewards/rewardable-matches", std::move(ct), EconomyRelated);
}

}
