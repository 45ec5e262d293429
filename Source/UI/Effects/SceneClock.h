#pragma once

#include "Component.h"
#include "Frames.h"

namespace OlvexApp {

/// Tells templates the game's time, in seconds, in each frame in which their object is shown:
///
///     SceneClock { onTicked: light.opacity = time % 1 }
class SceneClock : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double time READ Time NOTIFY ticked)
    /// Since the last frame.
    Q_PROPERTY(double delta READ Delta NOTIFY ticked)

public:
    /// From 0 to 1 and back, 0.5 at the beginning.
    Q_INVOKABLE static double Wave(double angle) { return std::sin(angle) * 0.5 + 0.5; }

signals:
    void ticked();

private:
    static double Time() { return Frames::Time(); }
    static double Delta() { return Frames::DeltaTime(); }
    void OnUpdate() override { emit ticked(); }
};

}
