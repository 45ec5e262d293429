/*
 * Sends a signed-in player the lottery that is current for that player. The record takes it by
 * shared pointer, hence the make_shared.
 */
#include "Endpoints/Endpoints.h"
#include "Endpoints/ForPlayer.h"
#include "RestAPI/EventRecords.h"

using namespace OlvexApp;

namespace LocalServer {

void AddLotteryEndpoints(Router& router, Game& game)
{
    router.Get("/api/v1/lottery/recent", ForPlayer(game, [&](const Account& player) {
                   const auto present = std::make_shared<LotteryModel>(game.Lotteries.CurrentFor(player.Id));
                   return RestAPI::Lottery::LotteryRecentDto{{present}};
               }));
}

}
