#pragma once

#include "ClipPart.h"

namespace OlvexApp {

class AnimatorState;

/// Carries one clip after another through time.
class ClipPlayer
{
public:
    /// Of a layer with a weight, or of the first one. A clip that rests keeps its pose, but always takes the
    /// first one.
    void Advance(double seconds, AnimatedProperties& properties, bool isResting,
                 std::optional<double> weight = {});

    /// None ends what is played.
    void Begin(AnimatorState* clip, double normalizedTime = 0);
    AnimatorState* Clip() const { return m_Clip; }
    double NormalizedTime() const;

private:
    /// The time within the current loop, or up to the end.
    double Position() const;
    bool PlayTo(double position, ClipStep step);

    AnimatorState* m_Clip = nullptr;
    double m_Time = 0;
    /// Up to where the clip's parts have been played, in seconds from its beginning.
    double m_Played = 0;
    bool m_HasPose = false;
};

}
