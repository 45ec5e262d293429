/*
 * Looks up curves, fills gaps in timings and picks the clock for the steps of a tween.
 */
#include "Motion/TweenTiming.h"

#include "Frames.h"
#include "Settings/GlobalData.h"

namespace OlvexApp {

const AnimationCurve& GetAnimationCurve(ETweenCurve curve)
{
    static const std::vector<AnimationCurve>& curves = GlobalData::Get().Tween.Curves;
    return curves.at(std::size_t(curve));
}

TweenTiming TweenTiming::Within(const TweenTiming& outer) const
{
    // Tests whether a field is set, not its value: an UnscaledTime of false still wins over an
    // outer true.
    return {.Duration = Duration ? Duration : outer.Duration,
            .Transition = Transition ? Transition : outer.Transition,
            .UnscaledTime = UnscaledTime ? UnscaledTime : outer.UnscaledTime};
}

double TweenDeltaTime(bool unscaledTime)
{
    return unscaledTime ? Frames::UnscaledDeltaTime() : Frames::DeltaTime();
}

}
