/*
 * Carries the events of one battle from the place where they occur to the engine's own listeners
 * and then to the outer publisher. There is a separate trigger for each kind of event, and they
 * share the battle id and one sequence of event ids through the publisher that owns them. Raising
 * an event stamps it, freezes it, calls the listeners and finally passes it on. This all happens
 * within the call to `Raise`, so the code that raised an event continues only after the listeners
 * are done.
 */
#pragma once

#include "Contracts/AbilityEvents.h"
#include "Contracts/BoardEvents.h"
#include "Contracts/FlowEvents.h"
#include "Contracts/PlayerEvents.h"
#include "Event.h"
#include "Rules/IEventPublisher.h"
#include "Rules/IncreasingIdGenerator.h"

namespace BattleEngine {

/// Through this one place a battle announces everything that changes, with one trigger for each kind of
/// event: `publisher.OnCardMoved.Raise({{playerId, playerName}, cardId, from, to})`.
class BattleEventPublisher
{
public:
    // Joins the listeners of one event type with the way outside. It keeps a reference to its
    // publisher, so a copy would go on using the ids and the outer publisher of the first, which
    // is why copying is forbidden.
    template <class T>
    class Trigger
    {
    public:
        /// The engine's own listeners.
        OlvexApp::Event<const T&> Listeners;

        explicit Trigger(BattleEventPublisher& publisher) : m_Publisher(publisher) {}
        Trigger(const Trigger&) = delete;

        /// Listeners come first, the world outside last. An event that a listener raises therefore has the
        /// larger id and still reaches the outside before its cause.
        void Raise(T event)
        {
            // Stamped before anybody sees it, so listeners can already read both ids. `T` must
            // derive from `EventData` for this to compile.
            m_Publisher.Stamp(event);
            // From here on the event is constant. The listeners and the outer publisher see the
            // same object, and shared ownership lets the outside keep it after this call without a
            // copy.
            const auto published = std::make_shared<const T>(std::move(event));
            // A listener may raise further events from here. If this event has id 5 and a listener
            // raises number 6, number 6 runs through its own listeners and is published before
            // number 5 is.
            Listeners.Raise(*published);
            m_Publisher.m_OuterPublisher.PublishEvent(published);
        }

        /// Adds a listener at the end. One that is already there moves.
        void RegisterActionToEvent(const OlvexApp::Handler<const T&>& listener)
        {
            // Removing an equal listener first keeps it from being called twice for one event. The
            // order of calls is the order of the latest registrations: after A, B and A again, B
            // is called before A.
            Listeners.Remove(listener);
            Listeners.Add(listener);
        }

    private:
        BattleEventPublisher& m_Publisher;
    };

    // The outer publisher is held by reference and must outlive this object. `Battle` ensures that
    // by keeping its shared pointer in a member declared earlier, which is destroyed later.
    BattleEventPublisher(IEventPublisher& outside, QUuid battleId)
        : m_OuterPublisher(outside),
          m_BattleId(battleId)
    {}

    // The triggers are built before the private members below them. That works because a trigger's
    // constructor only binds the reference and doesn't use the publisher yet. They also make the
    // publisher impossible to copy or move, so the references stay valid.
    Trigger<RoundStartedEventData> OnRoundStarted{*this};
    Trigger<PlayerRoleUpdatedEventData> OnPlayerRoleUpdated{*this};
    Trigger<PlayerGkSlotUpdatedEventData> OnPlayerGkSlotUpdated{*this};
    Trigger<TurnStartedEventData> OnTurnStarted{*this};
    Trigger<TurnEndedEventData> OnTurnEnded{*this};
    Trigger<BattleFinishedEventData> OnBattleFinished{*this};
    Trigger<EnergyUpdatedEventData> OnEnergyUpdated{*this};
    Trigger<CardsDrawnToHandEventData> OnCardsDrawnToHand{*this};
    Trigger<PlayerReceivedYellowCardEventData> OnPlayerReceivedYellowCard{*this};
    Trigger<BoardPositionUpdatedEventData> OnBoardPositionUpdated{*this};
    Trigger<BallClaimedEventData> OnBallClaimed{*this};
    Trigger<CardDiscardedFromSlotEventData> OnCardDiscardedFromSlot{*this};
    Trigger<ResilientCardAppliedEventData> OnResilientCardApplied{*this};
    Trigger<DuelCompletedEventData> OnDuelCompleted{*this};
    Trigger<CardDiscardedFromSkillFlipEventData> OnCardDiscardedFromSkillFlip{*this};
    Trigger<GoalOpportunityCreatedEventData> OnGoalOpportunityCreated{*this};
    Trigger<GoalScoredEventData> OnGoalScored{*this};
    Trigger<CounterAttackEventData> OnCounterAttacked{*this};
    // This trigger and the next share one event type. A listener to both tells them apart by the
    // completion flag in the event, which is false before the action and true after it.
    Trigger<PerformActionEventData> OnPerformingAction{*this};
    Trigger<PerformActionEventData> OnPerformedAction{*this};
    Trigger<CardExtractedFromHandEventData> OnCardExtractedFromHand{*this};
    Trigger<CardDeployedEventData> OnCardDeployed{*this};
    Trigger<BallPassedEventData> OnBallPassed{*this};
    Trigger<TikiTakaPassCountUpdatedEventData> OnTikiTakaPassCountUpdated{*this};
    Trigger<CardMovedEventData> OnCardMoved{*this};
    Trigger<CardsSwappedEventData> OnCardsSwapped{*this};
    Trigger<AbilityUsedEventData> OnAbilityUsed{*this};
    Trigger<PlayerEndedTheirTurnEventData> OnPlayerEndedTheirTurn{*this};
    Trigger<AbilityTriggerRaisedEventData> OnAbilityTriggerRaised{*this};
    Trigger<AbilityFunctionRanOnTargetEventData> OnAbilityFunctionRanOnTarget{*this};
    Trigger<CardCleansedEventData> OnCardCleansed{*this};
    Trigger<CardExhaustedEventData> OnCardExhausted{*this};
    Trigger<CardRecalledEventData> OnCardRecalled{*this};
    Trigger<OnPlayerDeckRevitalizedEventData> OnPlayerDeckRevitalized{*this};
    Trigger<EffectAttachedEventData> OnEffectAttached{*this};
    Trigger<TimedEffectReducedEventData> OnTimedEffectReduced{*this};
    Trigger<PerRoundEffectResetEventData> OnPerRoundEffectReset{*this};
    Trigger<EffectDestroyedEventData> OnEffectDestroyed{*this};
    Trigger<AbilityTriggerFailedEventData> OnAbilityTriggerFailed{*this};
    Trigger<AbilityFormationFailedEventData> OnAbilityFormationFailed{*this};
    Trigger<AbilityFunctionFailedEventData> OnAbilityFunctionFailed{*this};
    Trigger<TraitFailedEventData> OnTraitFailed{*this};
    Trigger<DebugLogEventData> OnDebugLogGenerated{*this};
    Trigger<CardSetsInitializedEventData> OnCardSetsInitialized{*this};
    Trigger<PermissionsUpdatedEventData> OnPermissionsUpdated{*this};
    Trigger<DeckUpdatedEventData> OnDeckUpdated{*this};
    Trigger<DiscardPileUpdatedEventData> OnDiscardPileUpdated{*this};
    // Carries a summary of the board and is raised once an action is complete, not for each single
    // change within it.
    Trigger<BoardUpdatedEventData> OnBoardChanged{*this};
    Trigger<CardDrawnToSkillFlipEventData> OnCardDrawnToSkillFlip{*this};
    Trigger<FlowUpdatedEventData> OnFlowUpdated{*this};
    Trigger<ScoreboardUpdatedEventData> OnScoreboardChanged{*this};
    Trigger<PlayerHandUpdatedEventData> OnHandUpdated{*this};

private:
    void Stamp(EventData& event)
    {
        event.BattleId = m_BattleId;
        // One generator serves all the triggers, so the ids show the order in which events were
        // raised across the different kinds, even where they reach the outside in another order.
        event.EventId = m_EventIds.GenerateNewId();
    }

    IEventPublisher& m_OuterPublisher;
    QUuid m_BattleId;
    IncreasingIdGenerator m_EventIds;
};

}
