/*
 * Adds the arena's and the VIP level's income per minute; a rate missing from its map counts as 0.
 */
#include "Economy/IdleRewardDTO.h"

namespace OlvexApp {

Decimal IdleRewardDTO::InstantRewardRates::OfMinute(EResourceType type) const
{
    const Decimal* const arena = ArenaRate.Find(type);
    const Decimal* const vip = VipRate.Find(type);
    return (arena ? *arena : 0) + (vip ? *vip : 0);
}

}
