#pragma once

#include "Component.h"
#include "Event.h"

namespace OlvexApp {

/// Covers something and tells where the finger goes down on it, moves from there, also off it, and is lifted.
/// The places are its own: (0, 0) is its upper left corner.
class UIEventTrigger : public Component
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit UIEventTrigger(QQuickItem* parent = nullptr) : Component(parent)
    {
        setAcceptedMouseButtons(Qt::LeftButton);
        // No scroll view takes the finger away.
        setKeepMouseGrab(true);
    }

    Event<QPointF> OnPointerDown;
    Event<QPointF> OnPointerMove;
    Event<QPointF> OnPointerUp;

protected:
    void mousePressEvent(QMouseEvent* event) override { OnPointerDown.RaiseEach(event->position()); }
    // Whoever doesn't accept it loses the finger.
    void mouseDoubleClickEvent(QMouseEvent* event) override { event->accept(); }
    void mouseMoveEvent(QMouseEvent* event) override { OnPointerMove.RaiseEach(event->position()); }
    void mouseReleaseEvent(QMouseEvent* event) override { OnPointerUp.RaiseEach(event->position()); }
};

}
