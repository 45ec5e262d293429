#pragma once

#include "Media/Pictures/Club.h"

namespace LocalServer {

/// Draws a club's stadium below the club's sign, 100 wide and 140 high.
void DrawStadium(QPainter& painter, const Club& club);

}
