#pragma once

#include "Settings/ETweenCurve.h"

#include <optional>
#include <type_traits>
#include <utility>

namespace OlvexApp {

struct AnimationCurve;

/// Maps the share of the time that has passed to the share of the way.
const AnimationCurve& GetAnimationCurve(ETweenCurve curve);

/// How long a movement takes, in seconds, its curve and its clock: `{0.25, ETweenCurve::BackOut}`. What is
/// left out comes from the group in which the movement stands, or from the tween.
struct TweenTiming
{
    std::optional<double> Duration = {};
    std::optional<ETweenCurve> Transition = {};
    /// Goes on while the game stands still.
    std::optional<bool> UnscaledTime = {};

    TweenTiming Within(const TweenTiming& outer) const;
};

/// The length of the running frame.
double TweenDeltaTime(bool unscaledTime);

/// The start and the end of a movement: `{0, 1}`. With an end alone, it starts at the value that the object
/// has when the step begins.
template <class T>
struct TweenRange
{
    template <class Value>
    requires std::is_convertible_v<Value, T> TweenRange(Value&& end) : End(std::forward<Value>(end)) {}
    TweenRange(T start, T end) : Start(std::move(start)), End(std::move(end)) {}

    std::optional<T> Start;
    T End;
};

}
