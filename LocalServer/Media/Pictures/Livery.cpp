/*
 * Picks the colours and pattern of a club and paints them into any shape. Choose stores a function
 * pointer for the pattern, and Fill calls it with the second colour over the field. The patterns
 * know nothing of the shape: they cover a square from 0 to 100, and the clip in Fill cuts them.
 */
#include "Media/Pictures/Livery.h"

#include <QPainterPath>

namespace LocalServer {

namespace {

struct Colours
{
    QRgb Field;
    QRgb Second;
    QRgb Dark;
};

constexpr std::array<Colours, 10> AllColours{{
    {0xC8102E, 0xFFFFFF, 0x5C0618},
    {0x124EA8, 0xF4F7FF, 0x0A2457},
    {0x0B7A4B, 0xF6D34B, 0x053B2A},
    {0xF2B705, 0x1D1D24, 0x1D1D24},
    {0xE85D04, 0x2A1A3E, 0x2A1A3E},
    {0x6A1B9A, 0xF3E5F5, 0x2E0B46},
    {0x008C9E, 0xFFFFFF, 0x053C4A},
    {0x8E1B3A, 0x7FC8F0, 0x3D0A1C},
    {0x202533, 0xE9B949, 0x0D101A},
    {0x3BA5E8, 0xFFFFFF, 0x143F6B},
}};

void Stripes(QPainter& painter, const QColor& colour)
{
    // The stripes cover 14 to 28, 43 to 57 and 72 to 86, so they lie evenly around the middle at
    // 50.
    for (const int x : {14, 43, 72}) painter.fillRect(QRectF(x, 0, 14, 100), colour);
}

void Hoops(QPainter& painter, const QColor& colour)
{
    for (const int y : {22, 50, 78}) painter.fillRect(QRectF(0, y, 100, 14), colour);
}

void Halves(QPainter& painter, const QColor& colour) { painter.fillRect(QRectF(50, 0, 50, 100), colour); }

void Quarters(QPainter& painter, const QColor& colour)
{
    painter.fillRect(QRectF(50, 0, 50, 50), colour);
    painter.fillRect(QRectF(0, 50, 50, 50), colour);
}

void FillPolygon(QPainter& painter, const QColor& colour, const QPolygonF& polygon)
{
    QPainterPath path;
    path.addPolygon(polygon);
    painter.fillPath(path, colour);
}

void Sash(QPainter& painter, const QColor& colour)
{
    // The lower end runs on to y = 104, beyond the square, and is left for the clip to cut.
    FillPolygon(painter, colour, QPolygonF({{0, 8}, {0, 40}, {100, 104}, {100, 72}}));
}

void Chevron(QPainter& painter, const QColor& colour)
{
    FillPolygon(painter, colour, QPolygonF({{0, 74}, {50, 34}, {100, 74}, {100, 104}, {50, 64}, {0, 104}}));
}

}

Livery Livery::Choose(Choice& choice)
{
    const Colours& colours = choice.Of(AllColours);
    return {colours.Field, colours.Second, colours.Dark,
            choice.Of(std::array{&Stripes, &Hoops, &Halves, &Quarters, &Sash, &Chevron})};
}

void Livery::Fill(QPainter& painter, const QPainterPath& shape) const
{
    painter.save();
    // Intersecting keeps a clip that the caller has set, and the restore brings it back, so the
    // pattern can't leak into later drawing.
    painter.setClipPath(shape, Qt::IntersectClip);
    painter.fillPath(shape, Field);
    PaintPattern(painter, Second);
    painter.restore();
}

}
