#pragma once

#include "Hubs/Hub.h"
#include "ServerClock.h"

#include <QTimer>

namespace LocalServer {

/// Notifies all connected players when a new cup begins.
class CupScheduler
{
public:
    CupScheduler(const Hub& players, ServerClock& clock);

private:
    void CheckClock();

    const Hub& m_Players;
    const ServerClock& m_Clock;
    int m_Cup;
    QTimer m_Timer;
};

}
