#pragma once

#include <QObject>
#include <QQmlEngine>

#include <optional>

namespace OlvexApp {

class AnimatedProperties;

/// One step through a clip, in seconds from its beginning: from `From`, which was done before, to `To`, which
/// belongs to this step.
struct ClipStep
{
    double From;
    double To;
    /// What the clip's animator moves.
    AnimatedProperties& Properties;
    /// Of a layer above the first.
    std::optional<double> Weight = {};
    /// What the clip moves stays where it is. Its events come all the same, since code waits for them.
    bool IsResting = false;
};

/// Something that happens while an `AnimatorState` plays.
class ClipPart : public QObject
{
    Q_OBJECT
    QML_ANONYMOUS

public:
    /// When this part has nothing more to do.
    virtual double End() const = 0;
    virtual void Advance(const ClipStep& step) = 0;
};

}
