/*
 * Keeps the cards of a pile in order and marks each one that enters with the zone of that pile.
 */
#include "Rules/CardList.h"

#include "Rules/ListUtils.h"

#include <algorithm>
#include <utility>

namespace BattleEngine {

CardList::CardList(CardZone cardListZone, std::vector<CardDto> cards)
    : m_Cards(std::move(cards)),
      m_CardListZone(cardListZone)
{
    for (CardDto& card : m_Cards) card.Zone = cardListZone;
}

void CardList::AddCard(CardDto card)
{
    card.Zone = m_CardListZone;
    m_Cards.push_back(std::move(card));
}

const CardDto* CardList::FindCard(int cardId) const
{
    const auto found = std::ranges::find(m_Cards, cardId, &CardDto::CardId);
    return found == m_Cards.end() ? nullptr : &*found;
}

std::optional<CardDto> CardList::ExtractCard(int cardId)
{
    // Takes the first card with the id and keeps the order of the rest. The card leaves with the
    // zone of this pile still set, so whoever takes it has to set the new one.
    const auto found = std::ranges::find(m_Cards, cardId, &CardDto::CardId);
    if (found == m_Cards.end()) return {};

    CardDto card = std::move(*found);
    m_Cards.erase(found);
    return card;
}

// The pile is left empty and can be filled again.
std::vector<CardDto> CardList::ExtractAllCards() { return std::exchange(m_Cards, {}); }

QString CardList::ToString() const { return ListUtils::ListToString(m_Cards); }

}
