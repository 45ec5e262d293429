#pragma once

#include "RestAPI/CardsRecords.h"

/// The cards that are printed: the footballers of the battle cards, and everybody and everything around them.
namespace LocalServer::Catalogue {

const OlvexApp::RestAPI::Cards::InfoResp& PrintedCards();
/// The whole catalogue as clients get it.
const QByteArray& PrintedCardsJson();
/// None when no card has the code.
const OlvexApp::Card* FindPrintedCard(const QString& code);

/// A code tells the year and the rarity. The rest is the card's own: a group, such as a club, and a place in
/// it.
QString PrintedCardCode(int year, OlvexApp::ECardRarity rarity, int group, int place);

}
