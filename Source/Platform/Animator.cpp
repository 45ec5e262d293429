/*
 * Plays one state at a time, with layers on top, and picks the next state by triggers, conditions
 * or the end of the current one. Enabling begins a state and turns on two frame callbacks, one for
 * the first pose and one that advances time. Disabling turns them off, drops pending triggers and
 * gives the properties back.
 */
#include "Animator.h"

#include "AnimatedProperties.h"
#include "CoverableLayer.h"
#include "Frames.h"
#include "Log.h"

#include <algorithm>

namespace OlvexApp {

Animator::Animator(QQuickItem* parent)
    : Behaviour(parent),
      m_Properties(std::make_unique<AnimatedProperties>()),
      m_FirstPose(FramePhase::Start, {this, &Animator::TakeFirstPose}),
      m_Tick(FramePhase::Animate, {this, &Animator::Animate})
{}

Animator::~Animator() = default;

template <class Clip>
static Clip* Find(const QList<Clip*>& clips, const QString& name)
{
    const auto found =
        std::find_if(clips.begin(), clips.end(), [&name](const Clip* clip) { return clip->Name == name; });
    return found == clips.end() ? nullptr : *found;
}

template <class Clip>
static Clip* FindOrComplain(const QList<Clip*>& clips, const QString& name)
{
    Clip* const found = Find(clips, name);
    if (!found) Log::Warning(QStringLiteral("[Animator] There is no state '%1'.").arg(name));
    return found;
}

// An unknown name leaves the current state playing. While the animator is inactive, the chosen
// state waits for `OnEnabled`.
void Animator::Play(const QString& state, double normalizedTime)
{
    AnimatorState* const found = FindOrComplain(m_States, state);
    if (!found) return;
    m_Player.Begin(found, normalizedTime);
    if (IsActive()) m_FirstPose.TurnOn();
}

void Animator::SetParameter(const char* name, const QVariant& value)
{
    // `setProperty` also returns false when a declared property can't take the value's type, so
    // the warning appears then, too.
    if (setProperty(name, value)) return;
    Log::Warning(QStringLiteral("[Animator] There is no parameter '%1'.").arg(QLatin1String(name)));
}

void Animator::SetLayerWeight(const QString& layer, double weight)
{
    if (AnimatorLayer* const found = FindOrComplain(m_Layers, layer)) found->Weight = weight;
}

void Animator::Reset()
{
    // This also forgets a state chosen with `Play`, so `OnEnabled` begins with the first one.
    OnDisabled();
    if (IsActive()) OnEnabled();
}

void Animator::OnEnabled()
{
    // For an empty list, `value(0)` is null.
    if (!m_Player.Clip()) m_Player.Begin(m_States.value(0));
    for (AnimatorLayer* const layer : m_Layers) layer->Player.Begin(layer);
    m_FirstPose.TurnOn();
    m_Tick.TurnOn();
}

void Animator::OnDisabled()
{
    m_FirstPose.TurnOff();
    m_Tick.TurnOff();
    m_Player.Begin(nullptr);
    for (AnimatorLayer* const layer : m_Layers) layer->Player.Begin(nullptr);
    m_Triggers.clear();
    // The callbacks are off by now, so nothing animates the restored values.
    m_Properties->Restore();
}

/// The state to which a trigger leads, or else the first one whose condition holds.
AnimatorState* Animator::Demanded()
{
    for (AnimatorState* const state : m_States) {
        // `remove` stands last, so a trigger is used up only by a state that is taken; until then
        // it stays pending. A trigger can restart the current state, a condition can't.
        if (state->When() && MayFollow(state) && m_Triggers.remove(state->Trigger)) return state;
    }
    for (AnimatorState* const state : m_States) {
        if (!state->Trigger.isEmpty() || !state->When()) continue;
        // The order of the list is the priority. With A, B and C, while B plays and its condition
        // holds, A may interrupt it, but C may not.
        if (state == m_Player.Clip()) break;
        if (MayFollow(state)) return state;
    }
    return nullptr;
}

bool Animator::MayFollow(const AnimatorState* state) const
{
    // An empty `From` allows every predecessor.
    return state->From.isEmpty() || state->From.contains(CurrentState());
}

AnimatorState* Animator::Next() const
{
    const AnimatorState* const current = m_Player.Clip();
    if (!current || current->Next.isEmpty() || NormalizedTime() < 1) return nullptr;
    // Runs in each frame without a demanded state, so an unknown name is passed over without a
    // warning, which would repeat.
    return Find(m_States, current->Next);
}

void Animator::TakeFirstPose()
{
    if (AnimatorState* const demanded = Demanded()) m_Player.Begin(demanded);
    // Zero seconds add no time, so the state shows where `Begin` put it.
    Advance(0);
}

void Animator::Animate()
{
    // A demanded state takes precedence over the `Next` of a finished one.
    if (AnimatorState* const demanded = Demanded()) {
        m_Player.Begin(demanded);
    } else if (AnimatorState* const next = Next()) {
        m_Player.Begin(next);
    }
    Advance(Frames::DeltaTime() * m_Speed);
}

bool Animator::IsResting() const
{
    const AnimatorState* const state = m_Player.Clip();
    if (!state || !state->Loops) return false;
    // A half-rate loop rests in odd frames. A state that doesn't loop never rests, even when
    // covered.
    const bool isBetweenItsFrames = state->HalfRate && Frames::Count() % 2 != 0;
    return isBetweenItsFrames || CoverableLayer::IsCovered(this);
}

void Animator::Advance(double seconds)
{
    // The state must come before the layers, which blend with its value. Layers pass `false` and
    // go on while the state rests.
    m_Player.Advance(seconds, *m_Properties, IsResting());
    for (AnimatorLayer* const layer : m_Layers)
        layer->Player.Advance(seconds, *m_Properties, false, layer->Weight);
}

}
