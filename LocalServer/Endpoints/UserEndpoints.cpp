#include "Endpoints/Endpoints.h"
#include "Endpoints/ForPlayer.h"
#include "RestAPI/UserRecords.h"

using namespace OlvexApp;
using namespace OlvexApp::RestAPI::User;

namespace LocalServer {

namespace {

struct AgeAndProvince
{
    int Age = 0;
    int Province = 0;
};
BOOST_DESCRIBE_STRUCT(AgeAndProvince, (), (Age, Province))

}

/// Only the first answer counts.
static BoolStatusResp UpdateAgeAndProvince(const Game& game, Account player, const AgeAndProvince& told)
{
    if (player.Age) return {.Success = false};
    player.Age = told.Age;
    player.Province = told.Province;
    game.Players.Save(player);
    return {.Success = true};
}

void AddUserEndpoints(Router& router, Game& game)
{
    router.Put("/api/v1/user/update-ap", Once(game, [&](const Account& player, const HttpRequest& request) {
                   return UpdateAgeAndProvince(game, player, request.Json<AgeAndProvince>());
               }));
}

}
