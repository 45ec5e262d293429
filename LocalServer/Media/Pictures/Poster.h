#pragma once

#include "Media/Pictures/Choice.h"

#include <QPainter>

namespace LocalServer {

/// Draws three footballers before the colours of a club, 100 wide and 56 high.
void DrawPoster(QPainter& painter, Choice choice);

}
