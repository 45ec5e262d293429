#pragma once

#include "Economy/Economies.h"

#include <optional>

namespace LocalServer {

/// The five decks of each player: first the starter deck, then empty ones. A deck is a card's id for each
/// slot, and -1 for an empty one.
class Decks
{
public:
    Decks(const Database& database, const Economies& economies);

    std::vector<int> CardsOf(int accountId, int deck) const;
    /// Saves nothing and returns false unless `cards` has an entry for each slot, and every card belongs to
    /// the player and occurs once.
    bool SetCards(int accountId, int deck, const std::vector<int>& cards) const;

    /// A deck may be chosen before it is filled.
    bool Activate(int accountId, int deck) const;
    int ActiveOf(int accountId) const;
    /// The cards with which the player goes into a match. None while the active deck has an empty slot.
    std::optional<std::vector<int>> ForMatch(int accountId) const;

private:
    const Database& m_Database;
    const Economies& m_Economies;
};

}
