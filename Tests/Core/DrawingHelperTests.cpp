/*
 * Checks the geometry, colour and number helpers against values worked out by hand. Where sines
 * and cosines or stored colours bring rounding, the checks allow a tolerance; most other inputs
 * are chosen so that the result is exact and can be compared as it is.
 */
#include "Exceptions.h"
#include "Helpers/BezierHelper.h"
#include "Helpers/ColorHelper.h"
#include "Helpers/NumHelper.h"
#include "Helpers/ShapeHelper.h"
#include "Helpers/VectorHelper.h"

#include <gmock/gmock.h>

#include <array>

namespace OlvexApp {

static void ExpectPoints(std::span<const QVector2D> points, std::initializer_list<QVector2D> expected)
{
    // Returns from this helper on a mismatch, which keeps the loop from reading past the end of
    // the expected points.
    ASSERT_EQ(points.size(), expected.size());
    for (std::size_t i = 0; i < points.size(); ++i) {
        const QVector2D wanted = expected.begin()[i];
        EXPECT_LT(points[i].distanceToPoint(wanted), 1e-5) << "point " << i;
    }
}

TEST(ShapeHelper, OutlinesRunCounterClockwise)
{
    std::array<QVector2D, 8> points;
    ShapeHelper::BakePointsOnCircle(std::span(points).first(4), {10, 0}, 2);
    // Four points make quarter turns, beginning to the right of the centre.
    ExpectPoints(std::span(points).first(4), {{12, 0}, {10, 2}, {8, 0}, {10, -2}});

    ShapeHelper::BakePointOnRoundedRect(points, {0, 0}, {4, 2}, 1);
    // Two points for each corner are the ends of its arc. The height of 2 is twice the radius, so
    // the arcs meet on the left and right, and (-2, 0) and (2, 0) appear twice.
    ExpectPoints(points, {{2, 0}, {1, 1}, {-1, 1}, {-2, 0}, {-2, 0}, {-1, -1}, {1, -1}, {2, 0}});

    ShapeHelper::BakePointOnRoundedRect(std::span(points).first(4), {1, 1}, {4, 2}, 1);
    // With one point for each corner there is no arc, and the plain corners come out whatever the
    // radius.
    ExpectPoints(std::span(points).first(4), {{3, 2}, {-1, 2}, {-1, 0}, {3, 0}});

    // The points must divide evenly among the four corners, and none at all is refused too.
    EXPECT_THROW(ShapeHelper::BakePointOnRoundedRect(std::span(points).first(6), {}, {4, 2}, 1),
                 ArgumentException);
    EXPECT_THROW(ShapeHelper::BakePointOnRoundedRect({}, {}, {4, 2}, 1), ArgumentException);
}

TEST(BezierHelper, StopsAtTheEndsWhereVectorHelperRunsOn)
{
    const QVector3D a(0, 0, 0), b(1, 2, 0), c(2, 0, 0), d(3, 0, 3);
    EXPECT_EQ(BezierHelper::Quadratic(a, b, c, 0.5f), QVector3D(1, 1, 0));
    EXPECT_EQ(VectorHelper::QuadraticBezier(a, b, c, 0.5f), QVector3D(1, 1, 0));
    EXPECT_EQ(BezierHelper::Cubic(0.f, 0.f, 4.f, 4.f, 0.25f), 0.625f);
    EXPECT_EQ(VectorHelper::CubicBezier(a, b, c, d, 0.5f), QVector3D(1.5f, 0.75f, 0.375f));
    EXPECT_EQ(BezierHelper::Quadratic(a, b, c, 1.5f), c);
    // Past the end the weights are 0.25, -1.5 and 2.25, which gives (3, -3). BezierHelper holds
    // the parameter at 1 instead and returns the last point.
    EXPECT_EQ(VectorHelper::QuadraticBezier(a, b, c, 1.5f), QVector3D(3, -3, 0));
}

TEST(ColorHelper, ChoosesAForegroundThatCanBeRead)
{
    EXPECT_EQ(ColorHelper::GetForegroundColor(Qt::green), QColor(Qt::black));
    EXPECT_EQ(ColorHelper::GetForegroundColor(Qt::red), QColor(Qt::white));
    // The second argument is the share of the given colour that is mixed in. A share of 2 counts
    // as 1 and returns the colour with its alpha, while 0.2 of red in white leaves 0.8 * 255 =
    // 204, or cc, for green and blue.
    EXPECT_EQ(ColorHelper::GetForegroundColor(QColor(0, 255, 0, 0), 2), QColor(0, 255, 0, 0));
    EXPECT_EQ(ColorHelper::GetForegroundColor(Qt::red, 0.2f).name(), "#ffcccc");
}

TEST(ColorHelper, ALineKeepsItsColorsAlphaUnlessGivenOne)
{
    const QColor half = ColorHelper::ChangeAlpha(QColor(Qt::red), 0.5f);
    // QColor stores alpha in whole steps, so 0.5 doesn't come back exactly.
    EXPECT_NEAR(ColorHelper::PlainLineGradient(half).AlphaKeys.back().Alpha, 0.5, 1e-4);
    // A given alpha of 0 counts as given and isn't taken for a missing one.
    EXPECT_EQ(ColorHelper::PlainLineGradient(half, 0).AlphaKeys.back().Alpha, 0);
}

TEST(NumHelper, RangesAndBits)
{
    // The upper end is outside for whole numbers but inside for floats.
    EXPECT_FALSE(NumHelper::InRange(26, 17, 26));
    EXPECT_TRUE(NumHelper::InRange(26.f, 17.f, 26.f));
    EXPECT_EQ(NumHelper::Remap(15, 10, 20, 0, 100), 50);
    EXPECT_EQ(NumHelper::Remap(25, 10, 20, 0, 100), 100);
    // An empty source range gives the lower end of the target, where the formula would divide by
    // zero.
    EXPECT_EQ(NumHelper::Remap(25, 10, 10, 3, 100), 3);
    for (const int power : {0, 1, 64}) EXPECT_TRUE(NumHelper::IsPowerOf2(power)) << power;
    // INT_MIN has a single bit set but is negative, and so is no power of two here, whereas 0
    // counts as one.
    for (const int other : {12, -4, INT_MIN}) EXPECT_FALSE(NumHelper::IsPowerOf2(other)) << other;
    // Without any bit set the answer is 0, the same as when the lowest bit is set.
    EXPECT_EQ(NumHelper::BitScanForward(0), 0);
    EXPECT_EQ(NumHelper::BitScanForward(24), 3);
    EXPECT_EQ(NumHelper::BitScanForward(0x80000000), 31);
}

}
