#pragma once

#include "DateTime.h"

#include <QString>

/// The game's days and weeks begin by the time of Tehran.
namespace LocalServer::Tehran {

/// Ahead of UTC, in summer and in winter.
inline constexpr OlvexApp::TimeSpan Ahead = std::chrono::hours(3) + std::chrono::minutes(30);

/// Weeks begin on Saturday.
int WeekAt(OlvexApp::DateTime instant);
OlvexApp::DateTime StartOfWeek(int week);

// For players to read.

/// As in "۳ دی ۱۴۰۵".
QString DateOf(OlvexApp::DateTime instant);
/// As in "۱۷:۳۰".
QString TimeOf(OlvexApp::DateTime instant);

}
