#pragma once

#include <QString>

namespace OlvexApp::LogTail {

/// Keeps the last lines of the program's log from now on, whichever thread writes them.
void Start();

/// How many lines there have been.
int Count();
/// The last lines as rich text, warnings and errors in colours.
QString Text();

}
