#pragma once

#include <QPainter>

namespace LocalServer {

/// Draws the flag of Iran, 100 wide and 66 high.
void DrawFlag(QPainter& painter);

}
