#pragma once

#include "Manager/InnerWindow.h"

namespace OlvexApp {

/// Opens and closes the small menu of the home screen. Its badge is shown while the menu is closed and
/// something new waits there.
class BurgerMenuButton : public Component
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::InnerWindow* menu MEMBER m_Menu)
    Q_PROPERTY(QQuickItem* badge MEMBER m_Badge)

public:
    Q_INVOKABLE void Toggle();
    void UpdateBadge();
    static bool NeedBadge();
    QQuickItem* Badge() const { return m_Badge; }

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    InnerWindow* m_Menu = nullptr;
    QQuickItem* m_Badge = nullptr;
};

}
