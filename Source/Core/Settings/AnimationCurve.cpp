/*
 * Evaluates a curve by finding the two keys around a time and joining them with a cubic Hermite
 * polynomial.
 */
#include "Settings/AnimationCurve.h"

#include <algorithm>

namespace OlvexApp {

static float Between(const AnimationCurve::Key& a, const AnimationCurve::Key& b, float time)
{
    const float length = b.Time - a.Time;
    const float t = (time - a.Time) / length;
    const float rest = 1 - t;
    return rest * rest * ((1 + 2 * t) * a.Value + t * length * a.OutSlope) +
           t * t * ((1 + 2 * rest) * b.Value - rest * length * b.InSlope);
}

float AnimationCurve::Evaluate(float time) const
{
    if (Keys.empty()) return 0;
    // The first key later than `time`. Keys with equal times are passed together, so `length`
    // above is never zero.
    const auto next = std::ranges::upper_bound(Keys, time, {}, &Key::Time);
    if (next == Keys.begin()) return Keys.front().Value;
    if (next == Keys.end()) return Keys.back().Value;
    return Between(*std::prev(next), *next, time);
}

}
