#pragma once

#include "Cards/EDigitalCardRarity.h"
#include "Economy/EconomyEnumerations.h"
#include "OrderedMap.h"

#include <boost/describe/class.hpp>

namespace OlvexApp {

struct EconomySettingsDTO
{
    // The levels that unlock the tokens.
    int TokenAUnlockLevel = 0;
    int TokenBUnlockLevel = 0;
    int TokenCUnlockLevel = 0;
    OrderedMap<EResourceType, int> AgeAndProvinceReward;
    /// The experience for a new card that doesn't come from a pack.
    OrderedMap<EDigitalCardRarity, int> ExperienceFallback;
};
BOOST_DESCRIBE_STRUCT(EconomySettingsDTO, (),
                      (TokenAUnlockLevel, TokenBUnlockLevel, TokenCUnlockLevel, AgeAndProvinceReward,
                       ExperienceFallback))

}
