#pragma once

#include "DateTime.h"
#include "Decimal.h"
#include "Economy/EconomyEnumerations.h"
#include "OrderedMap.h"

#include <boost/describe/class.hpp>

namespace OlvexApp {

/// What the club earns while nobody plays.
struct IdleRewardDTO
{
    /// The income of a minute, in two parts.
    struct InstantRewardRates
    {
        OrderedMap<EResourceType, Decimal> ArenaRate;
        OrderedMap<EResourceType, Decimal> VipRate;

        Decimal OfMinute(EResourceType type) const;
    };

    InstantRewardRates Rates;
    /// Only the resources in this list grow.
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
