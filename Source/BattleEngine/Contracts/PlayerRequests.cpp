/*
 * Ties each request type to the name that stands for it in JSON, in the table declared by the
 * JsonFamily specialization.
 */
#include "Contracts/PlayerRequests.h"

#include "JsonConversions.h"

using namespace BattleEngine;
using Request = OlvexApp::JsonKind<IPlayerRequestDto>;

// A new request needs an entry here and a higher count both here and in the header.
constinit const std::array<Request, 9> OlvexApp::JsonFamily<IPlayerRequestDto>::Kinds{
    Request::Of<ConnectRequestDto>("user-connect"),
    Request::Of<DeployCardRequestDto>("deploy-card"),
    Request::Of<PassTheBallRequestDto>("pass-the-ball"),
    Request::Of<MoveCardRequestDto>("move-card"),
    Request::Of<UseCardRequestDto>("use-card"),
    Request::Of<EndTurnRequestDto>("end-turn"),
    Request::Of<SurrenderRequestDto>("surrender"),
    Request::Of<TurnTimeoutRequestDto>("turn-timeout"),
    Request::Of<ForceReconnectRequestDto>("force-reconnect"),
};
