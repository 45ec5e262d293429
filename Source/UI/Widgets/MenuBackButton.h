#pragma once

#include "Manager/UIManager.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// Makes its parent button do what the device's back key does on the current menu.
class MenuBackButton : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void OnCreated() override
    {
        const auto goBack = [](BaseButton*) { UIManager::Instance()->CurrentMenu()->BackPressed(); };
        static_cast<BaseButton*>(Host())->OnClick.Add({this, goBack});
    }
};

}
