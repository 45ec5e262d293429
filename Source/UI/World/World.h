#pragma once

#include <QQuickItem>
#include <QVector3D>

#include <optional>

namespace OlvexApp {

/// A window into the 3D world. The viewer looks straight ahead: at depth 0 the window always shows the same
/// height. Objects in the world are children of this item, or of plain items in it, with a `Projection`:
///
///     World { Image { source: "Pitch.svg"; transform: Projection { place: pitch; pixelsPerUnit: 8 } } }
///
/// Qt draws siblings in the order of their `z`, wherever they stand in the world.
class World : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT

public:
    /// In the world's units: the distance of the viewer from depth 0, and the height that is visible there.
    static constexpr float Distance = 30;
    static constexpr float ViewHeight = 20;

    explicit World(QQuickItem* parent = nullptr) : QQuickItem(parent) {}

    /// The world that an item is in, or none.
    static World* Of(const QQuickItem* item);

    /// Where a point of the world is seen in the scene.
    QPointF SceneAt(const QVector3D& point) const;
    /// The point at that depth which is seen at a place of the scene.
    QVector3D PointAt(QPointF place, float depth = 0) const;
    /// The point of a plane which is seen there. None when the plane is only seen from its edge, or lies
    /// behind the viewer.
    std::optional<QVector3D> PointOn(const QVector3D& planePoint, const QVector3D& normal,
                                     QPointF place) const;

    /// How many of this item's own units are as long as one unit of the world at depth 0.
    float UnitSize() const { return float(height()) / ViewHeight; }

signals:
    void resized();

protected:
    void geometryChange(const QRectF& newGeometry, const QRectF& oldGeometry) override;
};

}
