#include "Battle/BattleHub.h"

#include "Log.h"

using namespace BattleEngine;
using namespace OlvexApp;

namespace LocalServer {

static BattleModerator& FindBattle(Battles& battles, const QUuid& battleId, const HubConnection& caller,
                                   const IPlayerRequestDto& request)
{
    BattleModerator* battle = battles.Find(battleId);
    if (!battle || !battle->IsPlayedBy(caller.PlayerId()))
        throw ArgumentException(QStringLiteral("You don't play this battle."));
    if (request.IssuerPlayerId != caller.PlayerId())
        throw ArgumentException(QStringLiteral("You can't speak for another player."));
    return *battle;
}

void AddBattleMethods(Hub& hub, Battles& battles)
{
    hub.On("Connect", [&](HubConnection& caller, const QUuid& battleId, const ConnectRequestDto& request) {
        const BattleModerator* battle = battles.Find(battleId);
        if (!battle) return MatchStartResult::Failed;
        return FindBattle(battles, battleId, caller, request)
            .Connect(request, {&caller, [&caller](const QString& message, const RawJson& contents) {
                                   caller.SendRaw(message, {contents});
                               }});
    });

    const auto add = [&]<class Request, class Result>(const QString& method,
                                                      Result (BattleModerator::*act)(const Request&)) {
        hub.On(method, [&battles, act](HubConnection& caller, const QUuid& battleId, const Request& request) {
            (FindBattle(battles, battleId, caller, request).*act)(request);
        });
    };
    add("DeployCard", &BattleModerator::DeployCard);
    add("PassTheBall", &BattleModerator::PassTheBall);
    add("MoveCard", &BattleModerator::MoveCard);
    add("UseCard", &BattleModerator::UseCard);
    add("EndPlayerTurn", &BattleModerator::EndPlayerTurn);
    add("Surrender", &BattleModerator::Surrender);

    // The client itself has refused an action of its player. The battle hasn't changed, but this may show a
    // fault in the client.
    hub.On("ClientRejectedCommand", [](HubConnection& caller, const QUuid&, const RawJson& request,
                                       RecordedCommandType type, const QString& reason) {
        Log::Trace(QStringLiteral("[Battle] Player %1 was refused %2 by the own client: %3 %4")
                       .arg(caller.PlayerId())
                       .arg(EnumName(type), reason.left(300), QString(request.Text().left(300))));
    });
}

void AddBattleControl(Router& router, Battles& battles)
{
    router.Post("/control/battles",
                [&](const HttpRequest& request) { battles.Options = request.Json<BattleOptions>(); });
}

}
