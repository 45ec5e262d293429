#pragma once

#include "Component.h"
#include "World/Place.h"

namespace OlvexApp {

/// Turns a place so that it looks at another one:
///
///     ARBillboard { place: figure; target: lens; mode: ARBillboard.Horizontal }
class ARBillboard : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::Place* place MEMBER m_Place)
    Q_PROPERTY(OlvexApp::Place* target MEMBER Target)
    Q_PROPERTY(EMode mode MEMBER Mode)
    Q_PROPERTY(ESpace space MEMBER Space)
    Q_PROPERTY(bool smoothRotation MEMBER SmoothRotation)
    /// For a smooth rotation: the share of the remaining angle by which the place turns, per second.
    Q_PROPERTY(float rotationSpeed MEMBER RotationSpeed)

public:
    enum EMode
    {
        /// Turns about the vertical axis.
        Horizontal,
        /// Turns about the horizontal axis, which goes right.
        Vertical,
        Both
    };
    Q_ENUM(EMode)

    /// Turns about the axes of the world, or about those of the place that it is within.
    enum ESpace
    {
        World,
        Self
    };
    Q_ENUM(ESpace)

    using Component::Component;

private:
    void OnUpdate() override;

    Place* m_Place = nullptr;
    Place* Target = nullptr;
    EMode Mode = Horizontal;
    ESpace Space = World;
    bool SmoothRotation = false;
    float RotationSpeed = 5;
};

}
