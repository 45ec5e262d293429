/*
 * Animates particles by computing each one's place from its age instead of moving it step by step.
 * OnEnabled gives the sparks their fixed random values, OnUpdate advances the clock and records
 * where each one starts, and MatrixOf derives the rest. The scene graph nodes are built once, and
 * afterwards only their matrices change. They match the sparks by order, so both must stay equal
 * in number.
 */
#include "Battle/Effects/Sparks.h"

#include "Frames.h"
#include "Motion/TweenLerp.h"
#include "World/World.h"

#include <QPainter>
#include <QQuickWindow>
#include <QRandomGenerator>
#include <QSGImageNode>

#include <cmath>
#include <numbers>

namespace OlvexApp {

static QImage PictureOf(Sparks::EShape shape, const QColor& color)
{
    QImage picture(64, 64, QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::transparent);
    QPainter painter(&picture);
    painter.setPen(Qt::NoPen);
    if (shape == Sparks::Sheet) {
        // The transparent border lets linear filtering soften the sheet's edges as it turns.
        painter.fillRect(2, 13, 60, 38, color);
        return picture;
    }
    const auto faded = [color](double strength) {
        QColor result = color;
        // Scales the colour's own alpha: a strength of 0.5 on an alpha of 0.6 gives 0.3.
        result.setAlphaF(float(strength * color.alphaF()));
        return result;
    };
    QRadialGradient light(32, 32, 32);
    if (shape == Sparks::Glow) {
        light.setColorAt(0, Qt::white);
        light.setColorAt(0.3, color.lighter(130));
        light.setColorAt(0.5, faded(0.55));
    } else {
        light.setColorAt(0, faded(0.75));
        light.setColorAt(0.55, faded(0.5));
    }
    light.setColorAt(1, faded(0));
    painter.fillRect(picture.rect(), light);
    return picture;
}

namespace {

/// Keeps the pictures that its children show.
struct SparksNode : QSGTransformNode
{
    // An image node doesn't own its texture by default, so the root holds them.
    std::vector<std::unique_ptr<QSGTexture>> Textures;
};

}

// Without this flag Qt never calls updatePaintNode.
Sparks::Sparks(QQuickItem* parent) : Component(parent) { setFlag(ItemHasContents); }

void Sparks::OnEnabled()
{
    m_World = World::Of(this);
    m_Time = 0;
    m_Sparks.clear();
    // No world means no sparks, which is why MatrixOf can use m_World without a check.
    if (!m_World) return;
    // Always the same random numbers, so that tests can compare pictures.
    QRandomGenerator random{quint32(m_Count)};
    const auto between = [&random](double low, double high) {
        return low + random.generateDouble() * (high - low);
    };
    for (int i = 0; i < m_Count; ++i) {
        const QVector3D inTheBox(float(between(-0.5, 0.5)), float(between(-0.5, 0.5)),
                                 float(between(-0.5, 0.5)));
        // The directions are spread evenly: a few random ones could leave a gap.
        const double way = 2 * std::numbers::pi * (i + between(0, 0.8)) / m_Count;
        const double speed = m_Speed * between(0.35, 1);
        const QVector3D apart(float(std::cos(way) * speed), float(std::sin(way) * speed),
                              float(between(-0.4, 0.4) * speed));
        // Without loops the sparks leave at even intervals: 4 of them with a flow of 2 leave at 0,
        // 0.5, 1 and 1.5 seconds.
        m_Sparks.push_back({.Birth = m_Flow * (m_Loops ? between(0, 1) : double(i) / m_Count),
                            .Life = m_Life * between(0.65, 1),
                            .Size = m_Size * between(0.6, 1.3),
                            .Offset = inTheBox * m_Area,
                            .Velocity = m_Heading * float(between(0.7, 1.2)) + apart,
                            .Turn = between(-1, 1)});
    }
}

void Sparks::OnUpdate()
{
    if (!m_Spot) return;
    const double before = std::exchange(m_Time, m_Time + Frames::DeltaTime());
    const QVector3D position = m_Spot->Position();
    // The first step has no earlier position to blend from.
    if (before == 0) m_LastPosition = position;
    for (Spark& spark : m_Sparks) {
        // Rebirth at the start of this step lets the spark pass the next check, which gives it a
        // new start.
        if (m_Loops && before > spark.Birth + spark.Life) spark.Birth = before;
        if (spark.Birth < before || spark.Birth >= m_Time) continue;
        // A spark starts where the spot was at its birth: in a step from 1.0 to 1.1, a birth at
        // 1.025 lies a quarter of the way. The check above rules out a step of zero length.
        const double share = (spark.Birth - before) / (m_Time - before);
        spark.Start = TweenLerp(m_LastPosition, position, float(share)) + spark.Offset;
    }
    m_LastPosition = position;
    update();
}

QMatrix4x4 Sparks::MatrixOf(const Spark& spark) const
{
    QMatrix4x4 matrix;
    const double age = m_Time - spark.Birth;
    // Before its birth and after its life a spark is scaled to nothing, but its node stays, which
    // keeps the order.
    if (age <= 0 || age >= spark.Life) {
        matrix.scale(0);
        return matrix;
    }
    // Drag slows the flight exponentially, so the way approaches 1 / drag: with a drag of 2, at
    // most half the velocity's length.
    const double way = m_Drag > 0 ? (1 - std::exp(-m_Drag * age)) / m_Drag : age;
    QVector3D position = spark.Start + spark.Velocity * float(way);
    position.setY(position.y() - float(m_Gravity * age * (m_Drag > 0 ? way : age / 2)));
    // The pull goes to where the spot is now. At 0 the factor is 1 and nothing changes; at 2,
    // about 37% of the distance is left after half a second.
    position = TweenLerp(m_LastPosition, position, float(std::exp(-ReturnToOrigin * age)));

    const double share = age / spark.Life;
    const double swell = m_Shape == Puff ? 0.5 + share : m_Shape == Glow ? 1 - share * share : 1;
    // Perspective: full size at a depth of 0, half of it at a depth of World::Distance.
    const float unit = m_World->UnitSize() * World::Distance / (World::Distance + position.z());
    const float size = float(spark.Size * swell) * unit;
    matrix.translate(float(m_World->width() / 2) + position.x() * unit,
                     float(m_World->height() / 2) - position.y() * unit);
    // Turn sets both the angle at birth and the turns per second.
    matrix.rotate(float(360 * spark.Turn * (1 + age)), 0, 0, 1);
    // Squeezing the height through zero and into negative values looks like paper turning over.
    const double tumble = m_Shape == Sheet ? std::cos(age * (5 + 4 * spark.Turn) + 6 * spark.Turn) : 1;
    matrix.scale(size, size * float(tumble));
    return matrix;
}

QSGNode* Sparks::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    auto* node = static_cast<SparksNode*>(old);
    if (m_Sparks.empty()) return node;
    if (!node) {
        node = new SparksNode;
        for (const QColor& color : m_Colors) {
            node->Textures.emplace_back(window()->createTextureFromImage(
                PictureOf(m_Shape, color),
                {QQuickWindow::TextureHasAlphaChannel, QQuickWindow::TextureCanUseAtlas}));
        }
        // Sparks of the same colour follow one another, so that the renderer can batch them.
        for (std::size_t i = 0; i < m_Sparks.size(); ++i) {
            QSGImageNode* const picture = window()->createImageNode();
            // With 16 sparks and 3 colours, the groups have 6, 5 and 5 sparks. There must be at
            // least one colour.
            picture->setTexture(node->Textures[i * node->Textures.size() / m_Sparks.size()].get());
            // A unit square around the origin, so that the matrix scales it to size and turns it
            // about its middle.
            picture->setRect(-0.5, -0.5, 1, 1);
            picture->setFiltering(QSGTexture::Linear);
            auto* const place = new QSGTransformNode;
            place->appendChildNode(picture);
            node->appendChildNode(place);
        }
    }
    QSGNode* child = node->firstChild();
    for (const Spark& spark : m_Sparks) {
        static_cast<QSGTransformNode*>(child)->setMatrix(MatrixOf(spark));
        child = child->nextSibling();
    }
    return node;
}

}
