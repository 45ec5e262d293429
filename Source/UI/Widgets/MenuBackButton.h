#pragma once

#include "Manager/UIManager.h"
#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// Makes its parent button do what the device's back key does on the current menu. The menu around it goes
/// back unless its template says otherwise, and hides the navigation bar.
class MenuBackButton : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void OnCreated() override
    {
        const auto goBack = [](BaseButton*) { UIManager::Instance()->CurrentMenu()->BackPressed(); };
        static_cast<BaseButton*>(Host())->OnClick.Add({this, goBack});
        for (QQuickItem* around = Host(); around; around = around->parentItem())
            if (Menu* const menu = qobject_cast<Menu*>(around)) LeadBackFrom(*menu);
    }

private:
    static void LeadBackFrom(Menu& menu)
    {
        menu.ShowsNavigationBar = false;
        if (menu.BackBehaviour == EMenuBackBehaviour::DoNothing)
            menu.BackBehaviour = EMenuBackBehaviour::PopMenu;
    }
};

}
