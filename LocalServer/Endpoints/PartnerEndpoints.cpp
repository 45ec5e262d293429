/*
 * Links a player's account to a partner's by means of a code. The /partner page, open without a
 * login, gets a new code each time, and the player sends a code to the link path, where it is
 * checked and used. The active campaigns carry the addresses of the partner page and the codes
 * page.
 */
#include "Endpoints/Endpoints.h"
#include "Endpoints/ForPlayer.h"
#include "Partners/Campaigns.h"
#include "Show/Contests.h"

using namespace OlvexApp;

namespace LocalServer {

// Host is the address by which the caller has reached this server, so the link works for that
// caller too.
QString PartnerPageFor(const HttpRequest& request) { return "http://" + request.Header("Host") + "/partner"; }

static HttpAnswer Link(const Game& game, const Account& player, const HttpRequest& request)
{
    const QString code = request.Json<LinkReqDTO>().Token;
    // The return type is spelled out because none can be deduced from a braced list. Check and
    // link share one change, and a fault returns before the code is used.
    return game.Economies.Change(player.Id, [&](PlayerEconomy& economy) -> HttpAnswer {
        if (const auto fault = game.PartnerCodes.FaultOf(economy, code))
            return {.Status = 400, .Body = JsonHelper::SerializeUTF8(CrossLinkBadResDTO{*fault, {}})};
        game.PartnerCodes.Link(economy, code);
        AddPoints(economy, EOlvexShowEventActions::FilimoLinked);
        // Read after Link has run. The message and the answer carry the same value.
        const ExternalLinkItem link{economy.LinkExpiry};
        game.Messages.Add(player.Id, EMessageContentType::ExternalLinkUpdated, link);
        return {.Body = JsonHelper::SerializeUTF8(link)};
    });
}

void AddPartnerEndpoints(Router& router, Game& game)
{
    router.Get("/partner", [&] { return PartnerPage(game.PartnerCodes.New(game.Clock.Now())); });
    router.Get("/api/v1/cross-promotion/active",
               ForPlayer(game, [&](const Account&, const HttpRequest& request) {
                   return CampaignsAt(game.Clock.Now(), PartnerPageFor(request), CodesPageFor(request));
               }));
    router.Post("/api/v1/filimo/link",
                ForPlayer(game, [&](const Account& player, const HttpRequest& request) {
                    return Link(game, player, request);
                }));
}

}
