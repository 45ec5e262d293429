/*
 * Blends a start and an end value for the types that tweens move. The generic formula serves types
 * with plain arithmetic. The overloads handle values that need rounding, separate channels or a
 * choice of direction, and compound types are split into parts that go through TweenLerp again.
 */
#pragma once

#include <QColor>
#include <QQuaternion>
#include <QRectF>

#include <cmath>
#include <utility>

/// Interpolates between two values. `t` may be outside of 0 to 1, since some curves overshoot.
namespace OlvexApp {

/// Numbers, points, sizes and vectors.
template <class T>
T TweenLerp(const T& start, const T& end, float t)
{
    return start + (end - start) * t;
}

inline int TweenLerp(int start, int end, float t)
{
    // Rounds instead of cutting off, so 0 to 10 gives 7 at 0.66, not 6.
    return int(std::nearbyint(TweenLerp(float(start), float(end), t)));
}

/// A colour of four bytes.
inline QRgb TweenLerp(QRgb start, QRgb end, float t)
{
    // Channels are blended one by one, as arithmetic on the packed number would carry from one
    // colour into the next. Fractions are cut off: 0 to 255 gives 127 at 0.5.
    const auto channel = [t](int from, int to) { return int(float(from) + float(to - from) * t) & 0xff; };
    return qRgba(channel(qRed(start), qRed(end)), channel(qGreen(start), qGreen(end)),
                 channel(qBlue(start), qBlue(end)), channel(qAlpha(start), qAlpha(end)));
}

inline QColor TweenLerp(const QColor& start, const QColor& end, float t)
{
    // Curves that overshoot may push red, green and blue past 0 to 1, which fromRgbF accepts as
    // extended RGB. Alpha must stay in range, or the colour would be invalid.
    return QColor::fromRgbF(TweenLerp(start.redF(), end.redF(), t),
                            TweenLerp(start.greenF(), end.greenF(), t),
                            TweenLerp(start.blueF(), end.blueF(), t),
                            std::clamp(TweenLerp(start.alphaF(), end.alphaF(), t), 0.f, 1.f));
}

/// Turns the shorter way.
inline QQuaternion TweenLerp(const QQuaternion& start, const QQuaternion& end, float t)
{
    // A quaternion and its negative are the same rotation. A negative dot product means that the
    // negative of the end lies nearer.
    const bool isFar = QQuaternion::dotProduct(start, end) < 0;
    return (start + ((isFar ? -end : end) - start) * t).normalized();
}

inline QRectF TweenLerp(const QRectF& start, const QRectF& end, float t)
{
    return {TweenLerp(start.topLeft(), end.topLeft(), t), TweenLerp(start.size(), end.size(), t)};
}

template <class A, class B>
std::pair<A, B> TweenLerp(const std::pair<A, B>& start, const std::pair<A, B>& end, float t)
{
    return {TweenLerp(start.first, end.first, t), TweenLerp(start.second, end.second, t)};
}

}
