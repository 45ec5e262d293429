#pragma once

#include "Contracts/CardSetDto.h"

namespace BattleEngine {

/// A pile of cards of one player: deck, hand, discard pile or skill-flip row. New cards go to the end, which
/// is the top.
class CardList
{
public:
    CardList(CardZone cardListZone, std::vector<CardDto> cards);

    const std::vector<CardDto>& Cards() const { return m_Cards; }
    int Count() const { return static_cast<int>(m_Cards.size()); }
    bool IsEmpty() const { return m_Cards.empty(); }

    void AddCard(CardDto card);
    /// None when no card has the id. Valid until the pile changes.
    const CardDto* FindCard(int cardId) const;
    std::optional<CardDto> ExtractCard(int cardId);
    std::vector<CardDto> ExtractAllCards();

    CardSetDto ToDto() const { return {m_Cards}; }
    QString ToString() const;

protected:
    std::vector<CardDto> m_Cards;

private:
    CardZone m_CardListZone;
};

}
