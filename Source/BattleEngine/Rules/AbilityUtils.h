#pragma once

#include "Contracts/Enumerations.h"

#include <algorithm>
#include <array>

/// What the kinds of abilities have in common, for the rules and for those who describe a card.
namespace BattleEngine::AbilityUtils {

using enum FunctionType;

inline constexpr std::array HasEnergyCostTriggers{TriggerType::OnUse};
inline constexpr std::array HasDurationFunctions{BoostAttack, BoostDefense, BoostAttackDefense};
inline constexpr std::array HasAmountFunctions{AddEnergy,    RemoveEnergy,       StealEnergy, BoostAttack,
                                               BoostDefense, BoostAttackDefense, DrawCard};
inline constexpr std::array HasFormationFunctions{
    BoostAttack, BoostDefense, BoostAttackDefense, Stun, Exhaust, Cleanse, Recall};
inline constexpr std::array BeneficialFunctions{AddEnergy,    StealEnergy,        BoostAttack,
                                                BoostDefense, BoostAttackDefense, Cleanse,
                                                DrawCard,     Revitalizer,        Recall};

constexpr bool Contains(const auto& types, auto type)
{
    return std::ranges::find(types, type) != types.end();
}

constexpr bool GetFunctionHasDuration(FunctionType type) { return Contains(HasDurationFunctions, type); }

/// Whether the card's owner gains by it: by what helps the own team and by what harms the enemy.
constexpr bool IsFunctionBeneficial(FunctionType type, bool targetsMyTeam)
{
    return Contains(BeneficialFunctions, type) == targetsMyTeam;
}

}
