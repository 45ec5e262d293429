/*
 * Follows the first finger pressed and adds up its movement until `TakeMovement` collects it.
 * Other fingers are ignored until that one is released.
 */
#include "Collection/Album/Viewer/CardTurnArea.h"

namespace OlvexApp {

QVector2D CardTurnArea::MovementOver(const QQuickItem* item, const Finger& finger)
{
    // Both ends are mapped, so the item's scale and rotation count too.
    const QPointF way = finger.PositionIn(item) - item->mapFromScene(finger.Position - finger.Movement);
    return {float(way.x()), float(-way.y())};
}

void CardTurnArea::OnPressed(const Finger& finger)
{
    if (m_Finger) return;
    m_Finger = &finger;
    m_Way = {};
}

void CardTurnArea::OnMoved(const Finger& finger)
{
    if (m_Finger == &finger) m_Way += MovementOver(this, finger);
}

void CardTurnArea::OnReleased(const Finger& finger)
{
    if (m_Finger == &finger) m_Finger = nullptr;
}

}
