/*
 * Draws the stadium from back to front around x = 0, each layer covering part of the last: the
 * mirrored floodlights, the wall, the rim, the stands with their crowd, and the pitch. The club's
 * sign comes last, above them. The club supplies the colours and the sign.
 */
#include "Media/Pictures/Printed/Stadium.h"

#include "Media/Pictures/Outline.h"

namespace LocalServer {

static void DrawFloodlight(QPainter& painter)
{
    painter.fillPath(Outline("M40 34L12 96L44 84Z"), QColor(255, 244, 190, 60));
    PaintCord(painter, Outline("M42 38L42 84"), QColor(0x9FB0C8), 2);
    Paint(painter, Outline("M33 24L49 20L51 35L35 39Z"), QColor(0x37455E), 1.1);
    for (const QPointF lamp : {QPointF(37.4, 27), QPointF(42, 26), QPointF(46.6, 25), QPointF(38.2, 34),
                               QPointF(43, 33), QPointF(47.6, 32)}) {
        painter.fillPath(Oval(lamp, 1.9, 2.4), QColor(0xFFF6C8));
    }
}

static void DrawPitch(QPainter& painter)
{
    const QPainterPath pitch = Outline("M-25 78L25 78L31 96L-31 96Z");
    Paint(painter, pitch, QColor(0x37A94C), 1);
    // The stripes run from y = 76 to 98, past the pitch's 78 to 96, so they need Within to cut
    // them.
    Within(painter, pitch, [&] {
        for (const int x : {-28, -12, 4, 20})
            painter.fillPath(Outline("M0 76L8 76L10 98L0 98Z").translated(x, 0), QColor(0x2C9140));
    });
    PaintLine(painter, Outline("M0 78L0 96M-25 82L-19 82L-20.4 92L-29 92M25 82L19 82L20.4 92L29 92"),
              Qt::white, 0.9);
    PaintLine(painter, Oval({0, 87}, 6, 3.6), Qt::white, 0.9);
}

void DrawStadium(QPainter& painter, const Club& club)
{
    painter.save();
    painter.translate(50, 0);
    for (const int side : {-1, 1}) {
        // Without this pair of save and restore, the flip for -1 would stay on for side 1.
        painter.save();
        painter.scale(side, 1);
        DrawFloodlight(painter);
        painter.restore();
    }
    const QPainterPath wall = Outline("M-48 84C-48 60 48 60 48 84L45 106C40 124 -40 124 -45 106Z");
    Paint(painter, wall, QColor(club.Trim), 1.4);
    Within(painter, wall, [&] {
        for (int x = -44; x <= 44; x += 8)
            PaintLine(painter, Outline("M0 90L0 124").translated(x, 0), QColor(club.Field), 3);
    });
    Paint(painter, Oval({0, 84}, 48, 21), QColor(club.Field), 1.4);
    const QPainterPath stands = Oval({0, 85}, 42, 17);
    Paint(painter, stands, QColor(club.Second), 1);
    Within(painter, stands, [&] {
        for (int row = 0; row < 9; ++row)
            for (int seat = 0; seat < 22; ++seat) {
                static constexpr QRgb shirts[]{0xFFFFFF, 0x2A3350, 0xFFCF4A, 0xE0413A, 0x58A8EE};
                // Odd rows shift by 2, half a seat. The colour follows from row and seat, so a
                // picture repeats exactly: row 1, seat 2 gives 15 % 5 = 0, white.
                painter.fillRect(QRectF(seat * 4 - 43 + row % 2 * 2, row * 4 + 67, 1.9, 2.2),
                                 QColor(shirts[(row * 7 + seat * 3 + row * seat) % 5]));
            }
    });
    DrawPitch(painter);

    // A sign 60 high shrinks to about 43 and spans y = 20 to 64.
    painter.translate(0, 42);
    painter.scale(0.72, 0.72);
    club.DrawSign(painter);
    painter.restore();
}

}
