#pragma once

#include "Progression/Roads/RewardView.h"
#include "Task.h"

namespace OlvexApp {

/// Claims the reward that the player has tapped, and shows it there when the player has seen what it brought.
Task<> ClaimTappedReward(ERoadType road, RewardView* view);

}
