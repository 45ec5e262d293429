#include "ClipPlayer.h"

#include "AnimatorState.h"
#include "QuietMoment.h"

#include <cmath>
#include <utility>

namespace OlvexApp {

/// So that what stands exactly at the first moment is part of the first step.
static double JustBefore(double time) { return std::nextafter(time, -1.0); }

void ClipPlayer::Begin(AnimatorState* clip, double normalizedTime)
{
    m_Clip = clip;
    m_Time = clip ? normalizedTime * clip->Length() : 0;
    m_Played = JustBefore(Position());
}

double ClipPlayer::NormalizedTime() const { return m_Clip ? m_Time / m_Clip->Length() : 0; }

double ClipPlayer::Position() const
{
    if (!m_Clip) return 0;
    const double length = m_Clip->Length();
    return m_Clip->Loops ? std::fmod(m_Time, length) : std::min(m_Time, length);
}

void ClipPlayer::Advance(double seconds, AnimatedProperties& properties, std::optional<double> weight)
{
    if (!m_Clip) return;
    const double loop = std::floor(NormalizedTime());
    m_Time += seconds;
    if (m_Clip->Loops && std::floor(NormalizedTime()) > loop) {
        if (!PlayTo(m_Clip->Length(), properties, weight)) return;
        m_Played = JustBefore(0);
    }
    PlayTo(Position(), properties, weight);
}

bool ClipPlayer::PlayTo(double position, AnimatedProperties& properties, std::optional<double> weight)
{
    const double from = std::exchange(m_Played, position);
    // What lies below a layer may have moved.
    if (from == position && !weight) return true;
    if (from != position && !m_Clip->Loops) QuietMoment::Disturb();
    for (ClipPart* const part : m_Clip->PartList()) {
        part->Advance({from, position, properties, weight});
        // An event may have begun another clip, or ended them all.
        if (m_Played != position) return false;
    }
    return true;
}

}
