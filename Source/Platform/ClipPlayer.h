#pragma once

#include "ClipPart.h"

namespace OlvexApp {

class AnimatorState;

/// Plays one clip after another.
class ClipPlayer
{
public:
    /// Only an `AnimatorLayer` has a `weight`. A clip that rests keeps its pose, but always takes its first
    /// one.
    void Advance(double seconds, AnimatedProperties& properties, bool isResting,
                 std::optional<double> weight = {});

    /// Null ends the current clip.
    void Begin(AnimatorState* clip, double normalizedTime = 0);
    AnimatorState* Clip() const { return m_Clip; }
    double NormalizedTime() const;

private:
    /// In seconds from the clip's beginning, never beyond its end.
    double Position() const;
    bool PlayTo(double position, ClipStep step);

    AnimatorState* m_Clip = nullptr;
    double m_Time = 0;
    /// Up to where the clip's parts have been played, in seconds from its beginning.
    double m_Played = 0;
    bool m_HasPose = false;
};

}
