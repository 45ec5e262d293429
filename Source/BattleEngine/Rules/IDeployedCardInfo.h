#pragma once

#include <optional>

namespace BattleEngine {

/// What the battle screen shows of a card on the field. All values are up to date at each call.
class IDeployedCardInfo
{
public:
    virtual ~IDeployedCardInfo() = default;

    /// True if the card has an ability to use and hasn't used it in this round.
    virtual bool IsUseAbilityAvailable() const = 0;
    virtual std::optional<int> UsableAbilityEnergyCost() const = 0;
    /// Like `IsUseAbilityAvailable`, but false if the card has left the field. The player's energy doesn't
    /// matter here.
    virtual bool CanUseCardAbility() const = 0;
    virtual bool IsExhausted() const = 0;
    /// The slot's number, 0 to 6, and not its `SlotId`.
    virtual int SlotNumberId() const = 0;
    virtual int AttackForce() const = 0;
    virtual int DefenseForce() const = 0;
    virtual bool HasTheBall() const = 0;
};

}
