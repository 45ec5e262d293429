#pragma once

#include "DateTime.h"

namespace LocalServer {

/// The time by which the whole game goes. Tests move it.
class ServerClock
{
public:
    OlvexApp::DateTime Now() const { return OlvexApp::UtcClock::now() + m_Ahead; }

    void Move(OlvexApp::TimeSpan by) { m_Ahead += by; }
    void Reset() { m_Ahead = {}; }

private:
    OlvexApp::TimeSpan m_Ahead{};
};

}
