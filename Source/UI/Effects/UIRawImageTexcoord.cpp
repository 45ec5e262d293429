/*
 * Bends the picture's scene graph node with a projective matrix, so that the chosen quad fills the
 * item, and clips what falls outside. The base class still builds the picture's node, which hangs
 * below a transform node that this class owns and returns.
 */
#include "Effects/UIRawImageTexcoord.h"

#include <QSGTransformNode>

namespace OlvexApp {

UIRawImageTexcoord::UIRawImageTexcoord(QQuickItem* parent) : Picture(parent)
{
    setClip(true);
    connect(this, &UIRawImageTexcoord::coordsChanged, this, &QQuickItem::update);
}

QTransform UIRawImageTexcoord::Distortion() const
{
    QPolygonF seen;
    // The given points count y from the bottom, items from the top: in an item 200 high, a y of
    // 1.5 becomes -100.
    for (const QPointF& corner : {m_UVCoord0, m_UVCoord1, m_UVCoord2, m_UVCoord3})
        seen << QPointF(corner.x() * width(), (1 - corner.y()) * height());
    const QRectF place = boundingRect();
    // Must keep the order of the points above, clockwise from the lower left, or the picture would
    // be mirrored or twisted.
    const QPolygonF corners{{place.bottomLeft(), place.topLeft(), place.topRight(), place.bottomRight()}};
    QTransform distortion;
    QTransform::quadToQuad(seen, corners, distortion);
    return distortion;
}

QSGNode* UIRawImageTexcoord::updatePaintNode(QSGNode* node, UpdatePaintNodeData* data)
{
    auto* place = static_cast<QSGTransformNode*>(node);
    // The base class has to get back the node it made itself, not the one around it.
    QSGNode* const before = place ? place->firstChild() : nullptr;
    QSGNode* const after = Picture::updatePaintNode(before, data);
    if (!after) {
        delete place;
        return nullptr;
    }
    if (!place) place = new QSGTransformNode;
    if (after != before) place->appendChildNode(after);
    place->setMatrix(Distortion());
    return place;
}

}
