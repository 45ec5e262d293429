#pragma once

#include "Account/SyncedEntry.h"
#include "Mortal.h"

#include <map>
#include <set>
#include <stop_token>

namespace OlvexApp {

/// Keeps the entries of a login as a new login would find them. Its requests run beside each other and
/// beside the economy's queue. An answer that has met another change or a push is dropped, and asked for
/// again once that is settled. What can't be fetched stays in doubt until the next occasion.
class Refresher : public Mortal
{
public:
    using List = std::function<std::vector<SyncedEntry>()>;

    /// `isShown`: the open screens show these entries.
    Refresher(List entries, std::function<bool()> isShown);

    /// The load has brought everything that isn't doubtful.
    void BeginAfterLoad();
    /// The client doesn't hear its server any more. All is in doubt, and nothing is asked before `GoOn`.
    void Pause();
    void GoOn() { m_IsPaused = false; }
    bool IsPaused() const { return m_IsPaused; }
    /// Is stopped by the next `Pause`, and at the end of the login.
    std::stop_token NextPause() const { return m_NextPause.get_token(); }
    void MarkAllStale();
    void MarkStale(SyncedEntryKey key);
    bool IsStale(SyncedEntryKey key) const { return !m_Fresh.contains(key); }
    /// The app hub says something: what is on its way may be older.
    void OnHubMessage(const QString& message);
    /// Asks for all that is in doubt.
    void Refresh();
    /// Nothing is asked for, or about to be when the server is heard again, and the screens know of it all.
    bool IsQuiet() const { return m_Asked.empty() && !m_IsPaused && !m_HasNews; }

    void Dispose()
    {
        m_NextPause.request_stop();
        EndLife();
    }

private:
    /// What is on its way.
    struct Question
    {
        SyncedEntry For;
        bool IsOld = false;
        bool HasMetPush = false;
        /// A busy server pushes faster than a slow line brings an answer: the last of these is taken.
        int AnswersLeft = 3;
    };

    bool MayAsk() const;
    void AskForNew();
    Task<> Fetch(SyncedEntry entry);
    Task<bool> FetchOnce(SyncedEntry entry);
    Task<> TellScreens();

    const List m_Entries;
    const std::function<bool()> m_IsShown;
    std::set<SyncedEntryKey> m_Fresh;
    std::map<SyncedEntryKey, Question> m_Asked;
    bool m_IsPaused = false;
    std::stop_source m_NextPause;
    int m_Occasions = 0;
    /// These wait for the next occasion.
    std::set<SyncedEntryKey> m_Failed;
    /// The screens will be told in the next frame.
    bool m_HasNews = false;
};

}
