#include "Clocks.h"

#include <cmath>

namespace OlvexApp {

void Clocks::Synchronize()
{
    const double ahead = Frames::RealTime() - m_Start - double(m_Wall.elapsed()) / 1000 - m_Moved;
    // The server never goes back: after a slow frame the game catches up, as on a slow phone.
    if (ahead < -1) m_Hand.Pass(-ahead - 1);
    // The server's clock stays a little ahead, since the server pays nothing that is claimed too early.
    if (ahead <= 0) return;
    const int seconds = int(std::ceil(ahead));
    m_Server.MoveClock(std::chrono::seconds(seconds));
    m_Moved += seconds;
}

}
