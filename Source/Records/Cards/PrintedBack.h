#pragma once

#include <QRectF>

/// The back of every printed card, 100 wide and 140 high: what whoever prints it and whoever looks at it
/// through a camera must agree on. A card that lies on its side is printed the same way, and turned
/// clockwise.
namespace OlvexApp::PrintedBack {

inline constexpr QSizeF Size(100, 140);
/// Tells something else on each card.
inline constexpr QRectF Band(0, 58, 100, 36);
/// The squares of the QR code. Around them it is white.
inline constexpr QRectF Code(33, 99.5, 34, 34);
inline constexpr double CodeMargin = 2.8;

}
