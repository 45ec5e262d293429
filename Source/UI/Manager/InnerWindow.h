#pragma once

#include "Manager/Popup.h"

namespace OlvexApp {

/// A popup that lies inside its menu, on top of its other parts. It is open while it is visible, but isn't
/// among the popups of the `UIManager`. The device's back key closes it, and only then leaves the menu. It is
/// also closed when the menu is left in any other way.
class InnerWindow : public Popup
{
    Q_OBJECT
    QML_ELEMENT

public:
    using Popup::Popup;

    void Close() override;
    /// If false, the back key leaves the menu.
    virtual bool IsClosable() const { return true; }

protected:
    void OnEnabled() override;
    void OnStarted() override {}
    void OnDisabled() override;
    void OnDestroyed() override {}
};

}
