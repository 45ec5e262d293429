#pragma once

#include "Contracts/Enumerations.h"

#include <boost/describe/class.hpp>

#include <optional>

namespace BattleEngine {

/// The slots that an ability reaches. Without any target it is meant for the player itself.
struct AbilityTargetingDto
{
    bool TargetsMyTeam = false;
    std::optional<Positional> PositionalTarget{};
    std::optional<MyTeamRelative> MyTeamRelativeTarget{};
    std::optional<EnemyTeamRelative> EnemyTeamRelativeTarget{};
};
BOOST_DESCRIBE_STRUCT(AbilityTargetingDto, (),
                      (TargetsMyTeam, PositionalTarget, MyTeamRelativeTarget, EnemyTeamRelativeTarget))

struct AbilityTriggerDto
{
    TriggerType Type{};
    std::optional<int> UseEnergyCost{};
};
BOOST_DESCRIBE_STRUCT(AbilityTriggerDto, (), (Type, UseEnergyCost))

struct AbilityFunctionDto
{
    FunctionType Type{};
    BattleEngine::AbilityTargetingDto AbilityTargetingDto{};
    std::optional<int> Amount{};
    std::optional<int> DurationRounds{};
};
BOOST_DESCRIBE_STRUCT(AbilityFunctionDto, (), (Type, AbilityTargetingDto, Amount, DurationRounds))

struct AbilityDto
{
    BattleEngine::AbilityTriggerDto AbilityTriggerDto{};
    BattleEngine::AbilityFunctionDto AbilityFunctionDto{};
};
BOOST_DESCRIBE_STRUCT(AbilityDto, (), (AbilityTriggerDto, AbilityFunctionDto))

}
