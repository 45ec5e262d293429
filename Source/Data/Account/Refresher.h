#pragma once

#include "Account/SyncedEntry.h"
#include "Mortal.h"

#include <optional>
#include <set>
#include <stop_token>

namespace OlvexApp {

/// Keeps the player's data as fresh as a new login would. Fetches stale entries one after the other, since
/// servers limit how many requests they take, and without waiting for the `EconomyQueue`. If the player
/// changes something or the server pushes a change while a request runs, its answer is dropped, and the entry
/// is fetched again. An entry that can't be fetched stays stale until the next `Refresh`. But if the server
/// is overloaded, the entry is fetched again after all others, and each failure in a row doubles the wait
/// before the next request.
class Refresher : public Mortal
{
public:
    using List = std::function<std::vector<SyncedEntry>()>;

    /// `isShown` returns false while the screens show other data: a tutorial's scenario has a copy of the
    /// player. The data is still fetched then, but the screens aren't notified.
    Refresher(List entries, std::function<bool()> isShown);

    /// Call it when the load has ended. Fetches the entries whose `MayBeStale` is true again; all others
    /// count as fresh.
    void BeginAfterLoad();
    /// Call it when the connection is lost. Everything becomes stale, and no request is sent before `GoOn`.
    void Pause();
    void GoOn() { m_IsPaused = false; }
    bool IsPaused() const { return m_IsPaused; }
    /// Is stopped by the next `Pause`, and at the logout.
    std::stop_token NextPause() const { return m_NextPause.get_token(); }
    void MarkAllStale();
    void MarkStale(SyncedEntryKey key);
    bool IsStale(SyncedEntryKey key) const { return !m_Fresh.contains(key); }
    /// Call it for each message of the app hub. If it changes an entry that is being fetched, the answer may
    /// be older than the message, and is dropped.
    void OnHubMessage(const QString& message);
    /// Fetches everything that is stale, also what has failed before, without waiting any longer for an
    /// overloaded server. If entries are being fetched already, those that are stale after them follow.
    void Refresh();
    /// No request is running or waiting for the connection, and the screens have been notified of all
    /// changes.
    bool IsQuiet() const { return !m_Running && !m_IsPaused; }

    void Dispose()
    {
        m_NextPause.request_stop();
        EndLife();
    }

private:
    /// An entry that is being fetched.
    struct RunningFetch
    {
        SyncedEntry For;
        bool IsOld = false;
        bool HasMetPush = false;
        /// An answer is dropped if a push came while it was on its way. But on a slow connection, a busy
        /// server pushes faster than it answers, so the last of these answers is taken.
        int AnswersLeft = 3;
    };

    Task<> FetchStale();
    std::optional<SyncedEntry> NextStale(const std::set<SyncedEntryKey>& asked) const;
    Task<> Fetch(SyncedEntry entry);
    Task<bool> FetchOnce(SyncedEntry entry);

    const List m_Entries;
    const std::function<bool()> m_IsShown;
    std::set<SyncedEntryKey> m_Fresh;
    std::optional<RunningFetch> m_Running;
    /// Another round follows the running one.
    bool m_IsRoundDue = false;
    /// Of an overloaded server.
    int m_FailuresInARow = 0;
    /// In game time.
    double m_NextRequestAt = 0;
    bool m_IsPaused = false;
    std::stop_source m_NextPause;
};

}
