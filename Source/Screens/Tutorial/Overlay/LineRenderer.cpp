#include "Tutorial/Overlay/LineRenderer.h"

#include <QPainter>
#include <QQuickWindow>
#include <QSGImageNode>

namespace OlvexApp {

/// A piece of the line from edge to edge. What is transparent at its edges makes them smooth.
static QImage PictureOf(const QColor& color)
{
    constexpr int size = 16;
    QImage picture(size, size, QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::transparent);
    QPainter(&picture).fillRect(0, 1, size, size - 2, color);
    return picture;
}

namespace {

struct LineNode : QSGTransformNode
{
    /// Its children show it.
    std::unique_ptr<QSGTexture> Texture;
};

}

LineRenderer::LineRenderer(QQuickItem* parent) : Component(parent) { setFlag(ItemHasContents); }

void LineRenderer::SetPoints(const QList<QPointF>& points)
{
    m_Points = points;
    update();
}

void LineRenderer::SetColorGradient(const LineGradient& gradient)
{
    const QColor color = gradient.ColorKeys.front().Color;
    if (color == m_Color) return;
    m_Color = color;
    m_HasNewColor = true;
    update();
}

/// Carries a square of one by one onto the way between two points.
static QMatrix4x4 MatrixOf(QLineF way, double width)
{
    QMatrix4x4 matrix;
    matrix.translate(float(way.x1()), float(way.y1()));
    matrix.rotate(float(-way.angle()), 0, 0, 1);
    // A little longer, so that there is no gap where two pieces meet.
    const double overlap = std::min(0.25 * width, way.length());
    matrix.translate(float(-overlap), float(-width / 2));
    matrix.scale(float(way.length() + 2 * overlap), float(width));
    return matrix;
}

QSGNode* LineRenderer::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    auto* node = static_cast<LineNode*>(old);
    if (std::exchange(m_HasNewColor, false)) delete std::exchange(node, nullptr);
    if (!node) {
        node = new LineNode;
        node->Texture.reset(window()->createTextureFromImage(PictureOf(m_Color)));
    }
    const int pieces = int(m_Points.size()) - (m_Loop ? 0 : 1);
    while (node->childCount() < pieces) {
        QSGImageNode* const picture = window()->createImageNode();
        picture->setTexture(node->Texture.get());
        picture->setRect(0, 0, 1, 1);
        picture->setFiltering(QSGTexture::Linear);
        auto* const place = new QSGTransformNode;
        place->appendChildNode(picture);
        node->appendChildNode(place);
    }
    QSGNode* child = node->firstChild();
    for (int i = 0; child; ++i, child = child->nextSibling()) {
        QMatrix4x4 matrix;
        if (i < pieces) {
            matrix = MatrixOf({m_Points[i], m_Points[(i + 1) % m_Points.size()]}, m_Width);
        } else {
            matrix.scale(0);
        }
        static_cast<QSGTransformNode*>(child)->setMatrix(matrix);
    }
    return node;
}

}
