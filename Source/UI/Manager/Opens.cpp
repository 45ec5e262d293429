#include "Manager/Opens.h"

#include "Manager/ScreenTemplates.h"
#include "Manager/UIManager.h"
#include "SceneSearch.h"
#include "Spares.h"

namespace OlvexApp {

Opens::Opens(BaseButton* button) : QObject(button)
{
    const auto follow = [=, this] {
        if (button->Look() == BaseButton::Pressed) Expect(Screen);
    };
    connect(button, &BaseButton::lookChanged, this, follow);
}

void Opens::Expect(const QString& screen)
{
    // A menu that was kept comes back.
    if (!FindByName(UIManager::Instance()->MenusRoot, screen)) Spares::Expect(ScreenTemplates::Of(screen));
}

}
