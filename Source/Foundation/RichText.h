#pragma once

#include <QString>

#include <concepts>

/// Screens show plain text, since players' names are shown as written. What the game's editors write may
/// contain tags, such as `<b>` and `<color=red>`.
namespace OlvexApp::RichText {

/// Drops the tags, but for icons (`<sprite name=…>`). `<br>` becomes a line break.
QString WithoutStyles(QString text);
/// Drops the icons, too.
QString ToPlain(const QString& text);

/// Call it in a record's `OnDeserialized`, for its titles and descriptions.
void MakePlain(std::same_as<QString> auto&... texts) { ((texts = ToPlain(texts)), ...); }

}
