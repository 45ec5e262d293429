#pragma once

#include "Economy/RewardsPageDTO.h"
#include "Task.h"

#include <stop_token>

namespace OlvexApp::RestAPI::RewardsPage {

Task<std::vector<std::shared_ptr<RewardsPageDTO>>> Info(std::stop_token ct = {});
/// What the answer holds depends on the reward.
Task<QString> Claim(int pageId, int rewardId, std::stop_token ct = {});

}
