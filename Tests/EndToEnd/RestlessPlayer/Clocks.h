#pragma once

#include "Frames.h"
#include "ServerControl.h"

#include <QElapsedTimer>

namespace OlvexApp {

/// Moves the server's clock along with game time, which runs faster than real time.
class Clocks
{
public:
    explicit Clocks(ServerControl& server) : m_Server(server) { m_Wall.start(); }

    /// Lets time pass without a frame, as in the background.
    void Pass(double seconds)
    {
        m_Hand.Pass(seconds);
        Synchronize();
    }
    /// If one of the two clocks is behind, moves it forward. Call it once a frame.
    void Synchronize();

private:
    ServerControl& m_Server;
    HandClock m_Hand;
    const double m_Start = Frames::RealTime();
    QElapsedTimer m_Wall;
    /// How far the server's clock was moved, in seconds.
    int m_Moved = 0;
};

}
