/*
 * Joins the seven lists of a card catalogue into one.
 */
#include "RestAPI/CardsRecords.h"

#include "Exceptions.h"

namespace OlvexApp::RestAPI::Cards {

std::vector<std::shared_ptr<Card>> InfoResp::GetAllCards() const
{
    // Both checks come before the lists are dereferenced. A list that is present but empty passes.
    if (!Players) throw InvalidOperationException(QStringLiteral("The card catalogue has no \"players\"."));
    if (!Coaches) throw InvalidOperationException(QStringLiteral("The card catalogue has no \"coaches\"."));
    std::vector<std::shared_ptr<Card>> cards;
    // Copies pointers, not cards, so the result shares its cards with the catalogue.
    const auto add = [&cards](const auto& kind) { cards.insert(cards.end(), kind.begin(), kind.end()); };
    add(*Players);
    add(*Coaches);
    add(Journals);
    add(Staffs);
    add(Stadiums);
    add(Referees);
    add(Boosters);
    return cards;
}

}
