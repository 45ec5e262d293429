#pragma once

#include <algorithm>
#include <bit>
#include <cstdint>

namespace OlvexApp::NumHelper {

/// Maps a value from the first range to the second one. Outside of the first range it is clamped.
constexpr float Remap(float value, float min1, float max1, float min2, float max2)
{
    const float t = min1 == max1 ? 0 : std::clamp((value - min1) / (max1 - min1), 0.f, 1.f);
    return min2 + (max2 - min2) * t;
}

/// Whole numbers leave the upper bound out, as indexes do.
constexpr bool InRange(int value, int min, int max) { return min <= value && value < max; }
constexpr bool InRange(float value, float min, float max) { return min <= value && value <= max; }

/// Also true for 0.
constexpr bool IsPowerOf2(int value) { return value >= 0 && (value & (value - 1)) == 0; }

/// The index of the lowest set bit, or 0 if no bit is set.
constexpr int BitScanForward(std::uint32_t value) { return value == 0 ? 0 : std::countr_zero(value); }

}
