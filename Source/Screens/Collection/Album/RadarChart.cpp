/*
 * Paints a closed outline through one point for each value, over an optional translucent area. A
 * changed property emits `changed`, which schedules a repaint. `paint` then takes the corners from
 * `Points` and hands each pair of neighbours to `DrawLine`.
 */
#include "Collection/Album/RadarChart.h"

#include <QLineF>
#include <QPainter>
#include <QtMath>

#include <algorithm>

namespace OlvexApp {

RadarChart::RadarChart(QQuickItem* parent) : QQuickPaintedItem(parent)
{
    setAntialiasing(true);
    connect(this, &RadarChart::changed, this, [this] { update(); });
}

QPointF RadarChart::CalculatePoint(double angle, double value, double radius) const
{
    // The sine is negated because y grows downwards in the item, while angles run
    // counter-clockwise.
    return boundingRect().center() + QPointF(std::cos(angle), -std::sin(angle)) * radius * value;
}

std::vector<QPointF> RadarChart::Points() const
{
    const double radius = Scale * std::min(width(), height()) * 0.5;
    std::vector<QPointF> points;
    for (qsizetype i = 0; i < Values.size(); ++i) {
        // Four values with a `Rotation` of 90 give 90, 180, 270 and 360 degrees: up, left, down,
        // right.
        const double angle = qDegreesToRadians(360.0 / double(Values.size()) * double(i) + Rotation);
        points.push_back(CalculatePoint(angle, std::clamp(Values[i], 0.0, 1.0), radius));
    }
    return points;
}

void RadarChart::paint(QPainter* painter)
{
    const std::vector<QPointF> points = Points();
    if (FillAreaAlpha > 0.01) {
        QColor fill = m_Color;
        fill.setAlphaF(float(std::min(FillAreaAlpha, 1.0)));
        painter->setPen(Qt::NoPen);
        painter->setBrush(fill);
        painter->drawPolygon(points.data(), int(points.size()));
    }
    // The remainder leads from the last point back to the first, which closes the outline.
    for (std::size_t i = 0; i < points.size(); ++i)
        DrawLine(painter, points[i], points[(i + 1) % points.size()]);
}

/// The line fades out to both sides.
void RadarChart::DrawLine(QPainter* painter, QPointF start, QPointF end) const
{
    const QLineF line(start, end);
    // Points that coincide, as when all values are 0, give no direction for the normal.
    if (line.length() < 1e-5) return;
    const QLineF across = line.normalVector().unitVector();
    const QPointF side = (across.p2() - across.p1()) * LineThickness;

    QColor faded = m_Color;
    faded.setAlpha(0);
    QLinearGradient ink(start - side, start + side);
    ink.setColorAt(0, faded);
    ink.setColorAt(0.5, m_Color);
    ink.setColorAt(1, faded);
    painter->setPen(Qt::NoPen);
    painter->setBrush(ink);
    painter->drawPolygon(QPolygonF{start - side, start + side, end + side, end - side});
}

}
