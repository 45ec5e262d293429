#pragma once

#include "Event.h"
#include "PointerItem.h"

namespace OlvexApp {

/// Lies over an item, and raises events for what fingers do there. It keeps drags that begin on it from the
/// lists around it. Over a list, `passesOn: true` lets the list scroll, and its rows be tapped.
class UIEventTrigger : public PointerItem
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit UIEventTrigger(QQuickItem* parent = nullptr) : PointerItem(parent) { m_CanBeDropped = false; }

    Event<const Finger&> OnPointerClick;
    Event<const Finger&> OnPointerDown;
    Event<const Finger&> OnPointerUp;
    /// Also off the trigger, until the finger is lifted.
    Event<const Finger&> OnPointerMove;
    Event<const Finger&> OnBeginDrag;
    Event<const Finger&> OnEndDrag;
    Event<const Finger&> OnDrag;

protected:
    bool OnTapped(const Finger& finger) override
    {
        const bool hasHandlers = !OnPointerClick.IsEmpty();
        OnPointerClick.RaiseEach(finger);
        return hasHandlers;
    }
    void OnPressed(const Finger& finger) override { OnPointerDown.RaiseEach(finger); }
    void OnReleased(const Finger& finger) override { OnPointerUp.RaiseEach(finger); }
    void OnMoved(const Finger& finger) override { OnPointerMove.RaiseEach(finger); }
    bool OnDragBegan(const Finger& finger) override
    {
        OnBeginDrag.RaiseEach(finger);
        return true;
    }
    void OnDragEnded(const Finger& finger) override { OnEndDrag.RaiseEach(finger); }
    void OnDragged(const Finger& finger) override { OnDrag.RaiseEach(finger); }
};

}
