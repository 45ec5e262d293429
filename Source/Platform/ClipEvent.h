#pragma once

#include "ClipPart.h"

namespace OlvexApp {

/// Emits `reached` when its `AnimatorState` has played for `at` seconds:
/// `ClipEvent { at: 0.4; onReached: menu.Land() }`.
class ClipEvent : public ClipPart
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double at MEMBER m_At)

public:
    double End() const override { return m_At; }
    void Advance(const ClipStep& step) override;

signals:
    void reached();

private:
    double m_At = 0;
};

}
