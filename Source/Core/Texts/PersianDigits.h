#pragma once

#include <QString>

namespace OlvexApp {

/// Numbers as Persians write them: with their own digits, "٫" for the point, and "٪" at the left. No line
/// breaks between a number and the word behind it. Rich-text tags stay as they are, and so do the points of
/// versions, formations and addresses.
namespace PersianDigits {
QString Replace(const QString& text);
}

}
