#pragma once

#include "Decimal.h"
#include "Economy/EconomyEnumerations.h"
#include "OrderedMap.h"

#include <boost/describe/class.hpp>

#include <optional>
#include <vector>

namespace OlvexApp {

/// A level of a road (see `RoadDTO`). Each road has its own subclass.
struct LevelDTO
{
    int Id = 0;
    /// Counts from 1.
    int No = 0;
    int StartScore = 0;
    int EndScore = 0;
    int EntranceBonusScore = 0;
    bool IsCheckpoint = false;
};
BOOST_DESCRIBE_STRUCT(LevelDTO, (), (Id, No, StartScore, EndScore, EntranceBonusScore, IsCheckpoint))

/// An arena: a level of the trophy road.
struct TrophyLevelDTO : LevelDTO
{
    OrderedMap<EResourceType, Decimal> ClubFund;
    OrderedMap<EResourceType, int> Battle;
    bool DailyRewardHasUpgrade = false;
};
BOOST_DESCRIBE_STRUCT(TrophyLevelDTO, (LevelDTO), (ClubFund, Battle, DailyRewardHasUpgrade))

/// A level of the player, with what it unlocks.
struct UserLevelDTO : LevelDTO
{
    EResourceType Resource{};
    std::vector<int> CardSets;
    std::optional<int> DailyRewardSlot;
};
BOOST_DESCRIBE_STRUCT(UserLevelDTO, (LevelDTO), (Resource, CardSets, DailyRewardSlot))

struct VipLevelDTO : LevelDTO
{
    OrderedMap<EResourceType, Decimal> ClubFund;
    OrderedMap<EResourceType, int> DailyReward;
    OrderedMap<EResourceType, int> Battle;
};
BOOST_DESCRIBE_STRUCT(VipLevelDTO, (LevelDTO), (ClubFund, DailyReward, Battle))

}
