#include "AppHub/AppHub.h"

#include "Realtime/AppHubRecords.h"

using namespace OlvexApp;

namespace LocalServer {

void AddAppMethods(Hub& hub, const Game& game)
{
    hub.WhenReplaced([](HubConnection& client, const Account& player) {
        client.Send("ConcurrentDeviceDetected", ConcurrentDeviceDetectedEvent{player.PhoneModel});
    });

    hub.On("User_SaveData", [&](HubConnection& caller, const QString& key, const QString& value) {
        game.Values.Save(caller.PlayerId(), key, value);
        return true;
    });
    hub.On("User_LoadData", [&](HubConnection& caller, const QString& key) {
        return game.Values.Load(caller.PlayerId(), key);
    });
    hub.On("Deck_SetCards", [&](HubConnection& caller, int deck, const std::vector<int>& cards) {
        return game.Decks.SetCards(caller.PlayerId(), deck, cards);
    });
    hub.On("Deck_GetCards",
           [&](HubConnection& caller, int deck) { return game.Decks.CardsOf(caller.PlayerId(), deck); });
    hub.On("Deck_Activate",
           [&](HubConnection& caller, int deck) { return game.Decks.Activate(caller.PlayerId(), deck); });
    hub.On("Deck_GetActive", [&](HubConnection& caller) { return game.Decks.ActiveOf(caller.PlayerId()); });
}

}
