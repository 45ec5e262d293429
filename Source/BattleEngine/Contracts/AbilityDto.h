/*
 * Describes an ability as plain nested data: an AbilityDto holds one trigger and one function, and
 * the function holds its targeting. The optional fields tell "not set" apart from a real value
 * such as 0. Boost.Describe lists the members under each struct, so that generic code can walk
 * them by name; a field left out of that list still compiles but stays invisible to such code.
 */
#pragma once

#include "Contracts/Enumerations.h"

#include <QString>

#include <boost/describe/class.hpp>

#include <optional>

namespace BattleEngine {

/// The cards that an ability affects, by their slots. If no target is set, it affects the player instead,
/// such as their energy.
struct AbilityTargetingDto
{
    bool TargetsMyTeam = false;
    std::optional<Positional> PositionalTarget{};
    std::optional<MyTeamRelative> MyTeamRelativeTarget{};
    std::optional<EnemyTeamRelative> EnemyTeamRelativeTarget{};

    QString ToString() const;
};
BOOST_DESCRIBE_STRUCT(AbilityTargetingDto, (),
                      (TargetsMyTeam, PositionalTarget, MyTeamRelativeTarget, EnemyTeamRelativeTarget))

struct AbilityTriggerDto
{
    TriggerType Type{};
    std::optional<int> UseEnergyCost{};

    QString ToString() const;
};
BOOST_DESCRIBE_STRUCT(AbilityTriggerDto, (), (Type, UseEnergyCost))

struct AbilityFunctionDto
{
    FunctionType Type{};
    // The type is qualified because the member has the same name and hides it within the struct.
    BattleEngine::AbilityTargetingDto AbilityTargetingDto{};
    std::optional<int> Amount{};
    std::optional<int> DurationRounds{};

    QString ToString() const;
};
BOOST_DESCRIBE_STRUCT(AbilityFunctionDto, (), (Type, AbilityTargetingDto, Amount, DurationRounds))

struct AbilityDto
{
    BattleEngine::AbilityTriggerDto AbilityTriggerDto{};
    BattleEngine::AbilityFunctionDto AbilityFunctionDto{};

    QString ToString() const;
};
BOOST_DESCRIBE_STRUCT(AbilityDto, (), (AbilityTriggerDto, AbilityFunctionDto))

}
