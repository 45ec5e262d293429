/*
 * Paints each sign with one independent function, from flat shapes laid over each other back to
 * front. Later shapes hide the rough ends of earlier ones, so the order of the calls matters.
 * Shadows and highlights often reuse the points of the shape below them, and both must change
 * together. The functions share only constants, and those that turn, move or flip the painter
 * restore it, so a caller can place and scale a sign through the painter alone.
 */
#include "Media/Pictures/Signs.h"

#include "Media/Pictures/Outline.h"

namespace LocalServer::Signs {

// The outline's width for the main shapes. Bolt and the stars of Moon derive theirs from it, while
// small details have fixed widths of their own.
static constexpr double Edge = 2.2;

static const QColor Gold(0xFFCF4A);
static const QColor Snow(0xFFFFFF);

/// A bird with open wings and the tail of a peacock.
void Simorgh(QPainter& painter)
{
    // The feathers fan out from (0, 4), as the shift comes before the turn. The upright one is
    // last, so it lies over the other two.
    for (const int angle : {-26, 26, 0}) {
        painter.save();
        painter.translate(0, 4);
        painter.rotate(angle);
        Paint(painter, Symmetric("M0 0C4 8 6 16 5 24C3.4 29 1.6 30 0 30"), QColor(0xFF8A1E), Edge);
        painter.fillPath(Circle({0, 23}, 2.6), QColor(0x14B5A6));
        painter.restore();
    }
    const QPainterPath wing =
        Outline("M3 6C8 -2 14 -8 33 -24C34 -14 32 -9 29 -5C30 -3 29 1 25 3C25 6 22 9 18 9C13 12 8 12 3 10Z");
    // The list holds copies, but == compares the outlines, so the first copy still equals wing and
    // gets the feather line for its side.
    for (const QPainterPath& side : {wing, Mirrored(wing)}) {
        Paint(painter, side, Gold, Edge);
        PaintLine(painter,
                  side == wing ? Outline("M12 3C18 0 24 -6 29 -14") : Outline("M-12 3C-18 0 -24 -6 -29 -14"),
                  QColor(0xE9791A), 2);
    }
    // The body hides the roots of the wings and of the tail.
    Paint(painter, Symmetric("M0 -14C5 -13 6 -6 7 2C7 9 3 13 0 14"), Gold, Edge);
    Paint(painter, Outline("M-5 -13C-6 -21 4 -23 6 -17L12 -14L5 -12C4 -8 -4 -8 -5 -13Z"), Gold, Edge);
    PaintLine(painter, Outline("M-1 -21L-4 -29M1 -21L2 -30M3 -20L8 -27"), QColor(0xFF8A1E), 2.2);
    painter.fillPath(Circle({1.6, -16}, 1.5), QColor(Ink));
}

void Bolt(QPainter& painter)
{
    Paint(painter, Outline("M10 -33L-19 5L-3 5L-11 33L20 -8L4 -8Z"), Gold, Edge + 0.6);
    // White at 170 of 255 lets a third of the gold through.
    painter.fillPath(Outline("M6 -23L-11 2L1 2L-1 -4Z"), QColor(255, 255, 255, 170));
}

void Mountain(QPainter& painter)
{
    Paint(painter, Outline("M-32 22L-14 -4L-8 2L4 -28L32 22Z"), QColor(0x2C5C94), Edge);
    // The shadow covers the slope from the peak at (4, -28) to the right foot. The snow is painted
    // after it and stays bright on both slopes.
    painter.fillPath(Outline("M4 -28L32 22L10 22L12 4L5 -6Z"), QColor(0x1D406E));
    Paint(painter, Outline("M4 -28L16 -6L11 -9L7 -2L2 -8L-4 -1L-5 -6Z"), Snow, 1);
    Paint(painter, Outline("M-14 -4L-8 2L-11 6L-15 3L-19 6L-20.4 5Z"), Snow, 1);
}

void Sun(QPainter& painter)
{
    painter.save();
    // Twelve turns of 30 degrees make a full circle. Even rays are long and orange, odd ones short
    // and gold.
    for (int i = 0; i < 12; ++i) {
        Paint(painter, i % 2 ? Outline("M-4 -18L0 -27L4 -18Z") : Outline("M-5 -17L0 -33L5 -17Z"),
              i % 2 ? Gold : QColor(0xFF7A1A), Edge);
        painter.rotate(30);
    }
    painter.restore();
    // The disc's radius of 18 covers the feet of the rays, which start 17 or 18 from the middle.
    Paint(painter, Circle({0, 0}, 18), Gold, Edge);
    for (const int x : {-7, 7}) {
        PaintLine(painter, Outline("M-3.4 0C-1.6 -3 1.6 -3 3.4 0").translated(x, -2), QColor(Ink), 2);
        painter.fillPath(Circle({x * 1.4, 4}, 2.8), QColor(0xFF8A3C));
    }
    PaintLine(painter, Outline("M-6 6C-3 10.4 3 10.4 6 6"), QColor(Ink), 2);
}

/// A palm among the dunes.
void Desert(QPainter& painter)
{
    Paint(painter, Outline("M2 18C3 4 2 -6 -2 -14L2 -15C7 -6 9 4 9 18Z"), QColor(0x8A4F24), Edge);
    // All six leaves grow from (0, -14), the top of the trunk, and hide its end.
    for (const char* leaf :
         {"M0 -14C-10 -22 -22 -20 -27 -8C-18 -13 -9 -13 0 -14Z",
          "M0 -14C8 -24 22 -22 28 -9C18 -14 9 -13 0 -14Z",
          "M0 -14C-4 -24 -14 -32 -23 -28C-14 -25 -7 -20 0 -14Z",
          "M0 -14C3 -26 13 -33 23 -29C14 -26 7 -20 0 -14Z", "M0 -14C-8 -12 -15 -5 -15 3C-10 -4 -5 -9 0 -14Z",
          "M0 -14C9 -12 17 -5 17 3C12 -4 6 -9 0 -14Z"})
        Paint(painter, Outline(leaf), QColor(0x2F9A4E), Edge);
    for (const QPointF date : {QPointF(-2, -11), QPointF(3, -11), QPointF(0.5, -8)})
        Paint(painter, Circle(date, 2.4), QColor(0xC9421E), 0.8);
    // The dune comes after the trunk and buries its foot at y = 18.
    Paint(painter, Outline("M-34 26C-20 10 -4 10 6 18C16 22 26 20 34 14C34 22 30 28 24 30L-28 30Z"), Gold,
          Edge);
    // The ridge from (6, 18) to (34, 14) is the dune's own curve run through again, so the shadow
    // meets it exactly.
    painter.fillPath(Outline("M6 18C-4 20 -14 25 -18 30L24 30C30 28 34 22 34 14C26 20 16 22 6 18Z"),
                     QColor(0xE09A35));
}

void Cypress(QPainter& painter)
{
    Paint(painter, Outline("M-3 20L3 20L4 33L-4 33Z"), QColor(0x7A4A26), Edge);
    // The crown reaches down to y = 24 and overlaps the trunk, which begins at 20.
    Paint(painter,
          Outline("M6 -34C2 -27 15 -8 15 7C15 19 8 24 0 24C-8 24 -15 19 -15 7C-15 -10 -6 -28 6 -34Z"),
          QColor(0x1F9A55), Edge);
    // The right edge repeats the crown's curves point for point. Change both together.
    painter.fillPath(Outline("M6 -34C2 -27 15 -8 15 7C15 19 8 24 0 24C9 16 11 -6 1 -26Z"), QColor(0x12703C));
    PaintLine(painter, Outline("M-8 8C-7 -2 -4 -11 0 -18M-2 17C-1 8 1 0 3 -6"), QColor(0x8BE0A0), 2);
}

void Moon(QPainter& painter)
{
    Paint(painter,
          Outline("M10 -29C-14 -34 -32 -16 -29 6C-26 28 0 38 20 22C-2 22 -14 8 -12 -8C-10 -20 0 -27 10 -29Z"),
          QColor(0xF3F0FF), Edge);
    PaintLine(painter, Outline("M-23 2C-21 14 -13 22 -3 25"), QColor(0xC3BBEA), 3);
    // The outline is scaled first and then moved: at size 0.5 the upper tip goes from (0, -13) to
    // (24, -26.5). As the path is scaled and not the painter, small stars keep the same line width
    // as the large one.
    for (const auto& [place, size] :
         {std::pair(QPointF(11, -6), 1.0), std::pair(QPointF(24, 8), 0.55), std::pair(QPointF(24, -20), 0.5)})
        Paint(painter,
              QTransform::fromTranslate(place.x(), place.y())
                  .scale(size, size)
                  .map(Outline("M0 -13L3.4 -3.4L13 0L3.4 3.4L0 13L-3.4 3.4L-13 0L-3.4 -3.4Z")),
              Gold, Edge * 0.8);
}

void Leopard(QPainter& painter)
{
    const QColor fur(0xFFB23E);
    for (const int side : {-1, 1}) {
        // The ears go under the head. Writing 20.0 makes the product a double, since an int
        // variable can't be narrowed into the point's braces.
        Paint(painter, Circle({side * 20.0, -19}, 8), fur, Edge);
        painter.fillPath(Circle({side * 20.0, -19}, 4), QColor(0x5A2A1E));
    }
    Paint(painter, Symmetric("M0 -26C14 -26 26 -16 26 -1C27 8 20 14 16 18C12 26 6 29 0 29"), fur, Edge);
    Paint(painter, Symmetric("M0 6C6 4 14 9 13 16C12 23 6 26 0 26"), QColor(0xFFF1D6), 0);
    for (const int side : {-1, 1}) {
        painter.save();
        // Eyes, spots and whisker dots are given for the right half and flipped for the left.
        painter.scale(side, 1);
        Paint(painter, Outline("M4 -1C7 -8 15 -9 19 -5C16 1 9 3 4 -1Z"), QColor(0xB9F04A), 1.2);
        // The slit is built around x = 0 and then moved into the eye, which spans x = 4 to 19.
        painter.fillPath(Symmetric("M0 -4C1.6 -2 1.6 1 0 3").translated(12, -3), QColor(Ink));
        for (const QPointF spot :
             {QPointF(4, -20), QPointF(12, -17), QPointF(5, -13), QPointF(20, 4), QPointF(22, -8)})
            painter.fillPath(Circle(spot, 2.1), QColor(0x3A1C1E));
        for (const double y : {15.0, 18.5}) painter.fillPath(Circle({7, y}, 0.9), QColor(0x3A1C1E));
        painter.restore();
    }
    Paint(painter, Symmetric("M0 6C4 5 7 6 6 8.6C4 12 2 13 0 13"), QColor(0x3A1C1E), 0);
    PaintLine(painter, Outline("M0 12L0 16C-2 20 -7 20 -8 17M0 16C2 20 7 20 8 17"), QColor(0x3A1C1E), 1.8);
}

void Diamond(QPainter& painter)
{
    Paint(painter, Outline("M-18 -22L18 -22L32 -6L0 30L-32 -6Z"), QColor(0x7FE3F5), Edge);
    // The facets share the corners of the outline and grow darker to the right. Those left
    // unpainted, such as the lower left one, keep the base colour.
    painter.fillPath(Outline("M-18 -22L-10 -6L-32 -6Z M0 -22L10 -6L-10 -6Z"), QColor(0xE6FCFF));
    painter.fillPath(Outline("M18 -22L32 -6L10 -6Z M-10 -6L10 -6L0 30Z"), QColor(0x3CC3E6));
    painter.fillPath(Outline("M10 -6L32 -6L0 30Z"), QColor(0x1B93C4));
    // The lines run along the joints of the facets and cover them, so they come last.
    PaintLine(painter, Outline("M-32 -6L32 -6M-18 -22L-10 -6L0 30L10 -6L18 -22M-10 -6L0 -22L10 -6"),
              QColor(0x0F5E86), 1.3);
}

void Whirlwind(QPainter& painter)
{
    struct Ring
    {
        double X;
        double Y;
        // Half the ring's breadth, since Oval takes radii.
        double Width;
    };
    static constexpr Ring rings[]{{3, 27, 5},  {-3, 19, 9},  {2, 10, 14},
                                  {-2, 0, 19}, {2, -11, 25}, {0, -23, 31}};
    // The rings go from the narrow foot to the wide top, each lying over the one below.
    for (const auto& [x, y, width] : rings) {
        const double height = 3.6 + width * 0.14;
        Paint(painter, Oval({x, y}, width, height), QColor(0xDFF8F2), Edge);
        // Stretches a line drawn for a circle of radius 1 onto the ring. On the top ring, 31 by
        // 7.94 around (0, -23), its end (0.7, 0.2) lands at about (21.7, -21.4).
        PaintLine(painter,
                  QTransform(width, 0, 0, height, x, y).map(Outline("M-0.6 0.3C-0.2 0.62 0.3 0.62 0.7 0.2")),
                  QColor(0x55B8A4), 2);
    }
}

/// Bulrushes above the water.
void Reeds(QPainter& painter)
{
    for (const char* leaf :
         {"M-6 26C-12 8 -20 -4 -30 -10C-27 4 -18 18 -12 26Z", "M6 26C12 8 20 -4 30 -10C27 4 18 18 12 26Z"})
        Paint(painter, Outline(leaf), QColor(0x6FBF3A), Edge);
    // The middle stalk is last and tallest. Each brown head starts 3 below the tip of its stalk,
    // so for this one it spans y = -25 to -5.
    for (const auto& [x, top] : {std::pair(-13, -20), std::pair(13, -16), std::pair(0, -28)}) {
        Paint(painter, Outline("M-1 0L1 0L1 54L-1 54Z").translated(x * 0.9, top), QColor(0x8FD14A), Edge);
        Paint(painter, Symmetric("M0 0C6 0 6 20 0 20").translated(x * 0.9, top + 3), QColor(0x9A5A2B), Edge);
        PaintLine(painter, Outline("M-1.6 4L-1.6 12").translated(x * 0.9, top + 3), QColor(0xD89A5E), 1.5);
    }
    // The water covers the roots of the leaves at y = 26.
    Paint(painter,
          Outline("M-30 24C-24 19 -18 19 -12 23C-6 27 0 27 6 23C12 19 20 19 30 24C24 34 -24 34 -30 24Z"),
          QColor(0x3FB2E8), Edge);
}

/// On a leaf.
void Dewdrop(QPainter& painter)
{
    Paint(painter, Outline("M-32 14C-18 -2 14 2 33 20C18 34 -16 36 -32 14Z"), QColor(0x43B968), Edge);
    PaintLine(painter, Outline("M-27 15C-10 13 12 16 28 20M-12 13L-4 6M4 16L12 9M-6 14L2 23"),
              QColor(0x1E8B48), 1.8);
    Paint(painter, Symmetric("M0 -33C7 -20 16 -11 16 1C16 12 8 18 0 18"), QColor(0x6FD3FF), Edge);
    // Starts along the drop's own lower right curve, run backwards, so the shadow keeps to its
    // edge.
    painter.fillPath(Outline("M0 18C8 18 16 12 16 1C16 -5 13 -11 9 -17C12 4 8 13 0 18Z"), QColor(0x2FA3E0));
    PaintLine(painter, Outline("M-9 3C-9 -3 -6 -8 -3 -13"), Snow, 3);
}

void Star(QPainter& painter)
{
    Paint(painter, Symmetric("M0 -32L8.6 -10.6L31 -9.4L13.6 5L19.6 27L0 14.6"), Gold, Edge);
    // Darkens two facets that meet in the middle at (0, 0). The one between them stays gold, which
    // makes the star look raised.
    painter.fillPath(Outline("M0 -32L8.6 -10.6L31 -9.4L0 0ZM13.6 5L19.6 27L0 14.6L0 0Z"), QColor(0xE99A2B));
}

void Ball(QPainter& painter)
{
    // Built like the ball in Body::DrawBall but with its own numbers, so a change to one doesn't
    // reach the other. Patches 27 from the middle reach past the radius of 29 and are cut there.
    const QPainterPath ball = Circle({0, 0}, 29);
    Paint(painter, ball, Snow, Edge);
    Within(painter, ball, [&] {
        const QPainterPath patch = Outline("M0 -9.2L8.8 -2.9L5.4 7.5L-5.4 7.5L-8.8 -2.9Z");
        painter.fillPath(patch, QColor(Ink));
        for (int angle = 36; angle < 360; angle += 72) {
            painter.fillPath(QTransform().rotate(angle).translate(0, -27).map(patch), QColor(Ink));
            PaintLine(painter,
                      QTransform().rotate(angle + 36).map(Outline("M0 -9L0 -17L9.8 -21.6M0 -17L-9.8 -21.6")),
                      QColor(Ink), 1.4);
        }
        painter.fillPath(Outline("M12 -37L37 -37L37 34L-22 34C9 25 25 -3 12 -37Z"), QColor(0, 0, 0, 46));
    });
}

}
