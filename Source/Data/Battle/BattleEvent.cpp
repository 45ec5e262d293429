#include "Battle/BattleEvent.h"

#include "Contracts/AbilityEvents.h"
#include "Contracts/BoardEvents.h"
#include "Contracts/FlowEvents.h"
#include "Contracts/PlayerEvents.h"
#include "EventHub.h"
#include "JsonHelper.h"
#include "Settings/GlobalData.h"

using namespace BattleEngine;

namespace OlvexApp {

template <class... Events, class Use>
static void VisitAs(IBattleEvent& event, Use use)
{
    const auto isUsed = [&](const auto* record) { return record && (use(*record), true); };
    (void)(isUsed(As<Events>(event)) || ...);
}

/// Calls `use` with the record that the event is.
template <class Use>
static void Visit(IBattleEvent& event, Use use)
{
    VisitAs<AbilityFormationFailedEventData, AbilityFunctionFailedEventData,
            AbilityFunctionRanOnTargetEventData, AbilityTriggerFailedEventData, AbilityTriggerRaisedEventData,
            AbilityUsedEventData, BallClaimedEventData, BallPassedEventData, BattleFinishedEventData,
            BoardPositionUpdatedEventData, BoardUpdatedEventData, CardCleansedEventData,
            CardDeployedEventData, CardDiscardedFromSkillFlipEventData, CardDiscardedFromSlotEventData,
            CardDrawnToSkillFlipEventData, CardExhaustedEventData, CardExtractedFromHandEventData,
            CardMovedEventData, CardRecalledEventData, CardSetsInitializedEventData,
            CardsDrawnToHandEventData, CardsSwappedEventData, CounterAttackEventData, DebugLogEventData,
            DeckUpdatedEventData, DiscardPileUpdatedEventData, DuelCompletedEventData,
            EffectAttachedEventData, EffectDestroyedEventData, EnergyUpdatedEventData, FlowUpdatedEventData,
            GoalOpportunityCreatedEventData, GoalScoredEventData, OnPlayerDeckRevitalizedEventData,
            PerRoundEffectResetEventData, PerformActionEventData, PermissionsUpdatedEventData,
            PlayerEndedTheirTurnEventData, PlayerGkSlotUpdatedEventData, PlayerHandUpdatedEventData,
            PlayerReceivedYellowCardEventData, PlayerRoleUpdatedEventData, ResilientCardAppliedEventData,
            RoundStartedEventData, ScoreboardUpdatedEventData, TikiTakaPassCountUpdatedEventData,
            TimedEffectReducedEventData, TraitFailedEventData, TurnEndedEventData, TurnStartedEventData>(
        event, use);
}

void BattleEvent::Publish() const
{
    Visit(*EventData, []<class T>(const T& record) { EventHub<T>::Publish(record); });
}

void BattleEngineEventRelay::PublishEvent(std::shared_ptr<IBattleEvent> event)
{
    Log::Trace(QStringLiteral("[BattleEngine] Event %1(%2)%3")
                   .arg(EnumName(event->EventType), QString::number(event->EventId), EventText(*event)));
    EventHub<BattleEvent>::Publish({std::move(event)});
}

QString EventText(IBattleEvent& event)
{
    QString text;
    if (!GlobalData::Get().Debug.LogEventHub) return text;
    Visit(event, [&](const auto& record) { text = u'\n' + JsonHelper::Serialize(record); });
    return text;
}

}
