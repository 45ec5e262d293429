/*
 * Finds the template of a class by its file name, with menus before popups.
 */
#include "Manager/ScreenTemplates.h"

namespace OlvexApp {

QUrl ScreenTemplates::Find(const std::vector<GlobalData::Template>& templates, const QString& type)
{
    // The slash makes the whole file name count: without it, "Menu" would also match
    // HomeMenuTemplate.qml.
    const QString file = u'/' + type + QStringLiteral("Template.qml");
    const auto found = std::ranges::find_if(
        templates, [&file](const GlobalData::Template& address) { return address.endsWith(file); });
    return found == templates.end() ? QUrl() : QUrl(*found);
}

QUrl ScreenTemplates::Of(const QString& name)
{
    const GlobalData::TemplatesData& known = GlobalData::Get().Templates;
    const QUrl menu = Find(known.MenuTemplates, name), popup = Find(known.PopupTemplates, name);
    // A name without a template is itself taken as the address.
    return !menu.isEmpty() ? menu : !popup.isEmpty() ? popup : QUrl(name);
}

}
