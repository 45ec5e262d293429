#pragma once

#include "ClipPart.h"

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
    Q_PROPERTY(QString next MEMBER Next)
    Q_PROPERTY(QString trigger MEMBER Trigger)
    Q_PROPERTY(QStringList from MEMBER From)
    Q_PROPERTY(QQmlListProperty<OlvexApp::ClipPart> parts READ Parts CONSTANT)
    Q_CLASSINFO("DefaultProperty", "parts")

public:
    using QObject::QObject;

    QQmlListProperty<ClipPart> Parts() { return {this, &m_Parts}; }
    const QList<ClipPart*>& PartList() const { return m_Parts; }

    /// In seconds: the given duration, else the end of the last part, else one.
    double Length() const;

    QString Name;
    bool Loops = false;
    /// The state that follows the end of this one; none stays in its last moment.
    QString Next;
    /// The trigger that leads here, from the states named in `From` or, when it is empty, from any.
    QString Trigger;
    QStringList From;

private:
    double m_Duration = 0;
    QList<ClipPart*> m_Parts;
};

}
