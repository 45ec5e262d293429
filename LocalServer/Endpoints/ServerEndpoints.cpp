#include "Accounts/Provinces.h"
#include "Catalogue/Printed/PrintedCards.h"
#include "Endpoints/Endpoints.h"
#include "Endpoints/ForPlayer.h"
#include "HashUtil.h"
#include "Media/AssetBundles.h"
#include "News/News.h"
#include "RestAPI/AssetBundleRecords.h"
#include "RestAPI/ServerRecords.h"

using namespace OlvexApp;
using namespace OlvexApp::RestAPI::Server;

namespace LocalServer {

static constexpr char CodesPath[] = "/codes";

QString CodesPageFor(const HttpRequest& request) { return "http://" + request.Header("Host") + CodesPath; }

/// Only the settings for which clients have no built-in value.
static ConfigResp ConfigFor(const HttpRequest& request)
{
    const QString partners = PartnerPageFor(request);
    return {{
        {"battle.deck-size", "20"},
        // By tier, and there by pack: it is promoted as long as the player has fewer of its cards.
        {"card-set-promote-targets", R"({"1":[7,7,7],"2":[7,7,7],"3":[7,7,7]})"},
        {"link-support", "https://support.olvex.example/"},
        {"link-whatsapp", "https://whatsapp.olvex.example/"},
        {"link-telegram", "https://telegram.olvex.example/"},
        {"link-olvexshop", CodesPageFor(request)},
        {"link-instagram", "https://instagram.olvex.example/"},
        {"link-filimo", partners},
        {"link-digikala", CodesPageFor(request)},
        {"olvexshow-watch-video", partners},
        {"link-storepage-android-myket", "https://myket.olvex.example/app"},
        {"link-comment-android-myket", "https://myket.olvex.example/comment/"},
        {"feature.shop", "1"},
        {"feature.draft", "1"},
        // Offers cost money, and nothing is sold for money here.
        {"feature.offer", "0"},
        {"feature.olvexshow", "1"},
        {"feature.lottery", "1"},
        {"feature.promotion", "1"},
    }};
}

/// Computed from the catalogue of printed cards: when it changes, so does the number, and clients fetch the
/// catalogue again. Clients begin with 1.
static int PatchNumber()
{
    constexpr unsigned first = 2;
    static const unsigned hash = HashUtil::Fnv32(std::span(Catalogue::PrintedCardsJson()));
    return int(hash % (std::numeric_limits<int>::max() - first + 1) + first);
}

static NewsResp NewsToday(const Game& game, const HttpRequest& request)
{
    return {NewsOf(game.Clock.Now(), game.PrintedCodes.FreeSamples(), CodesPageFor(request))};
}

static void Rate(const Accounts& players, Account player, const RateRequestDTO& rating)
{
    if (!rating.Submit) return;
    player.IsRated = true;
    players.Save(player);
}

void AddServerEndpoints(Router& router, Game& game)
{
    router.Get("/api/v1/server/config", &ConfigFor);
    router.Get("/api/v1/server/status", [] { return StatusResp(); });
    router.Get("/api/v1/server/ping", [&] { return game.Clock.Now(); });
    router.Get("/api/v1/server/patch-notes", [] { return PatchNoteResp{.PatchNo = PatchNumber()}; });
    router.Get("/api/v1/server/news", [&](const HttpRequest& request) { return NewsToday(game, request); });
    router.Get(CodesPath, [&] {
        return HttpAnswer{.Body = CodesPage(game.PrintedCodes.FreeCodes(12)),
                          .ContentType = "text/html; charset=utf-8"};
    });
    router.Get("/api/v1/server/provinces", [] { return ProvincesResp{Provinces()}; });
    router.Post("/api/v1/server/rate",
                ForPlayer(game, [&](const Account& player, const HttpRequest& request) {
                    Rate(game.Players, player, request.Json<RateRequestDTO>());
                }));
    router.Get("/api/v1/server/asset-bundle-manifest",
               ForPlayer(game, [](const Account&, const HttpRequest&) {
                   return BundleManifestNameDto{AssetBundles::ManifestFileName()};
               }));
    router.Get("/api/v1/server/checksums", [&] {
        return HttpAnswer{.Body = game.Media.Checksums(game.Clock.Now()),
                          .ContentType = "text/plain; charset=utf-8"};
    });
}

}
