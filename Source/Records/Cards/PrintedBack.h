#pragma once

#include <QRectF>

/// The layout of the back of every printed card, 100 wide and 140 high. The server that draws the backs and
/// the client that scans them share it. The back of a landscape card is the same, but turned clockwise. After
/// a change, run Scripts/make-built-in-pictures.
namespace OlvexApp::PrintedBack {

inline constexpr QSizeF Size(100, 140);
/// The part that is different on each card: its name and description, or a printed code.
inline constexpr QRectF Band(0, 58, 100, 36);
/// The squares of the QR code. A white margin surrounds them.
inline constexpr QRectF Code(33, 99.5, 34, 34);
inline constexpr double CodeMargin = 2.8;

}
