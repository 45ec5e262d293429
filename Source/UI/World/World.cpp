/*
 * Converts between points of the 3D world and positions in the scene, for a viewer who stands at z
 * = -Distance. PointOn follows the line of sight through PointAt's point at depth 0 until it meets
 * a plane. The scale comes from the item's height alone; a wider item shows more of the world.
 */
#include "World/World.h"

#include <cmath>

namespace OlvexApp {

World* World::Of(const QQuickItem* item)
{
    for (QQuickItem* above = item ? item->parentItem() : nullptr; above; above = above->parentItem()) {
        if (World* const world = qobject_cast<World*>(above)) return world;
    }
    return nullptr;
}

QPointF World::SceneAt(const QVector3D& point) const
{
    // Meant for points in front of the viewer, with z above -30. At a height of 1000 a unit
    // measures 50 at depth 0 and 25 at z = 30.
    const float nearness = UnitSize() * Distance / (Distance + point.z());
    return mapToScene(
        {width() / 2 + double(point.x() * nearness), height() / 2 - double(point.y() * nearness)});
}

QVector3D World::PointAt(QPointF place, float depth) const
{
    const QPointF fromMiddle = mapFromScene(place) - QPointF(width(), height()) / 2;
    const float reach = (Distance + depth) / Distance / UnitSize();
    return {float(fromMiddle.x()) * reach, float(-fromMiddle.y()) * reach, depth};
}

std::optional<QVector3D> World::PointOn(const QVector3D& planePoint, const QVector3D& normal,
                                        QPointF place) const
{
    const QVector3D viewer(0, 0, -Distance);
    const QVector3D sight = PointAt(place) - viewer;
    const float approach = QVector3D::dotProduct(sight, normal);
    if (std::abs(approach) < 1e-5f) return {};
    // Measured in lengths of sight: 1 is at depth 0, 2 twice as far from the viewer.
    const float way = QVector3D::dotProduct(planePoint - viewer, normal) / approach;
    if (way <= 0) return {};
    return viewer + sight * way;
}

void World::geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry)
{
    QQuickItem::geometryChange(newGeometry, oldGeometry);
    if (newGeometry.size() != oldGeometry.size()) emit resized();
}

}
