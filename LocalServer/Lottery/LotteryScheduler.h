#pragma once

#include "Game.h"
#include "Hubs/Hub.h"

#include <QTimer>

#include <set>

namespace LocalServer {

/// Closes, draws and begins the lotteries in time, and notifies the players.
class LotteryScheduler
{
public:
    LotteryScheduler(const Game& game, const Hub& players);

    void TellProgress(int accountId) const;

private:
    void CheckClock();
    /// Sends the result to `audience`, the connected players, and to all who had chances.
    void Draw(int lottery, std::set<int> audience);
    void TellResult(int account, const OlvexApp::LotteryHistoryItem& result) const;
    void Pay(int account, int place, const OlvexApp::LotteryHistoryItem& result) const;

    const Game& m_Game;
    const Hub& m_Players;
    Lotteries::Stage m_Known;
    QTimer m_Timer;
};

}
