/*
 * Draws a line as a row of stretched pictures, one for each piece between two points. `SetPoints`
 * and `SetColorGradient` only store their values and ask for a repaint; `updatePaintNode` then
 * builds or reuses the nodes and places each by `MatrixOf`. The colour is painted into the shared
 * picture, so a new colour replaces all nodes, while new points only change matrices or add nodes.
 */
#include "Tutorial/Overlay/LineRenderer.h"

#include <QPainter>
#include <QQuickWindow>
#include <QSGImageNode>
#include <QtMath>

namespace OlvexApp {

/// The picture of a piece of the line. Its transparent edges make the line smooth.
static QImage PictureOfPiece(const QColor& color)
{
    // Only the first and the last row stay clear, so pieces fade at their long sides but are full
    // at the ends, where they meet.
    constexpr int size = 16;
    QImage picture(size, size, QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::transparent);
    QPainter(&picture).fillRect(0, 1, size, size - 2, color);
    return picture;
}

namespace {

struct LineNode : QSGTransformNode
{
    /// The child nodes draw it.
    std::unique_ptr<QSGTexture> Texture;
};

}

LineRenderer::LineRenderer(QQuickItem* parent) : Component(parent) { setFlag(ItemHasContents); }

void LineRenderer::SetPoints(const QList<QPointF>& points)
{
    if (points == std::exchange(m_Points, points)) return;
    update();
}

void LineRenderer::SetColorGradient(const LineGradient& gradient)
{
    // The first key colours the whole line; the gradient must have one.
    const QColor color = gradient.ColorKeys.front().Color;
    if (color == m_Color) return;
    m_Color = color;
    m_HasNewColor = true;
    update();
}

/// How much two pieces must be lengthened where they meet, so that no gap is left at the outer side.
static double OverlapOf(const QLineF& piece, const QLineF& next, double width)
{
    constexpr double sharpest = 120;
    // `angleTo` gives 0 to 360 degrees, so the smaller of both ways is the turn. At width 12 a
    // right angle gives 6 * tan(45°) = 6; the limit of 120 keeps sharper turns at about 10.4.
    const double turn = std::min({piece.angleTo(next), next.angleTo(piece), sharpest});
    return width / 2 * std::tan(qDegreesToRadians(turn / 2));
}

QLineF LineRenderer::Piece(qsizetype index) const
{
    const qsizetype count = m_Points.size();
    // Wraps around for loops: with 4 points, index -1 leads from point 3 to point 0.
    return {m_Points[(index + count) % count], m_Points[(index + 1 + count) % count]};
}

/// Maps a square of one by one onto a piece.
QMatrix4x4 LineRenderer::MatrixOf(int index, int pieces) const
{
    const QLineF piece = Piece(index);
    const double before = index > 0 || m_Loop ? OverlapOf(Piece(index - 1), piece, m_Width) : 0;
    const double after = index + 1 < pieces || m_Loop ? OverlapOf(piece, Piece(index + 1), m_Width) : 0;
    QMatrix4x4 matrix;
    matrix.translate(float(piece.x1()), float(piece.y1()));
    // `QLineF` counts angles anticlockwise while y grows downwards, hence the minus.
    matrix.rotate(float(-piece.angle()), 0, 0, 1);
    matrix.translate(float(-before), float(-m_Width / 2));
    matrix.scale(float(before + piece.length() + after), float(m_Width));
    return matrix;
}

QSGNode* LineRenderer::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    auto* node = static_cast<LineNode*>(old);
    if (std::exchange(m_HasNewColor, false)) delete std::exchange(node, nullptr);
    if (!node) {
        node = new LineNode;
        node->Texture.reset(window()->createTextureFromImage(PictureOfPiece(m_Color)));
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
            matrix = MatrixOf(i, pieces);
        } else {
            // Spare nodes shrink to nothing and wait for a longer line.
            matrix.scale(0);
        }
        static_cast<QSGTransformNode*>(child)->setMatrix(matrix);
    }
    return node;
}

}
