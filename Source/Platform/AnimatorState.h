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
    /// Made when somebody first asks.
    const QList<ClipPart*>& PartList();

    /// In seconds: the given duration, else the end of the last part, else one.
    double Length();

    QString Name;
    bool Loops = false;
    /// For loops that only shimmer. They change their values in every second frame, all in the same ones, so
    /// a screen on which nothing else moves is drawn half as often.
    bool HalfRate = false;
    /// The state that follows the end of this one; none stays in its last moment.
    QString Next;
    /// The trigger that leads here, from the states named in `From` or, when it is empty, from any.
    QString Trigger;
    QStringList From;

    /// With a trigger: whether it leads here now. Alone it leads here by itself, as soon as it holds.
    bool When() const { return m_When.value_or(!Trigger.isEmpty()); }
    void SetWhen(bool when) { m_When = when; }

private:
    double m_Duration = 0;
    std::optional<bool> m_When;
    bool m_HasParts = false;
    QList<ClipPart*> m_Parts;
};

/// A clip that plays all the time above the animator's states. Its weight says how far it carries things from
/// where they would be without it to where its tracks want them.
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
