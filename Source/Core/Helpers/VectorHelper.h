/*
 * Evaluates Bézier curves as weighted sums of their control points, and packs a rectangle into a
 * vector.
 */
#pragma once

#include <QRectF>
#include <QVector3D>
#include <QVector4D>

/// Curves that go on outside of t = 0 to 1, unlike those in BezierHelper.h.
namespace OlvexApp::VectorHelper {

template <class Point>
Point QuadraticBezier(Point p0, Point p1, Point p2, float t)
{
    const float u = 1 - t;
    // The weights add up to 1: at t = 0.5 they are 0.25, 0.5 and 0.25.
    return u * u * p0 + 2 * u * t * p1 + t * t * p2;
}

inline QVector3D CubicBezier(QVector3D p0, QVector3D p1, QVector3D p2, QVector3D p3, float t)
{
    const float u = 1 - t;
    return u * u * u * p0 + 3 * u * u * t * p1 + 3 * u * t * t * p2 + t * t * t * p3;
}

inline QVector4D AsVector4(const QRectF& rect)
{
    return QVector4D(rect.x(), rect.y(), rect.width(), rect.height());
}

}
