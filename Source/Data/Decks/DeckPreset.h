#pragma once

#include "Cards/DigitalCard.h"
#include "Realtime/AppChannel.h"

namespace OlvexApp {

/// One of the player's five decks. The server keeps them: a change shows at once, and is taken back when the
/// server doesn't confirm it.
class DeckPreset : public Mortal
{
public:
    static constexpr int EmptySlot = -1;

    static int GetDeckSize();
    static std::vector<int> CreateEmptyDeck() { return std::vector(std::size_t(GetDeckSize()), EmptySlot); }

    /// Without the server's answer the deck shows empty, and is fetched before its first card is added.
    /// Throws for a deck that is too short.
    DeckPreset(int presetId, const std::optional<AppChannel::SavedDeck>& answer);

    /// Throws for a deck that is too short, and changes nothing then. None stands for an empty deck.
    void UpdateSlots(const AppChannel::SavedDeck& cards);

    bool Contains(int cardId) const;
    bool IsFull() const { return !Contains(EmptySlot); }
    /// Without goalkeepers.
    int PlayerCount() const;
    std::shared_ptr<const DigitalCard> GoalKeeper() const;

    Task<bool> AddCard(int cardId);
    Task<bool> RemoveCard(int cardId);
    Task<bool> Clear();

    const int DeckId;
    /// A card's id for each slot.
    std::vector<int> Cards;

private:
    Task<bool> Fetch();
    Task<> Save();

    bool m_IsKnown;
};

}
