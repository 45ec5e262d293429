#include "Widgets/ScrollAxis.h"

#include "IdleDetector.h"

#include <cmath>

namespace OlvexApp {

/// The share of the speed that is left after a second.
static constexpr double Slowdown = 0.135;
static constexpr double SlowestSpeed = 20;
static constexpr double VisibleSpeed = 200;
/// How hard the ends pull the content back.
static constexpr double Stiffness = 16;

double ScrollAxis::Length() const
{
    return Content ? std::max(0.0, (Content->*m_Size)() - (m_View->*m_Size)()) : 0;
}

bool ScrollAxis::IsGliding() const { return std::abs(m_Speed) > VisibleSpeed; }

void ScrollAxis::StopAt(double place)
{
    Stop();
    m_IsLoose = false;
    MoveTo(place);
}

void ScrollAxis::Settle()
{
    if (Content && m_IsLoose) StopAt(std::clamp(Place(), 0.0, Length()));
}

void ScrollAxis::Pull(double way)
{
    if (!CanScroll()) return;
    const double place = Place(), beyond = std::abs(place - std::clamp(place, 0.0, Length()));
    if (beyond > 0) way *= 0.5 * std::max(0.0, 1 - beyond / (m_View->*m_Size)());
    m_Pulled += way;
    m_IsLoose = true;
    MoveTo(place + way);
}

void ScrollAxis::Step(double seconds, bool isHeld)
{
    // Content that was pulled beyond an end returns, also if scrolling was switched off meanwhile.
    if (!(IsOn || m_IsLoose) || !Content || seconds <= 0) return;
    isHeld ? Measure(seconds) : Glide(seconds);
}

void ScrollAxis::Measure(double seconds)
{
    // Some frames get two movements of the finger, some none, so the speed is averaged.
    const double weight = 1 - std::exp(-30 * seconds);
    m_Speed += (std::exchange(m_Pulled, 0) / seconds - m_Speed) * weight;
}

void ScrollAxis::Glide(double seconds)
{
    const double place = Place(), end = std::clamp(place, 0.0, Length()), beyond = place - end;
    // Content that fits into the view stays where its template has put it.
    if (Length() == 0 && place < 0 && !m_IsLoose) return;
    if (m_Speed != 0 || beyond != 0) IdleDetector::ReportMotion();
    if (beyond == 0) {
        m_Speed *= std::pow(Slowdown, seconds);
        if (!CanScroll() || std::abs(m_Speed) < SlowestSpeed) {
            m_IsLoose = false;
            return Stop();
        }
        return MoveTo(place + m_Speed * seconds);
    }
    // A critically damped spring: it returns without swinging.
    const double pull = (m_Speed + Stiffness * beyond) * seconds, fading = std::exp(-Stiffness * seconds);
    const double left = (beyond + pull) * fading;
    m_Speed = (m_Speed - Stiffness * pull) * fading;
    if (std::abs(left) < 0.5 && std::abs(m_Speed) < SlowestSpeed) return StopAt(end);
    MoveTo(end + left);
}

}
