#pragma once

#include "Game.h"
#include "Hubs/Hub.h"

#include <QTimer>

namespace LocalServer {

/// Notifies all connected players when a new cup begins. Those who have played in the last one get their
/// prizes at once.
class CupScheduler
{
public:
    CupScheduler(const Hub& players, Game& game);

private:
    void CheckClock();

    const Hub& m_Players;
    const Game& m_Game;
    int m_Cup;
    QTimer m_Timer;
};

}
