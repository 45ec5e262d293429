#pragma once

#include <QString>

namespace OlvexApp {

/// Numbers as Persians write them: with their own digits, "٫" for the point, and "٪" at the left. Rich-text
/// tags stay as they are, and so do the points of versions, formations and addresses.
///
/// No line ends on a word that belongs to the next one: a number, «و», or a sentence's short first word.
namespace PersianDigits {
QString Replace(const QString& text);
}

}
