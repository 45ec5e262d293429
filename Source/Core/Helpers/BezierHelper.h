#pragma once

#include <algorithm>

/// Curves over floats and vectors. `t` is clamped to the range from 0 to 1.
namespace OlvexApp::BezierHelper {

namespace Detail {

template <class T>
T Step(T from, T to, float t)
{
    return from + (to - from) * t;
}

}

template <class T>
T Quadratic(T a, T b, T c, float t)
{
    t = std::clamp(t, 0.f, 1.f);
    return Detail::Step(Detail::Step(a, b, t), Detail::Step(b, c, t), t);
}

template <class T>
T Cubic(T a, T b, T c, T d, float t)
{
    t = std::clamp(t, 0.f, 1.f);
    return Quadratic(Detail::Step(a, b, t), Detail::Step(b, c, t), Detail::Step(c, d, t), t);
}

}
