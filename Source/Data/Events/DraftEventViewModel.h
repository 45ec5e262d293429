#pragma once

#include "Account/SyncedEntry.h"
#include "Event.h"
#include "Events/DraftEvent.h"
#include "Events/DraftingDeck.h"
#include "Mortal.h"
#include "Realtime/AppHubEvents.h"
#include "Task.h"

#include <stop_token>

namespace OlvexApp {

struct UserLoginEvent;

/// The draft event of these days, and what the player has done in it. The server decides all of it.
class DraftEventViewModel : public Mortal
{
public:
    /// The deck in the making follows the player to other devices.
    static constexpr char DraftDeckSaveKey[] = "draft.deck";

    /// None while there is no event, or while drafts are switched off.
    static Task<std::shared_ptr<DraftEventViewModel>> Load(std::stop_token ct = {});
    /// For scenarios of the tutorial: it shares nothing, and never changes by itself.
    std::shared_ptr<DraftEventViewModel> Clone() const;
    void Dispose() { EndLife(); }

    /// Goes on with what was loaded last; none when there is no event any more.
    Handler<> Take(const DraftEventViewModel* latest);
    /// The catalogue of cards is known from the login on.
    void BeginWithPlayer();
    /// The event and the player's part in it.
    QByteArray Read() const;
    /// The table, and the player's deck or what is picked of it.
    std::vector<SyncedEntry> SyncedEntries();

    /// None when it has gone.
    std::shared_ptr<DraftEvent> EventData;
    std::shared_ptr<DraftEventUserData> UserData;
    /// None before its first answer.
    std::shared_ptr<DraftLeaderboard> Leaderboard;
    /// With which the player plays.
    std::shared_ptr<DraftDeck> Deck;
    /// Which the player is picking. None until the server has told it.
    std::shared_ptr<OlvexApp::DraftingDeck> DraftingDeck;

    /// The player has changed some of it, or asked for it.
    Event<> OnUpdated;

    // A failure leaves everything as it was.

    Task<> UpdateUserData(std::stop_token ct = {});
    Task<> UpdateLeaderboard(std::stop_token ct = {});
    /// Somebody in the table has other points, or another name. It is fetched when there is time.
    void MarkTableStale() const;
    /// An empty deck waits for its first pick then.
    Task<> PayDraftCost(std::stop_token ct = {});
    Task<> SetDraftDeck(DraftingDeckCards cards, std::stop_token ct = {});

    void SaveDraftingDeck() const;
    void ClearDraftingDeckSave();
    void ResetDraftingDeck();

private:
    void Listen();
    void OnLoggedIn(const UserLoginEvent&) { BeginWithPlayer(); }
    void OnStatusChanged(const DraftEventStatusChangedEvent& event);
    void CheckEventTime(int);

    bool HasSummaryBegun() const;
    Task<SyncedEntry::Taking> LoadDraftingDeckState();
    void TakeDraftingDeck(const QString& saved);
    void ShowPlaceFromLeaderboard();

    bool m_AwaitsSummary = false;
};

}
