#pragma once

#include "Media/Pictures/Choice.h"

#include <QPainter>

namespace LocalServer {

/// A club's colours, its pattern on crest and shirts, and a sign that shows what its name means, such as a
/// sun.
struct Club
{
    const char* Name;
    QRgb Field;
    QRgb Second;
    QRgb Trim;
    /// The colour of the goalkeeper's shirt.
    QRgb Keeper;
    /// Spans the square from 0 to 100.
    void (*PaintPattern)(QPainter& painter, const QColor& colour);
    /// The outline of the crest, as an SVG path in the square from 0 to 100.
    const char* Shield;
    /// Draws around the point (0, 0), 60 wide and high.
    void (*DrawSign)(QPainter& painter);
    /// Draws what only the club's star player wears, in the coordinates of `DrawHead`.
    void (*DrawKeepsake)(QPainter& painter);

    /// For an unknown name, returns one of the clubs, always the same one for the same name.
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
