#pragma once

#include "Media/Pictures/Club.h"

namespace LocalServer {

/// Draws a club's sign, and its stadium below, into a place 100 wide and 140 high.
void DrawStadium(QPainter& painter, const Club& club);

}
