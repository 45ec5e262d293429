#pragma once

#include "Event.h"
#include "PointerItem.h"

namespace OlvexApp {

/// A button for things that stand in space: it shrinks while it is pressed. Nothing uses it yet.
class ARButton : public PointerItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool interactable MEMBER Interactable)
    Q_PROPERTY(double pushScale MEMBER PushScale)

public:
    Event<ARButton*> OnClick;

    bool Interactable = true;
    double PushScale = 0.9;

protected:
    void OnCreated() override { m_OriginalScale = scale(); }
    void OnPressed(const Finger&) override
    {
        if (Interactable) setScale(PushScale * m_OriginalScale);
    }
    void OnReleased(const Finger&) override { setScale(m_OriginalScale); }
    bool OnTapped(const Finger&) override
    {
        const bool isOn = Interactable;
        if (isOn) OnClick.RaiseEach(this);
        return isOn;
    }

private:
    double m_OriginalScale = 1;
};

}
