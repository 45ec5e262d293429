#pragma once

#include "Media/Pictures/Choice.h"

#include <QPainter>

namespace LocalServer {

/// What one sees of a club: its colours, how they lie on crest and shirts, and the sign of its name.
struct Club
{
    const char* Name;
    QRgb Field;
    QRgb Second;
    QRgb Trim;
    /// Of the goalkeeper's shirt.
    QRgb Keeper;
    /// Spans the square from 0 to 100.
    void (*PaintPattern)(QPainter& painter, const QColor& colour);
    const char* Shield;
    /// Around the middle, 60 wide and high.
    void (*DrawSign)(QPainter& painter);
    /// What only the club's star wears, upon a head.
    void (*DrawKeepsake)(QPainter& painter);

    /// A name that no club has gets one all the same, always the same one.
    static const Club& Named(const QString& name);
    static const Club& Any(Choice& choice);
    /// The national team, the referees, and the game itself: they have a crest and shirts, too.
    static const Club& National();
    static const Club& Referees();
    static const Club& Game();
};

/// Draws a club's crest into the square from 0 to 100.
void DrawCrest(QPainter& painter, const Club& club);

}
