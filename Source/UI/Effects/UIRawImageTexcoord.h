#pragma once

#include "Picture.h"

namespace OlvexApp {

/// Stretches a part of a picture over the whole item, so that it looks as if seen from the side. The part is
/// given by its four corners: (0, 0) is the picture's lower left, (1, 1) its upper right, and what lies
/// outside of the picture is empty.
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
