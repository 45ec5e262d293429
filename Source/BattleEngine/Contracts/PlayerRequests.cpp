#include "Contracts/PlayerRequests.h"

#include "JsonConversions.h"

using namespace BattleEngine;
using Kind = OlvexApp::JsonKind<IPlayerRequestDto>;

constinit const std::array<Kind, 9> OlvexApp::JsonFamily<IPlayerRequestDto>::Kinds{
    Kind::Of<ConnectRequestDto>("user-connect"),
    Kind::Of<DeployCardRequestDto>("deploy-card"),
    Kind::Of<PassTheBallRequestDto>("pass-the-ball"),
    Kind::Of<MoveCardRequestDto>("move-card"),
    Kind::Of<UseCardRequestDto>("use-card"),
    Kind::Of<EndTurnRequestDto>("end-turn"),
    Kind::Of<SurrenderRequestDto>("surrender"),
    Kind::Of<TurnTimeoutRequestDto>("turn-timeout"),
    Kind::Of<ForceReconnectRequestDto>("force-reconnect"),
};
