#pragma once

#include "Contracts/EffectDto.h"
#include "Contracts/Summary.h"
#include "DateTime.h"

#include <QString>
#include <QUuid>

#include <memory>

namespace BattleEngine {

/// The kinds of battle events. Their numbers are fixed, and so is every spelling.
BOOST_DEFINE_ENUM_CLASS(EventType, RoundStartedEvent, PLayerRoleUpdatedEvent, PlayerGkRightsUpdatedEvent,
                        EffectAttachedEvent, TimedEffectReducedEvent, PerRoundEffectResetEvent,
                        EffectDestroyedEvent, CardTriggerRaisedEvent, FunctionRanOnTargetEvent,
                        CardsDrawnToHandEvent, EnergyUpdatedEvent, TurnStartedEvent, TurnEndedEvent,
                        PlayerReceivedYellowCardEvent, DuelCompletedEvent, CardDiscardedFromSlotEvent,
                        GoalScoredEvent, CardDiscardedFromSkillFlipEvent, BoardPositionUpdatedEvent,
                        BallClaimedEvent, CounterAttackedEvent, GoalOpportunityCreatedEvent,
                        PlayerEndedTheirTurnEvent, AbilityTriggerFailedEvent, AbilityFormationFailedEvent,
                        AbilityFunctionFailedEvent, TraitFailedEvent, ResilientCardAppliedEvent,
                        CardExtractedFromHandEvent, CardDeployedEvent, BallPassedEvent, CardMovedEvent,
                        CardsSwappedEvent, TikiTakaPassCountUpdatedEvent, AbilityUsedEvent, CardCleansedEvent,
                        CardExhaustedEvent, CardRecalledEvent, PlayerDeckRevitalizedEvent,
                        BattleFinishedEvent, BoardUpdatedEvent, CardDrawnToSkillFlipEvent,
                        CardSetsInitializedEvent, DebugLogEvent, DeckUpdatedEvent, DiscardPileUpdatedEvent,
                        FlowUpdatedEvent, PermissionsUpdatedEvent, ScoreboardUpdatedEvent, HandUpdatedEvent,
                        PerformingActionEvent, PerformedActionEvent)

/// One change of a battle. The publisher sets `BattleId` and `EventId`. From then on, the record is shared
/// and must not change. The summaries in some events are for debugging: no rule reads them.
struct EventData
{
    QUuid BattleId;
    /// Counts the events of a battle from 1. 0 until the event is published.
    int EventId = 0;
    BattleEngine::EventType EventType;
    /// When the record was made, in ticks: a time stamp and no counter. `EventId` tells which event was
    /// raised first, not which arrives first.
    std::int64_t SequenceId = OlvexApp::TicksOf(OlvexApp::UtcClock::now());
    /// Always 0. Nothing uses it.
    int ActionRequestId = 0;

    explicit EventData(BattleEngine::EventType type) : EventType(type) {}

    OlvexApp::DateTime IssueDate() const { return OlvexApp::DateTimeFromTicks(SequenceId); }
};
BOOST_DESCRIBE_STRUCT(EventData, (), (BattleId, EventId, EventType, SequenceId, ActionRequestId))

/// An event as the code outside the engine gets it: read-only.
using IBattleEvent = const EventData;

struct PlayerEventData : EventData
{
    int PlayerId;
    QString PlayerName;

    PlayerEventData(BattleEngine::EventType type, int playerId, QString playerName)
        : EventData(type),
          PlayerId(playerId),
          PlayerName(std::move(playerName))
    {}
};
BOOST_DESCRIBE_STRUCT(PlayerEventData, (EventData), (PlayerId, PlayerName))

struct CardEventData : PlayerEventData
{
    int CardId;

    CardEventData(BattleEngine::EventType type, int playerId, QString playerName, int cardId)
        : PlayerEventData(type, playerId, std::move(playerName)),
          CardId(cardId)
    {}
};
BOOST_DESCRIBE_STRUCT(CardEventData, (PlayerEventData), (CardId))

/// Something that a card was meant to do and could not.
struct CardFailedEventData : CardEventData
{
    using CardEventData::CardEventData;
};
BOOST_DESCRIBE_STRUCT(CardFailedEventData, (CardEventData), ())

struct EffectEventData : CardEventData
{
    std::shared_ptr<const BattleEngine::EffectDto> EffectDto;

    EffectEventData(BattleEngine::EventType type, int playerId, QString playerName, int cardId,
                    std::shared_ptr<const BattleEngine::EffectDto> effectDto)
        : CardEventData(type, playerId, std::move(playerName), cardId),
          EffectDto(std::move(effectDto))
    {}
};
BOOST_DESCRIBE_STRUCT(EffectEventData, (CardEventData), (EffectDto))

struct TurnEventData : EventData
{
    int CurrentPlayerId;
    bool IsFastTurn;
    int TurnNumber;
    /// The player could do nothing in this turn.
    bool IsNoAction;

    TurnEventData(BattleEngine::EventType type, int currentPlayerId, bool isFastTurn, int turnNumber,
                  bool isNoAction)
        : EventData(type),
          CurrentPlayerId(currentPlayerId),
          IsFastTurn(isFastTurn),
          TurnNumber(turnNumber),
          IsNoAction(isNoAction)
    {}
};
BOOST_DESCRIBE_STRUCT(TurnEventData, (EventData), (CurrentPlayerId, IsFastTurn, TurnNumber, IsNoAction))

/// The base of each concrete event, which fixes its type. Its constructor takes the values of `Base`, in
/// braces of their own, and then those that the event adds:
///     CardMovedEventData{{playerId, playerName}, cardId, originSlotId, destinationSlotId}
template <class Base, EventType Type>
struct EventOf : Base
{
    template <class... Args>
    requires std::is_constructible_v<Base, BattleEngine::EventType, Args...> EventOf(Args&&... args)
        : Base(Type, std::forward<Args>(args)...)
    {}

    static constexpr bool Is(BattleEngine::EventType type) { return type == Type; }
};

/// Casts an event to its concrete type. Null if it has another type.
template <class T>
const T* As(IBattleEvent& event)
{
    return T::Is(event.EventType) ? static_cast<const T*>(&event) : nullptr;
}

}
