#pragma once

#include "Frames.h"
#include "ServerControl.h"

#include <QElapsedTimer>

namespace OlvexApp {

/// The game's time, which runs as fast as frames are stepped, and the server's, which keeps up with it.
class Clocks
{
public:
    explicit Clocks(ServerControl& server) : m_Server(server) { m_Wall.start(); }

    /// Time without a frame, as in the background.
    void Pass(double seconds)
    {
        m_Hand.Pass(seconds);
        Compare();
    }
    /// Once a frame.
    void Compare();

private:
    ServerControl& m_Server;
    HandClock m_Hand;
    const double m_Start = Frames::RealTime();
    QElapsedTimer m_Wall;
    /// How far the server's clock was moved, in seconds.
    int m_Moved = 0;
};

}
