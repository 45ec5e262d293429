/*
 * Paints a made-up crest from random picks: a livery, one of four shield outlines and one of six
 * emblems. The helpers only build paths in the square from 0 to 100, and `DrawCrest` picks among
 * them through arrays of function pointers. The order of the picks and of the array entries
 * decides what a name leads to, so changing either gives existing names other crests. `DrawCrest`
 * gets its `Choice` by value, so the caller's own copy doesn't move on.
 */
#include "Media/Pictures/Crest.h"

#include "Media/Pictures/Livery.h"

#include <QPainterPath>
#include <QtMath>

namespace LocalServer {

namespace {

// Ends where it starts, at (50, 6), so the border drawn along it has no gap.
QPainterPath Heater()
{
    QPainterPath path({50, 6});
    path.cubicTo(62, 12, 76, 13, 90, 10);
    path.cubicTo(91, 48, 90, 74, 50, 95);
    path.cubicTo(10, 74, 9, 48, 10, 10);
    path.cubicTo(24, 13, 38, 12, 50, 6);
    return path;
}

QPainterPath Roundel()
{
    QPainterPath path;
    path.addEllipse(QRectF(6, 6, 88, 88));
    return path;
}

// `closeSubpath` draws the left side, from (10, 58) up to (10, 24).
QPainterPath Arched()
{
    QPainterPath path({10, 24});
    path.cubicTo(30, 2, 70, 2, 90, 24);
    path.lineTo(90, 58);
    path.cubicTo(90, 78, 68, 86, 50, 95);
    path.cubicTo(32, 86, 10, 78, 10, 58);
    path.closeSubpath();
    return path;
}

QPainterPath Pointed()
{
    QPainterPath path;
    // `addPolygon` doesn't close the path, so the first corner is repeated at the end. Without it,
    // the border would lack the upper left side.
    path.addPolygon(QPolygonF({{12, 8}, {88, 8}, {88, 62}, {50, 95}, {12, 62}, {12, 8}}));
    return path;
}

// Alternates between tips at `radius` and notches at `radius * waist`, so n points need 2n
// corners. Subtracting a quarter turn puts the first tip on top, as y grows downwards. For
// `FivePointed`, corners are 36 degrees apart: the first is (50, 35), the next has a reach of 17 *
// 0.42 = 7.14 and lies near (54.2, 46.2).
QPainterPath Star(QPointF centre, double radius, int points, double waist)
{
    QPolygonF outline;
    for (int i = 0; i < points * 2; ++i) {
        const double angle = M_PI * i / points - M_PI_2;
        const double reach = i % 2 ? radius * waist : radius;
        outline << centre + QPointF(std::cos(angle), std::sin(angle)) * reach;
    }
    QPainterPath path;
    path.addPolygon(outline);
    path.closeSubpath();
    return path;
}

QPainterPath FivePointed() { return Star({50, 52}, 17, 5, 0.42); }
QPainterPath Sun() { return Star({50, 50}, 17, 12, 0.66); }

// Emblems must fit the disc of radius 24 around (50, 50) that `DrawCrest` puts behind them. The
// farthest corner here, (69, 62), is about 22.5 from the centre.
QPainterPath Mountain()
{
    QPainterPath path;
    path.addPolygon(QPolygonF({{32, 62}, {46, 36}, {52, 46}, {57, 40}, {69, 62}, {32, 62}}));
    return path;
}

QPainterPath Cypress()
{
    QPainterPath path({50, 30});
    path.cubicTo(62, 44, 62, 58, 53, 62);
    path.lineTo(53, 68);
    path.lineTo(47, 68);
    path.lineTo(47, 62);
    path.cubicTo(38, 58, 38, 44, 50, 30);
    return path;
}

QPainterPath Flame()
{
    QPainterPath path({52, 31});
    path.cubicTo(50, 42, 64, 46, 63, 57);
    path.cubicTo(62, 66, 54, 69, 49, 68);
    path.cubicTo(39, 67, 35, 58, 39, 50);
    path.cubicTo(41, 53, 43, 54, 45, 53);
    path.cubicTo(43, 44, 46, 37, 52, 31);
    return path;
}

QPainterPath Bolt()
{
    QPainterPath path;
    path.addPolygon(QPolygonF({{54, 31}, {38, 53}, {48, 53}, {45, 69}, {62, 46}, {52, 46}, {54, 31}}));
    return path;
}

}

void DrawCrest(QPainter& painter, Choice choice)
{
    const Livery livery = Livery::Choose(choice);
    // `Of` returns a reference into the temporary array, which lives until the end of the
    // statement. The trailing `()` calls the chosen function within it.
    const QPainterPath outline = choice.Of(std::array{&Heater, &Roundel, &Arched, &Pointed})();
    const QPainterPath emblem =
        choice.Of(std::array{&FivePointed, &Sun, &Mountain, &Cypress, &Flame, &Bolt})();

    livery.Fill(painter, outline);
    // Light falls from the upper left: white fades out by 45 percent of the way, then the shade
    // grows towards the lower right.
    QLinearGradient light(20, 0, 80, 100);
    light.setColorAt(0, QColor(255, 255, 255, 90));
    light.setColorAt(0.45, QColor(255, 255, 255, 0));
    light.setColorAt(1, QColor(0, 0, 0, 90));
    painter.fillPath(outline, light);

    const QPen gold(QColor(0xE9C46A), 1.6, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin);
    // The stroke is centred on the outline, 3.5 to each side, so the lowest point at 95 reaches
    // 98.5 and still fits the square. The thin gold line then runs along the middle of the dark
    // one.
    painter.strokePath(outline, QPen(livery.Dark, 7, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    painter.strokePath(outline, gold);
    // The disc covers the livery's pattern so that the pale emblem stands out. This pen and brush
    // remain set on the painter afterwards.
    painter.setPen(gold);
    painter.setBrush(livery.Dark);
    painter.drawEllipse(QPointF(50, 50), 24, 24);
    painter.fillPath(emblem, QColor(0xF7E3A8));
}

}
