/*
 * Numbers the tween curves from 0, so a name inserted in the middle shifts each later one to
 * another curve.
 */
#pragma once

#include <boost/describe/enum.hpp>

namespace OlvexApp {

/// The curves in `GlobalData::Tween`, in the same order.
enum class ETweenCurve
{
    Linear,
    EaseIn,
    EaseOut,
    EaseInOut,
    BackIn,
    BackOut,
    BackInOut,
    Bounce,
    Elastic,
    FastInOut,
    ElasticLight
};
BOOST_DESCRIBE_ENUM(ETweenCurve, Linear, EaseIn, EaseOut, EaseInOut, BackIn, BackOut, BackInOut, Bounce,
                    Elastic, FastInOut, ElasticLight)

}
