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

    /// Saves what the operation does to the player's economy, unless it throws.
    template <class Operation>
    auto Change(int accountId, Operation operation) const
    {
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

private:
    void Save(PlayerEconomy& economy) const;

    const Database& m_Database;
    const ServerClock& m_Clock;
};

}
