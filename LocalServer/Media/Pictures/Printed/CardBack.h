#pragma once

#include "Cards/Card.h"
#include "Media/Pictures/Printed/PrintedBack.h"

#include <QPainter>

namespace LocalServer {

/// What all backs of printed cards have in common, behind the band and the QR code. The client has a copy:
/// after a change, run Scripts/make-built-in-pictures.
void DrawCommonBack(QPainter& painter);

/// Draws the back of a printed card, upright or lying on its side. The band across its middle tells the
/// card's story.
void DrawCardBack(QPainter& painter, const OlvexApp::Card& card, bool isWide = false);

/// Draws the back of a new card: its band has the code that players redeem.
void DrawCodedCardBack(QPainter& painter, const QString& code);

}
