#pragma once

#include "Account/Holding.h"
#include "Mortal.h"

#include <map>
#include <set>

namespace OlvexApp {

/// Keeps the holdings of a login as a new login would find them. Its requests run beside each other and
/// beside the economy's queue. An answer that has met another change or a push is dropped, and asked for
/// again once that is settled. What can't be fetched stays in doubt until the next occasion.
class Refresher : public Mortal
{
public:
    using List = std::function<std::vector<Holding>()>;

    /// `isShown`: the open screens show these holdings.
    Refresher(List holdings, std::function<bool()> isShown);

    /// The load has brought everything that isn't doubtful.
    void BeginAfterLoad();
    /// The client hasn't heard its server for a while.
    void DoubtAll();
    void Doubt(const QString& name);
    bool IsInDoubt(const QString& name) const { return !m_Certain.contains(name); }
    /// The app hub says something: what is on its way may be older.
    void Hear(const QString& message);
    /// Asks for all that is in doubt.
    void Refresh();
    /// Nothing is asked for at the moment.
    bool IsQuiet() const { return m_Asked.empty(); }

    void Dispose() { EndLife(); }

private:
    /// What is on its way.
    struct Question
    {
        Holding For;
        bool IsOld = false;
        bool HasMetPush = false;
        /// A busy server pushes faster than a slow line brings an answer: the last of these is taken.
        int AnswersLeft = 3;
    };

    void AskForNew();
    Task<> Fetch(Holding holding);
    Task<bool> FetchOnce(Holding holding);

    const List m_Holdings;
    const std::function<bool()> m_IsShown;
    // By name
    std::set<QString> m_Certain;
    std::map<QString, Question> m_Asked;
    int m_Occasions = 0;
    /// These wait for the next occasion.
    std::set<QString> m_Failed;
};

}
