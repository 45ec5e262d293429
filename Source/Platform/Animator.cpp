#include "Animator.h"

#include "Frames.h"
#include "Log.h"

#include <cmath>

namespace OlvexApp {

/// So that what stands exactly at the first moment is part of the first step.
static double JustBefore(double time) { return std::nextafter(time, -1.0); }

Animator::Animator(QQuickItem* parent)
    : Behaviour(parent),
      m_Tick(FramePhase::Animate, {this, &Animator::Animate})
{}

void Animator::Play(const QString& state, double normalizedTime)
{
    if (AnimatorState* const found = Find(state)) return Begin(found, normalizedTime);
    Log::Warning(QStringLiteral("[Animator] There is no state '%1'.").arg(state));
}

void Animator::OnEnabled()
{
    if (!m_State) Begin(m_States.value(0), 0);
    m_Tick.TurnOn();
}

void Animator::OnDisabled()
{
    m_Tick.TurnOff();
    m_State = nullptr;
    m_Triggers.clear();
}

AnimatorState* Animator::Find(const QString& name) const
{
    const auto found = std::find_if(m_States.begin(), m_States.end(),
                                    [&name](const AnimatorState* state) { return state->Name == name; });
    return found == m_States.end() ? nullptr : *found;
}

AnimatorState* Animator::Following()
{
    for (AnimatorState* const state : m_States) {
        const bool mayFollow = state->From.isEmpty() || state->From.contains(CurrentState());
        if (mayFollow && m_Triggers.remove(state->Trigger)) return state;
    }
    if (!m_State || m_State->Next.isEmpty() || NormalizedTime() < 1) return nullptr;
    return Find(m_State->Next);
}

void Animator::Begin(AnimatorState* state, double normalizedTime)
{
    m_State = state;
    m_Time = state ? normalizedTime * state->Length() : 0;
    m_Played = JustBefore(Position());
}

double Animator::Position() const
{
    if (!m_State) return 0;
    const double length = m_State->Length();
    return m_State->Loops ? std::fmod(m_Time, length) : std::min(m_Time, length);
}

void Animator::Animate()
{
    if (AnimatorState* const next = Following()) Begin(next, 0);
    if (!m_State) return;

    const double loop = std::floor(NormalizedTime());
    m_Time += Frames::DeltaTime() * m_Speed;
    if (m_State->Loops && std::floor(NormalizedTime()) > loop) {
        if (!PlayTo(m_State->Length())) return;
        m_Played = JustBefore(0);
    }
    PlayTo(Position());
}

bool Animator::PlayTo(double position)
{
    const double from = std::exchange(m_Played, position);
    if (from == position) return true;
    for (ClipPart* const part : m_State->PartList()) {
        part->Advance(from, position);
        // An event may have ended the animator, or begun another state.
        if (IsGone() || m_Played != position) return false;
    }
    return true;
}

}
