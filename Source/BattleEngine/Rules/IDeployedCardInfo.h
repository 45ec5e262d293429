#pragma once

#include <optional>

namespace BattleEngine {

/// What the battle screen shows of a card on the field. All values are up to date at each call.
class IDeployedCardInfo
{
public:
    virtual ~IDeployedCardInfo() = default;

    virtual bool IsUseAbilityAvailable() const = 0;
    virtual std::optional<int> UsableAbilityEnergyCost() const = 0;
    virtual bool CanUseCardAbility() const = 0;
    virtual bool IsExhausted() const = 0;
    virtual int SlotNumberId() const = 0;
    virtual int AttackForce() const = 0;
    virtual int DefenseForce() const = 0;
    virtual bool HasTheBall() const = 0;
};

}
