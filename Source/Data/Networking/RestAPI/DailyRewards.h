/*
 * Fetches the daily rewards and claims one of them by its id.
 */
#pragma once

#include "Economy/DailyRewardsDTO.h"
#include "Task.h"

#include <stop_token>

namespace OlvexApp::RestAPI::DailyRewards {

Task<std::shared_ptr<DailyRewardsDTO>> Info(std::stop_token ct = {});
Task<> Claim(int rewardId, std::stop_token ct = {});

}
