#include "ClipPlayer.h"

#include "AnimatorState.h"
#include "IdleDetector.h"

#include <cmath>
#include <utility>

namespace OlvexApp {

/// A step leaves out its own beginning (`ClipStep`). So the first one begins a little earlier, or it would
/// miss an event at `time`.
static double JustBefore(double time) { return std::nextafter(time, -1.0); }

void ClipPlayer::Begin(AnimatorState* clip, double normalizedTime)
{
    m_Clip = clip;
    m_Time = clip ? normalizedTime * clip->Length() : 0;
    m_Played = JustBefore(Position());
    m_HasPose = false;
}

double ClipPlayer::NormalizedTime() const { return m_Clip ? m_Time / m_Clip->Length() : 0; }

double ClipPlayer::Position() const
{
    if (!m_Clip) return 0;
    const double length = m_Clip->Length();
    return m_Clip->Loops ? std::fmod(m_Time, length) : std::min(m_Time, length);
}

void ClipPlayer::Advance(double seconds, AnimatedProperties& properties, bool isResting,
                         std::optional<double> weight)
{
    if (!m_Clip) return;
    isResting &= std::exchange(m_HasPose, true);
    const ClipStep step{0, 0, properties, weight, isResting};
    const double loop = std::floor(NormalizedTime());
    m_Time += seconds;
    if (m_Clip->Loops && std::floor(NormalizedTime()) > loop) {
        if (!PlayTo(m_Clip->Length(), step)) return;
        m_Played = JustBefore(0);
    }
    PlayTo(Position(), step);
}

bool ClipPlayer::PlayTo(double position, ClipStep step)
{
    step.From = std::exchange(m_Played, position);
    step.To = position;
    // A layer is blended again even so: the state below it may have changed the values.
    if (step.From == position && !step.Weight) return true;
    if (step.From != position && !m_Clip->Loops) IdleDetector::ReportMotion();
    for (ClipPart* const part : m_Clip->PartList()) {
        part->Advance(step);
        // An event may have begun another clip, or ended them all.
        if (m_Played != position) return false;
    }
    return true;
}

}
