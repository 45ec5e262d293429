#pragma once

#include "Account/Holding.h"
#include "Mortal.h"

#include <map>
#include <set>

namespace OlvexApp {

/// Keeps the holdings of a login as a new login would find them. Its requests run beside each other and
/// beside the economy's queue. An answer that has met another change is dropped, and asked for again once
/// that is settled. What can't be fetched stays in doubt until the next occasion.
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
    /// Asks for all that is in doubt.
    void Refresh();
    /// Nothing is asked for at the moment.
    bool IsQuiet() const { return m_Asked.empty(); }

    void Dispose() { EndLife(); }

private:
    void AskForNew();
    Task<> Fetch(Holding holding);
    Task<bool> FetchOnce(Holding holding);

    const List m_Holdings;
    const std::function<bool()> m_IsShown;
    // By name
    std::set<QString> m_Certain;
    /// False when the answer on its way may be old already.
    std::map<QString, bool> m_Asked;
    int m_Occasions = 0;
    /// These wait for the next occasion.
    std::set<QString> m_Failed;
};

}
