#pragma once

#include "DateTime.h"

#include <QString>

/// By whose clock the game's days and weeks begin.
namespace LocalServer::Tehran {

/// In summer and in winter.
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
