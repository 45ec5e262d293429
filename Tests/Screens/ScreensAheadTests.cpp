#include "PlayerTest.h"
#include "PrewarmedObjects.h"

using namespace testing;

namespace OlvexApp {

/// A component that is active while its screen is prewarmed would play its entrance before it is seen.
TEST_F(PlayerTest, KeepsScreensStillThatAreMadeAhead)
{
    const GlobalData::TemplatesData& templates = GlobalData::Get().Templates;
    std::vector<GlobalData::Template> files = templates.MenuTemplates;
    files.insert(files.end(), templates.PopupTemplates.begin(), templates.PopupTemplates.end());
    std::set<std::string> living;
    for (const QUrl file : files) {
        PrewarmedObjects::PrewarmPartsNow({file});
        do PrewarmedObjects::PrewarmNext();
        while (PrewarmedObjects::IsHurrying());
        QQuickItem* const screen = PrewarmedObjects::Take(file);
        Frames::Step(0.05);
        for (const Component* const component : screen->findChildren<Component*>())
            if (component->IsActive())
                living.insert(file.fileName().toStdString() + ": " + component->metaObject()->className());
        Destroy(screen);
        DeleteTheDestroyed();
    }
    EXPECT_THAT(living, IsEmpty());
}

}
