#pragma once

#include <QObject>
#include <QQmlEngine>

#include <optional>

namespace OlvexApp {

class AnimatedProperties;

/// One step through a clip, in seconds from its beginning. `From` belongs to the step before, `To` to this
/// one.
struct ClipStep
{
    double From;
    double To;
    /// What the clip's animator moves.
    AnimatedProperties& Properties;
    /// Set for an `AnimatorLayer`, empty for an `AnimatorState`.
    std::optional<double> Weight = {};
    /// Properties keep their values. Events are sent all the same, since code waits for them.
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
