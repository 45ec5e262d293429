/*
 * Draws the pictures for cards about media, such as papers, a radio and a microphone. Each is
 * built around the point (0, 0) and reaches about 40 units from it, and the caller puts it in its
 * place on the card. Shapes are painted from back to front, so the order of the calls decides what
 * covers what. Some drawings turn the painter and leave it so, which means the caller must not
 * reuse it without restoring it. The functions are reached through the `Journals` array at the
 * end.
 */
#include "Media/Pictures/Outline.h"
#include "Media/Pictures/Printed/Things.h"
#include "Media/Pictures/Signs.h"

namespace LocalServer::Things {

namespace {

const QColor Paper(0xFBF7EC);
const QColor Print(0x8A93A6);
const QColor InkRed(0xE0413A);
const QColor InkGold(0xFFCF4A);
const QColor Steel(0xC9D3E2);

// `place` is where the sign's own origin lands. The painter is restored, so a caller can go on in
// its own coordinates.
void DrawSmall(QPainter& painter, void (*sign)(QPainter&), QPointF place, double scale)
{
    painter.save();
    painter.translate(place);
    painter.scale(scale, scale);
    sign(painter);
    painter.restore();
}

void DrawLines(QPainter& painter, double left, double right, double top, int count)
{
    QPainterPath lines;
    for (int i = 0; i < count; ++i) {
        lines.moveTo(left, top + i * 5);
        // Every third line stops after two thirds of the width, like the end of a paragraph. From
        // 7 to 25, it ends at 19.
        lines.lineTo(i % 3 == 2 ? (left + right * 2) / 3 : right, top + i * 5);
    }
    PaintLine(painter, lines, Print, 1.8);
}

void Newspaper(QPainter& painter)
{
    painter.rotate(-6);
    // A darker sheet, 4 units to the right and below, shows behind the front page as the pages
    // beneath.
    Paint(painter, Outline("M-30 -36L34 -36L34 40L-30 40Z"), QColor(0xDCD6C4), 1.4);
    Paint(painter, Outline("M-34 -40L30 -40L30 36L-34 36Z"), Paper, 1.4);
    painter.fillRect(QRectF(-29, -35, 54, 12), InkRed);
    PaintLine(painter, Outline("M-22 -29L18 -29"), Qt::white, 4);
    Paint(painter, Outline("M-28 -18L2 -18L2 8L-28 8Z"), QColor(0x63B6F2), 1);
    DrawSmall(painter, &Signs::Ball, {-13, -5}, 0.3);
    DrawLines(painter, 7, 25, -16, 6);
    DrawLines(painter, -28, 25, 15, 4);
}

/// Folded, with a corner kick in front.
void Weekly(QPainter& painter)
{
    painter.rotate(8);
    Paint(painter, Outline("M-36 -24L36 -30L36 26L-36 32Z"), Paper, 1.4);
    Paint(painter, Outline("M-36 -24L36 -30L36 -16L-36 -10Z"), QColor(0x1EA35A), 1);
    PaintLine(painter, Outline("M-24 -18L22 -22"), Qt::white, 4);
    // The corner flag: its pole, and then the cloth, which covers the pole's upper end.
    PaintLine(painter, Outline("M-26 24L-26 -4"), QColor(Ink), 2.4);
    Paint(painter, Outline("M-26 -5L-9 1L-26 8Z"), InkRed, 1.1);
    DrawLines(painter, -2, 30, -6, 6);
    DrawSmall(painter, &Signs::Ball, {-14, 21}, 0.24);
}

// The base for several magazines: the pages, the cover over them, its spine and a line for the
// title. Callers add their picture afterwards, and have the space right of x -24 and below the
// title at y -32.
void DrawMagazine(QPainter& painter, const QColor& cover)
{
    Paint(painter, Outline("M-26 -38L32 -38L32 42L-26 42Z"), Paper, 1.4);
    Paint(painter, Outline("M-30 -41L28 -41L28 39L-30 39Z"), cover, 1.4);
    painter.fillRect(QRectF(-30, -41, 6, 80), cover.darker(130));
    PaintLine(painter, Outline("M-17 -32L21 -32"), Qt::white, 6);
}

/// A net that shakes.
void Monthly(QPainter& painter)
{
    DrawMagazine(painter, QColor(0x7B4FD0));
    // Seven strings each way, spread around (2, 6). They are see-through, so the cover's colour
    // shines through the net. The ball comes last and hides the strings behind it.
    for (int i = -3; i <= 3; ++i) {
        PaintLine(painter, Outline("M0 -20C5 -6 -4 8 0 32").translated(i * 6.4 + 2, 0),
                  QColor(255, 255, 255, 170), 1.1);
        PaintLine(painter, Outline("M-18 0C-8 5 10 -4 22 1").translated(0, i * 7.6 + 6),
                  QColor(255, 255, 255, 170), 1.1);
    }
    DrawSmall(painter, &Signs::Ball, {5, 8}, 0.42);
}

void Radio(QPainter& painter)
{
    // The aerial and the handle end at the upper edge of the case, which is painted after them and
    // covers their ends.
    PaintCord(painter, Outline("M20 -20L34 -42"), Steel, 2);
    PaintLine(painter, Outline("M-26 -20C-24 -34 14 -34 16 -20"), QColor(Ink), 5);
    Paint(painter,
          Outline("M-36 -20L36 -20C40 -20 40 -18 40 -14L40 26C40 32 38 34 34 34L-34 34"
                  "C-38 34 -40 32 -40 26L-40 -14C-40 -18 -40 -20 -36 -20Z"),
          QColor(0xE8793A), 1.6);
    Paint(painter, Circle({-18, 8}, 16), QColor(0x3A2A32), 1.2);
    for (const int radius : {11, 6}) PaintLine(painter, Circle({-18, 8}, radius), QColor(0x8A6A60), 1.6);
    Paint(painter, Outline("M6 -12L34 -12L34 2L6 2Z"), Paper, 1.2);
    // The marks of the tuning scale are 4 and 6 long in turn. The red needle is drawn over them.
    PaintLine(painter, Outline("M10 -2L10 -6M15 -2L15 -8M20 -2L20 -6M25 -2L25 -8M30 -2L30 -6"), Print, 1.3);
    PaintLine(painter, Outline("M22 -11L22 1"), InkRed, 1.8);
    // The conversion is needed, since braces don't allow an `int` variable to become a
    // floating-point coordinate.
    for (const int x : {12, 28}) Paint(painter, Circle({double(x), 18}, 6), InkGold, 1.2);
}

void Podcast(QPainter& painter)
{
    PaintCord(painter, Outline("M-30 6C-34 -44 34 -44 30 6"), QColor(0x4B6FB5), 4);
    // One ear pad serves for both sides. With -1, the transformation mirrors it and moves it to
    // the left: the point (7, 3) lands at (37, 7) on the right and at (-37, 7) on the left.
    for (const int side : {-1, 1})
        Paint(painter,
              QTransform(side, 0, 0, 1, side * 30, 4).map(Outline("M-7 -9C4 -12 7 -6 7 3C7 12 4 18 -7 15Z")),
              QColor(0x2E4E93), 1.4);
    // The stand and the holder come before the microphone, which covers the parts behind it.
    PaintCord(painter, Outline("M0 18L0 36M-13 38L13 38"), Steel, 3);
    PaintLine(painter, Outline("M-16 -2C-16 24 16 24 16 -2"), QColor(Ink), 3);
    Paint(painter, Symmetric("M0 -24C8 -24 11 -18 11 -12L11 0C11 7 8 12 0 12"), Steel, 1.4);
    PaintLine(painter, Outline("M-9 -13L9 -13M-10 -6L10 -6M-9 1L9 1"), Print, 1.6);
}

/// The cover shows a shirt with the number 10.
void PosterMagazine(QPainter& painter)
{
    DrawMagazine(painter, QColor(0xE0413A));
    Paint(
        painter,
        Outline("M-12 -16L-2 -20C0 -16 4 -16 6 -20L16 -16L22 -4L14 0L12 -4L12 26L-8 26L-8 -4L-10 0L-18 -4Z"),
        InkGold, 1.3);
    // The number consists of Persian digits drawn as lines. The zero is a small ring there, so it
    // is much lower than the one beside it.
    PaintLine(painter, Outline("M-3 -4C0 2 -1 10 -1 16"), QColor(Ink), 3.4);
    PaintLine(painter, Circle({6, 8}, 2.6), QColor(Ink), 2.4);
}

void Report(QPainter& painter)
{
    painter.rotate(5);
    Paint(painter, Outline("M-29 -34L29 -34L29 42L-29 42Z"), QColor(0x9A5A2B), 1.6);
    Paint(painter, Outline("M-24 -28L24 -28L24 37L-24 37Z"), Paper, 1);
    Paint(painter, Outline("M-11 -42L11 -42L13 -29L-13 -29Z"), Steel, 1.3);
    for (const int y : {-17, -1, 15}) {
        Paint(painter, Outline("M-19 0L-11 0L-11 8L-19 8Z").translated(0, y), Qt::white, 0.9);
        PaintLine(painter, Outline("M-6 2L18 2M-6 7L12 7").translated(0, y), Print, 1.8);
        // The last row, at 15, gets no tick, so one box of the list stays empty.
        if (y < 15) PaintLine(painter, Outline("M-18 3L-15 7L-9 -2").translated(0, y), QColor(0x1EA35A), 2.4);
    }
}

/// The post that was hit.
void Posts(QPainter& painter)
{
    DrawMagazine(painter, QColor(0x27828A));
    PaintCord(painter, Outline("M-16 30L-16 -16L20 -16L20 30"), Qt::white, 3.6);
    // The star of the impact is centred at (19, -8), almost on the right post at x 20, and has to
    // be drawn after it.
    Paint(painter, Symmetric("M0 -15L3.4 -5L13 -9L7 0L14 8L4 6L0 15").translated(19, -8), InkGold, 1);
    DrawSmall(painter, &Signs::Ball, {4, 12}, 0.3);
}

void Diary(QPainter& painter)
{
    Paint(painter, Outline("M-28 -38L28 -38C32 -38 32 -36 32 -32L32 34C32 38 32 40 28 40L-28 40Z"),
          QColor(0x3E5BA8), 1.6);
    Paint(painter, Outline("M12 -38L20 -38L20 40L12 40Z"), InkRed, 0.8);
    // Seven rings, from y -32 to 34. Each reaches over the left edge of the cover at x -28, so it
    // seems to hold the pages.
    for (int y = -32; y <= 34; y += 11) {
        PaintCord(painter, Outline("M-33 0C-36 -5 -28 -5 -24 0").translated(0, y), Steel, 1.6);
    }
    // A horn, as one hears it from the stands.
    Paint(painter, Outline("M-16 4L-4 1L10 -12L10 18L-4 8L-16 9Z"), InkGold, 1.3);
    PaintLine(painter, Outline("M-18 -18L2 -18M-18 -25L6 -25"), QColor(255, 255, 255, 200), 2.4);
}

}

// The order matters: the card at position i of the catalogue's journals takes entry i % 9. Moving
// an entry, or adding one, changes the pictures of existing cards.
const std::array<Thing, 9> Journals{&Newspaper,      &Weekly, &Monthly, &Radio, &Podcast,
                                    &PosterMagazine, &Report, &Posts,   &Diary};

}
