#pragma once

#include "Cards/EDigitalCardRarity.h"
#include "Contracts/CardInfoDto.h"
#include "JsonRecord.h"
#include "OrderedMap.h"

#include <boost/describe.hpp>

#include <QString>

#include <memory>
#include <optional>
#include <vector>

namespace OlvexApp {

enum class EDigitalCardPost
{
    Goalkeeper = 1,
    Defender = 2,
    Midfielder = 3,
    Forward = 4
};
BOOST_DESCRIBE_ENUM(EDigitalCardPost, Goalkeeper, Defender, Midfielder, Forward)

/// The battle's own attributes, by the client's name for them.
using EPersonalAttrib = BattleEngine::PersonalAttribute;

/// What a card can do.
struct Ability
{
    BattleEngine::TriggerType Trigger{};
    BattleEngine::FunctionType Function{};
    /// How much the function gives, takes or changes.
    int Stat = 0;
    /// True if the ability affects the player's own team, false for the opponent's.
    bool TargetSelf = false;
    // At most one of these has a value.
    std::optional<BattleEngine::Positional> PositionalTarget{};
    std::optional<BattleEngine::MyTeamRelative> SelfRelativeTarget{};
    std::optional<BattleEngine::EnemyTeamRelative> OpponentRelativeTarget{};
    std::optional<BattleEngine::EffectExpiryType> Duration{};
    /// In rounds.
    std::optional<int> DurationValue{};
    /// What it costs to use the ability. Empty if it acts by itself.
    std::optional<int> Energy{};

    static constexpr JsonName JsonNames[] = {{"Function", "ability"}};

    /// Converts it for the battle engine.
    BattleEngine::AbilityDto ToDto() const;
};
BOOST_DESCRIBE_STRUCT(Ability, (),
                      (Trigger, Function, Stat, TargetSelf, PositionalTarget, SelfRelativeTarget,
                       OpponentRelativeTarget, Duration, DurationValue, Energy))

/// A battle card as the catalogue has it. Two cards with one id are equal.
struct DigitalCard
{
    using Catalogue = OrderedMap<int, std::shared_ptr<const DigitalCard>>;
    /// The catalogue in which `Get` searches: that of the signed-in player.
    static inline std::shared_ptr<const Catalogue> CurrentCatalogue;

    /// Null for an id that the catalogue lacks. With `battleCardInfo`, returns a copy with the card's values
    /// in the battle.
    static std::shared_ptr<const DigitalCard> Get(int id,
                                                  const BattleEngine::CardInfoDto* battleCardInfo = nullptr);
    static std::vector<std::shared_ptr<const DigitalCard>> Get(const std::vector<int>& ids);

    int Id = 0;
    /// Counts from 1, as in battles.
    int RarityInternal = 0;
    QString Name{};
    int Energy = 0;
    EDigitalCardPost Post{};
    int Attack = 0;
    int Defense = 0;
    int Assist = 0;
    EPersonalAttrib PersonalAttribute{};
    BattleEngine::TraitType Trait{};
    /// Only the first is ever used.
    std::vector<Ability> Abilities{};
    QString Flag{};
    QString Club{};
    QString League{};
    /// For searches.
    QString NameUnaccent{};

    static constexpr JsonName JsonNames[] = {{"RarityInternal", "rarity"}};
    void OnDeserialized();

    /// A rarity that is newer than this client counts as the highest.
    EDigitalCardRarity Rarity() const;
    bool IsGoalKeeper() const { return HasFlag(Trait, BattleEngine::TraitType::GoalKeeper); }
    bool HasAbility() const { return !Abilities.empty(); }
    int ShotBlockingValue() const { return IsGoalKeeper() ? Defense : 0; }

    // Below the media root.
    QString FigureImageAddr() const;
    QString FigureMiniImageAddr() const;
    QString ClubImageAddr() const;

    /// "[7] " and the name.
    QString ToString() const;

    friend bool operator==(const DigitalCard& a, const DigitalCard& b) { return a.Id == b.Id; }
};
BOOST_DESCRIBE_STRUCT(DigitalCard, (),
                      (Id, RarityInternal, Name, Energy, Post, Attack, Defense, Assist, PersonalAttribute,
                       Trait, Abilities, Flag, Club, League))

}
