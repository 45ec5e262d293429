/*
 * Serves printed cards, battle cards and card sets, and lets players redeem codes and buy sets.
 * The two catalogues are the same for everyone, while album, library and sets are worked out from
 * the caller's economy. Whatever changes an economy goes through game.Economies.Change, either by
 * the Change helper or directly, as in redeeming, which has a second step outside the economy.
 */
#include "Catalogue/Catalogue.h"
#include "Catalogue/Printed/PrintedCards.h"
#include "CollectionHelper.h"
#include "Economy/CardPacks.h"
#include "Economy/Numbers.h"
#include "Endpoints/Endpoints.h"
#include "Endpoints/ForEconomy.h"

using namespace OlvexApp;

namespace LocalServer {

namespace {

struct PrintedCardsWanted
{
    /// Empty for all cards.
    std::vector<QString> Id;
};
BOOST_DESCRIBE_STRUCT(PrintedCardsWanted, (), (Id))

struct RedeemedCode
{
    QString Code;
};
BOOST_DESCRIBE_STRUCT(RedeemedCode, (), (Code))

}

static HttpAnswer PrintedCards(const Account&, const HttpRequest& request)
{
    const std::vector<QString> wanted = request.Json<PrintedCardsWanted>().Id;
    // The whole catalogue goes out as ready JSON. Only a request with ids pays for filtering and
    // serializing.
    if (wanted.empty()) return {.Body = Catalogue::PrintedCardsJson()};

    RestAPI::Cards::InfoResp cards = Catalogue::PrintedCards();
    // Generic, so that one lambda serves every list, whatever its type of card. A wanted id that
    // matches no card adds nothing and is no error.
    const auto keepWanted = [&](auto& kind) {
        std::erase_if(kind, [&](const auto& card) { return !CollectionHelper::Contains(wanted, card->Id); });
    };
    keepWanted(*cards.Players);
    keepWanted(*cards.Coaches);
    keepWanted(cards.Journals);
    keepWanted(cards.Staffs);
    keepWanted(cards.Stadiums);
    keepWanted(cards.Referees);
    keepWanted(cards.Boosters);
    return {.Body = JsonHelper::SerializeUTF8(cards)};
}

static HttpAnswer BattleCards(const Account&)
{
    // Built on the first call and kept as long as the process runs, so the cards are copied and
    // serialized just once.
    static const QByteArray json = [] {
        RestAPI::DigitalCards::InfoResp catalogue;
        for (const DigitalCard& card : Catalogue::Cards())
            catalogue.Cards.push_back(std::make_shared<DigitalCard>(card));
        return JsonHelper::SerializeUTF8(catalogue);
    }();
    return {.Body = json};
}

static RestAPI::DigitalCards::LibraryResp LibraryOf(const PlayerEconomy& economy)
{
    RestAPI::DigitalCards::LibraryResp library;
    for (const auto& [card, obtained] : economy.Library) library.Items.push_back({card, obtained});
    return library;
}

void AddCardEndpoints(Router& router, Game& game)
{
    router.Post("/api/v1/cards/info", ForPlayer(game, &PrintedCards));
    router.Get("/api/v1/cards/album", Show(game, [](const PlayerEconomy& economy) {
                   return RestAPI::Cards::AlbumResp{economy.Album};
               }));
    router.Put("/api/v1/cards/redeem",
               ForPlayer(game, [&](const Account& player, const HttpRequest& request) {
                   const QString code = request.Json<RedeemedCode>().Code;
                   const auto worth = game.Economies.Change(player.Id, [&](PlayerEconomy& economy) {
                       return game.PrintedCodes.Redeem(economy, code);
                   });
                   // Runs after the economy has been changed, and only for cards: a code worth 3
                   // cards adds 3 * ForACard to the lottery, and one without cards adds nothing.
                   if (const int cards = int(CardsOf(worth).size()))
                       game.Lotteries.Add(player.Id, cards * Numbers().Lottery.ForACard);
                   return worth;
               }));

    router.Get("/api/v1/digitalcards/info", ForPlayer(game, &BattleCards));
    router.Get("/api/v1/digitalcards/user-owned", Show(game, &LibraryOf));
    router.Get("/api/v1/cardset/info", Show(game, &CardSetsFor));
    router.Post("/api/v1/cardset/purchase", Change(game, &Purchase));
}

}
