#pragma once

#include "DateTime.h"

#include <boost/describe/class.hpp>

namespace OlvexApp {

/// Only a limited number of battles brings rewards each day.
struct BattleRewardsSummary
{
    DateTime NextCycleResetTime;
    int RewardableBattlePerCycle = 0;
    int RewardableBattleInThisCycle = 0;
};
BOOST_DESCRIBE_STRUCT(BattleRewardsSummary, (),
                      (NextCycleResetTime, RewardableBattlePerCycle, RewardableBattleInThisCycle))

}
