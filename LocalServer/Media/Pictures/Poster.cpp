#include "Media/Pictures/Poster.h"

#include "Media/Pictures/Crest.h"
#include "Media/Pictures/Footballer.h"
#include "Media/Pictures/Livery.h"

#include <QPainterPath>

namespace LocalServer {

using Names = std::array<const char*, 4>;

static constexpr std::array<Names, 3> Players{{
    {"keeper", "sweeper", "libero", "anchor"},
    {"winger", "poacher", "striker", "joker"},
    // These stand in front.
    {"captain", "playmaker", "veteran", "rookie"},
}};

static const QColor Gold(0xF6, 0xC8, 0x4C);

static void DrawBackground(QPainter& painter, const Livery& livery)
{
    const QRectF whole(0, 0, 100, 100);
    QPainterPath shape;
    shape.addRect(whole);
    livery.Fill(painter, shape);

    QRadialGradient night(50, 18, 70);
    QColor dark = livery.Dark;
    dark.setAlphaF(0.35f);
    night.setColorAt(0, dark);
    dark.setAlphaF(0.95f);
    night.setColorAt(1, dark);
    painter.fillRect(whole, night);
}

/// Rays from behind whatever stands in the middle.
static void DrawRays(QPainter& painter)
{
    constexpr int rays = 14;
    QRadialGradient light(0, 0, 60);
    light.setColorAt(0, QColor(255, 236, 170, 190));
    light.setColorAt(1, QColor(255, 236, 170, 0));
    painter.save();
    painter.translate(50, 30);
    for (int i = 0; i < rays; ++i) {
        QPainterPath ray;
        ray.addPolygon(QPolygonF({{0, 0}, {80, -7}, {80, 7}}));
        painter.fillPath(ray, light);
        painter.rotate(360.0 / rays);
    }
    painter.restore();
}

/// Around the middle of its lower edge, 26 wide and 36 high.
static void DrawCard(QPainter& painter, QPointF place, double degrees, Choice player)
{
    painter.save();
    painter.translate(place);
    painter.rotate(degrees);
    QPainterPath edge;
    edge.addRoundedRect(QRectF(-13, -36, 26, 36), 2.4, 2.4);
    painter.fillPath(edge.translated(0.5, 0.9), QColor(0, 0, 0, 90));
    painter.fillPath(edge, Gold);

    QPainterPath face;
    face.addRoundedRect(QRectF(-11.8, -34.8, 23.6, 33.6), 1.6, 1.6);
    Choice colours = player;
    const Livery livery = Livery::Choose(colours);
    QLinearGradient sky(0, -35, 0, 0);
    sky.setColorAt(0, livery.Field.lighter(150));
    sky.setColorAt(1, livery.Dark);
    painter.fillPath(face, sky);
    painter.setClipPath(face);
    painter.translate(-13.5, -33.5);
    painter.scale(0.27, 0.27);
    DrawFootballer(painter, player);
    painter.restore();
}

void DrawCardsPoster(QPainter& painter, Choice choice)
{
    DrawBackground(painter, Livery::Choose(choice));
    const auto player = [&](int place) { return Choice(choice.Of(Players[place])); };
    DrawCard(painter, {32, 50}, -16, player(0));
    DrawCard(painter, {68, 50}, 16, player(1));
    DrawCard(painter, {50, 46}, 0, player(2));
}

/// Foil that is crimped at both ends.
static QPainterPath Pack()
{
    constexpr int teeth = 12;
    constexpr double width = 28;
    QPolygonF outline;
    for (int i = 0; i <= teeth; ++i) outline << QPointF(-width / 2 + width * i / teeth, i % 2 ? -18 : -17);
    for (int i = teeth; i >= 0; --i) outline << QPointF(-width / 2 + width * i / teeth, i % 2 ? 19 : 18);
    QPainterPath path;
    path.addPolygon(outline);
    path.closeSubpath();
    return path;
}

void DrawPackPoster(QPainter& painter, Choice choice)
{
    const Livery livery = Livery::Choose(choice);
    DrawBackground(painter, livery);
    DrawRays(painter);
    const auto player = [&](int place) { return Choice(choice.Of(Players[place])); };
    DrawCard(painter, {40, 44}, -24, player(0));
    DrawCard(painter, {60, 44}, 24, player(1));
    DrawCard(painter, {50, 40}, 0, player(2));

    painter.translate(50, 40);
    const QPainterPath pack = Pack();
    painter.fillPath(pack.translated(0.6, 1), QColor(0, 0, 0, 90));
    QLinearGradient foil(-14, 0, 14, 0);
    foil.setColorAt(0, livery.Field.darker(150));
    foil.setColorAt(0.3, livery.Field.lighter(150));
    foil.setColorAt(0.45, livery.Field);
    foil.setColorAt(1, livery.Field.darker(170));
    painter.fillPath(pack, foil);
    painter.fillRect(QRectF(-14, -14.6, 28, 0.6), Gold);
    painter.translate(-9, -12);
    painter.scale(0.18, 0.18);
    DrawCrest(painter, choice);
}

void DrawTeamPoster(QPainter& painter, Choice choice)
{
    struct Place
    {
        double Left;
        double Top;
        double Scale;
    };
    static constexpr std::array<Place, 3> Places{{{10, 14, 0.38}, {52, 14, 0.38}, {26, 5, 0.48}}};
    DrawBackground(painter, Livery::Choose(choice));
    for (std::size_t i = 0; i < Places.size(); ++i) {
        painter.save();
        painter.translate(Places[i].Left, Places[i].Top);
        painter.scale(Places[i].Scale, Places[i].Scale);
        DrawFootballer(painter, Choice(choice.Of(Players[i])));
        painter.restore();
    }
}

}
