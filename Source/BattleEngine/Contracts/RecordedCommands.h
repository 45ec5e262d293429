/*
 * Wraps a request in a record that adds an id, a command type and the time of recording. One
 * template serves every command that carries a request, and the aliases below fix its request type
 * and its RecordedCommandType together. The JsonFamily specialization at the end declares the
 * table by which a command is told from its siblings in JSON.
 */
#pragma once

#include "Contracts/ModeratorRequests.h"
#include "Contracts/PlayerRequests.h"

namespace BattleEngine {

/// A command as the recording of a battle keeps it. Nothing uses it yet.
struct BattleRecordedCommand
{
    int RecordId;
    RecordedCommandType Type;
    /// When the command was recorded, in ticks: a time stamp and no counter.
    std::int64_t SequenceId = OlvexApp::TicksOf(OlvexApp::UtcClock::now());

    // Construction also stamps SequenceId with the present time. A command rebuilt from stored
    // data therefore has its old time only once SequenceId has been overwritten.
    BattleRecordedCommand(int recordId, RecordedCommandType type) : RecordId(recordId), Type(type) {}
    virtual ~BattleRecordedCommand() = default;

    // Derived from SequenceId at each call, so the two can't disagree.
    OlvexApp::DateTime IssueDate() const { return OlvexApp::DateTimeFromTicks(SequenceId); }
};
BOOST_DESCRIBE_STRUCT(BattleRecordedCommand, (), (RecordId, Type, SequenceId))

template <class RequestDto, RecordedCommandType CommandType>
struct RecordedCommand : BattleRecordedCommand
{
    RequestDto Request;

    // The type comes from the template argument and can't be passed in wrongly. The default
    // arguments allow a command to be created empty and filled afterwards.
    explicit RecordedCommand(int recordId = 0, RequestDto request = RequestDto())
        : BattleRecordedCommand(recordId, CommandType),
          Request(std::move(request))
    {}

    // The description stands inside the class because this is a template, and the macro used
    // outside a struct needs a concrete type.
    BOOST_DESCRIBE_CLASS(RecordedCommand, (BattleRecordedCommand), (Request), (), ())
};

using UserConnectRecordedCommand = RecordedCommand<ConnectRequestDto, RecordedCommandType::UserConnect>;
using DeployCardRecordedCommand = RecordedCommand<DeployCardRequestDto, RecordedCommandType::DeployCard>;
using PassTheBallRecordedCommand = RecordedCommand<PassTheBallRequestDto, RecordedCommandType::PassTheBall>;
using MoveCardRecordedCommand = RecordedCommand<MoveCardRequestDto, RecordedCommandType::MoveCard>;
using UseCardRecordedCommand = RecordedCommand<UseCardRequestDto, RecordedCommandType::UseCard>;
using SurrenderRecordedCommand = RecordedCommand<SurrenderRequestDto, RecordedCommandType::Surrender>;
using EndTurnRecordedCommand = RecordedCommand<EndTurnRequestDto, RecordedCommandType::EndTurn>;
using PlayerTurnTimeoutRecordedCommand =
    RecordedCommand<TurnTimeoutRequestDto, RecordedCommandType::PlayerTurnTimeout>;
using ScenarioRestartPlayerTurnRecordedCommand =
    RecordedCommand<ScenarioRestartPlayerTurnRequestDto, RecordedCommandType::ScenarioRestartPlayerTurn>;
using ContinueBattleAfterDuelRecordedCommand =
    RecordedCommand<ContinueBattleAfterDuelRequestDto, RecordedCommandType::ContinueBattleAfterDuel>;

// Carries no request, so it derives from the base directly and not through the template.
struct StartBattleRecordedCommand : BattleRecordedCommand
{
    explicit StartBattleRecordedCommand(int recordId = 0)
        : BattleRecordedCommand(recordId, RecordedCommandType::StartBattle)
    {}
};
BOOST_DESCRIBE_STRUCT(StartBattleRecordedCommand, (BattleRecordedCommand), ())

}

template <>
struct OlvexApp::JsonFamily<BattleEngine::BattleRecordedCommand>
{
    static constexpr const char* Discriminator = "$command";
    // Defined in the .cpp file, where the count has to be the same.
    static const std::array<JsonKind<BattleEngine::BattleRecordedCommand>, 11> Kinds;
};
