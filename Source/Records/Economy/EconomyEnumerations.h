/*
 * Defines the kinds of rewards, resources, roads and events that the economy records share, with
 * small tests that sort resources from other rewards. The tests compare numbers, so they depend on
 * the order and values of the members. `AllResources` gives the resources a fixed order for code
 * that walks through them.
 */
#pragma once

#include <boost/describe/enum.hpp>

#include <array>

namespace OlvexApp {

/// What a reward pays. The first five are resources and have the same numbers as in `EResourceType`.
enum class ERewardType
{
    NotSet = 0,
    Gem = 1,
    Gold = 2,
    TokenA = 3,
    TokenB = 4,
    TokenC = 5,
    /// Minutes of idle income.
    Instant = 10,
    SingleCard = 11,
    CardPack = 12,
    OlvexShowWeeklyScore = 14,
    OlvexShowSeasonalScore = 15,
    WorldCupWeeklyScore = 16,
    WorldCupSeasonalScore = 17
};
BOOST_DESCRIBE_ENUM(ERewardType, NotSet, Gem, Gold, TokenA, TokenB, TokenC, Instant, SingleCard, CardPack,
                    OlvexShowWeeklyScore, OlvexShowSeasonalScore, WorldCupWeeklyScore, WorldCupSeasonalScore)

enum class EResourceType
{
    NotSet = 0,
    Gem = 1,
    Gold = 2,
    TokenA = 3,
    TokenB = 4,
    TokenC = 5
};
// EconomyExtensions.cpp checks at compile time that this list has one member more than
// `AllResources`. Add a new resource to both, or the build stops.
BOOST_DESCRIBE_ENUM(EResourceType, NotSet, Gem, Gold, TokenA, TokenB, TokenC)

/// What lies in a wallet.
inline constexpr std::array AllResources{EResourceType::Gem, EResourceType::Gold, EResourceType::TokenA,
                                         EResourceType::TokenB, EResourceType::TokenC};

// True for the numbers 1 to 5, so `NotSet` (0) and `Instant` (10) fail. The resources must stay
// together between `Gem` and `TokenC`.
constexpr bool IsResource(ERewardType type)
{
    return type >= ERewardType::Gem && type <= ERewardType::TokenC;
}
// The cast keeps the number, which is why both enums must number the resources alike.
constexpr bool IsResource(EResourceType type) { return IsResource(ERewardType(type)); }
constexpr bool IsToken(EResourceType type)
{
    return IsResource(type) && type != EResourceType::Gem && type != EResourceType::Gold;
}

enum class ERoadType
{
    Invalid = 0,
    Trophy = 1,
    Level = 2,
    Vip = 3
};
BOOST_DESCRIBE_ENUM(ERoadType, Invalid, Trophy, Level, Vip)

enum class ERewardStatus
{
    Invalid = 0,
    Locked = 1,
    Unlocked = 2,
    // The one status that `HasClaimableReward()` looks for.
    Claimable = 3,
    Claimed = 4
};
BOOST_DESCRIBE_ENUM(ERewardStatus, Invalid, Locked, Unlocked, Claimable, Claimed)

enum class ERewardSource
{
    NotSet = 0,
    TrophyRoad = 10,
    UserLevelRoad = 11,
    VipLevelRoad = 12,
    Daily = 20,
    Idle = 30,
    Battle = 40,
    AgeAndProvince = 50,
    ParentsGift = 60,
    OnDemand = 70,
    DraftEvent = 80,
    Offer = 90
};
BOOST_DESCRIBE_ENUM(ERewardSource, NotSet, TrophyRoad, UserLevelRoad, VipLevelRoad, Daily, Idle, Battle,
                    AgeAndProvince, ParentsGift, OnDemand, DraftEvent, Offer)

enum class EOlvexShowEventType
{
    // No member is 0, so a value-initialized variable matches none of them.
    Seasonal = 1,
    Weekly = 2,
    WorldCupSeasonal = 3,
    WorldCupWeekly = 4
};
BOOST_DESCRIBE_ENUM(EOlvexShowEventType, Seasonal, Weekly, WorldCupSeasonal, WorldCupWeekly)

/// The counters on the screen that can grow.
BOOST_DEFINE_ENUM_CLASS(EScoreElement, Gold, Gem, Level, Vip, TokenA, TokenB, TokenC, Trophy, Lottery,
                        OlvexShowWeekly, OlvexShowSeasonal, WorldCup)

}
