#pragma once

#include "Economy/Economies.h"
#include "Hubs/Hub.h"

#include <QTimer>

namespace LocalServer {

/// Notifies all connected players when a contest ends, and when its winners are known. Those who have won get
/// their prizes at once.
class ContestScheduler
{
public:
    ContestScheduler(const Hub& players, const Economies& economies, const ServerClock& clock);

private:
    void CheckClock();

    const Hub& m_Players;
    const Economies& m_Economies;
    const ServerClock& m_Clock;
    OlvexApp::DateTime m_LastCheck;
    QTimer m_Timer;
};

}
