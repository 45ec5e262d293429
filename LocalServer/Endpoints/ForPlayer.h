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

/// Like `ForPlayer`, for a call that pays, charges or can't be done twice. A client that has lost the answer
/// repeats the call with the same id, and gets the first answer: the handler doesn't run again.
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
