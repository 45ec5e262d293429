#pragma once

#include "DateTime.h"
#include "Event.h"

namespace LocalServer {

/// The time by which the whole game goes. Tests move it.
class ServerClock
{
public:
    OlvexApp::DateTime Now() const { return OlvexApp::UtcClock::now() + m_Ahead; }

    void Move(OlvexApp::TimeSpan by) { Set(m_Ahead + by); }
    void Reset() { Set({}); }

    OlvexApp::Event<> OnMoved;

private:
    void Set(OlvexApp::TimeSpan ahead)
    {
        m_Ahead = ahead;
        OnMoved.Raise();
    }

    OlvexApp::TimeSpan m_Ahead{};
};

}
