#include "Media/Pictures/Printed/CardBack.h"

#include "Media/Pictures/Lettering.h"
#include "Media/Pictures/Outline.h"
#include "Media/Pictures/Patterns.h"
#include "Media/Pictures/Signs.h"

namespace LocalServer {

static const QColor Gold(0xF6, 0xC8, 0x4C);
static const QColor Paper(0xFF, 0xF6, 0xDF);

static void DrawFrame(QPainter& painter, QSizeF size, double margin, const QColor& colour, double width)
{
    QPainterPath frame;
    frame.addRect(QRectF({0, 0}, size).adjusted(margin, margin, -margin, -margin));
    PaintLine(painter, frame, colour, width);
}

static void DrawGround(QPainter& painter, QSizeF size)
{
    QRadialGradient light(size.width() / 2, 32, 100);
    light.setColorAt(0, QColor(0x2A62B8));
    light.setColorAt(1, QColor(0x081530));
    painter.fillRect(QRectF({0, 0}, size), light);
    painter.save();
    painter.scale(size.width() / 100, size.height() / 100);
    Patterns::Facets(painter, QColor(255, 255, 255, 12));
    painter.restore();
    DrawFrame(painter, size, 5, Gold, 1.4);
    DrawFrame(painter, size, 7.4, QColor(246, 200, 76, 120), 0.6);
}

static void DrawName(QPainter& painter, QSizeF size)
{
    const bool isUpright = size.height() > size.width();
    const double middle = size.width() / 2;
    painter.save();
    painter.translate(middle, isUpright ? 22 : 18);
    painter.scale(isUpright ? 0.4 : 0.26, isUpright ? 0.4 : 0.26);
    Signs::Ball(painter);
    painter.restore();
    const QRectF place(middle - 34, isUpright ? 30 : 23, 68, isUpright ? 25 : 20);
    WriteTitle(painter, place, QStringLiteral("اُلوکس"), Gold);
}

/// Returns the paper for what is to be read.
static QRectF DrawBand(QPainter& painter, QSizeF size)
{
    const QRectF band(0, size.height() > size.width() ? 58 : 46, size.width(), 36);
    painter.fillRect(band, QColor(Ink));
    const QRectF paper = band.adjusted(0, 1, 0, -1);
    painter.fillRect(paper, Paper);
    return paper;
}

static QRectF DrawBack(QPainter& painter, QSizeF size)
{
    DrawGround(painter, size);
    DrawName(painter, size);
    return DrawBand(painter, size);
}

void DrawCardBack(QPainter& painter, const OlvexApp::Card& card, QSizeF size)
{
    const QRectF paper = DrawBack(painter, size);
    const QRectF title(paper.topLeft(), QSizeF(paper.width(), 11));
    painter.fillRect(title, Gold);
    WriteTitle(painter, title.adjusted(8, 0, -8, 0), card.Name, Qt::white);
    WriteText(painter, paper.adjusted(7, 12, -7, -1), card.Description, QColor(0x2A2230), 5.8);
}

// Nothing else is near the code, or a camera would read it, too.
void DrawCodedCardBack(QPainter& painter, const QString& code, QSizeF size)
{
    WriteCode(painter, DrawBack(painter, size), code, QColor(Ink), 8);
}

}
