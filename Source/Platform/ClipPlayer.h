#pragma once

#include "ClipPart.h"

namespace OlvexApp {

class AnimatorState;

/// Plays one clip after another.
class ClipPlayer
{
public:
    /// `weight` is set only for an `AnimatorLayer`. With `isResting`, the properties keep their values,
    /// except in the first step of a clip.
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
