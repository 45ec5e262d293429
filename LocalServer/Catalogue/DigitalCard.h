/*
 * Holds the record of a battle card and of its ability as plain aggregates. Boost.Describe lists
 * their members so that generic code can go through them by name. A new member must also be added
 * to the description, or such code will not see it.
 */
#pragma once

#include "Contracts/CardInfoDto.h"
#include "JsonRecord.h"

#include <optional>
#include <vector>

namespace LocalServer {

// The numbers start at 1, so a value-initialised post is none of these.
enum class EDigitalCardPost
{
    Goalkeeper = 1,
    Defender = 2,
    Midfielder = 3,
    Forward = 4
};

/// What a card can do, as the catalogue tells it.
struct Ability
{
    BattleEngine::TriggerType Trigger{};
    BattleEngine::FunctionType Function{};
    int Stat = 0;
    bool TargetSelf = false;
    // Optional members tell a value that was not given from one that is zero.
    std::optional<BattleEngine::Positional> PositionalTarget{};
    std::optional<BattleEngine::MyTeamRelative> SelfRelativeTarget{};
    std::optional<BattleEngine::EnemyTeamRelative> OpponentRelativeTarget{};
    std::optional<BattleEngine::EffectExpiryType> Duration{};
    std::optional<int> DurationValue{};
    std::optional<int> Energy{};

    // Names the key that stands for Function in JSON, where it differs from the member.
    static constexpr OlvexApp::JsonName JsonNames[] = {{"Function", "ability"}};
};
BOOST_DESCRIBE_STRUCT(Ability, (),
                      (Trigger, Function, Stat, TargetSelf, PositionalTarget, SelfRelativeTarget,
                       OpponentRelativeTarget, Duration, DurationValue, Energy))

/// A battle card in the catalogue.
struct DigitalCard
{
    int Id = 0;
    BattleEngine::CardRarity Rarity{};
    QString Name{};
    int Energy = 0;
    EDigitalCardPost Post{};
    int Attack = 0;
    int Defense = 0;
    int Assist = 0;
    BattleEngine::PersonalAttribute PersonalAttribute{};
    BattleEngine::TraitType Trait{};
    std::vector<Ability> Abilities{};
    QString Flag{};
    QString Club{};
    QString League{};

    // Goes by the trait, not by Post.
    bool IsGoalKeeper() const { return HasFlag(Trait, BattleEngine::TraitType::GoalKeeper); }
};
BOOST_DESCRIBE_STRUCT(DigitalCard, (),
                      (Id, Rarity, Name, Energy, Post, Attack, Defense, Assist, PersonalAttribute, Trait,
                       Abilities, Flag, Club, League))

}
