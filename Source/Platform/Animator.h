#pragma once

#include "AnimatorState.h"
#include "Component.h"

#include <QSet>

namespace OlvexApp {

/// Plays the states that a template describes, on the game clock:
///
///     Animator {
///         id: door
///         property bool locked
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
///         AnimatorState { name: "Rattle"; trigger: "Knock"; when: door.locked }
///     }
///
/// Templates import this module after QtQuick, which has another `Animator`.
///
/// It begins with the first state, also after each time it was disabled, and takes its first pose before it
/// is drawn. Properties without a track in the current state keep their values. Once the object is hidden,
/// all changed properties get back their former values and bindings. Looping states pause behind a popup
/// (CoverableLayer.h).
class Animator : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double speed READ Speed WRITE SetSpeed)
    Q_PROPERTY(QQmlListProperty<OlvexApp::AnimatorState> clips READ Clips CONSTANT)
    Q_PROPERTY(QQmlListProperty<OlvexApp::AnimatorLayer> layers READ Layers CONSTANT)
    Q_CLASSINFO("DefaultProperty", "clips")

public:
    explicit Animator(QQuickItem* parent = nullptr);
    ~Animator() override;

    /// Begins a state, or restarts the current one. `normalizedTime` 0 is the state's beginning, 1 its end.
    /// An unknown name is logged. If the animator is hidden, it begins with this state when it is shown.
    Q_INVOKABLE void Play(const QString& state, double normalizedTime = 0);

    /// A trigger stays set until it has started a state or the animator is disabled.
    Q_INVOKABLE void SetTrigger(const QString& trigger) { m_Triggers.insert(trigger); }
    Q_INVOKABLE void ResetTrigger(const QString& trigger) { m_Triggers.remove(trigger); }

    /// Sets a switch or a number: a property that the template declares on its animator, for the conditions
    /// and tracks of the states.
    void SetParameter(const char* name, const QVariant& value);
    void SetLayerWeight(const QString& layer, double weight);

    /// The same as being hidden and shown again.
    void Reset();

    QString CurrentState() const { return m_Player.Clip() ? m_Player.Clip()->Name : QString(); }
    /// The time in the current state as a share of its length. It grows on through every loop and after the
    /// end.
    double NormalizedTime() const { return m_Player.NormalizedTime(); }
    /// In seconds, at speed 1.
    double StateLength() const { return m_Player.Clip() ? m_Player.Clip()->Length() : 0; }

    double Speed() const { return m_Speed; }
    void SetSpeed(double speed) { m_Speed = speed; }

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    QQmlListProperty<AnimatorState> Clips() { return {this, &m_States}; }
    QQmlListProperty<AnimatorLayer> Layers() { return {this, &m_Layers}; }

    AnimatorState* Demanded();
    bool MayFollow(const AnimatorState* state) const;
    AnimatorState* Next() const;
    void TakeFirstPose();
    void Animate();
    bool IsResting() const;
    void Advance(double seconds);

    QList<AnimatorState*> m_States;
    QList<AnimatorLayer*> m_Layers;
    ClipPlayer m_Player;
    std::unique_ptr<AnimatedProperties> m_Properties;
    QSet<QString> m_Triggers;
    double m_Speed = 1;
    FrameTick m_FirstPose;
    FrameTick m_Tick;
};

}
