/*
 * Turns a Place into the matrix that draws a flat item in perspective. Changes of the place, the
 * world's size or the item's size only call update(); Qt then asks applyTo, which computes the
 * matrix from the current values. Move also works out which side the viewer sees, and emits
 * turned() when that changes.
 */
#include "World/Projection.h"

#include <private/qquickitem_p.h>

namespace OlvexApp {

void Projection::SetPlace(Place* place)
{
    if (place == m_Place) return;
    if (m_Place) disconnect(m_Place, nullptr, this, nullptr);
    m_Place = place;
    if (m_Place) connect(m_Place, &Place::moved, this, &Projection::Move);
    Move();
}

void Projection::SetPixelsPerUnit(double pixelsPerUnit)
{
    m_PixelsPerUnit = pixelsPerUnit;
    update();
}

void Projection::Move()
{
    update();
    if (!m_Place) return;
    const QVector3D ahead = m_Place->Rotation().rotatedVector({0, 0, 1});
    // From the viewer, at z = -Distance, to the place. An unrotated place at the origin gives 1 *
    // 30, its front; after half a turn about y it is -30, its back.
    const QVector3D sight = m_Place->Position() + QVector3D(0, 0, World::Distance);
    const bool showsBack = QVector3D::dotProduct(ahead, sight) < 0;
    if (showsBack == m_ShowsBack) return;
    m_ShowsBack = showsBack;
    emit turned();
}

const QQuickItem* Projection::Item() const
{
    return QQuickTransformPrivate::get(const_cast<Projection*>(this))->items.value(0);
}

World* Projection::FindWorld() const
{
    // Looked up when first needed and remembered once found, since the item may not be in a world
    // yet.
    if (m_World) return m_World;
    m_World = World::Of(Item());
    if (!m_World) return nullptr;
    // If the world is destroyed, the QPointer becomes null and a later call gets here again. The
    // item's own signals would then be connected twice without UniqueConnection.
    connect(m_World, &World::resized, this, &Projection::update);
    // A picture has its height when it is loaded.
    for (const auto resized : {&QQuickItem::widthChanged, &QQuickItem::heightChanged})
        connect(Item(), resized, this, &Projection::update, Qt::UniqueConnection);
    return m_World;
}

/// The item is flat, so three columns of the matrix map its plane to the screen. They give no depth, by which
/// the renderer would only cut parts of the item off.
void Projection::applyTo(QMatrix4x4* matrix) const
{
    const World* const world = FindWorld();
    if (!world || !m_Place) return;
    const QQuaternion rotation = m_Place->Rotation();
    // With a scale of 2 and 8 pixels per unit, one unit of the item covers 0.25 of the world.
    const float unit = m_Place->Scale() / float(m_PixelsPerUnit);
    const QVector3D right = rotation.rotatedVector({unit, 0, 0});
    const QVector3D down = rotation.rotatedVector({0, -unit, 0});
    const QVector3D corner =
        m_Place->Position() - right * float(Item()->width() / 2) - down * float(Item()->height() / 2);

    const QVector2D middle(float(world->width() / 2), float(world->height() / 2));
    const float unitSize = world->UnitSize();
    // The renderer divides x and y by the last component. The share is 1 for the corner, which is
    // a point, and 0 for the two directions. A corner at z = 30 gets depth 2, so its distance from
    // the middle is halved.
    const auto column = [&](const QVector3D& way, float share) {
        const float depth = share + way.z() / World::Distance;
        return QVector4D(middle.x() * depth + way.x() * unitSize, middle.y() * depth - way.y() * unitSize, 0,
                         depth);
    };
    QMatrix4x4 projection;
    projection.setColumn(0, column(right, 0));
    projection.setColumn(1, column(down, 0));
    projection.setColumn(3, column(corner, 1));
    *matrix *= projection;
}

}
