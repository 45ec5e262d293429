#pragma once

#include "Rules/AbilityFunction.h"

namespace BattleEngine {

/// A card's ability: a trigger, and the function that the card then runs.
class Ability
{
public:
    /// Null if the ability acts on a formation and the card stands on no slot.
    static std::unique_ptr<Ability> Create(const AbilityDto& ability, ActiveCard& ownerCard);

    TriggerType Trigger() const { return m_Trigger.Type; }
    /// What the player pays to use the ability. Absent when it acts by itself.
    std::optional<int> UseEnergyCost() const { return m_Trigger.UseEnergyCost; }

    /// May take the owner card itself off the field. The caller must hold a `shared_ptr` to that card until
    /// this returns.
    void Execute() const { m_Function.Execute(); }

    QString ToString() const;

private:
    Ability(const AbilityTriggerDto& trigger, AbilityFunction function)
        : m_Trigger(trigger),
          m_Function(std::move(function))
    {}

    AbilityTriggerDto m_Trigger;
    AbilityFunction m_Function;
};

}
