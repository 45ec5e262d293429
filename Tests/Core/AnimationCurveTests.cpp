/*
 * Evaluates a curve of three keys between, on and beyond its keys, and a curve without keys, which
 * gives 0.
 */
#include "Settings/AnimationCurve.h"

#include <gmock/gmock.h>

namespace OlvexApp {

TEST(AnimationCurve, BendsBetweenItsKeysAndStaysFlatOutside)
{
    const AnimationCurve curve{{}, {{1, 0, 0, 0}, {3, 4, 4, -2}, {4, 2, -2, 0}}};
    EXPECT_EQ(curve.Evaluate(0), 0);
    // Halfway between the values 0 and 4 a straight line would give 2; the slope of 4 into the
    // second key pulls it down to 1.
    EXPECT_FLOAT_EQ(curve.Evaluate(2), 1);
    EXPECT_FLOAT_EQ(curve.Evaluate(3), 4);
    EXPECT_FLOAT_EQ(curve.Evaluate(3.25f), 3.5f);
    EXPECT_EQ(curve.Evaluate(5), 2);
    EXPECT_EQ(AnimationCurve().Evaluate(1), 0);
}

}
