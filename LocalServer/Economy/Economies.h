#pragma once

#include "Database.h"
#include "Economy/PlayerEconomy.h"
#include "ServerClock.h"

#include <type_traits>

namespace LocalServer {

using OlvexApp::Database;

/// What all players own.
class Economies
{
public:
    Economies(const Database& database, const ServerClock& clock);

    /// Creates the economy of a new player when it is first asked for.
    PlayerEconomy Of(int accountId) const;
    /// Reads only the trophies, which other players see.
    int TrophiesOf(int accountId) const;

    /// Changes what a player owns. Nothing is saved if the operation throws.
    template <class Operation>
    auto Change(int accountId, Operation operation) const
    {
        ++m_ChangeCount;
        PlayerEconomy economy = Of(accountId);
        if constexpr (std::is_void_v<decltype(operation(economy))>) {
            operation(economy);
            Save(economy);
        } else {
            const auto answer = operation(economy);
            Save(economy);
            return answer;
        }
    }

    /// Grows with each call of `Change`.
    int ChangeCount() const { return m_ChangeCount; }

private:
    void Save(PlayerEconomy& economy) const;

    const Database& m_Database;
    const ServerClock& m_Clock;
    mutable int m_ChangeCount = 0;
};

}
