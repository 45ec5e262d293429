#pragma once

#include <QString>

#include <exception>

/// The one log of the client. A line begins with the tag of its component: "[UserProfile] …".
namespace OlvexApp::Log {

void Trace(const QString& line);
void Warning(const QString& line);
void Error(const QString& line);
void Exception(const std::exception& exception);

/// Logs what a `catch (...)` caught. Silent for cancelled work and for coroutines that ended with their
/// owner.
void CurrentException();

/// The text of what a `catch (...)` caught.
QString CurrentExceptionText();

}
