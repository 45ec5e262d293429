/*
 * Shows contests and takes choices in the fan poll. The active contests have a path of their own,
 * while the route that ends in a slash leaves the rest of its path to ViewOfContest, which reads
 * the contest and the view from it. The poll's calls go to game.FanPoll with the player's id.
 */
#include "Endpoints/Endpoints.h"
#include "Endpoints/ForEconomy.h"
#include "Show/Contests.h"

using namespace OlvexApp;

namespace LocalServer {

namespace {

/// A choice in the `FanPoll`.
struct ChosenSide
{
    EFanSide Side{};
};
BOOST_DESCRIBE_STRUCT(ChosenSide, (), (Side))

}

/// Such as "/api/v1/olvex-show/17/leaderboard".
static HttpAnswer ViewOfContest(const Game& game, const Account& player, const HttpRequest& request)
{
    // The leading slash makes part 0 empty, so in the example above part 4 is 17 and part 5 is
    // leaderboard. Past the end, value gives an empty string, so a path that is too short ends in
    // the 404.
    const QStringList path = request.Path().split('/');
    const int contest = path.value(4).toInt();
    const PlayerEconomy economy = game.Economies.Of(player.Id);
    // AnswerOf makes an HttpAnswer of whatever the view returns, so both views fit this function's
    // return type.
    if (path.value(5) == "leaderboard")
        return Router::AnswerOf([&] { return ContestTableFor(player, economy, contest); });
    if (path.value(5) == "winners")
        return Router::AnswerOf([&] { return ContestWinnersFor(player, economy, contest); });
    throw HttpRefusal(404, QStringLiteral("There is nothing here."));
}

void AddShowEndpoints(Router& router, Game& game)
{
    router.Get("/api/v1/olvex-show/active", Show(game, &ContestsFor));
    router.Get("/api/v1/olvex-show/", ForPlayer(game, [&](const Account& player, const HttpRequest& request) {
                   return ViewOfContest(game, player, request);
               }));
    router.Get("/api/v1/choose-your-side/status",
               ForPlayer(game, [&](const Account& player) { return game.FanPoll.StateFor(player.Id); }));
    router.Post("/api/v1/choose-your-side/choose",
                ForPlayer(game, [&](const Account& player, const HttpRequest& request) {
                    game.FanPoll.Choose(player.Id, request.Json<ChosenSide>().Side);
                }));
}

}
