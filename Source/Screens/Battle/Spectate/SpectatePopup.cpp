/*
 * Builds one button for each JSON file in the "spectate" folder of the application's data. A tap
 * closes the popup, loads that file and opens the menu that steps through it.
 */
#include "Battle/Spectate/SpectatePopup.h"

#include "ApplicationPaths.h"
#include "Battle/MatchSpectate.h"
#include "Battle/Spectate/BattleSpectateMenu.h"
#include "Scene.h"
#include "Widgets/BaseButton.h"

#include <QDir>

namespace OlvexApp {

SpectatePopup* SpectatePopup::Open() { return UIManager::Instance()->OpenPopup<SpectatePopup>(); }

void SpectatePopup::OnCreated()
{
    const QDir folder(ApplicationPaths::Data() + "/spectate");
    // A missing folder is only logged: the list then stays empty.
    if (!folder.exists()) Log::Error(QStringLiteral("There is no folder '%1'.").arg(folder.path()));
    for (const QString& file : folder.entryList({QStringLiteral("*.json")}, QDir::Files)) {
        auto* const button = Instantiate<BaseButton>(m_ButtonTemplate, m_Content);
        button->setProperty("text", file);
        // The full path is copied, since `file` is gone by the time of the tap.
        const auto watch = [this, path = folder.filePath(file)](BaseButton*) { Watch(path); };
        button->OnClick.Add({this, watch});
    }
}

void SpectatePopup::Watch(const QString& file)
{
    Close();
    try {
        // A file that fails to load is logged, and the current menu stays.
        BattleSpectateMenu::Open(MatchSpectate::Load(file));
    } catch (const std::exception& failure) {
        Log::Exception(failure);
    }
}

}
