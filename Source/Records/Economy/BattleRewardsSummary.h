#pragma once

#include "DateTime.h"

#include <boost/describe/class.hpp>

namespace OlvexApp {

/// How many battles bring rewards each day.
struct BattleRewardsSummary
{
    DateTime NextCycleResetTime;
    int RewardableBattlePerCycle = 0;
    /// The battles that can still bring rewards before the reset.
    int RewardableBattleInThisCycle = 0;
};
BOOST_DESCRIBE_STRUCT(BattleRewardsSummary, (),
                      (NextCycleResetTime, RewardableBattlePerCycle, RewardableBattleInThisCycle))

}
