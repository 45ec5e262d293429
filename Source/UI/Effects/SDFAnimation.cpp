/*
 * Advances a fractional frame number in a routine, and signals each step so that bound pictures
 * and opacity are read again.
 */
#include "Effects/SDFAnimation.h"

#include "FrameWait.h"
#include "Frames.h"

#include <cmath>

namespace OlvexApp {

void SDFAnimation::OnEnabled()
{
    if (m_AutoPlay) Play(m_Loop);
}

void SDFAnimation::Play(bool loop, Handler<> endframe)
{
    // Ends the earlier playback, or two routines would advance the same frame number.
    m_Routine.Stop();
    m_Routine = StartRoutine(PlayFrames(loop, std::move(endframe)));
}

Routine SDFAnimation::PlayFrames(bool loop, Handler<> endframe)
{
    do {
        SetCurrentFrame(0);
        do {
            co_await NextFrame();
            SetCurrentFrame(m_CurrentFrame + Frames::DeltaTime() * m_FramePerSeconds);
        } while (m_CurrentFrame < FrameCount());
        endframe();
    } while (loop);
}

void SDFAnimation::SetCurrentFrame(double frame)
{
    m_CurrentFrame = frame;
    emit frameChanged();
}

double SDFAnimation::Time() const
{
    const double last = FrameCount() - 1;
    // With three pictures, `last` is 2, so frame 2.5 becomes 0.5: halfway from the first to the
    // second.
    return last > 0 ? m_CurrentFrame - std::floor(m_CurrentFrame / last) * last : 0;
}

}
