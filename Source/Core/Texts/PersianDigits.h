#pragma once

#include <QString>

namespace OlvexApp {

/// Numbers as Persians write them: with their own digits, "٫" for the point, and "٪" at the left. Rich-text
/// tags stay as they are, and so do the points of versions, formations and addresses.
///
/// A no-break space follows words that must not stand at the end of a line: numbers, «و», and a sentence's
/// short first word.
namespace PersianDigits {
QString Replace(const QString& text);
}

}
