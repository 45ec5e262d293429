#pragma once

#include "DateTime.h"
#include "Decimal.h"
#include "Economy/EconomyEnumerations.h"
#include "OrderedMap.h"

#include <boost/describe/class.hpp>

namespace OlvexApp {

/// The club's idle income: resources that grow by themselves, also while the game is closed, until the player
/// claims them or the cycle is over.
struct IdleRewardDTO
{
    /// The income per minute: one part for the player's arena, the other for their VIP level.
    struct InstantRewardRates
    {
        OrderedMap<EResourceType, Decimal> ArenaRate;
        OrderedMap<EResourceType, Decimal> VipRate;

        Decimal OfMinute(EResourceType type) const;
    };

    InstantRewardRates Rates;
    /// Only the resources in this map grow.
    OrderedMap<EResourceType, Decimal> ClaimableAmount;
    TimeSpan CycleTotalTicks{};
    TimeSpan RemainingTicks{};

    TimeSpan ElapsedTicks() const { return CycleTotalTicks - RemainingTicks; }
};
BOOST_DESCRIBE_STRUCT(IdleRewardDTO::InstantRewardRates, (), (ArenaRate, VipRate))
BOOST_DESCRIBE_STRUCT(IdleRewardDTO, (), (Rates, ClaimableAmount, CycleTotalTicks, RemainingTicks))

struct ClaimedIdleRewardDTO
{
    OrderedMap<EResourceType, int> Amount;
};
BOOST_DESCRIBE_STRUCT(ClaimedIdleRewardDTO, (), (Amount))

}
