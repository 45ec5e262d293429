#pragma once

namespace OlvexApp::Stadiums {

/// The first arenas have a picture of their own stadium, from "Arenas/01" to this number.
inline constexpr int Count = 12;

/// The number of an arena's picture. An arena without its own shows the first.
constexpr int Of(int arena) { return arena >= 1 && arena <= Count ? arena : 1; }

}
