#pragma once

#include "Cards/Card.h"

#include <QPainter>

namespace LocalServer {

/// Draws the back of a printed card, 100 wide and 140 high. Cards differ in the band across its middle alone.
/// Below the band is room for a code.
void DrawCardBack(QPainter& painter, const OlvexApp::Card& card);

}
