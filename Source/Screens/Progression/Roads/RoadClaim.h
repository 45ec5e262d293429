#pragma once

#include "Progression/Roads/RewardView.h"
#include "Task.h"

namespace OlvexApp {

/// Claims the tapped reward. The view shows that it is claimed as soon as the reward's popup has closed.
Task<> ClaimTappedReward(ERoadType road, RewardView* view);

}
