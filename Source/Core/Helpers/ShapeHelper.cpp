/*
 * Fills a caller's buffer with evenly spaced points on a circle or with the four corner arcs of a
 * rounded rectangle.
 */
#include "Helpers/ShapeHelper.h"

#include "Exceptions.h"

#include <array>
#include <cmath>
#include <numbers>

namespace OlvexApp::ShapeHelper {

static constexpr float QuarterTurn = std::numbers::pi_v<float> / 2;

// Counterclockwise from the upper right corner; y points up.
static constexpr std::array<QVector2D, 4> RoundedRectCornerOffsets{QVector2D(1, 1), QVector2D(-1, 1),
                                                                   QVector2D(-1, -1), QVector2D(1, -1)};

static QVector2D Direction(float angle) { return {std::cos(angle), std::sin(angle)}; }

void BakePointsOnCircle(std::span<QVector2D> buffer, QVector2D center, float radius)
{
    // The last point stays one step short of the first, so the start is not repeated: four points
    // lie at 0, 90, 180 and 270 degrees.
    const float step = 4 * QuarterTurn / buffer.size();
    for (std::size_t i = 0; i < buffer.size(); ++i) buffer[i] = center + Direction(step * i) * radius;
}

void BakePointOnRoundedRect(std::span<QVector2D> buffer, QVector2D center, QVector2D size, float radius)
{
    if (buffer.empty() || buffer.size() % 4 != 0)
        throw ArgumentException(QStringLiteral("buffer should be greater than zero and multiple of 4"));

    const QVector2D half = size * 0.5f;
    // Distance from the middle to the arcs' centres: a size of 10 by 6 with radius 2 gives 3 and
    // 1.
    const QVector2D inner(std::max(half.x() - radius, 0.f), std::max(half.y() - radius, 0.f));
    const std::size_t perCorner = buffer.size() / 4;
    for (std::size_t corner = 0; corner < 4; ++corner) {
        const QVector2D offset = RoundedRectCornerOffsets[corner];
        // A single point has no arc to span, and the step below would divide by zero.
        if (perCorner == 1) {
            buffer[corner] = center + half * offset;
            continue;
        }
        // Both ends of the arc are included: three points lie at 0, 45 and 90 degrees.
        const float step = QuarterTurn / (perCorner - 1);
        for (std::size_t i = 0; i < perCorner; ++i) {
            buffer[corner * perCorner + i] =
                center + inner * offset + Direction(corner * QuarterTurn + step * i) * radius;
        }
    }
}

}
