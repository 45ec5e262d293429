/*
 * Defines the events that report the course of a battle rather than a change to a single card.
 * Most derive from EventOf, which stamps the matching EventType and supplies the Is test that As
 * uses to cast a received event. PerformActionEventData stands apart: it serves two event types,
 * so it picks the type in its constructor and brings its own Is. The debug log message and the
 * console colours for it live here as well.
 */
#pragma once

#include "Contracts/BattleReconnectDto.h"
#include "Contracts/BattleResultDto.h"
#include "Contracts/EventData.h"
#include "Contracts/PlayerRequests.h"

/// Events of the battle as a whole: rounds, turns, actions and the end.
namespace BattleEngine {

struct RoundStartedEventData : EventOf<EventData, EventType::RoundStartedEvent>
{
    int RoundNumber = 0;
};
// The description names EventData, not the EventOf template in between, which adds no fields and
// has no description of its own.
BOOST_DESCRIBE_STRUCT(RoundStartedEventData, (EventData), (RoundNumber))

struct FlowUpdatedEventData : EventOf<EventData, EventType::FlowUpdatedEvent>
{
    Summary FlowSummary{};
};
BOOST_DESCRIBE_STRUCT(FlowUpdatedEventData, (EventData), (FlowSummary))

struct TurnStartedEventData : EventOf<TurnEventData, EventType::TurnStartedEvent>
{
    /// In seconds.
    float CurrentTurnTotalTime = 0;
    OlvexApp::DateTime CurrentTurnStartTime;
};
BOOST_DESCRIBE_STRUCT(TurnStartedEventData, (TurnEventData), (CurrentTurnTotalTime, CurrentTurnStartTime))

struct TurnEndedEventData : EventOf<TurnEventData, EventType::TurnEndedEvent>
{};
// Adds no fields: the player, turn number and flags all come from TurnEventData.
BOOST_DESCRIBE_STRUCT(TurnEndedEventData, (TurnEventData), ())

struct PlayerEndedTheirTurnEventData : EventOf<PlayerEventData, EventType::PlayerEndedTheirTurnEvent>
{};
BOOST_DESCRIBE_STRUCT(PlayerEndedTheirTurnEventData, (PlayerEventData), ())

/// Announces a player's action twice, before and after it is applied, each time with the whole state.
struct PerformActionEventData : PlayerEventData
{
    PlayerActionType PlayerAction;
    // Held through a pointer to the base, as each kind of action has its own request.
    std::shared_ptr<const IPlayerRequestDto> PlayerRequestDto;
    // Shared and const, so copying the event does not copy the whole state.
    std::shared_ptr<const BattleEngine::BattleReconnectDto> BattleReconnectDto;
    bool IsCompleted;

    // The flag decides the event type as well: true gives PerformedActionEvent, false
    // PerformingActionEvent. Setting both from one argument keeps IsCompleted and EventType in
    // agreement.
    PerformActionEventData(int playerId, QString playerName, PlayerActionType action,
                           std::shared_ptr<const IPlayerRequestDto> request,
                           std::shared_ptr<const BattleEngine::BattleReconnectDto> state, bool isCompleted)
        : PlayerEventData(isCompleted ? EventType::PerformedActionEvent : EventType::PerformingActionEvent,
                          playerId, std::move(playerName)),
          PlayerAction(action),
          PlayerRequestDto(std::move(request)),
          BattleReconnectDto(std::move(state)),
          IsCompleted(isCompleted)
    {}

    // As calls this, and PlayerEventData offers no such test. It must accept both types, or the
    // cast would return null for one of the two announcements.
    static constexpr bool Is(BattleEngine::EventType type)
    {
        return type == EventType::PerformingActionEvent || type == EventType::PerformedActionEvent;
    }
};
BOOST_DESCRIBE_STRUCT(PerformActionEventData, (PlayerEventData),
                      (PlayerAction, PlayerRequestDto, BattleReconnectDto, IsCompleted))

struct PlayerReceivedYellowCardEventData : EventOf<PlayerEventData, EventType::PlayerReceivedYellowCardEvent>
{
    int FinalNumberOfYellowCards = 0;
};
BOOST_DESCRIBE_STRUCT(PlayerReceivedYellowCardEventData, (PlayerEventData), (FinalNumberOfYellowCards))

struct ScoreboardUpdatedEventData : EventOf<EventData, EventType::ScoreboardUpdatedEvent>
{
    Summary ScoreboardSummary{};
};
BOOST_DESCRIBE_STRUCT(ScoreboardUpdatedEventData, (EventData), (ScoreboardSummary))

struct BattleFinishedEventData : EventOf<EventData, EventType::BattleFinishedEvent>
{
    BattleEngine::BattleResultDto BattleResultDto;
    BattleEngine::ScoreboardDto ScoreboardDto;
    RewardPrediction BattleRewardPredictionA{};
    RewardPrediction BattleRewardPredictionB{};

    // Covers the result only; the scoreboard and the predictions are not in the text.
    QString ToString() const { return BattleResultDto.ToString(); }
};
BOOST_DESCRIBE_STRUCT(BattleFinishedEventData, (EventData),
                      (BattleResultDto, ScoreboardDto, BattleRewardPredictionA, BattleRewardPredictionB))

BOOST_DEFINE_ENUM_CLASS(ConsoleColor, White, Green, Yellow, Red, Cyan)

struct DebugLogEventData : EventOf<EventData, EventType::DebugLogEvent>
{
    QString LogMessage;
    bool IsCritical = false;
    // Empty braces give the first member, White.
    ConsoleColor Color{};
};
BOOST_DESCRIBE_STRUCT(DebugLogEventData, (EventData), (LogMessage, IsCritical, Color))

}
