#pragma once

#include <QObject>
#include <QQmlEngine>

#include <optional>

namespace OlvexApp {

class AnimatedProperties;

/// One step through a clip: the time after `From` up to `To`, `To` included. Both are in seconds from the
/// clip's beginning.
struct ClipStep
{
    double From;
    double To;
    /// The properties that the clip's animator changes.
    AnimatedProperties& Properties;
    /// Set for an `AnimatorLayer`, empty for an `AnimatorState`.
    std::optional<double> Weight = {};
    /// If true, the step changes no properties. It still sends events, since code waits for them.
    bool IsResting = false;
};

/// Something that happens while an `AnimatorState` plays.
class ClipPart : public QObject
{
    Q_OBJECT
    QML_ANONYMOUS

public:
    /// The time after which this part does nothing more, in seconds from the clip's beginning.
    virtual double End() const = 0;
    virtual void Advance(const ClipStep& step) = 0;
};

}
