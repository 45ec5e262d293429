#pragma once

#include "ClipPlayer.h"

#include <QQmlListProperty>
#include <QStringList>

namespace OlvexApp {

/// One state of an `Animator`: what happens in it, and how it is entered and left.
class AnimatorState : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER Name)
    Q_PROPERTY(double duration MEMBER m_Duration)
    Q_PROPERTY(bool loops MEMBER Loops)
    Q_PROPERTY(bool halfRate MEMBER HalfRate)
    Q_PROPERTY(QString next MEMBER Next)
    Q_PROPERTY(QString trigger MEMBER Trigger)
    Q_PROPERTY(bool when READ When WRITE SetWhen)
    Q_PROPERTY(QStringList from MEMBER From)
    Q_PROPERTY(QQmlListProperty<OlvexApp::ClipPart> parts READ Parts CONSTANT)
    Q_CLASSINFO("DefaultProperty", "parts")
    // Most states are never played.
    Q_CLASSINFO("DeferredPropertyNames", "parts")

public:
    QQmlListProperty<ClipPart> Parts() { return {this, &m_Parts}; }
    /// Creates the parts at the first call.
    const QList<ClipPart*>& PartList();

    /// In seconds: the given duration, else the end of the last part, else one.
    double Length();

    QString Name;
    bool Loops = false;
    /// For loops with only slight motion. They change their values in every second frame, all in the same
    /// ones, so a screen on which nothing else moves is drawn half as often.
    bool HalfRate = false;
    /// The state that follows this one. If it is empty, the animator stays at the end of this state.
    QString Next;
    /// The trigger that starts this state. `From` names the states that this one may follow. If it is empty,
    /// it may follow any.
    QString Trigger;
    QStringList From;

    /// With a trigger, the trigger works only while this is true. Without one, the state starts as soon as
    /// this is true.
    bool When() const { return m_When.value_or(!Trigger.isEmpty()); }
    void SetWhen(bool when) { m_When = when; }

private:
    double m_Duration = 0;
    std::optional<bool> m_When;
    bool m_HasParts = false;
    QList<ClipPart*> m_Parts;
};

/// A clip that plays all the time, on top of the animator's states. With a weight of 0 its tracks change
/// nothing, with 1 only they count.
class AnimatorLayer : public AnimatorState
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double weight MEMBER Weight)

public:
    double Weight = 1;
    ClipPlayer Player;
};

}
