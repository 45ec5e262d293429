#pragma once

#include "Cards/DigitalCard.h"
#include "Realtime/AppChannel.h"

#include <algorithm>
#include <functional>

namespace OlvexApp {

/// One of the player's five decks. The server keeps them: a change shows at once, and is taken back when the
/// server doesn't confirm it. Each change waits for the ones before it. If it no longer fits the deck then,
/// it returns false.
class DeckPreset : public Mortal
{
public:
    static constexpr int EmptySlot = -1;

    /// Whether a card may be added to the deck, and why not.
    enum class EFit
    {
        Fits,
        IsInDeck,
        /// It can take the place of the deck's goalkeeper.
        IsSecondGoalKeeper,
        DeckIsFull,
        /// The last place is the goalkeeper's.
        PlayersAreFull
    };

    static int GetDeckSize();
    static std::vector<int> CreateEmptyDeck() { return std::vector(std::size_t(GetDeckSize()), EmptySlot); }

    /// Without the server's answer the deck shows empty, and is fetched before its first card is added.
    /// Throws for a deck that is too short. Changes of a copy aren't sent to the server.
    DeckPreset(int presetId, const std::optional<AppChannel::SavedDeck>& answer, bool isCopy = false);

    /// Throws for a deck that is too short, and changes nothing then. Without a value, the deck becomes
    /// empty.
    void UpdateSlots(const AppChannel::SavedDeck& cards);

    /// Takes over the cards that the server has sent.
    void Take(const AppChannel::SavedDeck& cards);
    /// False until the server has sent the deck.
    bool IsKnown() const { return m_IsKnown; }

    bool Contains(int cardId) const;
    bool IsFull() const { return !Contains(EmptySlot); }
    /// Without goalkeepers.
    int PlayerCount() const;
    std::shared_ptr<const DigitalCard> GoalKeeper() const;
    EFit Fit(int cardId) const;

    // False when nothing has changed.

    Task<bool> AddCard(int cardId);
    Task<bool> RemoveCard(int cardId);
    /// Removes the deck's goalkeeper, and adds this one behind the other cards.
    Task<bool> ReplaceGoalKeeper(int cardId);
    /// Unlike the other changes, it shows only when the server has confirmed it.
    Task<bool> Clear();
    /// The player uses this deck in the next matches.
    Task<bool> Activate();

    const int DeckId;
    /// A card's id for each slot.
    std::vector<int> Cards;

private:
    /// Changes the slots and returns a text for the log. Returns an empty text when there is nothing to
    /// change.
    using Edit = std::function<QString()>;

    void Put(int cardId) { *std::ranges::find(Cards, EmptySlot) = cardId; }
    void Take(int cardId);
    Task<bool> InTurn(Edit edit);
    Task<bool> Change(std::optional<Task<bool>> previous, Edit edit);
    Task<bool> ClearAfter(std::optional<Task<bool>> previous);
    Task<bool> Fetch();
    Task<bool> Save(std::vector<int> cards);

    const bool m_IsCopy;
    bool m_IsKnown;
    std::optional<Task<bool>> m_LastChange;
};

}
