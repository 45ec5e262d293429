#pragma once

namespace OlvexApp::Stadiums {

/// The number of arenas that have a stadium of their own.
inline constexpr int Count = 12;

/// The number of an arena's stadium. Without one of its own it shows the first.
constexpr int Of(int arena) { return arena >= 1 && arena <= Count ? arena : 1; }

}
