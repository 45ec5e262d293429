/*
 * Connects the draft cup's paths to the game: the event at the clock's present time, the caller's
 * state, deck and leaderboard, and the two calls that change the caller's economy, paying and
 * submitting a deck.
 */
#include "Draft/DraftCup.h"
#include "Draft/DraftEntries.h"
#include "Endpoints/Endpoints.h"
#include "Endpoints/ForEconomy.h"

using namespace OlvexApp;

namespace LocalServer {

void AddDraftEndpoints(Router& router, Game& game)
{
    const QByteArray root = "/api/v1/draft/event/current";
    router.Get(root, ForPlayer(game, [&](const Account&) { return DraftCup::At(game.Clock.Now()); }));
    router.Get(root + "/user-state", Show(game, &DraftStateOf));
    router.Get(root + "/user-deck/cards",
               Show(game, [](const PlayerEconomy& economy) { return DraftDeck{economy.Draft.Deck}; }));
    // The table needs the account as well as the economy, and Show would pass the economy alone.
    router.Get(root + "/leaderboard", ForPlayer(game, [&](const Account& player) {
                   return DraftTableFor(player, game.Economies.Of(player.Id));
               }));
    // PayForDraft takes no request body, so it can't go through the Change helper, which reads
    // one.
    router.Put(root + "/user-deck/pay", ForPlayer(game, [&](const Account& player) {
                   return game.Economies.Change(player.Id, &PayForDraft);
               }));
    router.Put(root + "/user-deck/draft", Change(game, &SubmitDraft));
}

}
