#pragma once

#include "Cards/Card.h"

#include <QPainter>

namespace LocalServer {

/// The layout of the back of every printed card, 100 wide and 140 high. The back of a landscape card is the
/// same, but turned clockwise.
namespace PrintedBack {

inline constexpr QSizeF Size(100, 140);
/// The part that is different on each card: its name and description, or a printed code.
inline constexpr QRectF Band(0, 58, 100, 36);
/// The squares of the QR code. A white margin surrounds them.
inline constexpr QRectF Code(33, 99.5, 34, 34);
inline constexpr double CodeMargin = 2.8;

}

/// What all backs of printed cards have in common, behind the band and the QR code. The client has a copy:
/// after a change, run Scripts/make-built-in-pictures.
void DrawCommonBack(QPainter& painter);

/// Draws the back of a printed card, upright or lying on its side. The band across its middle tells the
/// card's story.
void DrawCardBack(QPainter& painter, const OlvexApp::Card& card, bool isWide = false);

/// Draws the back of a new card: its band has the code that players redeem.
void DrawCodedCardBack(QPainter& painter, const QString& code);

}
