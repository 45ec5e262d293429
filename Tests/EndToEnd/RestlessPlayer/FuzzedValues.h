#pragma once

#include "ServerControl.h"

#include <QRandomGenerator>

namespace OlvexApp {

/// In some lives the server is wrong about a value now and then. Then the player may read anything, errors
/// too, but the game goes on.
class FuzzedValues
{
public:
    FuzzedValues(ServerControl& server, quint32 seed);

    /// Once a frame.
    void Update();

    /// Whatever the game shows may come from one of them.
    static bool AreAbout() { return s_AreAbout; }

private:
    static inline bool s_AreAbout = false;

    ServerControl& m_Server;
    QRandomGenerator m_Random;
    double m_Next = 0;
};

}
