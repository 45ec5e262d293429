#pragma once

#include "Animator.h"
#include "Motion/Tween.h"
#include "Widgets/PageSelector.h"

namespace OlvexApp {

/// One icon of a `ResourceGatherEffect`.
class ResourceGatherObject : public Component
{
    Q_OBJECT
    QML_ELEMENT
    /// Has a page for each kind of reward.
    Q_PROPERTY(OlvexApp::PageSelector* typeState MEMBER TypeState)
    /// Plays how the icon appears, and how it arrives.
    Q_PROPERTY(OlvexApp::Animator* animator MEMBER AnimatorOfIcon)

public:
    /// Sets the flight between two positions in the parent, and how far it bends sideways.
    void SetFlight(QPointF start, QPointF end, double bulge);
    /// Shows the icon at that share of its way.
    void ShowFlight(double progress);

    PageSelector* TypeState = nullptr;
    Animator* AnimatorOfIcon = nullptr;
    bool IsFree = true;
    /// If false, the icon is destroyed after this flight.
    bool IsPooled = true;

private:
    QPointF m_Start;
    QPointF m_End;
    double m_Bulge = 0;
};

}
