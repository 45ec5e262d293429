#pragma once

#include "DateTime.h"
#include "Event.h"

#include <optional>

namespace LocalServer {

/// The time by which the whole game goes. Tests move it.
class ServerClock
{
public:
    ServerClock() = default;
    /// Stands still: only `Move` lets time pass.
    explicit ServerClock(OlvexApp::DateTime now) : m_StandsAt(now) {}

    OlvexApp::DateTime Now() const { return m_StandsAt.value_or(OlvexApp::UtcClock::now()) + m_Ahead; }

    void Move(OlvexApp::TimeSpan by) { Set(m_Ahead + by); }
    void Reset() { Set({}); }

    OlvexApp::Event<> OnMoved;

private:
    void Set(OlvexApp::TimeSpan ahead)
    {
        m_Ahead = ahead;
        OnMoved.Raise();
    }

    const std::optional<OlvexApp::DateTime> m_StandsAt;
    OlvexApp::TimeSpan m_Ahead{};
};

}
