#pragma once

#include "AnimatorState.h"
#include "Component.h"

#include <QSet>

namespace OlvexApp {

/// Plays the states that a template describes, on the game clock:
///
///     Animator {
///         AnimatorState {
///             name: "Enter"
///             next: "Idle"
///             Track {
///                 target: panel
///                 property: "opacity"
///                 TrackKey { at: 0; value: 0 }
///                 TrackKey { at: 0.3; value: 1; easing.type: Easing.OutCubic }
///             }
///         }
///         AnimatorState { name: "Idle" }
///     }
///
/// Templates import this module behind QtQuick, which has another `Animator`.
///
/// It begins with the first state, also after each time it was disabled. What no track of the current state
/// moves stays where it is.
class Animator : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double speed READ Speed WRITE SetSpeed)
    Q_PROPERTY(QQmlListProperty<OlvexApp::AnimatorState> clips READ Clips CONSTANT)
    Q_CLASSINFO("DefaultProperty", "clips")

public:
    explicit Animator(QQuickItem* parent = nullptr);

    /// Begins a state, also the current one, at that share of its length. An unknown name is logged.
    Q_INVOKABLE void Play(const QString& state, double normalizedTime = 0);

    /// A trigger stays set until the current state gives way to one that waits for it.
    Q_INVOKABLE void SetTrigger(const QString& trigger) { m_Triggers.insert(trigger); }
    Q_INVOKABLE void ResetTrigger(const QString& trigger) { m_Triggers.remove(trigger); }

    QString CurrentState() const { return m_State ? m_State->Name : QString(); }
    /// The time in the current state as a share of its length. It grows on through every loop and after the
    /// end.
    double NormalizedTime() const { return m_State ? m_Time / m_State->Length() : 0; }
    /// Of the current state, in seconds at speed 1.
    double StateLength() const { return m_State ? m_State->Length() : 0; }

    double Speed() const { return m_Speed; }
    void SetSpeed(double speed) { m_Speed = speed; }

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    QQmlListProperty<AnimatorState> Clips() { return {this, &m_States}; }
    AnimatorState* Find(const QString& name) const;
    AnimatorState* Following();
    void Begin(AnimatorState* state, double normalizedTime);
    /// The time within the current loop, or up to the end.
    double Position() const;
    void Animate();
    bool PlayTo(double position);

    QList<AnimatorState*> m_States;
    AnimatorState* m_State = nullptr;
    QSet<QString> m_Triggers;
    double m_Speed = 1;
    double m_Time = 0;
    /// Up to where the state's parts have been played, in seconds from its beginning.
    double m_Played = 0;
    FrameTick m_Tick;
};

}
