/*
 * Lets a player read messages, either as an overview or as a range chosen by values in the query.
 * Both come from game.Messages by the player's id.
 */
#include "Endpoints/Endpoints.h"
#include "Endpoints/ForPlayer.h"

#include <QUrlQuery>

namespace LocalServer {

static MessageBoxes::Range RangeOf(const HttpRequest& request)
{
    const QUrlQuery query(request.Url);
    // toInt gives 0 for a value that is missing or isn't a number, so no query is refused here,
    // and GetRange has to deal with the zeros.
    const auto number = [&](const char* name) { return query.queryItemValue(name).toInt(); };
    return {number("minId"), number("maxId"), number("count"),
            MessageBoxes::EMessageContentType(number("ContentType"))};
}

void AddMessengerEndpoints(Router& router, Game& game)
{
    router.Get("/api/v1/messenger/message/overview",
               ForPlayer(game, [&](const Account& player) { return game.Messages.Overview(player.Id); }));
    router.Get("/api/v1/messenger/message/get-range",
               ForPlayer(game, [&](const Account& player, const HttpRequest& request) {
                   return game.Messages.GetRange(player.Id, RangeOf(request));
               }));
}

}
