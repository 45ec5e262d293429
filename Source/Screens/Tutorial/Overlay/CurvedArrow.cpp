/*
 * Draws a quadratic curve between the centres of two items and places a head at one or both ends.
 * `DrawArrow` recomputes everything from the items' present positions, so calling it each frame
 * follows moving ends and a changing number of skipped segments.
 */
#include "Tutorial/Overlay/CurvedArrow.h"

#include "Log.h"
#include "Scene.h"

#include <QLineF>

#include <cmath>

namespace OlvexApp {

void CurvedArrow::DrawArrow(QQuickItem* start, QQuickItem* end, const Shape& shape, const QColor& color,
                            bool skipAllSegments)
{
    if (!start || !end) return Log::Error("Required objects are missing.");
    m_Start = start;
    m_End = end;
    m_Shape = shape;
    for (LineRenderer* const line : {m_Line, m_ArrowEnd, m_ArrowStart})
        ColorHelper::SetLineRendererColor(*line, color);
    // With 50 segments this asks to skip 50, but drawing clamps that to 48 and keeps two points.
    if (skipAllSegments) m_NumSkipFinalSegments = m_Segments;
    DrawArrow();
}

void CurvedArrow::OnStarted()
{
    if (m_DrawOnStart) DrawArrow();
}

void CurvedArrow::OnUpdate()
{
    if (m_DrawOnUpdate) DrawArrow();
}

double CurvedArrow::CurveHeightOf(QPointF way) const
{
    if (m_Shape.CurveHeight >= 0) return m_Shape.CurveHeight;
    const double shortest = m_MinLineLengthRef * m_MinLineLengthRef;
    const double longest = m_MaxLineLengthRef * m_MaxLineLengthRef;
    // Squared lengths are compared, so growth isn't linear: by default a length of 150 gives a
    // share of about 0.42 and a height near 142. Equal references would divide by zero, hence the
    // check below.
    const double share = (QPointF::dotProduct(way, way) - shortest) / (longest - shortest);
    return std::lerp(m_MinCurveHeight, m_MaxCurveHeight, shortest == longest ? 0 : std::clamp(share, 0., 1.));
}

static QPointF QuadraticBezier(QPointF start, QPointF control, QPointF end, double t)
{
    // Halfway, the control point has a weight of one half, so the curve rises to half the curve
    // height.
    return (1 - t) * (1 - t) * start + 2 * (1 - t) * t * control + t * t * end;
}

/// Turns the head into the direction from `from` to `to`.
static void PlaceHead(QQuickItem* head, bool isShown, QPointF place, QPointF from, QPointF to)
{
    SetActive(head, isShown);
    head->setPosition(place);
    // `QLineF` counts angles counterclockwise from the right, while items rotate clockwise. A way
    // to the right has angle 0 and turns the upright head by 90.
    head->setRotation(90 - QLineF(from, to).angle());
}

void CurvedArrow::DrawArrow()
{
    if (!m_Start || !m_End) return;
    const QPointF start = mapFromItem(m_Start, m_Start->boundingRect().center());
    const QPointF end = mapFromItem(m_End, m_End->boundingRect().center());
    const QPointF way = end - start;
    const double length = std::hypot(way.x(), way.y());
    QPointF side;
    // For a way to the right, `side` points up, or down if inverted. Ends that coincide leave it
    // zero, which avoids dividing by zero.
    if (length > 0.001) side = QPointF(way.y(), -way.x()) / (m_Shape.InvertCurve ? -length : length);
    const QPointF control = (start + end) / 2 + side * CurveHeightOf(way);

    QList<QPointF> points;
    for (int i = 0; i < m_Segments; ++i)
        points << QuadraticBezier(start, control, end, double(i) / m_Segments);
    // Two points always remain, because the head takes its direction from the last two. This needs
    // `m_Segments` to be at least 2.
    const QList<QPointF> visible =
        points.first(m_Segments - std::clamp(m_NumSkipFinalSegments, 0, m_Segments - 2));
    m_Line->SetPoints(visible);

    const QList<QPointF>& seen = m_ArrowFollowLastVisiblePoint ? visible : points;
    PlaceHead(m_ArrowEnd, m_Shape.NumHeads > 0, m_ArrowFollowLastVisiblePoint ? visible.back() : end,
              seen[seen.size() - 2], seen.back());
    // The order is reversed, so that this head points out of the curve, back at the start.
    PlaceHead(m_ArrowStart, m_Shape.NumHeads > 1, start, points[1], points[0]);
}

}
