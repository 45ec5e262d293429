/*
 * Paints one piece of headgear, jewellery or face paint per function, on top of a finished head
 * and in its coordinates, where the eyes lie at y = 0. The functions don't depend on each other
 * and keep no state; they share only the width of the edge, the outline of a forehead band and a
 * gold. None of them is given a Look, so places and colours are fixed whatever the face. Within a
 * function, parts that lie further back are painted first. Transforms are undone before a function
 * returns.
 */
#include "Media/Pictures/Keepsakes.h"

#include "Media/Pictures/Outline.h"

namespace LocalServer::Keepsakes {

// What shows of the dark outline: Paint strokes twice this width and then covers the inner half.
static constexpr double Edge = 1.1;

/// Around a forehead.
static constexpr char Band[] = "M-20.8 -12C-12 -19 12 -19 20.8 -12L20.6 -5.6C12 -12.6 -12 -12.6 -20.6 -5.6Z";

static const QColor Gold(0xFFCF4A);

// Only the right wing is drawn by hand, the left is its mirror image. The band comes after the
// wings to cover their roots, and the jewel lies on the band.
void GoldenWings(QPainter& painter)
{
    const QPainterPath wing = Outline("M17 -6C22 -10 21 -16 26 -24C30 -27 34 -31 38 -33"
                                      "C38 -29 37 -26 35 -23C37 -22 37 -19 33 -17C34 -14 31 -11 28 -11"
                                      "C28 -7 22 -4 17 -6Z");
    const QPainterPath feathers = Outline("M22 -9C26 -14 28 -19 33 -26M24 -8C27 -11 30 -14 33 -17");
    for (const bool isLeft : {false, true}) {
        Paint(painter, isLeft ? Mirrored(wing) : wing, Gold, Edge);
        PaintLine(painter, isLeft ? Mirrored(feathers) : feathers, QColor(0xE07A1E), 1.2);
    }
    Paint(painter, Outline(Band), QColor(0xB5152A), Edge);
    Paint(painter, Symmetric("M0 -19C4 -16 4 -12 0 -8.4"), QColor(0x14B5A6), Edge);
}

void BoltOfPaint(QPainter& painter)
{
    // The bolt runs across the eye on the right of the picture, so an eye has to be painted again
    // on top. Its centre, 9.2, lies midway between 8 and 10.4, where DrawHead puts that eye for
    // Turn = 0 and Turn = 1.
    Paint(painter, Outline("M13 -17L3 -2L9 -2.6L5.4 12L17.4 -6L11 -5.4L18.4 -15Z"), QColor(0xFFD21F), 0.8);
    // The eye, which the paint would cover.
    Paint(painter, Oval({9.2, 0}, 4.9, 4.6), Qt::white, 0.9);
    painter.fillPath(Circle({9.4, 0.2}, 3), QColor(0x2F8FE0));
    painter.fillPath(Circle({9.4, 0.2}, 1.7), QColor(Ink));
    painter.fillPath(Circle({8.2, -1}, 1), Qt::white);
}

void Goggles(QPainter& painter)
{
    Paint(painter, Outline(Band), QColor(0x2B3A55), Edge);
    const QPainterPath glass =
        Symmetric("M0 -24C8 -25.4 16 -23 16.4 -16C16.6 -9.6 11 -8 7 -8.6C4 -9 2 -11.4 0 -11.4");
    Paint(painter, glass, QColor(0xF4F7FB), Edge);
    // Shrinks the glass to 82% of its width and 74% of its height and moves it up by 4.4. Points
    // at y = -16.9 keep their height, so a rim remains above and below: the top goes from -24 to
    // about -22.2, the bottom of the middle from -11.4 to about -12.8.
    const QPainterPath lens = QTransform(0.82, 0, 0, 0.74, 0, -4.4).map(glass);
    painter.fillPath(lens, QColor(0xFF8A2B));
    Within(painter, lens, [&] {
        painter.fillPath(Outline("M-16 -12L16 -15L16 -4L-16 -4Z"), QColor(0xD94A3A));
        painter.fillPath(Outline("M-9 -26L-4 -26L-10 -6L-15 -6Z"), QColor(255, 255, 255, 150));
    });
}

void Sunglasses(QPainter& painter)
{
    // Bridge and arms come first, so that the lenses cover their ends.
    PaintLine(painter, Outline("M-19.6 -3.4L-14 -2.6M19.6 -3.4L14 -2.6M-3 -2C-1 -3.6 1 -3.6 3 -2"),
              QColor(Ink), 2.8);
    const QPainterPath glass =
        Outline("M2 -4.6C7 -6.4 13 -6.4 17 -4.6C17.4 2 15 6.4 9.6 6.4C4.4 6.4 2 2 2 -4.6Z");
    for (const int side : {-1, 1}) {
        const QPainterPath lens = side > 0 ? glass : Mirrored(glass);
        Paint(painter, lens, QColor(0xFFB21F), 1.5);
        Within(painter, lens, [&] {
            painter.fillRect(QRectF(-20, 0.6, 40, 8), QColor(0xE2501A));
            // The gleam is moved, not mirrored, so it slants the same way in both lenses: it spans
            // x = 4 to 14 on the right and -16 to -6 on the left.
            painter.fillPath(Outline("M-3 -8L1 -8L-5 8L-9 8Z").translated(side * 10 + 3, 0),
                             QColor(255, 255, 255, 190));
        });
    }
}

/// Wound around the head; its end lies on a shoulder.
void DesertScarf(QPainter& painter)
{
    const QColor cloth(0xF3E3C3);
    // The hanging end is painted first and in a darker cloth, so the wound part lies over it where
    // they meet.
    Paint(painter, Outline("M16 -8C24 -4 27 10 25 24L30 38L18 40C20 24 17 8 14 -4Z"), QColor(0xDCC59B), Edge);
    PaintLine(painter, Outline("M19 33L29 31"), QColor(0xB5482B), 2);
    Paint(painter, Outline("M-21.6 -7C-28 -24 -14 -38 2 -37C20 -37 28 -22 21.6 -6C14 -14 -12 -15 -21.6 -7Z"),
          cloth, Edge);
    PaintLine(
        painter,
        Outline("M-21 -13C-14 -24 6 -28 20 -22M-19 -24C-8 -33 8 -34 17 -29M-20 -9C-6 -19 12 -19 21 -12"),
        QColor(0xC9A86C), 1.5);
    PaintLine(painter, Outline("M-22 -17C-14 -28 4 -32 18 -26"), QColor(0xB5482B), 2);
}

void EvergreenWreath(QPainter& painter)
{
    PaintLine(painter, Outline("M-20 -10C-12 -19 12 -19 20 -10"), QColor(0x5A3A1E), 2);
    for (int i = -4; i <= 4; ++i) {
        // The needles follow the bent twig: the middle pair stands at y = -17, the outer ones,
        // with i = 4 or -4, at about -9.6.
        const double height = -17 + i * i * 0.46;
        for (const int side : {-1, 1}) {
            painter.save();
            painter.translate(i * 4.8, height);
            // Each pair spreads by 42 degrees to both sides and leans outwards with i: the middle
            // one points to -42 and 42, the rightmost to 6 and 90. The save and restore around it
            // keep the turns from adding up.
            painter.rotate(i * 12 + side * 42);
            Paint(painter, Symmetric("M0 -9C4 -6 3.6 -2 0 1"), QColor(side < 0 ? 0x2FB35E : 0x178045), 0.8);
            painter.restore();
        }
    }
}

void MoonMask(QPainter& painter)
{
    QPainterPath mask = Symmetric("M0 -6.4C5 -10 14 -11.4 21 -8.4C20.6 0 18 7 12 8.4C7 9 3 6 0 3.4");
    // Symmetric gives a path with the winding rule, under which the ovals might be filled as well.
    // Odd-even makes them holes for the eyes, which lie at x = -8 and 8 when the face looks at us.
    mask.setFillRule(Qt::OddEvenFill);
    for (const double x : {-8, 8}) mask.addPath(Oval({x, 0}, 5.9, 5));
    Paint(painter, mask, QColor(0x43318C), 0.8);
    PaintLine(painter, Outline("M-18 -7C-12 -9 -5 -8 0 -4.6C5 -8 12 -9 18 -7"), QColor(0xD9D3FF), 1.3);
    Paint(painter, Outline("M2 -21C-5 -22 -8 -15 -4 -10.6C-1 -7.6 4 -8.4 6 -11.6C0 -11 -2.4 -17 2 -21Z"),
          QColor(0xF3F0FF), 0.9);
}

void SpottedBand(QPainter& painter)
{
    // The loose ends are painted before the band, which then covers the place where they begin.
    Paint(painter, Outline("M19 -9L31 -15L29 -8L33 -3L19 -5Z"), QColor(0xE58A1E), Edge);
    const QPainterPath band = Outline(Band);
    Paint(painter, band, QColor(0xFFB23E), Edge);
    // Spots may reach over the edge and are cut off there: the one at (0, -16) extends to y =
    // -17.9, while the band ends at about -17.3.
    Within(painter, band, [&] {
        for (const QPointF spot :
             {QPointF(-17, -10), QPointF(-11, -15), QPointF(-6, -12.6), QPointF(0, -16), QPointF(5, -13),
              QPointF(10.6, -15), QPointF(15, -10.6), QPointF(20, -10)}) {
            painter.fillPath(Circle(spot, 1.9), QColor(0x3A1C1E));
            painter.fillPath(Circle(spot, 0.8), QColor(0xD8741A));
        }
    });
}

/// Diamonds in both ears, and a gleam on the teeth.
void Sparkle(QPainter& painter)
{
    // The ears reach down to about y = 7.4, so diamonds centred at 8.4 hang from their lobes.
    for (const int side : {-1, 1})
        Paint(painter, Outline("M0 -3.6L3.4 0L0 3.6L-3.4 0Z").translated(side * 20.4, 8.4), QColor(0x9FF0FF),
              0.9);
    const QPainterPath star = Outline(
        "M0 -8C0.8 -1.6 1.6 -0.8 8 0C1.6 0.8 0.8 1.6 0 8C-0.8 1.6 -1.6 0.8 -8 0C-1.6 -0.8 -0.8 -1.6 0 -8Z");
    Paint(painter, star.translated(6.4, 15), QColor(0xE9FDFF), 0.5);
    Paint(painter, QTransform(0.62, 0, 0, 0.62, 24.6, 4.4).map(star), Qt::white, 0.5);
}

void WoollenCap(QPainter& painter)
{
    const QColor wool(0x3E9C90);
    // The bobble goes first. The cap, whose top is at y = -34.6, hides all but its upper part.
    Paint(painter, Circle({2, -33}, 4.6), QColor(0xF4F7FB), Edge);
    const QPainterPath cap = Outline("M-21.4 -11C-23 -26 -13 -34.6 0 -34.6C13 -34.6 23 -26 21.4 -11Z");
    Paint(painter, cap, wool, Edge);
    Within(painter, cap, [&] {
        PaintLine(painter, Outline("M-26 -21C-18 -27 -14 -15 -6 -21C2 -27 6 -15 14 -21C18 -24 22 -24 26 -21"),
                  QColor(0xF4F7FB), 2.4);
    });
    const QPainterPath brim =
        Outline("M-22.6 -15C-12 -19 12 -19 22.6 -15L22.4 -7C12 -11.4 -12 -11.4 -22.4 -7Z");
    Paint(painter, brim, QColor(0x2B3B4E), Edge);
    // Seven ribs that follow the curve of the brim: the term with x squared lowers the outer ones,
    // from -0.6 in the middle to about 2.3 at x = 18.
    for (int x = -18; x <= 18; x += 6)
        PaintLine(painter, Outline("M0 -15L0 -11.6").translated(x, x * x * 0.009 - 0.6), QColor(0x5C728C),
                  1.2);
}

void ReedAndHat(QPainter& painter)
{
    const QColor straw(0xF2CE6B);
    Paint(painter, Outline("M-34 -12C-28 -20 28 -20 34 -12C28 -4 18 -13 0 -13C-18 -13 -28 -4 -34 -12Z"),
          straw, Edge);
    // The crown is painted over the middle of the brim, and the ribbon over the foot of the crown.
    Paint(painter, Outline("M-18 -15C-18 -30 -13 -36 0 -36C13 -36 18 -30 18 -15C8 -18 -8 -18 -18 -15Z"),
          straw, Edge);
    PaintLine(painter, Outline("M-17 -18.4C-8 -21.4 8 -21.4 17 -18.4"), QColor(0x5E8F1F), 3.6);
    PaintLine(
        painter,
        Outline("M-12 -25L-9 -32M-4 -26L-3 -33M5 -26L4 -33M12 -25L10 -31M-27 -12L-23 -15M27 -12L23 -15"),
        QColor(0xC99A3A), 1.3);
    // The stalk starts at the corner of the mouth, and the brown head covers its far end.
    PaintCord(painter, Outline("M4 16C12 17 18 14 24 9"), QColor(0x9BCB3C), 1.5);
    Paint(painter, Outline("M22 11.6C20.6 9 27 2 30 3C32.4 5 25 12.6 22 11.6Z"), QColor(0x9A5A2B), 0.9);
}

/// With the morning's dew on it.
void Rose(QPainter& painter)
{
    painter.save();
    painter.translate(18, -11);
    Paint(painter, Outline("M2 4C8 4 13 8 13 14C7 14 2 10 2 4Z"), QColor(0x3FB35E), Edge);
    Paint(painter, Outline("M-3 5C-9 7 -12 11 -11 16C-5 14 -2 10 -3 5Z"), QColor(0x2F9A4E), Edge);
    // Five petals at 72 degrees make a full turn. Each overlaps the one before, so the disc of
    // radius 6 that follows hides the outlines that cross in the middle.
    for (int i = 0; i < 5; ++i) {
        Paint(painter, Circle({0, -5.6}, 4.6), QColor(0xFF5C93), Edge);
        painter.rotate(72);
    }
    painter.fillPath(Circle({0, 0}, 6), QColor(0xFF5C93));
    Paint(painter, Circle({0, 0}, 3.2), Gold, 0.8);
    painter.restore();
    // The drop is placed after the restore, so (24, -17) counts from the head, not from the rose.
    Paint(painter, Symmetric("M0 -4C2.4 -1 3 0.4 3 1.8C3 4 1.4 5 0 5").translated(24, -17), QColor(0xBDEBFF),
          0.6);
}

}
