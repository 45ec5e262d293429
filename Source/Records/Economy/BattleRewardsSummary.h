#pragma once

#include "DateTime.h"

#include <boost/describe/class.hpp>

namespace OlvexApp {

/// Only so many battles a day bring rewards.
struct BattleRewardsSummary
{
    DateTime NextCycleResetTime;
    int RewardableBattlePerCycle = 0;
    int RewardableBattleInThisCycle = 0;
};
BOOST_DESCRIBE_STRUCT(BattleRewardsSummary, (),
                      (NextCycleResetTime, RewardableBattlePerCycle, RewardableBattleInThisCycle))

}
