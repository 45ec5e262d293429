#pragma once

#include "World/Place.h"
#include "World/World.h"

#include <QPointer>

namespace OlvexApp {

/// Shows a flat item in the 3D `World`, with its middle at the position of `place` and turned and scaled like
/// it. Without a rotation the item stands upright and faces the viewer. It is touched where it is drawn. The
/// item, and all items between it and the world, must not be moved, turned or scaled in any other way.
class Projection : public QQuickTransform
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::Place* place READ GetPlace WRITE SetPlace)
    Q_PROPERTY(double pixelsPerUnit MEMBER m_PixelsPerUnit WRITE SetPixelsPerUnit)
    /// The viewer sees the item from behind, so left and right are exchanged.
    Q_PROPERTY(bool showsBack READ ShowsBack NOTIFY turned)

public:
    explicit Projection(QObject* parent = nullptr) : QQuickTransform(parent) {}

    Place* GetPlace() const { return m_Place; }
    void SetPlace(Place* place);
    /// How many of the item's own units are as long as one unit of the place.
    void SetPixelsPerUnit(double pixelsPerUnit);
    bool ShowsBack() const { return m_ShowsBack; }

    void applyTo(QMatrix4x4* matrix) const override;

signals:
    void turned();

private:
    void Move();
    const QQuickItem* Item() const;
    World* FindWorld() const;

    QPointer<Place> m_Place;
    double m_PixelsPerUnit = 1;
    bool m_ShowsBack = false;
    mutable QPointer<World> m_World;
};

}
