#pragma once

#include "Game.h"
#include "Http/Router.h"

namespace LocalServer {

/// A handler for signed-in players. It takes the player's account and, where it needs more, the request.
///
/// A client that has lost an answer repeats the call with the same id. If the call has changed what a player
/// owns, the client gets the first answer: the handler doesn't run again.
template <class Handler>
auto ForPlayer(const Game& game, Handler handler)
{
    return [&game, handler = std::move(handler)](const HttpRequest& request) {
        const Account player = game.Players.SignedIn(request);
        const auto handle = [&] {
            if constexpr (std::is_invocable_v<const Handler&, const Account&, const HttpRequest&>)
                return handler(player, request);
            else
                return handler(player);
        };
        return game.Answers.Answer(player.Id, request, [&] { return Router::AnswerOf(handle); });
    };
}

}
