/*
 * Composes posters from a club's background, footballers, cards, tickets and packs, painting from
 * back to front. A Choice picks the club and, through Stars, the footballers. The helpers for
 * parts save and restore the painter, but some posters leave it moved and scaled, so a caller that
 * goes on drawing must save it first. Nothing cuts a poster off at its lower edge: backgrounds and
 * figures reach below it and rely on the image or a clip to end them.
 */
#include "Media/Pictures/Poster.h"

#include "Catalogue/Squads.h"
#include "Media/Pictures/Footballer.h"
#include "Media/Pictures/Outline.h"
#include "Media/Pictures/Printed/CardBack.h"
#include "Media/Pictures/Signs.h"

namespace LocalServer {

static const QColor Gold(0xF6, 0xC8, 0x4C);

/// Three clubs' stars. The last one stands in front.
static std::array<Person, 3> Stars(Choice& choice)
{
    constexpr int squadSize = std::tuple_size_v<decltype(Squad::Footballers)>;
    const int squads = int(Squads().size());
    // There must be at least one squad, and at least three for the stars to differ.
    const int first = choice.Below(squads);
    const auto star = [&](int place) {
        // Takes squads a third of the list apart, wrapping at its end, and the last id of each, if
        // ids count from 1 squad by squad. With 12 squads of 11 and first = 10, the squads are 10,
        // 2 and 6 and the ids 121, 33 and 77.
        return Person::OnCard((first + place * squads / 3) % squads * squadSize + squadSize);
    };
    return {star(0), star(1), star(2)};
}

static void DrawBackground(QPainter& painter, const Club& club)
{
    // A full square, although posters are lower, because DrawOfferBackground enlarges it to fill a
    // tall picture.
    const QRectF whole(0, 0, 100, 100);
    painter.fillRect(whole, QColor(club.Field));
    club.PaintPattern(painter, QColor(club.Second));
    QRadialGradient night(50, 18, 70);
    QColor dark(club.Trim);
    dark.setAlphaF(0.35f);
    // The gradient copies the colour, so the same variable can serve for the outer stop with
    // another opacity. From 70 units outwards the pattern is nearly hidden.
    night.setColorAt(0, dark);
    dark.setAlphaF(0.95f);
    night.setColorAt(1, dark);
    painter.fillRect(whole, night);
}

/// Draws rays behind the figure in the middle.
static void DrawRays(QPainter& painter)
{
    constexpr int rays = 14;
    // The light has faded out at 60, so the ends of the rays at 80 are never seen.
    QRadialGradient light(0, 0, 60);
    light.setColorAt(0, QColor(255, 236, 170, 190));
    light.setColorAt(1, QColor(255, 236, 170, 0));
    painter.save();
    painter.translate(50, 30);
    for (int i = 0; i < rays; ++i) {
        painter.fillPath(Outline("M0 0L80 -7L80 7Z"), light);
        // 360.0 keeps the fraction: whole numbers would give 25 degrees and leave a wider gap
        // after the last ray.
        painter.rotate(360.0 / rays);
    }
    painter.restore();
}

/// Draws a card, 26 wide and 36 high. `place` is the middle of its lower edge.
static void DrawCard(QPainter& painter, QPointF place, double degrees, const Person& person)
{
    painter.save();
    // The lower edge becomes the origin, so a card turns about its foot and several spread like a
    // fan.
    painter.translate(place);
    painter.rotate(degrees);
    QPainterPath edge;
    edge.addRoundedRect(QRectF(-13, -36, 26, 36), 2.4, 2.4);
    painter.fillPath(edge.translated(0.5, 0.9), QColor(0, 0, 0, 90));
    painter.fillPath(edge, Gold);

    QPainterPath face;
    face.addRoundedRect(QRectF(-11.8, -34.8, 23.6, 33.6), 1.6, 1.6);
    QLinearGradient sky(0, -35, 0, 0);
    sky.setColorAt(0, QColor(person.Club->Second).lighter(120));
    sky.setColorAt(1, QColor(person.Club->Trim));
    painter.fillPath(face, sky);
    // The figure is 27 wide and the face only 23.6, so without the clip it would cover the golden
    // border of 1.2. This replaces an earlier clip until the painter is restored.
    painter.setClipPath(face);
    painter.translate(-13.5, -33.5);
    painter.scale(0.27, 0.27);
    DrawFootballer(painter, person);
    painter.restore();
}

void DrawCardsPoster(QPainter& painter, Choice choice)
{
    DrawBackground(painter, Club::Any(choice));
    const auto [left, right, front] = Stars(choice);
    DrawCard(painter, {32, 50}, -16, left);
    DrawCard(painter, {68, 50}, 16, right);
    DrawCard(painter, {50, 46}, 0, front);
}

void DrawCodesPoster(QPainter& painter, const QStringList& codes)
{
    Choice choice(codes.join('-'));
    DrawBackground(painter, Club::Any(choice));
    constexpr double gap = 3;
    // Counts at least three places, so that one or two cards do not become huge and an empty list
    // does not divide by zero. Three codes give (100 - 3) / 3 - 3 = 29.33 for each card; five give
    // 16.4. Fewer than three stand at the left.
    const double width = (100 - gap) / std::max<double>(3, double(codes.size())) - gap;
    double left = gap;
    for (const QString& code : codes) {
        painter.save();
        // A card is 1.4 times as high as wide, and this centres it in a height of 56.
        painter.translate(left, (56 - 1.4 * width) / 2);
        painter.scale(width / 100, width / 100);
        QPainterPath card;
        card.addRoundedRect(QRectF({0, 0}, PrintedBack::Size), 7, 7);
        painter.fillPath(card.translated(2, 3), QColor(0, 0, 0, 90));
        Within(painter, card, [&] { DrawCodedCardBack(painter, code); });
        painter.restore();
        left += width + gap;
    }
}

/// Foil that is crimped at both ends.
static QPainterPath Pack()
{
    constexpr int teeth = 12;
    constexpr double width = 28;
    QPolygonF outline;
    for (int i = 0; i <= teeth; ++i) outline << QPointF(-width / 2 + width * i / teeth, i % 2 ? -18 : -17);
    // Runs back from right to left, so that the outline goes round the pack without crossing
    // itself.
    for (int i = teeth; i >= 0; --i) outline << QPointF(-width / 2 + width * i / teeth, i % 2 ? 19 : 18);
    QPainterPath path;
    path.addPolygon(outline);
    path.closeSubpath();
    return path;
}

void DrawPackPoster(QPainter& painter, Choice choice)
{
    const Club& club = Club::Any(choice);
    DrawBackground(painter, club);
    DrawRays(painter);
    const auto [left, right, front] = Stars(choice);
    DrawCard(painter, {40, 44}, -24, left);
    DrawCard(painter, {60, 44}, 24, right);
    DrawCard(painter, {50, 40}, 0, front);

    // The pack covers the cards from y = 22 down, so only the upper half of the front card, which
    // reaches from 4 to 40, sticks out.
    painter.translate(50, 40);
    const QPainterPath pack = Pack();
    painter.fillPath(pack.translated(0.6, 1), QColor(0, 0, 0, 90));
    const QColor colour(club.Field);
    QLinearGradient foil(-14, 0, 14, 0);
    foil.setColorAt(0, colour.darker(150));
    foil.setColorAt(0.3, colour.lighter(150));
    foil.setColorAt(0.45, colour);
    foil.setColorAt(1, colour.darker(170));
    painter.fillPath(pack, foil);
    painter.fillRect(QRectF(-14, -14.6, 28, 0.6), Gold);
    // The crest is 100 wide, so at this scale it spans 18 and lies centred on the pack.
    painter.translate(-9, -12);
    painter.scale(0.18, 0.18);
    DrawCrest(painter, club);
}

void DrawTeamPoster(QPainter& painter, Choice choice)
{
    struct Place
    {
        double Left;
        double Top;
        double Scale;
    };
    // In the order of Stars, so the largest figure comes last and overlaps both others. It covers
    // 26 to 74, and they end at 48 and begin at 52.
    static constexpr std::array<Place, 3> places{{{10, 14, 0.38}, {52, 14, 0.38}, {26, 5, 0.48}}};
    DrawBackground(painter, Club::Any(choice));
    const auto stars = Stars(choice);
    for (std::size_t i = 0; i < places.size(); ++i) {
        painter.save();
        painter.translate(places[i].Left, places[i].Top);
        painter.scale(places[i].Scale, places[i].Scale);
        DrawFootballer(painter, stars[i]);
        painter.restore();
    }
}

void DrawFilmPoster(QPainter& painter, Choice choice)
{
    DrawBackground(painter, Club::Any(choice));
    DrawRays(painter);
    painter.translate(19, 7);
    painter.scale(0.62, 0.62);
    QPainterPath screen;
    screen.addRoundedRect(QRectF(-4, -4, 108, 64), 5, 5);
    Paint(painter, screen, Ink);
    Paint(painter, Outline("M38 60L62 60L68 70L32 70Z"), Ink);
    QPainterPath film;
    film.addRect(QRectF(0, 0, 100, 56));
    // The whole team poster is drawn in the screen's own units. The clip at 56 cuts off its square
    // background and the figures' legs, which would otherwise run over the stand.
    Within(painter, film, [&] { DrawTeamPoster(painter, choice); });
    Paint(painter, Circle({50, 47}, 9), Gold);
    painter.fillPath(Outline("M46.5 41.5L56 47L46.5 52.5Z"), QColor(Ink));
}

static void DrawTicket(QPainter& painter, QPointF place, double degrees, double size)
{
    painter.save();
    painter.translate(place);
    painter.rotate(degrees);
    painter.scale(size, size);
    // The curves at both short sides bite round notches into the ticket.
    const QPainterPath ticket =
        Outline("M-20 -11L20 -11L20 -4C15 -4 15 4 20 4L20 11L-20 11L-20 4C-15 4 -15 -4 -20 -4Z");
    painter.fillPath(ticket.translated(0.8, 1.4), QColor(0, 0, 0, 100));
    Paint(painter, ticket, Gold);
    PaintLine(painter, Outline("M10 -8L10 8"), QColor(0xA8, 0x5A, 0x0A), 1.2);
    painter.translate(-4, 0);
    painter.scale(0.26, 0.26);
    Signs::Star(painter);
    painter.restore();
}

void DrawTicketPoster(QPainter& painter, Choice choice)
{
    DrawBackground(painter, Club::Any(choice));
    DrawRays(painter);
    DrawTicket(painter, {24, 36}, -24, 0.8);
    DrawTicket(painter, {76, 34}, 20, 0.8);
    DrawTicket(painter, {50, 27}, -8, 1.35);
}

void DrawOfferBackground(QPainter& painter, Choice choice)
{
    constexpr double height = 1.78;
    // Enlarges about the middle of the upper edge: the square becomes 178 high, its sides fall
    // outside the picture, and the rays' centre moves from y = 30 to about 53.
    painter.translate(50, 0);
    painter.scale(height, height);
    painter.translate(-50, 0);
    DrawBackground(painter, Club::Any(choice));
    DrawRays(painter);
}

void DrawOfferFigure(QPainter& painter, Choice choice) { DrawFootballer(painter, Stars(choice).back()); }

}
