/*
 * Computes a closed line with round corners around an item and hands it to the line renderer, on
 * start, in each update or on request. The points are laid out in the target's own space and then
 * mapped one by one.
 */
#include "Tutorial/Overlay/CanvasRectOutline.h"

#include "Log.h"

#include <cmath>
#include <numbers>

namespace OlvexApp {

QList<QPointF> CanvasRectOutline::GetOutlinePoints() const
{
    if (!m_Target) return {};
    const QRectF area = m_Target->boundingRect();
    const double r = m_CornerRadius;
    const QRectF centres = area.adjusted(r, r, -r, -r);
    // Counterclockwise from the lower left corner.
    const QPointF corners[] = {centres.bottomLeft(), centres.bottomRight(), centres.topRight(),
                               centres.topLeft()};
    QList<QPointF> points;
    for (int corner = 0; corner < 4; ++corner) {
        for (int i = 0; i <= m_SegmentsPerCorner; ++i) {
            // Angles are in quarter turns, and the sine is negated because y points down. For a
            // 100 by 100 target with radius 25, the first corner runs from (0, 75) to (25, 100).
            const double angle = (2 + corner + double(i) / m_SegmentsPerCorner) * std::numbers::pi / 2;
            const QPointF point = corners[corner] + QPointF(std::cos(angle), -std::sin(angle)) * r;
            points << mapFromItem(m_Target, point);
        }
    }
    return points;
}

QList<QPointF> CanvasRectOutline::GetOutlinePoints(QQuickItem* rect, const QColor& color)
{
    if (!rect) {
        Log::Error("Required objects are missing.");
        return {};
    }
    m_Target = rect;
    ColorHelper::SetLineRendererColor(*this, color);
    return GetOutlinePoints();
}

void CanvasRectOutline::OnStarted()
{
    if (m_DrawOnStart) DrawOutline();
}

void CanvasRectOutline::OnUpdate()
{
    if (m_DrawOnUpdate) DrawOutline();
}

}
