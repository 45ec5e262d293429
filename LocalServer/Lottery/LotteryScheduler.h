#pragma once

#include "Game.h"
#include "Hubs/Hub.h"

#include <QTimer>

namespace LocalServer {

/// Closes, draws and begins the lotteries in time, and notifies the players.
class LotteryScheduler
{
public:
    LotteryScheduler(Game& game, const Hub& players);

    void TellProgress(int accountId) const;

private:
    void CheckClock();
    void Draw(int lottery);
    void TellResult(int account, const OlvexApp::LotteryHistoryItem& result) const;
    void Pay(int account, int place, const OlvexApp::LotteryHistoryItem& result) const;

    const Game& m_Game;
    const Hub& m_Players;
    Lotteries::Stage m_Known;
    QTimer m_Timer;
};

}
