/*
 * Paints the backs of printed cards on a canvas of 100 by 140 units, from the sky at the bottom up
 * to the text. Both kinds of back go through `DrawBack`, which paints the common picture, the QR
 * code if there is a card for it, and the paper band. It returns the band's rectangle in the
 * caller's coordinates, after undoing any turn. The callers then write into that rectangle, so the
 * text of a landscape card stands upright while the picture behind it is turned.
 */
#include "Media/Pictures/Printed/CardBack.h"

#include "Catalogue/Printed/PrintedCodes.h"
#include "Media/Pictures/Choice.h"
#include "Media/Pictures/Lettering.h"
#include "Media/Pictures/Outline.h"
#include "Media/Pictures/Signs.h"

#include <ZXing/BitMatrix.h>
#include <ZXing/MultiFormatWriter.h>

#include <numbers>

namespace LocalServer {

using namespace OlvexApp;

static const QColor FoilGold(0xF6, 0xC8, 0x4C);
static const QColor Paper(0xFF, 0xF6, 0xDF);

static void DrawSky(QPainter& painter)
{
    const QRectF whole({0, 0}, PrintedBack::Size);
    QRadialGradient light(50, 30, 110);
    light.setColorAt(0, QColor(0x2F74D0));
    light.setColorAt(1, QColor(0x0A1A3E));
    painter.fillRect(whole, light);
    painter.save();
    painter.translate(50, 30);
    // Eighteen wedges, 20 degrees apart, close the circle. Each is about 10 degrees wide, so the
    // gaps are as wide as the rays. Their length of 150 is enough for the farthest corners, which
    // are about 121 away from (50, 30).
    for (int i = 0; i < 18; ++i) {
        painter.fillPath(Outline("M0 0L-13 -150L13 -150Z"), QColor(255, 255, 255, i % 2 ? 14 : 30));
        painter.rotate(20);
    }
    painter.restore();
}

/// Covers the back with signs, up to the edges. A camera recognises the card by them, even if a finger hides
/// a part of it. Leaves out the place of the game's name.
static void DrawSigns(QPainter& painter)
{
    using namespace Signs;
    static constexpr std::array signs{&Simorgh,      &Bolt,    &Mountain, &Sun,     &Desert,
                                      &Cypress,      &Moon,    &Leopard,  &Diamond, &Whirlwind,
                                      &Signs::Reeds, &Dewdrop, &Star};
    constexpr double step = 13.4;
    Choice choice("The back of all cards");
    for (int row = 0, next = 0; row <= 12; ++row) {
        for (int column = 0; column <= 8; ++column) {
            // Odd rows move half a step to the left. The grid runs past the edges on purpose of
            // coverage: column 8 of an even row is at x 107.2, and row 12 is at y 142.72.
            const QPointF place((column - (row % 2 ? 0.5 : 0)) * step, row * step * 0.9 - 2);
            // The angle and the size are taken from `choice` before the place is tested, so the
            // number of calls made before a given sign doesn't depend on the shape of the gap.
            const double angle = choice.Below(50) - 25;
            const double size = (17 + choice.Below(5)) / 100.0;
            const QPointF fromName = (place - QPointF(50, 30)) / 10;
            // Skips an ellipse around (50, 30) that reaches about 33 to each side and 24.5 up and
            // down. For example, row 2, column 4 is at (53.6, 22.12), which gives about 0.12, so
            // no sign is drawn there.
            if (fromName.x() * fromName.x() / 11 + fromName.y() * fromName.y() / 6 < 1) continue;
            painter.save();
            painter.translate(place);
            painter.rotate(angle);
            painter.scale(size, size);
            // Steps of 5 through 13 signs give 0, 5, 10, 2, 7 and so on, which uses every sign
            // once before one repeats. That holds as long as the number of signs isn't a multiple
            // of 5. Skipped places don't advance `next`.
            signs[next++ * 5 % signs.size()](painter);
            painter.restore();
        }
    }
}

void DrawCommonBack(QPainter& painter)
{
    DrawSky(painter);
    DrawSigns(painter);
    painter.save();
    painter.translate(50, 18);
    painter.scale(0.46, 0.46);
    Signs::Ball(painter);
    painter.restore();
    WriteTitle(painter, QRectF(16, 26, 68, 25), QStringLiteral("اُلوِکس"), FoilGold);
    // The outer half of the line lies beyond the card's edge.
    QPainterPath frame;
    frame.addRoundedRect(QRectF({0, 0}, PrintedBack::Size), 5.6, 5.6);
    PaintLine(painter, frame, FoilGold, 4);
}

/// The address is in capital letters, which need fewer squares, so that a camera can read the code from
/// further away.
static void DrawCode(QPainter& painter, const QString& card)
{
    // The compact alphanumeric mode of QR codes has no lower-case letters, so a card's Id must not
    // have one either, or the code grows.
    const std::string address = "HTTPS://OLVEX.EXAMPLE/" + card.toStdString();
    // Without a margin and with a size of 0, the matrix has one cell for each square. The white
    // margin that a reader needs comes from `paper` below.
    const ZXing::BitMatrix squares =
        ZXing::MultiFormatWriter(ZXing::BarcodeFormat::QRCode).setMargin(0).encode(address, 0, 0);
    const QRectF place = PrintedBack::Code;
    const double margin = PrintedBack::CodeMargin;
    QPainterPath paper;
    paper.addRoundedRect(place.adjusted(-margin, -margin, margin, margin), 2, 2);
    Paint(painter, paper, Qt::white, 0.8);
    const double size = place.width() / squares.width();
    QPainterPath ink;
    for (int x = 0; x < squares.width(); ++x)
        for (int y = 0; y < squares.height(); ++y)
            if (squares.get(x, y))
                ink.addRect(QRectF(place.topLeft() + QPointF(x, y) * size, QSizeF(size, size)));
    // Joining the squares into one outline avoids thin light seams between neighbours, which
    // smoothed edges would leave.
    painter.fillPath(ink.simplified(), QColor(Ink));
}

/// Returns the area for the text. Restores the painter.
static QRectF DrawBack(QPainter& painter, const QString& card, const QTransform& turn = {})
{
    painter.save();
    // Combines the turn with the caller's transformation instead of replacing it, so the scale set
    // outside still holds.
    painter.setTransform(turn, true);
    DrawCommonBack(painter);
    if (!card.isEmpty()) DrawCode(painter, card);
    painter.fillRect(PrintedBack::Band, QColor(Ink));
    // One unit of ink stays visible above and below: the band spans 58 to 94, the paper 59 to 93.
    const QRectF paper = PrintedBack::Band.adjusted(0, 1, 0, -1);
    painter.fillRect(paper, Paper);
    painter.restore();
    return turn.mapRect(paper);
}

void DrawCardBack(QPainter& painter, const Card& card, bool isWide)
{
    // Maps (x, y) to (140 - y, x), a quarter turn clockwise that ends up inside 140 by 100. The
    // paper becomes a column from x 47 to 81, 34 wide and 100 high.
    const QTransform turn = isWide ? QTransform(0, 1, -1, 0, PrintedBack::Size.height(), 0) : QTransform();
    const QRectF paper = DrawBack(painter, card.Id, turn);
    const QRectF title(paper.topLeft(), QSizeF(paper.width(), 11));
    painter.fillRect(title, FoilGold);
    // The upright paper is 100 wide and can spare 8 on each side for the title. The turned one has
    // just 34, so 2 must do.
    const double edge = isWide ? 2 : 8;
    WriteTitle(painter, title.adjusted(edge, 0, -edge, 0), card.Name, Qt::white);
    WriteText(painter, paper.adjusted(edge - 1, 12, 1 - edge, -1), card.Description, QColor(0x2A2230), 5.8);
}

// Nothing else is near the code, or a camera would read it, too.
void DrawCodedCardBack(QPainter& painter, const QString& code)
{
    const Catalogue::PrintedCode* const printed = Catalogue::FindPrintedCode(code);
    // The back is drawn first, since its result is the area for the code. A code that isn't found
    // gives an empty Id, and so a back without a QR code.
    WriteCode(painter, DrawBack(painter, printed ? printed->Worth.CardId : QString()), code, QColor(Ink), 8);
}

}
