#pragma once

#include "Animator.h"
#include "Motion/Tween.h"
#include "Tutorial/Overlay/GuideSetting.h"

#include <QPointer>

namespace OlvexApp {

/// A hand that shows the player a gesture, again and again. While the player makes it, the hand is gone.
class TutorialInteractionGuide : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// An object without a size, which is the tip of the finger.
    Q_PROPERTY(QQuickItem* handRoot MEMBER m_HandRoot)
    /// With the states "Tap", "TapAndHold", "DragStart" and "Release".
    Q_PROPERTY(OlvexApp::Animator* handAnimator MEMBER m_HandAnimator)
    // In seconds: how long a drag takes, and the pause before and after it.
    Q_PROPERTY(double moveDuration MEMBER m_MoveDuration)
    Q_PROPERTY(double moveDelay MEMBER m_MoveDelay)
    /// How far beside the target's middle a press still counts.
    Q_PROPERTY(double hitExtent MEMBER m_HitExtent)

public:
    void ShowGuide(const GuideSetting& setting);
    void HideGuide();
    /// Starts the gesture again after the screen has changed its size.
    void Refresh();

protected:
    void OnCreated() override { HideGuide(); }

private:
    Routine GuideTap();
    Routine GuideDrag();
    Routine ShowDrag(QPointF start, QPointF end);
    void StopDemonstration();
    /// Returns how long it takes, in seconds: a hidden hand is there at once.
    double MoveHand(QPointF place, double duration);
    void ShowHand(const QString& state);

    QPointF PlaceOf(const QQuickItem* target) const;
    bool IsTapPositionValid(QPointF target) const;
    bool FollowDrag(QPointF start);

    QQuickItem* m_HandRoot = nullptr;
    Animator* m_HandAnimator = nullptr;
    double m_MoveDuration = 2;
    double m_MoveDelay = 0.5;
    double m_HitExtent = 100;

    QPointer<const GuideSetting> m_Setting;
    /// Watches the player's finger.
    RoutineHandle m_InputCheck;
    RoutineHandle m_Demonstration;
    Tween m_MoveTween;
    /// Where the finger was when the drag began, in the window.
    std::optional<QPointF> m_DragStartPose;
};

}
