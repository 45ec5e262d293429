#pragma once

#include "Settings/GlobalData.h"

#include <QUrl>

/// The templates that `GlobalData` lists, by the classes of their menus and popups.
namespace OlvexApp::ScreenTemplates {

/// An empty address when there is none.
QUrl Find(const std::vector<GlobalData::Template>& templates, const QString& type);
/// Of a menu or a popup. Other templates go by their file.
QUrl Of(const QString& name);

}
