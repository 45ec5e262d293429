#pragma once

#include "Endpoints/ForPlayer.h"

namespace LocalServer {

/// A handler that answers what `view` returns for the caller's economy.
template <class View>
auto Show(const Game& game, View view)
{
    return ForPlayer(game, [&game, view](const Account& player) {
        return std::invoke(view, game.Economies.Of(player.Id));
    });
}

/// Lets `operation` change the economy of the player who asks. It takes the request's body.
template <class Answer, class Body>
auto Change(const Game& game, Answer (*operation)(PlayerEconomy& economy, const Body& body))
{
    return ForPlayer(game, [&game, operation](const Account& player, const HttpRequest& request) {
        const auto body = request.Json<Body>();
        return game.Economies.Change(player.Id,
                                     [&](PlayerEconomy& economy) { return operation(economy, body); });
    });
}

}
