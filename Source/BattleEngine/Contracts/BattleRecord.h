#pragma once

#include "Contracts/BattleReconnectDto.h"
#include "Contracts/RecordedCommands.h"

namespace BattleEngine {

struct BattleRejectedCommand
{
    RecordedCommandRejectionPlace RejectionPlace{};
    QString RejectionReason;
    std::shared_ptr<const BattleRecordedCommand> RejectedCommand;

    static BattleRejectedCommand
    NewModeratorRejectedCommand(QString reason, std::shared_ptr<const BattleRecordedCommand> command);

    /// Records what a client has refused its player. Throws when the request is no action of this type.
    static BattleRejectedCommand NewClientRejectedCommand(RecordedCommandType type,
                                                          const IPlayerRequestDto& request, QString reason,
                                                          int actionRequestId);
};
BOOST_DESCRIBE_STRUCT(BattleRejectedCommand, (), (RejectionPlace, RejectionReason, RejectedCommand))

/// The recording of a battle. It begins either with a set-up or with the state of a running battle. Nothing
/// uses it yet.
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
