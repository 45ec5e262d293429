#include "Battle/Ball/RollingBall.h"

#include <QPainter>
#include <QQuickWindow>
#include <QSGImageNode>
#include <QtMath>

#include <array>

namespace OlvexApp {

static constexpr int TextureSize = 160;

RollingBall::RollingBall(QQuickItem* parent) : QQuickItem(parent) { setFlag(ItemHasContents); }

void RollingBall::SetTurn(const QQuaternion& turn)
{
    m_Turn = turn;
    update();
}

template <class Paint>
static QImage Draw(Paint paint)
{
    QImage image(TextureSize, TextureSize, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    paint(painter);
    return image;
}

/// Lit from above, with a dark edge.
static QImage Leather()
{
    return Draw([](QPainter& painter) {
        QRadialGradient light(TextureSize * 0.38, TextureSize * 0.3, TextureSize * 0.75);
        light.setColorAt(0, "#ffffff");
        light.setColorAt(0.55, "#dfe9f5");
        light.setColorAt(1, "#7f97b5");
        painter.setBrush(QColor("#06142b"));
        painter.drawEllipse(0, 0, TextureSize, TextureSize);
        painter.setBrush(light);
        painter.drawEllipse(QRectF(0, 0, TextureSize, TextureSize).marginsRemoved(QMarginsF(7, 7, 7, 7)));
    });
}

static QImage Patch()
{
    return Draw([](QPainter& painter) {
        QPolygonF corners;
        for (int i = 0; i < 5; ++i) {
            const double angle = 2 * M_PI * i / 5;
            corners << QPointF(TextureSize / 2.0 * (1 + 0.95 * std::cos(angle)),
                               TextureSize / 2.0 * (1 + 0.95 * std::sin(angle)));
        }
        painter.setBrush(QColor("#0f2340"));
        painter.drawPolygon(corners);
    });
}

/// The corners of an icosahedron.
static std::array<QVector3D, 12> Patches()
{
    static constexpr float Golden = 1.618034f;
    std::array<QVector3D, 12> places;
    std::size_t next = 0;
    for (const float one : {-1.f, 1.f}) {
        for (const float golden : {-Golden, Golden}) {
            places[next++] = QVector3D(0, one, golden).normalized();
            places[next++] = QVector3D(one, golden, 0).normalized();
            places[next++] = QVector3D(golden, 0, one).normalized();
        }
    }
    return places;
}

QSGNode* RollingBall::updatePaintNode(QSGNode* node, UpdatePaintNodeData*)
{
    static const auto places = Patches();
    const float radius = float(width() / 2);
    const auto append = [this](QSGNode* parent, QSGTexture* texture, bool owns, const QRectF& rect) {
        QSGImageNode* const image = window()->createImageNode();
        image->setTexture(texture);
        image->setOwnsTexture(owns);
        image->setFiltering(QSGTexture::Linear);
        image->setRect(rect);
        parent->appendChildNode(image);
    };
    if (!node) {
        // Qt's software renderer draws the children of a plain `QSGNode` wrongly.
        node = new QSGTransformNode;
        append(node, window()->createTextureFromImage(Leather()), true, boundingRect());
        QSGTexture* const patch = window()->createTextureFromImage(Patch());
        const double size = 0.34 * width();
        for (std::size_t i = 0; i < places.size(); ++i) {
            auto* const place = new QSGTransformNode;
            append(place, patch, i == 0, {-size / 2, -size / 2, size, size});
            node->appendChildNode(place);
        }
    }
    QSGNode* child = node->firstChild()->nextSibling();
    for (const QVector3D& place : places) {
        // The viewer is on the side of -z.
        const QVector3D seen = m_Turn.rotatedVector(place);
        const float facing = std::max(-seen.z(), 0.f);
        const float angle = float(qRadiansToDegrees(std::atan2(-seen.y(), seen.x())));
        QMatrix4x4 matrix;
        matrix.translate(radius + seen.x() * radius * 0.9f, radius - seen.y() * radius * 0.9f);
        matrix.rotate(angle, 0, 0, 1);
        matrix.scale(facing, facing > 0 ? 1 : 0);
        static_cast<QSGTransformNode*>(child)->setMatrix(matrix);
        child = child->nextSibling();
    }
    return node;
}

}
