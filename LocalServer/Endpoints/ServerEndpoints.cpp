#include "Accounts/Provinces.h"
#include "Catalogue/Printed/PrintedCards.h"
#include "Endpoints/Endpoints.h"
#include "Endpoints/ForPlayer.h"
#include "HashUtil.h"
#include "Http/WebPage.h"
#include "Media/AssetBundles.h"
#include "News/News.h"
#include "RestAPI/AssetBundleRecords.h"
#include "RestAPI/ServerRecords.h"

using namespace OlvexApp;
using namespace OlvexApp::RestAPI::Server;

namespace LocalServer {

static constexpr char CodesPath[] = "/codes", PeoplePath[] = "/people/";

QString CodesPageFor(const HttpRequest& request) { return "http://" + request.Header("Host") + CodesPath; }

/// Without most of the numbers, for which clients have built-in values.
static ConfigResp ConfigFor(const HttpRequest& request)
{
    const QString partners = PartnerPageFor(request);
    const QString people = "http://" + request.Header("Host") + PeoplePath;
    return {{
        {"battle.deck-size", "20"},
        // By tier, and there by pack: it is promoted as long as the player has fewer of its cards.
        {"card-set-promote-targets", R"({"1":[7,7,7],"2":[7,7,7],"3":[7,7,7]})"},
        {"link-support", people},
        {"link-whatsapp", people},
        {"link-telegram", people},
        {"link-instagram", people},
        {"link-eitaa", people},
        {"link-rubika", people},
        {"link-olvexshop", CodesPageFor(request)},
        {"link-filimo", partners},
        {"link-digikala", CodesPageFor(request)},
        {"olvexshow-watch-video", partners},
        // Players send it to friends, who can't reach this server.
        {"link-storepage-android-myket", "https://myket.olvex.example/app"},
        {"link-comment-android-myket", people},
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

/// In place of the support, the game's channels and the app store.
static HttpAnswer PeoplePage()
{
    return WebPage("بیرون زمین", "news/team/friends.png", R"(<h1>این‌جا بیرون زمینه!</h1>
<p>این بازی با سرور همین دستگاه کار می‌کنه. پشتیبانی، کانال‌ها و صفحهٔ نظرها این‌جا سایت ندارن، برای همین این صفحه به‌جاشون باز می‌شه.</p>
<p>برگرد توی زمین، تیمت منتظرته!</p>
)");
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
    router.Get(CodesPath, [&] { return CodesPage(game.PrintedCodes.FreeCodes(12)); });
    router.Get(PeoplePath, &PeoplePage);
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
