#pragma once

#include "Cards/Card.h"

#include <QPainter>

namespace LocalServer {

/// The size of a card that stands upright.
inline constexpr QSizeF UprightCard(100, 140);

/// Draws the back of a printed card, upright or lying on its side. Cards differ in the band across its middle
/// alone, which tells their stories.
void DrawCardBack(QPainter& painter, const OlvexApp::Card& card, QSizeF size = UprightCard);

/// As it comes out of the packet, with the code that is redeemed.
void DrawCodedCardBack(QPainter& painter, const QString& code, QSizeF size = UprightCard);

}
