/*
 * Runs a routine that moves one item about and blends its colour during each flash.
 */
#include "Battle/Effects/CameraFlash.h"

#include "Frames.h"
#include "Motion/TweenLerp.h"
#include "Random.h"

#include <algorithm>

namespace OlvexApp {

static double Between(double low, double high)
{
    return low + SharedRandom().generateDouble() * (high - low);
}

void CameraFlash::OnEnabled()
{
    if (m_AutoPlay) Play();
}

void CameraFlash::Play()
{
    // Two routines at once would both move and colour the same item.
    m_FlashRoutine.Stop();
    m_FlashRoutine = StartRoutine(FlashAll());
}

Routine CameraFlash::FlashAll()
{
    for (int i = 0; i < m_Count; ++i) {
        PlaceAtRandom();
        const double duration = Between(m_TimeMin, m_TimeMax);
        for (double time = 0; time < duration; time += Frames::DeltaTime()) {
            ShowFlash(time / duration);
            co_await NextFrame();
        }
        // The loop ends before the progress reaches 1, so the final colour is set here and holds
        // during the rest.
        ShowFlash(1);
        co_await FrameSeconds(m_RestTime);
    }
}

void CameraFlash::ShowFlash(double progress)
{
    // Some easing curves overshoot the range from 0 to 1.
    const double share = std::clamp(m_Curve.valueForProgress(progress), 0.0, 1.0);
    m_Flash->setProperty("color", TweenLerp(m_Color2, m_Color1, float(share)));
}

/// A quarter of the flash may reach beyond the edge.
void CameraFlash::PlaceAtRandom()
{
    // For a length of 100 and a flash of 40, the centre falls between 5 and 95, so the returned
    // edge lies between -15 and 75.
    const auto along = [](double length, double flash) {
        const double reach = (length - flash / 4) / 2;
        return length / 2 + Between(-reach, reach) - flash / 2;
    };
    m_Flash->setPosition({along(width(), m_Flash->width()), along(height(), m_Flash->height())});
}

}
