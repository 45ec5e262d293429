/*
 * Adds up the movement of one finger, from its press to its release. A second finger changes
 * nothing meanwhile.
 */
#include "Collection/Album/Viewer/FreeFinger.h"

namespace OlvexApp {

QVector2D FreeFinger::WayOver(const QQuickItem* item, const Finger& finger)
{
    const QPointF way = finger.PositionIn(item) - item->mapFromScene(finger.Position - finger.Movement);
    return {float(way.x()), float(-way.y())};
}

void FreeFinger::OnPressed(const Finger& finger)
{
    if (m_Finger) return;
    m_Finger = &finger;
    // Drops what is left of the previous finger's way, so movements don't mix.
    m_Way = {};
}

void FreeFinger::OnMoved(const Finger& finger)
{
    if (m_Finger == &finger) m_Way += WayOver(this, finger);
}

void FreeFinger::OnReleased(const Finger& finger)
{
    if (m_Finger == &finger) m_Finger = nullptr;
}

}
