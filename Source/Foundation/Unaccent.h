#pragma once

#include <QString>

namespace OlvexApp::StringHelper {

/// Drops accents and other marks, for searches.
QString Unaccent(const QString& text);

}
