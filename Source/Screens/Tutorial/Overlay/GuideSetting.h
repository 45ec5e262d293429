#pragma once

#include "Tutorial/Overlay/FindElementArgs.h"

namespace OlvexApp {

/// What the hand points at: an item of the scenario, or something on the screens.
class GuideTarget : public FindElementArgs
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* transform MEMBER Transform)

public:
    using FindElementArgs::FindElementArgs;

    QQuickItem* GetTargetTransform() const { return Transform ? Transform : Find(); }

    QQuickItem* Transform = nullptr;
};

/// A gesture that the hand shows.
class GuideSetting : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::GuideSetting::InteractionType type MEMBER Type)
    Q_PROPERTY(OlvexApp::GuideTarget* target READ GetTarget CONSTANT)
    /// Where something is dragged to.
    Q_PROPERTY(OlvexApp::GuideTarget* releaseTarget READ GetReleaseTarget CONSTANT)

public:
    enum class InteractionType
    {
        Tap,
        TapAndHold,
        DragAndDrop
    };
    Q_ENUM(InteractionType)

    InteractionType Type{};
    GuideTarget Target;
    GuideTarget ReleaseTarget;

private:
    GuideTarget* GetTarget() { return &Target; }
    GuideTarget* GetReleaseTarget() { return &ReleaseTarget; }
};

}
