/*
 * Defines the data that goes with ability, trait and effect events. EventOf ties each struct to
 * one EventType at compile time and takes a base with the shared fields: of a card, a player, a
 * failed card action or an effect. The describe lists name that shared base instead of EventOf, so
 * generic code finds the inherited fields through it. A new event needs both its own EventType and
 * a describe entry.
 */
#pragma once

#include "Contracts/AbilityDto.h"
#include "Contracts/DeployedCardDto.h"
#include "Contracts/EventData.h"

/// Events of abilities, traits and the effects that lie on cards.
namespace BattleEngine {

struct AbilityTriggerRaisedEventData : EventOf<CardEventData, EventType::CardTriggerRaisedEvent>
{
    // Starts as the enumerator with value zero, so a sender must set it; the default doesn't mean
    // "unknown".
    BattleEngine::TriggerType TriggerType{};
    /// Where the card stands, or stood until it was discarded a moment ago.
    std::optional<BattleEngine::SlotId> SlotId{};
};
BOOST_DESCRIBE_STRUCT(AbilityTriggerRaisedEventData, (CardEventData), (TriggerType, SlotId))

/// The target is a card on its slot, or the whole player.
struct AbilityFunctionRanOnTargetEventData : EventOf<CardEventData, EventType::FunctionRanOnTargetEvent>
{
    BattleEngine::FunctionType FunctionType{};
    // Set for both kinds of target, whereas the slot and card below are optional because a whole
    // player has neither. Test those two before reading them.
    int TargetPlayerId = 0;
    std::optional<SlotId> TargetSlotId{};
    std::optional<int> TargetCardId{};
};
BOOST_DESCRIBE_STRUCT(AbilityFunctionRanOnTargetEventData, (CardEventData),
                      (FunctionType, TargetPlayerId, TargetSlotId, TargetCardId))

struct AbilityUsedEventData : EventOf<PlayerEventData, EventType::AbilityUsedEvent>
{
    // The base identifies the player; this adds the card that owns the ability, so the cooldown
    // can be matched to it.
    int AbilityOwnerCardId = 0;
    BattleEngine::AbilityUseCoolDownEffectDto AbilityUseCoolDownEffectDto;
};
BOOST_DESCRIBE_STRUCT(AbilityUsedEventData, (PlayerEventData),
                      (AbilityOwnerCardId, AbilityUseCoolDownEffectDto))

struct TikiTakaPassCountUpdatedEventData : EventOf<PlayerEventData, EventType::TikiTakaPassCountUpdatedEvent>
{
    int AbilityOwnerCardId = 0;
    // Carries the effect's record itself, not a difference to the previous one.
    BattleEngine::TikiTakaEffectDto TikiTakaEffectDto;
    bool IsJustTriggered = false;
};
BOOST_DESCRIBE_STRUCT(TikiTakaPassCountUpdatedEventData, (PlayerEventData),
                      (AbilityOwnerCardId, TikiTakaEffectDto, IsJustTriggered))

struct AbilityTriggerFailedEventData : EventOf<CardFailedEventData, EventType::AbilityTriggerFailedEvent>
{
    BattleEngine::TriggerFailType TriggerFailType{};
};
BOOST_DESCRIBE_STRUCT(AbilityTriggerFailedEventData, (CardFailedEventData), (TriggerFailType))

struct AbilityFormationFailedEventData : EventOf<CardFailedEventData, EventType::AbilityFormationFailedEvent>
{
    BattleEngine::FormationFailType FormationFailType{};
    QString FormationName;
    // Unlike most record members here, this one isn't named after its type, so the type needs no
    // qualification.
    AbilityTargetingDto TargetingDto;
};
BOOST_DESCRIBE_STRUCT(AbilityFormationFailedEventData, (CardFailedEventData),
                      (FormationFailType, FormationName, TargetingDto))

struct AbilityFunctionFailedEventData : EventOf<CardFailedEventData, EventType::AbilityFunctionFailedEvent>
{
    BattleEngine::FunctionFailType FunctionFailType{};
    // The targeting goes along with the reason, so a receiver can tell which targets the failed
    // function was meant for.
    AbilityTargetingDto TargetingDto;
};
BOOST_DESCRIBE_STRUCT(AbilityFunctionFailedEventData, (CardFailedEventData), (FunctionFailType, TargetingDto))

struct TraitFailedEventData : EventOf<CardFailedEventData, EventType::TraitFailedEvent>
{
    BattleEngine::TraitFailType TraitFailType{};
};
BOOST_DESCRIBE_STRUCT(TraitFailedEventData, (CardFailedEventData), (TraitFailType))

/// Carries the card as it is with the new effect.
struct EffectAttachedEventData : EventOf<EffectEventData, EventType::EffectAttachedEvent>
{
    // A whole card, so that a receiver can take over the new state without working out what the
    // effect changes.
    BattleEngine::DeployedCardDto DeployedCardDto;
};
BOOST_DESCRIBE_STRUCT(EffectAttachedEventData, (EffectEventData), (DeployedCardDto))

struct TimedEffectReducedEventData : EventOf<EffectEventData, EventType::TimedEffectReducedEvent>
{};
// The struct adds nothing to its base, but it still needs this line: without it, generic code
// could not reach the inherited fields through this type.
BOOST_DESCRIBE_STRUCT(TimedEffectReducedEventData, (EffectEventData), ())

struct PerRoundEffectResetEventData : EventOf<EffectEventData, EventType::PerRoundEffectResetEvent>
{};
BOOST_DESCRIBE_STRUCT(PerRoundEffectResetEventData, (EffectEventData), ())

/// Carries the card as it is without the effect.
struct EffectDestroyedEventData : EventOf<EffectEventData, EventType::EffectDestroyedEvent>
{
    BattleEngine::DeployedCardDto DeployedCardDto;
};
BOOST_DESCRIBE_STRUCT(EffectDestroyedEventData, (EffectEventData), (DeployedCardDto))

}
