#pragma once

#include "Game.h"
#include "Http/Router.h"

namespace LocalServer {

/// A handler for signed-in players. It takes the player's account and, where it needs more, the request.
template <class Handler>
auto ForPlayer(const Game& game, Handler handler)
{
    return [&game, handler = std::move(handler)](const HttpRequest& request) {
        const Account player = game.Players.SignedIn(request);
        if constexpr (std::is_invocable_v<const Handler&, const Account&, const HttpRequest&>)
            return handler(player, request);
        else
            return handler(player);
    };
}

/// The same for a call that pays, charges or can't be done twice. A player who has lost its answer, and so
/// repeats the call by its id, gets the first answer: nothing is done anew.
template <class Handler>
auto Once(const Game& game, Handler handler)
{
    return ForPlayer(
        game, [&game, handler = std::move(handler)](const Account& player, const HttpRequest& request) {
            return game.Answers.Answer(player.Id, request, [&] {
                return Router::AnswerOf([&] { return handler(player, request); });
            });
        });
}

}
