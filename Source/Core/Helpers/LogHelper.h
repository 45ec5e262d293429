#pragma once

#include <QString>

#include <source_location>

namespace OlvexApp::LogHelper {

/// A place in the code as logs and error messages show it: "HomeMenu:42".
QString Place(const std::source_location& caller);

/// Logs the message after the name and line of the calling source file: "[HomeMenu:42] …".
void Debug(const QString& message, const std::source_location& caller = std::source_location::current());

}
