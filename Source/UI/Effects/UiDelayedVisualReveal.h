#pragma once

#include "Component.h"

namespace OlvexApp {

/// Shows `visualRoot` after `delay` seconds, counted from when the parent item appears. By default it hides
/// `visualRoot` when the parent appears and when the parent is hidden.
class UiDelayedVisualReveal : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* visualRoot MEMBER VisualRoot)
    Q_PROPERTY(double delay MEMBER Delay)
    Q_PROPERTY(bool hideVisualOnActivate MEMBER m_HideVisualOnActivate)
    Q_PROPERTY(bool resetOnDeactivate MEMBER m_ResetOnDeactivate)

public:
    /// Shows it at once.
    void RevealNow();

    QQuickItem* VisualRoot = nullptr;
    double Delay = 0;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Routine Reveal();

    bool m_HideVisualOnActivate = true;
    bool m_ResetOnDeactivate = true;
    RoutineHandle m_RevealRoutine;
};

}
