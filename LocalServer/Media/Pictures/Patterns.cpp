/*
 * Fills the flat shapes of twelve patterns in one colour, without edges, over what the painter
 * already holds. The shapes are laid out in a square from 0 to 100 and repeated by moving either
 * the path or the painter. Several run past the square so that no gap shows at its sides, and
 * nothing here clips them. Functions that move the painter restore it before they return.
 */
#include "Media/Pictures/Patterns.h"

#include "Media/Pictures/Outline.h"

#include <cmath>

namespace LocalServer::Patterns {

void Wings(QPainter& painter, const QColor& colour)
{
    for (const int y : {6, 40, 74})
        painter.fillPath(
            Outline("M0 0C20 4 38 12 50 22C62 12 80 4 100 0L100 13C80 17 62 25 50 36C38 25 20 17 0 13Z")
                .translated(0, y),
            colour);
}

void Lightning(QPainter& painter, const QColor& colour)
{
    painter.fillPath(Outline("M66 -4L22 42L42 42L18 104L84 34L58 34L92 -4Z"), colour);
}

void Peaks(QPainter& painter, const QColor& colour)
{
    painter.fillPath(Outline("M0 44L14 26L24 36L38 16L50 30L62 14L76 34L86 24L100 40L100 100L0 100Z"),
                     colour);
}

void Rays(QPainter& painter, const QColor& colour)
{
    // The turns add up, 12 times 30 degrees, so the painter is restored afterwards. A ray is 90
    // long and the farthest corner of the square is about 77 from (50, 58), so the flat ends stay
    // outside.
    painter.save();
    painter.translate(50, 58);
    for (int i = 0; i < 12; ++i) {
        painter.fillPath(Outline("M0 0L-12 -90L12 -90Z"), colour);
        painter.rotate(30);
    }
    painter.restore();
}

void Dunes(QPainter& painter, const QColor& colour)
{
    for (const int y : {10, 38, 66, 94})
        painter.fillPath(
            Outline("M0 8C16 -6 32 -6 50 4C66 12 84 12 100 0L100 13C84 24 66 24 50 16C32 7 16 8 0 20Z")
                .translated(0, y),
            colour);
}

void Stripes(QPainter& painter, const QColor& colour)
{
    // Stripes 10 wide with gaps of 8 leave a margin of 9 on both sides, as the last one ends at
    // 91.
    for (const int x : {9, 27, 45, 63, 81}) painter.fillRect(QRectF(x, 0, 10, 100), colour);
}

void Moonbeam(QPainter& painter, const QColor& colour)
{
    painter.fillPath(Outline("M0 -4L0 18L100 96L100 74Z"), colour);
    painter.fillPath(Outline("M0 24L0 29L100 107L100 102Z"), colour);
}

void Spots(QPainter& painter, const QColor& colour)
{
    for (int row = 0; row < 6; ++row) {
        for (int column = 0; column < 6; ++column) {
            painter.save();
            painter.translate(column * 19 + (row % 2 ? 10 : 1), row * 18 + 5);
            // The turn depends only on row and column, so the spots look scattered but are the
            // same in each drawing. Row 2, column 3 gives 134 + 123 = 257 degrees.
            painter.rotate((row * 67 + column * 41) % 360);
            painter.fillPath(Outline("M-6 0C-6 -7 5 -7 6 -1L2.6 0C2 -3.4 -2 -3.4 -2.4 0Z"), colour);
            painter.fillPath(Outline("M-4 3C-1 7 4 6.4 6 3L3 1.6C1.6 3.4 -1 3.6 -2 2Z"), colour);
            painter.restore();
        }
    }
}

void Facets(QPainter& painter, const QColor& colour)
{
    // The steps of 20 and 28 equal a diamond's width and height, so neighbours touch at their
    // tips. The fifth row starts at 96 and fills the lower edge.
    for (int row = 0; row < 5; ++row)
        for (int column = 0; column < 5; ++column)
            painter.fillPath(Outline("M0 -14L10 0L0 14L-10 0Z").translated(column * 20 + 10, row * 28 - 2),
                             colour);
}

void Gusts(QPainter& painter, const QColor& colour)
{
    for (const int y : {-8, 18, 44, 70, 96})
        painter.fillPath(Outline("M0 20C30 24 62 14 100 -8L100 -1C66 22 32 33 0 31Z").translated(0, y),
                         colour);
}

void Reeds(QPainter& painter, const QColor& colour)
{
    for (int i = 0; i < 10; ++i) {
        // Keeps the tops between 8 and 36. Reed 2 stands at about 8, so its head, which begins 16
        // higher, leaves the square.
        const double top = 22 + 14 * std::sin(i * 2.3);
        painter.fillRect(QRectF(i * 10 + 3.6, top, 2.8, 100 - top), colour);
        painter.fillPath(Outline("M0 -16C4 -14 4 4 0 6C-4 4 -4 -14 0 -16Z").translated(i * 10 + 5, top),
                         colour);
    }
}

void Drops(QPainter& painter, const QColor& colour)
{
    for (int row = 0; row < 6; ++row)
        for (int column = 0; column < 6; ++column)
            painter.fillPath(Outline("M0 -7C3 -2 4.6 0 4.6 3C4.6 9 -4.6 9 -4.6 3C-4.6 0 -3 -2 0 -7Z")
                                 .translated(column * 20 + (row % 2 ? 10 : 0), row * 19 + 6),
                             colour);
}

}
