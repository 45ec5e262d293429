/*
 * Declares one typed request per road and a single claim that names the road by an enum and leaves
 * the answer as text.
 */
#pragma once

#include "Economy/RoadDTO.h"
#include "Task.h"

#include <stop_token>

namespace OlvexApp::RestAPI::Roads {

Task<std::shared_ptr<RoadDTO<TrophyLevelDTO>>> Trophy(std::stop_token ct = {});
Task<std::shared_ptr<RoadDTO<UserLevelDTO>>> Level(std::stop_token ct = {});
Task<std::shared_ptr<RoadDTO<VipLevelDTO>>> Vip(std::stop_token ct = {});
/// What the answer holds depends on the reward.
Task<QString> ClaimReward(ERoadType road, int rewardId, std::stop_token ct = {});

}
