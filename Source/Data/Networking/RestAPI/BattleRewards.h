/*
 * Fetches the summary of battle rewards, the info for a match by its start in ticks, and the count
 * of rewardable matches.
 */
#pragma once

#include "Economy/BattleRewardsSummary.h"
#include "RestAPI/EconomyRecords.h"
#include "Task.h"

#include <stop_token>

namespace OlvexApp::RestAPI::BattleRewards {

Task<std::shared_ptr<BattleRewardsSummary>> GetSummary(std::stop_token ct = {});
Task<std::shared_ptr<InfoResp>> Info(std::int64_t matchStartedTicks, std::stop_token ct = {});
Task<int> GetRewardableMatchesCount(std::stop_token ct = {});

}
