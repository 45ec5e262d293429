#pragma once

#include <QObject>
#include <QQmlEngine>

namespace OlvexApp {

/// Something that happens while an `AnimatorState` plays. Times are seconds from the state's beginning.
class ClipPart : public QObject
{
    Q_OBJECT
    QML_ANONYMOUS

public:
    using QObject::QObject;

    /// When this part has nothing more to do.
    virtual double End() const = 0;
    /// Goes on from `from`, which was done before, to `to`, which belongs to this step.
    virtual void Advance(double from, double to) = 0;
};

}
