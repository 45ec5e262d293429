/*
 * Draws twelve objects around the origin, roughly within 40 units on each side, and offers them as
 * one list of functions. Each drawing works from back to front: later shapes hide the ends of
 * earlier ones, so the order of the calls matters. Patterns inside an object are drawn too large
 * and cut to its outline by Within. Some drawings leave the painter moved or turned, so a caller
 * has to save and restore it around each one.
 */
#include "Media/Pictures/Outline.h"
#include "Media/Pictures/Printed/Things.h"
#include "Media/Pictures/Signs.h"

namespace LocalServer::Things {

namespace {

// Colours written as one number are opaque. A translucent one needs four numbers, as in the
// bubbles of Potion.
const QColor Red(0xE0413A);
const QColor Gold(0xFFCF4A);
const QColor Snow(0xF7FAFF);
const QColor Wood(0xA8672F);
const QColor Grass(0x37A94C);

// The toe points to the right, and the lower edge lies at y = 18. The studs, sole and laces in
// DrawBoot are placed to fit this outline.
constexpr char Boot[] =
    "M-10 -22L10 -20C10 -10 18 -2 30 2C38 5 38 16 34 18L-26 18C-30 18 -30 12 -28 6C-24 -6 -18 -12 -10 -22Z";

void DrawBoot(QPainter& painter, const QColor& leather, const QColor& laces)
{
    // The studs start at 16, inside the boot, which is painted over them and leaves 7 units
    // showing.
    for (const int x : {-22, -10, 12, 24})
        Paint(painter, Outline("M-3 16L4 16L2 25L-2 25Z").translated(x, 0), QColor(0x39435C), 1);
    const QPainterPath boot = Outline(Boot);
    Paint(painter, boot, leather, 1.6);
    // The strip is wider than the boot, and the clip gives it the shape of the sole.
    Within(painter, boot, [&] { painter.fillRect(QRectF(-40, 11, 80, 10), leather.darker(135)); });
    PaintLine(painter, Outline("M-2 -13L9 -15M1 -7L13 -10M7 -1L18 -5"), laces, 3);
}

void FlyingBoot(QPainter& painter)
{
    painter.translate(5, 4);
    // Lifts the toe, and turns the wing together with the boot.
    painter.rotate(-10);
    // The two strings join into one path. The wing comes before the boot so that its root is
    // hidden behind it.
    const QPainterPath wing = Outline("M-14 4C-30 0 -42 -14 -42 -34C-34 -28 -30 -28 -26 -32"
                                      "C-24 -24 -20 -22 -16 -26C-14 -18 -10 -14 -4 -14Z");
    Paint(painter, wing, Snow, 1.5);
    PaintLine(painter, Outline("M-36 -24C-32 -14 -26 -8 -18 -4M-25 -24C-22 -16 -18 -11 -12 -8"),
              QColor(0xAFC0D8), 1.6);
    DrawBoot(painter, QColor(0x2F86E8), Snow);
}

void RedLaces(QPainter& painter)
{
    DrawBoot(painter, QColor(0x39435C), Red);
    // Two loose ends that begin at the top of the boot, drawn last so that they hang over the
    // leather.
    PaintCord(
        painter,
        Outline(
            "M6 -18C-10 -44 -26 -28 4 -20C22 -46 38 -30 8 -18C2 -6 -6 -2 -12 6M8 -18C16 -8 24 -12 30 -18"),
        Red, 3);
}

/// Around a sleeve.
void LuckyArmband(QPainter& painter)
{
    // The arm goes up to 20, where the sleeve, painted next, covers its end.
    Paint(painter, Outline("M-18 20L20 20L17 42L-14 42Z"), QColor(0xDFA172), 1.6);
    painter.fillPath(Outline("M9 20L20 20L17 42L8 42Z"), QColor(0xBD7A4F));
    Paint(painter, Outline("M-22 -38C-8 -44 12 -44 26 -36L25 24C10 29 -10 29 -24 24Z"), QColor(0x2F86E8),
          1.6);
    painter.fillPath(Outline("M14 -41C18 -40 22 -38 26 -36L25 24L14 26.6Z"), QColor(0x1C5FB5));
    // Slightly wider than the sleeve on both sides, so that it seems to lie around it.
    Paint(painter, Outline("M-25 -22C-8 -16 10 -16 28 -22L27 6C10 12 -8 12 -26 6Z"), Gold, 1.6);
    PaintLine(painter, Outline("M-24 -16C-8 -10 10 -10 27 -16M-24 0C-8 6 10 6 26 0"), Red, 2.6);
    // A clover brings luck.
    for (int i = 0; i < 4; ++i) {
        // A point is turned first and then moved, because QTransform applies the later call first.
        // So the four leaves meet at (1, -5) and point along the diagonals. Mapping the path
        // leaves the painter as it was.
        const QTransform turn = QTransform().translate(1, -5).rotate(45 + 90 * i);
        Paint(painter, turn.map(Symmetric("M0 0C7 -4 8 -11 4 -12C2 -12.6 0 -11 0 -10")), Grass, 1);
    }
}

void StickyGloves(QPainter& painter)
{
    for (const int side : {-1, 1}) {
        painter.save();
        // The mirroring has to come first, so that it also reverses the shift and the tilt: the
        // left glove stands at -19 and leans by -8 degrees, with its thumb towards the middle.
        // Each pass restores the painter, or the second glove would start from the place of the
        // first.
        painter.scale(side, 1);
        painter.translate(19, 0);
        painter.rotate(8);
        Paint(painter,
              Outline("M-12 10L-19 -6C-22 -12 -15 -15 -12 -10L-9 -4L-10 -26C-10 -32 -3 -32 -3 -26"
                      "L-2 -30C-1 -36 6 -35 5 -29L6 -27C8 -32 14 -30 13 -25L13 -20C16 -22 19 -19 18 -15"
                      "L14 12Z"),
              QColor(0x8DDB3A), 1.5);
        PaintLine(painter, Outline("M-3 -24L-3 -9M5 -27L5 -9M12 -21L11 -8"), QColor(Ink), 1.3);
        Paint(painter, Outline("M-13 10L15 12L14 27L-12 26Z"), QColor(0x39435C), 1.5);
        // It drips.
        Paint(painter, Symmetric("M0 -8C3 -3 5 0 5 3C5 7 2 9 0 9").translated(2, 33), QColor(0xC8F58A), 1);
        painter.restore();
    }
}

void Potion(QPainter& painter)
{
    // The bottle begins at -30 and hides the lower end of the cork.
    Paint(painter, Outline("M-7 -38L7 -38L7 -28L-7 -28Z"), Wood, 1.4);
    const QPainterPath bottle = Symmetric("M0 -30L8 -30L8 -14C20 -8 28 4 28 16C28 32 18 38 0 38");
    Paint(painter, bottle, QColor(0xDDF3FF), 1.6);
    Within(painter, bottle, [&] {
        // Only the wavy upper line of the liquid matters, as the glass cuts off the rest.
        painter.fillPath(Outline("M-40 4C-24 -4 -10 10 4 3C16 -3 28 2 40 5L40 50L-40 50Z"), QColor(0xE0468F));
        for (const QPointF bubble : {QPointF(-10, 18), QPointF(6, 26), QPointF(12, 12), QPointF(-4, 30)})
            painter.fillPath(Oval(bubble, 3, 3), QColor(255, 255, 255, 150));
    });
    PaintLine(painter, Outline("M-20 14C-20 5 -15 -1 -9 -5"), Qt::white, 3.4);
}

void Drum(QPainter& painter)
{
    const QPainterPath body = Outline("M-32 -12L-32 20C-32 36 32 36 32 20L32 -12Z");
    Paint(painter, body, Red, 1.6);
    PaintLine(painter, Outline("M-31 -6L-18 30L-4 2L8 33L20 0L31 24"), Gold, 2.6);
    // The drumhead is centred on the upper edge of the body and a little wider, so it hides that
    // edge and the tops of the cords.
    Paint(painter, Oval({0, -12}, 33, 12), Snow, 1.6);
    PaintLine(painter, Oval({0, -12}, 28, 9), QColor(0xC9D3E2), 1.6);
    for (const char* stick : {"M-36 -40L-6 -15", "M36 -40L8 -13"}) {
        PaintCord(painter, Outline(stick), Wood, 3.4);
    }
    // These points are the lower ends of the two sticks, so move them together.
    for (const QPointF end : {QPointF(-6, -15), QPointF(8, -13)}) Paint(painter, Oval(end, 4, 4), Gold, 1.2);
}

void FansScarf(QPainter& painter)
{
    const QPainterPath scarf = Outline(
        "M-30 -36C-14 -22 14 -22 30 -36L36 -22C26 -8 14 -4 12 -2L16 34L-2 34L-4 -4C-18 -6 -30 -12 -36 -22Z");
    // The fringe starts at the hem, at y = 34, and is painted first so that the scarf covers its
    // upper ends.
    PaintLine(painter, Outline("M1 34L0 41M6 34L6 42M11 34L12 41"), QColor(Ink), 3);
    Paint(painter, scarf, Red, 1.6);
    Within(painter, scarf, [&] {
        // The stripes run past the cloth, so that the clip ends them exactly at its edge.
        PaintLine(painter,
                  Outline("M-24 -40L-32 -12M-8 -34L-12 -4M10 -34L14 -2M26 -42L34 -12M-6 8L18 6M-6 22L20 20"),
                  Snow, 5);
    });
    PaintLine(painter, Outline("M-4 -4C2 -6 8 -5 12 -2"), QColor(Ink), 1.6);
}

void PatchedBall(QPainter& painter)
{
    const QPainterPath ball = Oval({0, 0}, 34, 34);
    Paint(painter, ball, Wood.lighter(135), 1.6);
    Within(painter, ball, [&] {
        // The five patches share their inner corners, (-12, -10), (14, -6), (8, 14) and (-16, 18),
        // so no gap opens between them. The seams below go through the same corners: a corner that
        // moves has to move in every patch and in the thread.
        painter.fillPath(Outline("M-40 -40L-8 -40L-12 -10L-40 -6Z"), Gold);
        painter.fillPath(Outline("M-8 -40L40 -40L40 -12L14 -6L-12 -10Z"), QColor(0x58A8EE));
        painter.fillPath(Outline("M14 -6L40 -12L40 40L10 40L8 14Z"), Red);
        painter.fillPath(Outline("M-40 -6L-12 -10L14 -6L8 14L-16 18L-40 10Z"), Snow);
        painter.fillPath(Outline("M-40 10L-16 18L8 14L10 40L-40 40Z"), Grass);
    });
    // PaintLine takes only a colour and a width, so the dashed thread needs a pen of its own.
    QPen thread(QColor(Ink), 1.6, Qt::DashLine, Qt::RoundCap);
    painter.strokePath(
        Outline("M-8 -33L-12 -10L-33 -6M-12 -10L14 -6L32 -11M14 -6L8 14L10 32M8 14L-16 18L-32 10"), thread);
    PaintLine(painter, Outline("M-24 -14C-21 -21 -17 -25 -11 -27"), QColor(255, 255, 255, 170), 3);
}

void WetGrass(QPainter& painter)
{
    Paint(painter, Outline("M-38 14L38 14L32 36L-32 36Z"), QColor(0x7A4A26), 1.6);
    const QPainterPath grass = Outline(
        "M-38 18L-36 -4L-30 8L-26 -14L-20 6L-14 -10L-9 7L-3 -18L4 6L10 -12L15 7L22 -16L26 8L33 -6L38 18Z");
    // The blades are one outline that reaches down to 18, over the upper edge of the soil at 14.
    Paint(painter, grass, Grass, 1.6);
    PaintLine(painter, Outline("M-26 -6L-24 10M-3 -9L0 10M22 -8L22 10"), QColor(0x8BE07A), 2);
    for (const QPointF place : {QPointF(-16, -28), QPointF(12, -32), QPointF(30, -26)}) {
        Paint(painter, Symmetric("M0 -9C4 -3 6 0 6 4C6 8 3 10 0 10").translated(place), QColor(0x6FD3FF),
              1.2);
        PaintLine(painter, Outline("M-2.6 4C-2.6 2 -2 0 -1 -1").translated(place), Qt::white, 1.4);
    }
}

void TacticsBoard(QPainter& painter)
{
    painter.rotate(-5);
    // The field is 5 units smaller on each side, which leaves the wood as a frame.
    Paint(painter, Outline("M-38 -30L38 -30L38 32L-38 32Z"), Wood, 1.6);
    Paint(painter, Outline("M-33 -25L33 -25L33 27L-33 27Z"), QColor(0x1F7A45), 1);
    PaintLine(painter, Outline("M-33 1L33 1M-12 -25L-12 -16L12 -16L12 -25M-12 27L-12 18L12 18L12 27"),
              QColor(255, 255, 255, 140), 1.2);
    // Each arrow is a curve and a head that meet at one point, (2, -6) and (14, -10). The curves
    // begin just above the rings of the two players, so the four belong together.
    PaintLine(painter,
              Outline("M-22 14C-18 -2 -6 6 2 -6M-3 -7L2 -6L2 -1M24 16C26 4 20 -4 14 -10M14 -4L14 -10L20 -10"),
              Gold, 2.4);
    PaintLine(painter, Outline("M-25 -14L-18 -7M-18 -14L-25 -7M4 6L11 13M11 6L4 13"), Red, 2.8);
    for (const QPointF player : {QPointF(-22, 19), QPointF(24, 21)})
        PaintLine(painter, Oval(player, 3.6, 3.6), Qt::white, 2.4);
}

void Ointment(QPainter& painter)
{
    const QPainterPath tin = Outline("M-34 -4L-34 18C-34 34 34 34 34 18L34 -4Z");
    Paint(painter, tin, QColor(0x2E9C8F), 1.6);
    Paint(painter, Outline("M-5 8L5 8L5 14L11 14L11 22L5 22L5 28L-5 28L-5 22L-11 22L-11 14L-5 14Z"), Snow, 1);
    // The open top is painted over the body and the cross, whose upper edge it slightly overlaps.
    // The ointment follows, so that it rises out of the tin.
    Paint(painter, Oval({0, -4}, 34, 13), QColor(0x1F6F66), 1.6);
    Paint(painter,
          Outline("M-26 -5C-20 -14 -14 -10 -8 -17C-4 -26 6 -34 12 -30C6 -26 12 -18 16 -14"
                  "C20 -10 26 -10 26 -4C16 6 -16 6 -26 -5Z"),
          QColor(0xFFF1D6), 1.4);
    PaintLine(painter, Outline("M-12 -6C-4 -4 2 -10 4 -18"), QColor(0xE5C99A), 2);
}

void MagicCoin(QPainter& painter)
{
    // A darker disc, moved right and down, shows as the thickness of the coin.
    Paint(painter, Oval({4, 3}, 33, 33), Gold.darker(160), 1.6);
    Paint(painter, Oval({0, 0}, 33, 33), Gold, 1.6);
    PaintLine(painter, Oval({0, 0}, 26.6, 26.6), Gold.darker(140), 2);
    // Only the leopard is made smaller, and the sparkles after it are in the coin's own units
    // again.
    painter.save();
    painter.scale(0.62, 0.62);
    Signs::Leopard(painter);
    painter.restore();
    for (const QPointF place : {QPointF(-30, -28), QPointF(32, -22)})
        Paint(painter, Outline("M0 -9L2 -2L9 0L2 2L0 9L-2 2L-9 0L-2 -2Z").translated(place), Snow, 0.9);
}

}

// The number of entries is part of the type, so a further drawing needs a higher number here.
// Inserting one in the middle moves all later ones to another index.
const std::array<Thing, 12> Boosters{&FlyingBoot, &RedLaces,     &LuckyArmband, &StickyGloves,
                                     &Potion,     &Drum,         &FansScarf,    &PatchedBall,
                                     &WetGrass,   &TacticsBoard, &Ointment,     &MagicCoin};

}
