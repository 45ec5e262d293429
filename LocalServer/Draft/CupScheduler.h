#pragma once

#include "Economy/Economies.h"
#include "Hubs/Hub.h"

#include <QTimer>

namespace LocalServer {

/// Notifies all connected players when a new cup begins. Those who have played in the last one get their
/// prizes at once.
class CupScheduler
{
public:
    CupScheduler(const Hub& players, const Economies& economies, ServerClock& clock);

private:
    void CheckClock();

    const Hub& m_Players;
    const Economies& m_Economies;
    const ServerClock& m_Clock;
    int m_Cup;
    QTimer m_Timer;
};

}
