#pragma once

#include "Realtime/RealtimeChannel.h"

#include <vector>

namespace OlvexApp {

/// The connection to the app hub: what the server tells the signed-in player, the values that it keeps for
/// them, and their decks. Calls that fail return an empty `optional`, or false.
class AppChannel : public RealtimeChannel
{
public:
    AppChannel();

    Task<bool> User_SaveData(QString key, QString value);
    /// A null text when the server has no such value.
    Task<std::optional<QString>> User_LoadData(QString key);

    Task<bool> Deck_SetCards(int deckId, std::vector<int> cards);
    /// The ids of the cards in a saved deck. Has no value if the server has saved nothing for this deck.
    using SavedDeck = std::optional<std::vector<int>>;
    Task<std::optional<SavedDeck>> Deck_GetCards(int deckId);
    Task<bool> Deck_Activate(int deckId);
    Task<std::optional<int>> Deck_GetActive();

protected:
    void OnStartConnection() override;

private:
    Task<> CheckStandBy();
};

}
