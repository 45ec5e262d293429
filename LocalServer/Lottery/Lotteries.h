#pragma once

#include "Database.h"
#include "Events/Lottery.h"
#include "ServerClock.h"

#include <functional>
#include <map>

namespace LocalServer {

using OlvexApp::Database;

/// There is a lottery every half hour. It closes 20 seconds before the draw, for suspense.
class Lotteries
{
public:
    Lotteries(const Database& database, const ServerClock& clock);

    /// Adds to the player's score, from which the chances follow. After the lottery has closed, it counts for
    /// the next one.
    void Add(int accountId, int score) const;
    /// Called after a player's score in the present lottery has grown.
    std::function<void(int accountId)> WhenAdded;

    /// A moment in the course of the lotteries.
    struct Stage
    {
        /// The number of the lottery that is drawn next. It goes up by one at each draw.
        int Lottery = 0;
        /// True in the last 20 seconds before the draw.
        bool IsClosed = false;

        friend bool operator==(const Stage&, const Stage&) = default;
    };
    Stage Current() const;
    static OlvexApp::DateTime DrawTimeOf(int lottery);
    /// The present lottery with this player's chances. Whoever has seen it also gets its result.
    OlvexApp::LotteryModel CurrentFor(int accountId) const;

    /// The lotteries whose draw is due, and which players have seen.
    std::vector<int> Undrawn() const;
    /// Returns the scores of all who have seen a lottery, and deletes them.
    std::map<int, int> TakeScores(int lottery) const;

private:
    const Database& m_Database;
    const ServerClock& m_Clock;
};

}
