#pragma once

#include <boost/describe/enum.hpp>

namespace OlvexApp {

/// The curves that the global settings describe, in their order there.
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
