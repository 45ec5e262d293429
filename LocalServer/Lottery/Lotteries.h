#pragma once

#include "Database.h"
#include "Events/Lottery.h"
#include "ServerClock.h"

#include <functional>
#include <map>

namespace LocalServer {

using OlvexApp::Database;

/// Every half hour has its lottery. It closes a moment before its draw, for the sake of suspense.
class Lotteries
{
public:
    Lotteries(const Database& database, const ServerClock& clock);

    /// Brings chances, as `Numbers().Lottery` says. What comes too late for one draw counts for the next.
    void Add(int accountId, int score) const;
    /// Called after a player's chances in the present lottery have grown.
    std::function<void(int accountId)> WhenAdded;

    struct Stage
    {
        int Lottery = 0;
        bool IsClosed = false;

        friend bool operator==(const Stage&, const Stage&) = default;
    };
    Stage Present() const;
    static OlvexApp::DateTime DrawTimeOf(int lottery);
    /// As the player sees it.
    OlvexApp::LotteryModel PresentFor(int accountId) const;

    /// Those that are over, and in which players have chances.
    std::vector<int> Undrawn() const;
    /// The players' scores in a lottery, which are used up.
    std::map<int, int> TakeScores(int lottery) const;

private:
    const Database& m_Database;
    const ServerClock& m_Clock;
};

}
