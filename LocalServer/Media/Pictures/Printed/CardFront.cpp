/*
 * Paints the front of a card in layers: the metallic rim, the field with its pattern and figure,
 * then the pennant, the score, the crest, the name plate and the ribbon. Rarity chooses the
 * paper's colours and the year chooses the vintage, while a series replaces the field's colours
 * and pattern. The helpers use the coordinates of an upright card, and `CardFront::Draw` stretches
 * or moves them for a wide one. It doesn't restore the painter at the end, so a caller that goes
 * on painting has to save it first.
 */
#include "Media/Pictures/Printed/CardFront.h"

#include "Media/Pictures/Lettering.h"
#include "Media/Pictures/Outline.h"
#include "Media/Pictures/Patterns.h"

#include <array>

using OlvexApp::ECardRarity;

namespace LocalServer {

namespace {

/// The colours of the cards of one rarity.
struct CardPaper
{
    // The two rim colours alternate along the card's edge. `RimShade` also lies behind the name,
    // and `Rim` colours the stripe above it and the kind.
    QRgb Rim;
    QRgb RimShade;
    // The ends of the field's gradient, unless a series brings its own colour. `Ground` also gives
    // the name plate its dark base.
    QRgb Sky;
    QRgb Ground;
};

// The number of the `ECardRarity` is the index, so the rows must stay in the order of that
// enumeration, and a new rarity needs a new row.
constexpr std::array<CardPaper, 4> Papers{{
    {0xDCE7F5, 0x7E95B8, 0x6D9BD1, 0x17304F},
    {0xD3B8FF, 0x6F45D6, 0x9A6CF5, 0x28135C},
    {0xFFE593, 0xCB861B, 0xFFC23C, 0x6B2B07},
    {0xF7FAFC, 0xC6283A, 0x2DB56C, 0x06402A},
}};

/// The colours of the first year's premium cards, which are black.
constexpr CardPaper BlackPaper{0xF6C84C, 0x6B4410, 0x4A3A6B, 0x0C0814};

/// Colour and pattern of the cards printed in one year.
struct Vintage
{
    QRgb Colour;
    // Used just for cards that have no series and aren't black.
    void (*PaintPattern)(QPainter& painter, const QColor& colour);
};

// The first entry is for the year 23, and each later one for the next year.
constexpr std::array<Vintage, 3> Vintages{{
    {0xE0413A, &Patterns::Stripes},
    {0x1EA35A, &Patterns::Rays},
    {0x2F86E8, &Patterns::Facets},
}};

const QColor Gold(0xF6, 0xC8, 0x4C);

QPainterPath RoundedRect(const QRectF& rect, double radius)
{
    QPainterPath path;
    path.addRoundedRect(rect, radius, radius);
    return path;
}

// Years are counted from 2000. A black card with a series keeps its black rim and name plate, but
// its field takes the colours of the series.
bool IsBlack(const CardFront& front) { return front.Year == 23 && front.Rarity == ECardRarity::Premium; }

void DrawField(QPainter& painter, const CardFront& front, const CardPaper& paper, const Vintage& vintage)
{
    const Series* series = front.Series;
    QLinearGradient light(0, 0, 0, 120);
    light.setColorAt(0, series ? QColor(series->Colour).lighter(125) : QColor(paper.Sky));
    light.setColorAt(1, series ? QColor(series->Colour).darker(220) : QColor(paper.Ground));
    painter.fillRect(QRectF(0, 0, 100, 140), light);

    painter.save();
    // Stretches a pattern of 100 by 100 down to y 120, where the gradient ends. The name plate
    // covers the field from 108 on.
    painter.scale(1, 1.2);
    if (series) {
        series->PaintPattern(painter, QColor(255, 255, 255, 70));
    } else if (IsBlack(front)) {
        painter.translate(50, 50);
        // A star of sixteen rays, as on old tiles.
        for (int i = 0; i < 4; ++i) {
            // A square looks the same after 90 degrees, so four of them, 22.5 degrees apart, have
            // sixteen evenly spaced corners.
            painter.rotate(22.5);
            PaintLine(painter, Outline("M-34 -34L34 -34L34 34L-34 34Z"), QColor(246, 200, 76, 150), 1.4);
        }
    } else {
        vintage.PaintPattern(painter, QColor(255, 255, 255, 34));
    }
    painter.restore();
}

/// A pennant that hangs from the upper edge.
void DrawYear(QPainter& painter, const CardFront& front, const Vintage& vintage)
{
    Paint(painter, Outline("M9 3L31 3L31 27L20 22L9 27Z"), QColor(vintage.Colour), 1);
    WriteTitle(painter, {10.5, 6, 19, 13}, PersianNumber(2000 + front.Year), Qt::white);
}

void DrawScore(QPainter& painter, const CardFront& front)
{
    Paint(painter, Outline("M20 32L31 38L31 50L20 56L9 50L9 38Z"), QColor(0x1B2A4A), 1);
    PaintLine(painter, Outline("M20 34.4L28.8 39.2L28.8 48.8L20 53.6L11.2 48.8L11.2 39.2Z"), Gold, 0.9);
    WriteTitle(painter, {12, 36, 16, 16}, PersianNumber(front.Score), Qt::white);
}

void DrawRibbon(QPainter& painter, const Series& series)
{
    Paint(painter, Outline("M12 96L88 96L84 101.5L88 107L12 107L16 101.5Z"),
          QColor(series.Colour).darker(125), 1);
    WriteTitle(painter, {22, 96.5, 56, 10}, series.Name, Qt::white);
}

void DrawName(QPainter& painter, const CardFront& front, const CardPaper& paper)
{
    // With a kind, the lighter part behind the name takes 17 of the plate's 28 units, and the dark
    // base stays visible beneath for the kind. Without one, the name gets the whole plate.
    const double height = front.Kind.isEmpty() ? 28 : 17;
    const QPainterPath plate = RoundedRect({3, 108, 94, 28}, 5);
    Paint(painter, plate, QColor(paper.Ground).darker(130), 1.2);
    Within(painter, plate, [&] {
        painter.fillRect(QRectF(0, 108, 100, height), QColor(paper.RimShade));
        painter.fillRect(QRectF(0, 108, 100, 2), QColor(paper.Rim));
    });
    WriteTitle(painter, {8, 108.6, 84, height - 1}, front.Name, Qt::white);
    if (!front.Kind.isEmpty()) WriteTitle(painter, {20, 125.4, 60, 9.4}, front.Kind, QColor(paper.Rim));
}

}

void CardFront::Draw(QPainter& painter) const
{
    const CardPaper& paper = IsBlack(*this) ? BlackPaper : Papers[int(Rarity)];
    // Years outside the table take the nearest entry: 25 gives index 2, 27 would give 4 and is
    // held at 2, and 22 is held at 0.
    const Vintage& vintage = Vintages[qBound(0, Year - 23, int(Vintages.size()) - 1)];
    const QSizeF size = IsWide ? QSizeF(140, 100) : QSizeF(100, 140);

    QLinearGradient rim(0, 0, size.width(), size.height());
    rim.setColorAt(0, QColor(paper.Rim));
    rim.setColorAt(0.5, QColor(paper.RimShade));
    rim.setColorAt(0.62, QColor(paper.Rim));
    rim.setColorAt(1, QColor(paper.RimShade));
    painter.fillRect(QRectF({}, size), rim);

    const QPainterPath field = RoundedRect({4, 4, size.width() - 8, size.height() - 8}, 6);
    Paint(painter, field, QColor(paper.Ground), 1.2);
    Within(painter, field, [&] {
        painter.save();
        // Stretches the upright field over a wide card, 1.4 times in width and about 0.71 times in
        // height. The figure must not be distorted, so this is undone before it is drawn.
        painter.scale(size.width() / 100, size.height() / 140);
        DrawField(painter, *this, paper, vintage);
        painter.restore();
        // Beside a score, the figure moves a little to the right. On a wide card, it stands beside everything
        // else.
        painter.translate(IsWide ? 74 : Score ? 12 : 10, IsWide ? 8 : 13);
        painter.scale(IsWide ? 0.68 : 0.8, IsWide ? 0.68 : 0.8);
        DrawFigure(painter);
    });
    DrawYear(painter, *this, vintage);
    if (Score) DrawScore(painter, *this);
    if (Club) {
        painter.save();
        painter.translate(IsWide ? 42 : 69, 6);
        painter.scale(0.24, 0.24);
        DrawCrest(painter, *Club);
        painter.restore();
    }
    // Moves the lower parts up by 40 on a wide card, so the plate spans y 68 to 96 there. The
    // pennant, score and crest belong to the upper edge and have to be drawn before this.
    painter.translate(0, size.height() - 140);
    DrawName(painter, *this, paper);
    if (Series) DrawRibbon(painter, *Series);
}

}
