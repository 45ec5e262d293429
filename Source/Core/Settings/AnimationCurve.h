#pragma once

#include <QString>

#include <boost/describe/class.hpp>

#include <vector>

namespace OlvexApp {

/// A curve through keys, bent by the slopes at which it enters and leaves each of them. Outside of its keys
/// it keeps the value of the nearest one.
struct AnimationCurve
{
    struct Key
    {
        float Time = 0;
        float Value = 0;
        float InSlope = 0;
        float OutSlope = 0;
    };

    /// For those who edit the curve.
    QString Name;
    /// In the order of their times.
    std::vector<Key> Keys;

    float Evaluate(float time) const;
};

BOOST_DESCRIBE_STRUCT(AnimationCurve::Key, (), (Time, Value, InSlope, OutSlope))
BOOST_DESCRIBE_STRUCT(AnimationCurve, (), (Name, Keys))

}
