/*
 * Adds a route that turns a JSON body into a `Gift` and applies it to the economy of the player it
 * names. Scores are applied first, then resources, cards, pages of rewards and contest points.
 */
#include "Economy/EconomyControl.h"

#include "Economy/Gift.h"
#include "Economy/RedeemedCodes.h"
#include "Economy/RewardNews.h"
#include "Economy/RewardPages.h"
#include "Economy/Rewards.h"
#include "Economy/Roads.h"
#include "Show/Contests.h"

using namespace OlvexApp;

namespace LocalServer {

static void Give(PlayerEconomy& economy, const Gift& gift)
{
    for (const auto& [road, score] : gift.Scores) economy.Advance(road, score);
    for (const auto& [resource, amount] : gift.Resources) economy.Gain(resource, amount);
    for (const int card : gift.Cards) GainCard(economy, card);
    for (const QString& card : gift.PrintedCards) AddPrintedCard(economy, card);
    for (const RewardsPageDTO& page : gift.RewardPages) Grant(economy, page);
    for (const EOlvexShowEventActions action : gift.Actions) AddPoints(economy, action);
    // Replaces the cards still waiting from an earlier gift. An empty list leaves them as they
    // are.
    if (!gift.NextCards.empty()) economy.NextCards = gift.NextCards;
}

void AddEconomyControl(Router& router, const Economies& economies, const Hub& appHub)
{
    // The handler keeps references, so `economies` and `appHub` must outlive the router.
    router.Post("/control/economy", [&](const HttpRequest& request) {
        const auto gift = request.Json<Gift>();
        ChangeAndTell(economies, appHub, gift.UserId, [&](PlayerEconomy& economy) { Give(economy, gift); });
    });
}

}
