#pragma once

#include "Contracts/BattleReconnectDto.h"
#include "Contracts/ModeratorRequests.h"
#include "Contracts/PlayerRequests.h"

/// The recording of a battle: the state it began with, and every command that was applied to it or refused.
namespace BattleEngine {

struct BattleRecordedCommand
{
    int RecordId;
    RecordedCommandType Type;
    /// When the command was recorded, in ticks: a time stamp and no counter.
    std::int64_t SequenceId = OlvexApp::TicksOf(OlvexApp::UtcClock::now());

    BattleRecordedCommand(int recordId, RecordedCommandType type) : RecordId(recordId), Type(type) {}
    virtual ~BattleRecordedCommand() = default;

    OlvexApp::DateTime IssueDate() const { return OlvexApp::DateTimeFromTicks(SequenceId); }
};
BOOST_DESCRIBE_STRUCT(BattleRecordedCommand, (), (RecordId, Type, SequenceId))

template <class RequestDto, RecordedCommandType CommandType>
struct RecordedCommand : BattleRecordedCommand
{
    RequestDto Request;

    explicit RecordedCommand(int recordId = 0, RequestDto request = RequestDto())
        : BattleRecordedCommand(recordId, CommandType),
          Request(std::move(request))
    {}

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
    using Kind = JsonKind<BattleEngine::BattleRecordedCommand>;

    static constexpr const char* Discriminator = "$command";
    static constexpr Kind Kinds[] = {
        Kind::Of<BattleEngine::UserConnectRecordedCommand>("user-connect"),
        Kind::Of<BattleEngine::DeployCardRecordedCommand>("deploy-card"),
        Kind::Of<BattleEngine::PassTheBallRecordedCommand>("pass-the-ball"),
        Kind::Of<BattleEngine::MoveCardRecordedCommand>("move-card"),
        Kind::Of<BattleEngine::UseCardRecordedCommand>("use-card"),
        Kind::Of<BattleEngine::SurrenderRecordedCommand>("surrender"),
        Kind::Of<BattleEngine::EndTurnRecordedCommand>("end-turn"),
        Kind::Of<BattleEngine::PlayerTurnTimeoutRecordedCommand>("turn-timeout"),
        Kind::Of<BattleEngine::StartBattleRecordedCommand>("start-battle"),
        Kind::Of<BattleEngine::ScenarioRestartPlayerTurnRecordedCommand>("scenario-restart-player-turn"),
        Kind::Of<BattleEngine::ContinueBattleAfterDuelRecordedCommand>("continue-battle-after-duel"),
    };
};

namespace BattleEngine {

struct BattleRejectedCommand
{
    RecordedCommandRejectionPlace RejectionPlace{};
    QString RejectionReason;
    std::shared_ptr<const BattleRecordedCommand> RejectedCommand;

    static BattleRejectedCommand
    NewModeratorRejectedCommand(QString reason, std::shared_ptr<const BattleRecordedCommand> command);

    /// Records what a client reports as refused. Throws when a request of this kind isn't a player's action.
    static BattleRejectedCommand NewClientRejectedCommand(RecordedCommandType type,
                                                          const IPlayerRequestDto& request, QString reason,
                                                          int actionRequestId);
};
BOOST_DESCRIBE_STRUCT(BattleRejectedCommand, (), (RejectionPlace, RejectionReason, RejectedCommand))

/// Begins with a set-up or with the state of a running battle.
struct BattleRecord
{
    std::shared_ptr<const BattleEngine::BattleInitDto> BattleInitDto;
    std::shared_ptr<const BattleEngine::BattleReconnectDto> BattleReconnectDto;
    std::vector<std::shared_ptr<const BattleRecordedCommand>> BattleRecordedCommands;
    std::vector<BattleRejectedCommand> BattleRejectedCommands;
};
BOOST_DESCRIBE_STRUCT(BattleRecord, (),
                      (BattleInitDto, BattleReconnectDto, BattleRecordedCommands, BattleRejectedCommands))

}
