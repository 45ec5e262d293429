#pragma once

#include "Media/Pictures/Club.h"

namespace LocalServer {

/// Draws the home of a club below its sign, 100 wide and 140 high.
void DrawStadium(QPainter& painter, const Club& club);

}
