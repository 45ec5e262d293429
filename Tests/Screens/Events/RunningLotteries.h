#pragma once

#include "DateTime.h"
#include "TestServer.h"

namespace OlvexApp {

/// Moves the server's clock, if it must, so that no lottery ends in the next five minutes.
inline void KeepLotteriesRunning(TestServer& server)
{
    using namespace std::chrono_literals;
    if (UtcClock::now().time_since_epoch() % 30min > 25min) server.MoveClock(-10min);
}

}
