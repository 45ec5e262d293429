#pragma once

#include "Contracts/AbilityDto.h"
#include "Rules/SlotSet.h"

#include <QString>

namespace BattleEngine {

class Player;

/// Whom an ability reaches: one of the two players, or a formation of slots on that player's side.
class AbilityTargeting
{
public:
    static AbilityTargeting OfPlayer(bool targetsMyTeam)
    {
        return AbilityTargeting({targetsMyTeam, {}, {}, {}});
    }
    /// The formation is a fixed group of slots, or depends on the slot of the ability's card. If the record
    /// has both, the fixed group counts. None when it has neither.
    static std::optional<AbilityTargeting> TryCreateFormationTargeting(const AbilityTargetingDto& targeting);

    Player& GetTargetPlayer(Player& abilityOwner) const;

    /// The formation as seen from the slot of the ability's card. It may be empty.
    SlotSet GetTargetingSlots(int abilitySlotNumber) const;
    QString FormationName() const;
    QString ToString() const;

    /// Names at most one target.
    const AbilityTargetingDto& ToDto() const { return m_Targeting; }

private:
    explicit AbilityTargeting(const AbilityTargetingDto& targeting) : m_Targeting(targeting) {}

    /// None for a whole player.
    QString TargetName() const;

    AbilityTargetingDto m_Targeting;
};

}
