#pragma once

#include <QString>

namespace OlvexApp::StringHelper {

/// Drops accents and other marks, for searches.
QString Unaccent(const QString& text);

/// Makes Persian names comparable. Arabic keyboards have other characters for the letters ye and kaf, and not
/// everybody types the zero-width non-joiners between the parts of a name.
QString AsRead(QString name);

}
