#pragma once

#include "Manager/UIManager.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// Does what the device's back key does on the current menu.
class MenuBackButton : public BaseButton
{
    Q_OBJECT
    QML_ELEMENT

public:
    using BaseButton::BaseButton;

protected:
    void OnCreated() override
    {
        BaseButton::OnCreated();
        OnClick.Add({this, [](BaseButton*) { UIManager::Instance()->CurrentMenu()->BackPressed(); }});
    }
};

}
