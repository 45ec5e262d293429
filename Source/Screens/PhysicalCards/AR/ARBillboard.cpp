/*
 * Turns `m_Place` towards `Target` at each update, either in the frame it lies in or in the world.
 */
#include "PhysicalCards/AR/ARBillboard.h"

#include "Frames.h"

namespace OlvexApp {

void ARBillboard::OnUpdate()
{
    if (!Target) return;
    const Place* const frame = Space == Self ? m_Place->Within() : nullptr;
    const auto seen = [frame](const Place* place) {
        return frame ? frame->ToHere(place->Position()) : place->Position();
    };
    QVector3D way = seen(Target) - seen(m_Place);
    QVector3D up(0, 1, 0);
    // Without the height difference, it turns only about the vertical axis.
    if (Mode == Horizontal) way.setY(0);
    if (Mode == Vertical) {
        way.setX(0);
        // The direction may now point straight up, so the up vector has to be the X axis, which is
        // perpendicular to it.
        up = {1, 0, 0};
    }
    // Without a distance there is no direction to turn to.
    if (way.isNull()) return;

    QQuaternion rotation = QQuaternion::fromDirection(way, up);
    const QQuaternion now = frame ? m_Place->LocalRotation() : m_Place->Rotation();
    // A speed of 5 and a frame of 0.02 seconds cover a tenth of the remaining turn.
    if (SmoothRotation)
        rotation = QQuaternion::slerp(now, rotation, RotationSpeed * float(Frames::DeltaTime()));
    if (frame)
        m_Place->SetLocalRotation(rotation);
    else
        m_Place->SetRotation(rotation);
}

}
