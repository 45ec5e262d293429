/*
 * Tells the `UIManager` which screen to expect whenever the button's look changes to pressed.
 */
#include "Manager/Opens.h"

#include "Manager/UIManager.h"

namespace OlvexApp {

Opens::Opens(BaseButton* button) : QObject(button)
{
    const auto follow = [=, this] {
        if (button->Look() == BaseButton::Pressed && !Screen.isEmpty()) UIManager::Instance()->Expect(Screen);
    };
    connect(button, &BaseButton::lookChanged, this, follow);
}

}
