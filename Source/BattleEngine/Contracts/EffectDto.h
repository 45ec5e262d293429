/*
 * Holds the effects that lie on deployed cards as plain records, one struct for each shape of
 * data. Each record starts with an id and an EffectType; most constructors fix that type
 * themselves, while the boosts take it from the caller because several types share one shape.
 * DeployedCardEffectsDto gathers the records of one card by value, so each keeps its concrete type
 * there.
 */
#pragma once

#include "Contracts/Enumerations.h"

#include <boost/describe/class.hpp>

#include <optional>
#include <vector>

namespace BattleEngine {

/// An effect that lies on a deployed card. Its id is unique within the battle.
struct EffectDto
{
    int EffectId;
    // The type is written with its namespace because the member has the same name and hides it
    // inside the struct.
    BattleEngine::EffectType EffectType;

    explicit EffectDto(int effectId = 0, BattleEngine::EffectType type = {})
        : EffectId(effectId),
          EffectType(type)
    {}
    // Events hold effects through a pointer to this base, so the struct is made polymorphic: the
    // concrete type can be found again with dynamic_cast.
    virtual ~EffectDto() = default;
};
// Boost.Describe knows only the members listed here, so a new field must be added to the list too,
// or code that walks the description will miss it.
BOOST_DESCRIBE_STRUCT(EffectDto, (), (EffectId, EffectType))

struct BackRowAttackPenaltyEffectDto : EffectDto
{
    /// Negative, since it is added to the card's attack.
    int Penalty;

    // The defaults make the record default-constructible, and explicit keeps a bare int from
    // turning into an effect.
    explicit BackRowAttackPenaltyEffectDto(int effectId = 0, int penalty = 0)
        : EffectDto(effectId, EffectType::BackRowAttackPenalty),
          Penalty(penalty)
    {}
};
BOOST_DESCRIBE_STRUCT(BackRowAttackPenaltyEffectDto, (EffectDto), (Penalty))

struct ExhaustedEffectDto : EffectDto
{
    int RemainingRounds;
    int TotalRounds;

    explicit ExhaustedEffectDto(int effectId = 0, int remainingRounds = 0, int totalRounds = 0)
        : EffectDto(effectId, EffectType::Exhaust),
          RemainingRounds(remainingRounds),
          TotalRounds(totalRounds)
    {}
};
BOOST_DESCRIBE_STRUCT(ExhaustedEffectDto, (EffectDto), (RemainingRounds, TotalRounds))

/// Counts the passes towards an ability that fires on every second or third one.
struct TikiTakaEffectDto : EffectDto
{
    // Tells which ability the count is for, such as OnSecondPass or OnThirdPass.
    BattleEngine::TriggerType TriggerType;
    int ObservedPassCount;

    explicit TikiTakaEffectDto(int effectId = 0, BattleEngine::TriggerType triggerType = {},
                               int observedPassCount = 0)
        : EffectDto(effectId, EffectType::TikiTakaCounter),
          TriggerType(triggerType),
          ObservedPassCount(observedPassCount)
    {}
};
BOOST_DESCRIBE_STRUCT(TikiTakaEffectDto, (EffectDto), (TriggerType, ObservedPassCount))

struct AbilityUseCoolDownEffectDto : EffectDto
{
    bool IsUseAvailable;

    explicit AbilityUseCoolDownEffectDto(int effectId = 0, bool isUseAvailable = false)
        : EffectDto(effectId, EffectType::AbilityUseCooldown),
          IsUseAvailable(isUseAvailable)
    {}
};
BOOST_DESCRIBE_STRUCT(AbilityUseCoolDownEffectDto, (EffectDto), (IsUseAvailable))

struct BoostPermanentEffectDto : EffectDto
{
    int BoostAmount;

    // The type is a parameter because BoostAttack, BoostDefense and BoostAttackDefense share this
    // record. Its default is the value 0, which is BackRowAttackPenalty and no boost, so pass the
    // type whenever the record is really used.
    explicit BoostPermanentEffectDto(int effectId = 0, BattleEngine::EffectType type = {},
                                     int boostAmount = 0)
        : EffectDto(effectId, type),
          BoostAmount(boostAmount)
    {}
};
BOOST_DESCRIBE_STRUCT(BoostPermanentEffectDto, (EffectDto), (BoostAmount))

struct BoostTimedEffectDto : BoostPermanentEffectDto
{
    // Exists only in the timed record: copying one into a BoostPermanentEffectDto compiles, but
    // cuts off both round counts.
    int RemainingRounds;
    int TotalRounds;

    explicit BoostTimedEffectDto(int effectId = 0, BattleEngine::EffectType type = {}, int boostAmount = 0,
                                 int remainingRounds = 0, int totalRounds = 0)
        : BoostPermanentEffectDto(effectId, type, boostAmount),
          RemainingRounds(remainingRounds),
          TotalRounds(totalRounds)
    {}
};
BOOST_DESCRIBE_STRUCT(BoostTimedEffectDto, (BoostPermanentEffectDto), (RemainingRounds, TotalRounds))

struct BoostEffectsDto
{
    // Timed and permanent boosts need separate lists, since a vector of the base record would
    // slice the rounds off the timed ones.
    std::vector<BoostTimedEffectDto> TimedBoostDtos;
    std::vector<BoostPermanentEffectDto> PermanentBoostDtos;
};
BOOST_DESCRIBE_STRUCT(BoostEffectsDto, (), (TimedBoostDtos, PermanentBoostDtos))

/// Everything that lies on one deployed card: any number of boosts and at most one effect of each other kind.
struct DeployedCardEffectsDto
{
    // Empty means that no such effect lies on the card; the boost lists below say the same by
    // having no elements.
    std::optional<BattleEngine::BackRowAttackPenaltyEffectDto> BackRowAttackPenaltyEffectDto;
    std::optional<BattleEngine::ExhaustedEffectDto> ExhaustedEffectDto;
    std::optional<BattleEngine::TikiTakaEffectDto> TikiTakaEffectDto;
    std::optional<BattleEngine::AbilityUseCoolDownEffectDto> AbilityUseCoolDownEffectDto;
    BattleEngine::BoostEffectsDto BoostEffectsDto;
};
BOOST_DESCRIBE_STRUCT(DeployedCardEffectsDto, (),
                      (BackRowAttackPenaltyEffectDto, ExhaustedEffectDto, TikiTakaEffectDto,
                       AbilityUseCoolDownEffectDto, BoostEffectsDto))

}
