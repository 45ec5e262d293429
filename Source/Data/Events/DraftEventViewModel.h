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

/// The current draft event, the cup of the day, with the player's deck and place in the leaderboard.
class DraftEventViewModel : public Mortal
{
public:
    /// The key of the unfinished deck in `RemoteSave`, which follows the player to other devices.
    static constexpr char DraftDeckSaveKey[] = "draft.deck";

    /// Null while there is no event, or while drafts are switched off.
    static Task<std::shared_ptr<DraftEventViewModel>> Load(std::stop_token ct = {});
    /// A deep copy for a scenario of the tutorial. It doesn't follow the server's messages or the clock.
    std::shared_ptr<DraftEventViewModel> Clone() const;
    void Dispose() { EndLife(); }

    /// Takes over the data of a newly loaded model, which is null when there is no event any more. The
    /// returned handler publishes the changes.
    Handler<> Take(const DraftEventViewModel* latest);
    /// Needs the signed-in player and the catalogue of cards. Every login calls it. Call it yourself only for
    /// a model that was loaded after the login.
    void BeginWithPlayer();
    /// The event and the player's part in it as JSON, to see whether they have changed.
    QByteArray Read() const;
    /// What the `Refresher` fetches: the leaderboard, and the player's deck or, before it is complete, the
    /// picked cards.
    std::vector<SyncedEntry> SyncedEntries();

    /// Null when the server has removed the event.
    std::shared_ptr<DraftEvent> EventData;
    std::shared_ptr<DraftEventUserData> UserData;
    /// Null until the server has sent it.
    std::shared_ptr<DraftLeaderboard> Leaderboard;
    /// The deck with which the player plays.
    std::shared_ptr<DraftDeck> Deck;
    /// The deck for which the player is still picking cards. Null until the server has sent it.
    std::shared_ptr<OlvexApp::DraftingDeck> DraftingDeck;

    /// Raised after a change by the player, and after `UpdateUserData` and `UpdateLeaderboard`.
    Event<> OnUpdated;

    // A failure leaves everything as it was.

    Task<> UpdateUserData(std::stop_token ct = {});
    Task<> UpdateLeaderboard(std::stop_token ct = {});
    /// Call it when the points or a name in the leaderboard may have changed. The `Refresher` then fetches it
    /// again.
    void MarkTableStale() const;
    /// After it, the player can pick the first card of a new deck.
    Task<> PayDraftCost(std::stop_token ct = {});
    Task<> SetDraftDeck(DraftingDeckCards cards, std::stop_token ct = {});

    void SaveDraftingDeck() const;
    /// Deletes the unfinished deck, here and in `RemoteSave`.
    void ClearDraftingDeckSave();
    /// Begins an empty deck. `RemoteSave` keeps the old one until the next `SaveDraftingDeck`.
    void ResetDraftingDeck();

private:
    void Listen();
    void OnLoggedIn(const UserLoginEvent&) { BeginWithPlayer(); }
    void OnStatusChanged(const DraftEventStatusChangedEvent& event);
    void CheckEventTime(int);

    bool HasSummaryBegun() const;
    Task<SyncedEntry::ApplyAnswer> LoadDraftingDeckState();
    void TakeDraftingDeck(const QString& saved);
    void ShowPlaceFromLeaderboard();

    bool m_AwaitsSummary = false;
};

}
