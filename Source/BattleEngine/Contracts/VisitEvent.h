/*
 * Finds the concrete type of an event by trying a fixed list of types in turn, so that listeners
 * need no casts of their own. VisitEvent holds the list, and VisitEventAs does the trying.
 */
#pragma once

#include "Contracts/AbilityEvents.h"
#include "Contracts/BoardEvents.h"
#include "Contracts/FlowEvents.h"
#include "Contracts/PlayerEvents.h"

namespace BattleEngine {

// The callable must accept every listed type, since the call is compiled for each of them; a
// generic lambda or a set of overloads will do. It is taken by value, so results have to leave it
// through references.
template <class... Events, class Use>
void VisitEventAs(IBattleEvent& event, Use use)
{
    // A null record means that the event has another type, and gives false. Otherwise the comma
    // operator runs the callable and then gives true, whatever the callable returns.
    const auto isUsed = [&](const auto* record) { return record && (use(*record), true); };
    (void)(isUsed(As<Events>(event)) || ...);
}

/// Calls `use` with the event in its concrete type. A new type of event must be added to the list here, or it
/// is ignored.
template <class Use>
void VisitEvent(IBattleEvent& event, Use use)
{
    VisitEventAs<
        AbilityFormationFailedEventData, AbilityFunctionFailedEventData, AbilityFunctionRanOnTargetEventData,
        AbilityTriggerFailedEventData, AbilityTriggerRaisedEventData, AbilityUsedEventData,
        BallClaimedEventData, BallPassedEventData, BattleFinishedEventData, BoardPositionUpdatedEventData,
        BoardUpdatedEventData, CardCleansedEventData, CardDeployedEventData,
        CardDiscardedFromSkillFlipEventData, CardDiscardedFromSlotEventData, CardDrawnToSkillFlipEventData,
        CardExhaustedEventData, CardExtractedFromHandEventData, CardMovedEventData, CardRecalledEventData,
        CardSetsInitializedEventData, CardsDrawnToHandEventData, CardsSwappedEventData,
        CounterAttackEventData, DebugLogEventData, DeckUpdatedEventData, DiscardPileUpdatedEventData,
        DuelCompletedEventData, EffectAttachedEventData, EffectDestroyedEventData, EnergyUpdatedEventData,
        FlowUpdatedEventData, GoalOpportunityCreatedEventData, GoalScoredEventData,
        OnPlayerDeckRevitalizedEventData, PerRoundEffectResetEventData, PerformActionEventData,
        PermissionsUpdatedEventData, PlayerEndedTheirTurnEventData, PlayerGkSlotUpdatedEventData,
        PlayerHandUpdatedEventData, PlayerReceivedYellowCardEventData, PlayerRoleUpdatedEventData,
        ResilientCardAppliedEventData, RoundStartedEventData, ScoreboardUpdatedEventData,
        TikiTakaPassCountUpdatedEventData, TimedEffectReducedEventData, TraitFailedEventData,
        TurnEndedEventData, TurnStartedEventData>(event, use);
}

}
