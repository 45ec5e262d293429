/*
 * Shows a signed-in player the avatars, all of which count as owned, and stores the chosen one in
 * the player's account.
 */
#include "Accounts/Avatars.h"
#include "CollectionHelper.h"
#include "Endpoints/Endpoints.h"
#include "Endpoints/ForPlayer.h"
#include "RestAPI/AvatarsRecords.h"

using namespace OlvexApp;
using namespace OlvexApp::RestAPI::Avatars;

namespace LocalServer {

namespace {

struct AvatarChange
{
    int Id = 0;
};
BOOST_DESCRIBE_STRUCT(AvatarChange, (), (Id))

}

static ListResp List(const Account& player)
{
    ListResp list{.ActiveId = player.Avatar, .Items = Avatars()};
    for (const auto& avatar : list.Items) list.OwnedItems.push_back(avatar->Id);
    return list;
}

static ChangeResp Change(const Accounts& players, Account player, int avatar)
{
    // Ids count from 1, so id 1 is tested as index 0, and an id left at 0 as index -1. The check
    // comes before the save, so a failed change leaves the account as it was.
    if (!CollectionHelper::InRange(Avatars(), avatar - 1)) return {.Status = false};
    player.Avatar = avatar;
    players.Save(player);
    return {.Status = true};
}

void AddAvatarEndpoints(Router& router, Game& game)
{
    router.Get("/api/v1/avatars/list", ForPlayer(game, &List));
    router.Put("/api/v1/avatars/change",
               ForPlayer(game, [&](const Account& player, const HttpRequest& request) {
                   return Change(game.Players, player, request.Json<AvatarChange>().Id);
               }));
}

}
