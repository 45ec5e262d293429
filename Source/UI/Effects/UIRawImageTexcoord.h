#pragma once

#include "Picture.h"

namespace OlvexApp {

/// A picture of which any part with four corners is stretched over the whole item, so that it looks as if
/// seen from the side. The corners count from the picture's lower left, (0, 0), to its upper right, (1, 1).
/// What lies beyond its edges is empty:
///
///     UIRawImageTexcoord { source: "Wall.svg"; uvCoord2: Qt.point(1, 1.5); uvCoord3: Qt.point(1, -0.5) }
class UIRawImageTexcoord : public Picture
{
    Q_OBJECT
    QML_ELEMENT
    /// The point at the item's lower left corner. The other three follow clockwise.
    Q_PROPERTY(QPointF uvCoord0 MEMBER m_UVCoord0 NOTIFY coordsChanged)
    Q_PROPERTY(QPointF uvCoord1 MEMBER m_UVCoord1 NOTIFY coordsChanged)
    Q_PROPERTY(QPointF uvCoord2 MEMBER m_UVCoord2 NOTIFY coordsChanged)
    Q_PROPERTY(QPointF uvCoord3 MEMBER m_UVCoord3 NOTIFY coordsChanged)

public:
    explicit UIRawImageTexcoord(QQuickItem* parent = nullptr);

    /// Where a point of the undistorted picture is seen.
    QTransform Distortion() const;

signals:
    void coordsChanged();

protected:
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData* data) override;

private:
    QPointF m_UVCoord0{0, 0};
    QPointF m_UVCoord1{0, 1};
    QPointF m_UVCoord2{1, 1};
    QPointF m_UVCoord3{1, 0};
};

}
