#pragma once

#include "Contracts/Enumerations.h"

#include <boost/describe/enumerators.hpp>
#include <boost/mp11/algorithm.hpp>

#include <algorithm>
#include <array>

/// What the kinds of abilities have in common, for the rules and for the screens that describe a card.
namespace BattleEngine::AbilityUtils {

struct FunctionTraits
{
    /// It acts on the cards in a formation, the others on a whole player.
    bool HasFormation = false;
    bool HasAmount = false;
    bool HasDuration = false;
    /// It helps its target. The others harm it.
    bool IsBeneficial = false;
};

constexpr FunctionTraits TraitsOf(FunctionType type)
{
    using enum FunctionType;
    switch (type) {
    case AddEnergy:
    case StealEnergy:
    case DrawCard: return {.HasAmount = true, .IsBeneficial = true};
    case RemoveEnergy: return {.HasAmount = true};
    case Revitalizer: return {.IsBeneficial = true};
    case BoostAttack:
    case BoostDefense:
    case BoostAttackDefense:
        return {.HasFormation = true, .HasAmount = true, .HasDuration = true, .IsBeneficial = true};
    case Cleanse:
    case Recall: return {.HasFormation = true, .IsBeneficial = true};
    case Exhaust:
    case Stun: return {.HasFormation = true};
    }
    return {};
}

/// All functions with this trait.
template <bool FunctionTraits::*trait>
constexpr auto FunctionsWith()
{
    using Functions = boost::describe::describe_enumerators<FunctionType>;
    constexpr auto forEach = [](auto action) {
        boost::mp11::mp_for_each<Functions>([&](auto function) {
            if (TraitsOf(function.value).*trait) action(function.value);
        });
    };
    constexpr std::size_t count = [=] {
        std::size_t found = 0;
        forEach([&](FunctionType) { ++found; });
        return found;
    }();
    std::array<FunctionType, count> functions{};
    forEach([next = functions.begin()](FunctionType function) mutable { *next++ = function; });
    return functions;
}

inline constexpr std::array HasEnergyCostTriggers{TriggerType::OnUse};
inline constexpr std::array HasDurationFunctions = FunctionsWith<&FunctionTraits::HasDuration>();
inline constexpr std::array HasAmountFunctions = FunctionsWith<&FunctionTraits::HasAmount>();
inline constexpr std::array HasFormationFunctions = FunctionsWith<&FunctionTraits::HasFormation>();
inline constexpr std::array BeneficialFunctions = FunctionsWith<&FunctionTraits::IsBeneficial>();

constexpr bool Contains(const auto& types, auto type)
{
    return std::ranges::find(types, type) != types.end();
}

constexpr bool GetFunctionHasDuration(FunctionType type) { return Contains(HasDurationFunctions, type); }

/// Whether the function is good for the card's owner: it helps their team or harms the enemy.
constexpr bool IsFunctionBeneficial(FunctionType type, bool targetsMyTeam)
{
    return Contains(BeneficialFunctions, type) == targetsMyTeam;
}

}
