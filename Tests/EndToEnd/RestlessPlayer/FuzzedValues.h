#pragma once

#include "ServerControl.h"

#include <QRandomGenerator>

namespace OlvexApp {

/// In one `Life` out of four, the server sends a wrong value now and then. Then the game may show anything,
/// errors too, but it must go on.
class FuzzedValues
{
public:
    FuzzedValues(ServerControl& server, quint32 seed);

    /// Call it once a frame.
    void Update();

    /// True in such a life: whatever the game shows may come from a wrong value.
    static bool ArePossible() { return s_ArePossible; }

private:
    static inline bool s_ArePossible = false;

    ServerControl& m_Server;
    QRandomGenerator m_Random;
    double m_Next = 0;
};

}
