/*
 * Writes a made-up history for one account to the server, and draws all of it from the seed, so
 * that the same seed gives the same account. An added or moved draw changes those after it.
 */
#include "Past.h"

#include "App.h"
#include "TestPlayer.h"

#include <QRandomGenerator>

namespace OlvexApp {

void MakeUpPast(ServerControl& server, quint32 seed)
{
    const LocalServer::TestPlayer player(server, App::UDID().toUtf8());
    // Seeds 3 and 6 end with first_match, 4 and 5 with deck.
    const QString lesson = seed % 3 == 0 ? "first_match" : "deck";
    server.Save(player.Id, "tutorial-v2.progress", QStringLiteral("tutorial_scenario_%1:End").arg(lesson));
    QRandomGenerator random(seed);
    // Here the account stays without a gift.
    if (random.bounded(3) == 0) return;
    Gift gift{.UserId = player.Id};
    for (const ERoadType road : {ERoadType::Trophy, ERoadType::Level, ERoadType::Vip})
        gift.Scores[road] = random.bounded(2000);
    for (const EResourceType resource : {EResourceType::TokenA, EResourceType::TokenB, EResourceType::TokenC})
        gift.Resources[resource] = random.bounded(200);
    gift.Resources[EResourceType::Gold] = random.bounded(20'000);
    gift.Resources[EResourceType::Gem] = random.bounded(1000);
    for (int card = 1; card <= 90; ++card)
        if (random.bounded(3) == 0) gift.Cards.push_back(card);
    server.Give(gift);
}

}
