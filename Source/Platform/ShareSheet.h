#pragma once

#include <QString>

namespace OlvexApp {

/// Lets the player send a text with another app. False where the system has no way to do so.
bool ShareText(const QString& text);

}
