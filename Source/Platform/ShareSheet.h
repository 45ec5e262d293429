#pragma once

#include <QString>

namespace OlvexApp {

/// Lets the player send a text with another app, a picture's file, or both. False where the system has no way
/// to do so.
bool OpenShareSheet(const QString& text, const QString& picture = {});

}
