/*
 * Defines the look of the special series of cards: a name, a colour and a pattern for each. The
 * patterns fill an area of about 100 by 100 in the colour they are given, and the card's front
 * stretches them to its field. They scatter their shapes by remainders instead of random numbers,
 * so a card looks the same each time it is drawn. `Series::Of` and `Series::Twins` hand out
 * objects that live until the program ends, so cards can keep pointers to them.
 */
#include "Media/Pictures/Printed/Series.h"

#include "Media/Pictures/Outline.h"
#include "Media/Pictures/Patterns.h"

#include <cmath>
#include <map>

using OlvexApp::ECardVariation;

namespace LocalServer {

namespace {

void Confetti(QPainter& painter, const QColor& colour)
{
    for (int i = 0; i < 70; ++i) {
        painter.save();
        // The remainders spread the pieces without a visible order: piece 3 lands at (10, 80).
        // Since 37 and 101 have no common factor, no two of the 70 share the same x.
        painter.translate(i * 37 % 101, i * 59 % 97);
        painter.rotate(i * 47);
        // Every third piece is golden, whatever `colour` is.
        painter.fillRect(QRectF(-2.4, -1.2, 4.8, 2.4), i % 3 ? colour : QColor(255, 207, 74, 190));
        painter.restore();
    }
}

/// Smaller and smaller dots, and a bang.
void Bang(QPainter& painter, const QColor& colour)
{
    for (int row = 0; row < 15; ++row)
        for (int column = 0; column < 15; ++column) {
            // Odd rows move by half the distance of 7. The radius shrinks from 2.8 in the first
            // row to 0.56 in the last and must stay above 0 if rows are added.
            painter.fillPath(Circle({column * 7 + row % 2 * 3.5, row * 6.0}, 2.8 - row * 0.16), colour);
        }
    QPolygonF bang;
    for (int i = 0; i < 28; ++i) {
        const double angle = M_PI * i / 14;
        // Odd points are the notches, at 33. Even ones are the tips, at 47, 51 or 55, so the
        // fourteen spikes differ in length: points 0, 2 and 4 reach 47, 55 and 51.
        const double reach = i % 2 ? 33 : 47 + i % 3 * 4;
        bang << QPointF(50 + reach * std::cos(angle), 42 + reach * std::sin(angle));
    }
    QPainterPath shape;
    shape.addPolygon(bang);
    shape.closeSubpath();
    painter.fillPath(shape, colour);
}

void Shields(QPainter& painter, const QColor& colour)
{
    const QPainterPath shield = Symmetric("M0 -40C12 -34 26 -33 38 -36C40 6 36 28 0 46");
    for (const double scale : {1.3, 1.0, 0.7})
        PaintLine(painter, QTransform(scale, 0, 0, scale, 50, 44).map(shield), colour, 5);
}

void Stars(QPainter& painter, const QColor& colour)
{
    for (int i = 0; i < 26; ++i) {
        const double size = 0.5 + i % 4 * 0.35;
        // The rotation is applied to the star first, then the size and the place. So each star
        // turns around its own middle and stays where it was put.
        const QTransform place = QTransform(size, 0, 0, size, i * 41 % 101, i * 23 % 89).rotate(i * 19);
        painter.fillPath(place.map(Symmetric("M0 -8L2.2 -2.6L7.8 -2.4L3.4 1.2L4.9 6.8L0 3.6")), colour);
    }
}

/// A name that nobody can read.
void Scribble(QPainter& painter, const QColor& colour)
{
    const QPainterPath hand =
        Outline("M-4 62C20 20 26 4 18 2C8 2 6 50 16 52C30 54 34 18 44 20C52 22 36 48 48 48"
                "C60 48 58 22 68 24C76 26 64 46 74 46C84 46 88 20 104 6M2 74C34 62 68 60 102 66");
    PaintLine(painter, hand, colour, 4);
    // A thinner copy, 34 higher, fills the upper part of the field.
    PaintLine(painter, hand.translated(0, -34), colour, 1.6);
}

void Bricks(QPainter& painter, const QColor& colour)
{
    // Starts at column -1 because odd rows move right by 10, which would leave a gap at the left
    // edge. Bricks of 18 by 7.4 in cells of 20 by 9 leave the joints free.
    for (int row = 0; row < 11; ++row)
        for (int column = -1; column < 6; ++column) {
            // There is a hole in the middle of the wall.
            const QPointF brick(column * 20 + row % 2 * 10 + 9, row * 9 + 4);
            // Measures from the brick's middle, so whole bricks are missing and the hole has a
            // ragged edge. In row 5, the brick at (19, 49) is about 31 away and left out, while
            // the one at (-1, 49) is drawn.
            if (std::hypot(brick.x() - 50, brick.y() - 45) > 33)
                painter.fillRect(QRectF(brick.x() - 9, brick.y() - 4, 18, 7.4), colour);
        }
}

void Skyline(QPainter& painter, const QColor& colour)
{
    for (int i = 0; i < 9; ++i) {
        // The roofs lie between y 12 and 48: the first three are at 12, 41 and 33. All towers
        // reach down to 100.
        const double top = 12 + i * 29 % 37;
        painter.fillRect(QRectF(i * 12 - 2, top, 10.6, 100 - top), colour);
        // The windows start 4 below the roof and keep their yellow whatever `colour` is. Every
        // other tower has them 4 further to the right.
        for (double window = top + 4; window < 92; window += 8)
            painter.fillRect(QRectF(i * 12 + i % 2 * 4, window, 2.6, 3.6), QColor(255, 220, 120, 150));
    }
}

}

const Series* Series::Of(ECardVariation variation)
{
    using enum ECardVariation;
    // Made once, at the first call. A variation that isn't listed counts as ordinary and gives
    // null, so a new one needs an entry to get its ribbon and pattern.
    static const std::map<ECardVariation, Series> all{
        {WorldCup, {"جام جهانی", 0x1E9E57, &Stars}},
        {Signature, {"امضا", 0x3E5BA8, &Scribble}},
        {BestMoment, {"بهترین لحظه", 0xE8793A, &Patterns::Rays}},
        {ExtraTime, {"وقت اضافه", 0x5B4FD0, &Patterns::Lightning}},
        {GoalCelebration, {"شادی گل", 0xE0468F, &Confetti}},
        {Shield, {"سپر", 0x4B7FA8, &Shields}},
        {Captain, {"کاپیتان", 0xC9861A, &Patterns::Wings}},
        {SummerFestival, {"جشن تابستون", 0x1FB3C4, &Confetti}},
        {TopPlayer, {"بهترین بازیکن", 0xD12C35, &Stars}},
        {Comic, {"کمیک", 0xF2A705, &Bang}},
        {Rockstar, {"ستارهٔ راک", 0x8E2FB5, &Patterns::Lightning}},
        {BadBoy, {"بچهٔ بد", 0x8B1E3E, &Patterns::Spots}},
        {FairPlay, {"بازی جوانمردانه", 0x37A94C, &Shields}},
        {Future, {"آینده", 0x2F86E8, &Patterns::Facets}},
        {GoldenLimited, {"طلایی محدود", 0xE0A526, &Patterns::Rays}},
        {HyperStar, {"ابرستاره", 0xF0567A, &Stars}},
        {Luxury, {"لوکس", 0x7A5A2B, &Patterns::Facets}},
        {MostWanted, {"تحت تعقیب", 0xB5652B, &Bricks}},
        {NewAge, {"عصر تازه", 0x18A38F, &Patterns::Gusts}},
        {Prime, {"اوج", 0xD9643A, &Patterns::Peaks}},
        {Street, {"فوتبال خیابانی", 0x5C728C, &Skyline}},
        {TransferMarket, {"نقل و انتقالات", 0x2C9140, &Skyline}},
        {Underrated, {"ستارهٔ پنهان", 0x8B7BD8, &Scribble}},
        {Versus, {"رودررو", 0xC2476B, &Bang}},
        {WallBreak, {"دیوارشکن", 0xA8552B, &Bricks}},
    };
    const auto series = all.find(variation);
    return series != all.end() ? &series->second : nullptr;
}

// Stands apart from the table since no variation leads to it. The cards of twin packs set it
// directly.
const Series& Series::Twins()
{
    static const Series twins{"جفت جادویی", 0x7A2FD0, &Patterns::Wings};
    return twins;
}

}
