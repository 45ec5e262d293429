/*
 * Creates the records of commands that were refused, either by the moderator or by a client. The
 * moderator's variant receives a finished command, while the client's variant first turns the
 * player's request into one through Record and RecordAs. Those two report a mismatch as null, and
 * NewClientRejectedCommand turns that null into an exception.
 */
#include "Contracts/BattleRecord.h"

#include "Exceptions.h"
#include "TypeName.h"

namespace BattleEngine {

// Binds a request class to its command type at compile time. The pointer form of dynamic_cast
// gives null instead of throwing when the request is of another class.
template <class RequestDto, RecordedCommandType Type>
static std::shared_ptr<const BattleRecordedCommand> RecordAs(int recordId, const IPlayerRequestDto& request)
{
    const auto* typed = dynamic_cast<const RequestDto*>(&request);
    return typed ? std::make_shared<RecordedCommand<RequestDto, Type>>(recordId, *typed) : nullptr;
}

static std::shared_ptr<const BattleRecordedCommand> Record(RecordedCommandType type, int recordId,
                                                           const IPlayerRequestDto& request)
{
    using enum RecordedCommandType;
    switch (type) {
    case UserConnect: return RecordAs<ConnectRequestDto, UserConnect>(recordId, request);
    case DeployCard: return RecordAs<DeployCardRequestDto, DeployCard>(recordId, request);
    case PassTheBall: return RecordAs<PassTheBallRequestDto, PassTheBall>(recordId, request);
    case MoveCard: return RecordAs<MoveCardRequestDto, MoveCard>(recordId, request);
    case UseCard: return RecordAs<UseCardRequestDto, UseCard>(recordId, request);
    case Surrender: return RecordAs<SurrenderRequestDto, Surrender>(recordId, request);
    case EndTurn: return RecordAs<EndTurnRequestDto, EndTurn>(recordId, request);
    // These commands have no player request to record here, so they leave the switch and give
    // null.
    case PlayerTurnTimeout:
    case StartBattle:
    case ScenarioRestartPlayerTurn:
    case ContinueBattleAfterDuel: break;
    }
    return nullptr;
}

// Stores the command as it is, without a check for null.
BattleRejectedCommand
BattleRejectedCommand::NewModeratorRejectedCommand(QString reason,
                                                   std::shared_ptr<const BattleRecordedCommand> command)
{
    return {RecordedCommandRejectionPlace::RejectedByModerator, std::move(reason), std::move(command)};
}

BattleRejectedCommand BattleRejectedCommand::NewClientRejectedCommand(RecordedCommandType type,
                                                                      const IPlayerRequestDto& request,
                                                                      QString reason, int actionRequestId)
{
    // The id of the action request serves as the record id. The result is null if the type has no
    // request, or if the two don't match, such as MoveCard with an EndTurnRequestDto.
    auto command = Record(type, actionRequestId, request);
    if (!command) {
        throw OlvexApp::InvalidOperationException(
            QStringLiteral("Unsupported request type for client rejection: ") +
            OlvexApp::TypeName(typeid(request)).section(QStringLiteral("::"), -1));
    }
    return {RecordedCommandRejectionPlace::RejectedByClient, std::move(reason), std::move(command)};
}

}
