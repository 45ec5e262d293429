#include "Media/Pictures/Printed/CardBack.h"

#include "Media/Pictures/Lettering.h"
#include "Media/Pictures/Outline.h"
#include "Media/Pictures/Patterns.h"
#include "Media/Pictures/Signs.h"

namespace LocalServer {

static const QColor Gold(0xF6, 0xC8, 0x4C);

static void DrawGround(QPainter& painter)
{
    QRadialGradient light(50, 32, 100);
    light.setColorAt(0, QColor(0x2A62B8));
    light.setColorAt(1, QColor(0x081530));
    painter.fillRect(QRectF(0, 0, 100, 140), light);
    painter.save();
    painter.scale(1, 1.4);
    Patterns::Facets(painter, QColor(255, 255, 255, 12));
    painter.restore();
    PaintLine(painter, Outline("M5 5L95 5L95 135L5 135Z"), Gold, 1.4);
    PaintLine(painter, Outline("M7.4 7.4L92.6 7.4L92.6 132.6L7.4 132.6Z"), QColor(246, 200, 76, 120), 0.6);
}

static void DrawName(QPainter& painter)
{
    painter.save();
    painter.translate(50, 23);
    painter.scale(0.4, 0.4);
    Signs::Ball(painter);
    painter.restore();
    WriteTitle(painter, {16, 32, 68, 25}, QStringLiteral("اُلوکس"), Gold);
}

void DrawCardBack(QPainter& painter, const OlvexApp::Card& card)
{
    DrawGround(painter);
    DrawName(painter);

    painter.fillRect(QRectF(0, 58, 100, 36), QColor(Ink));
    painter.fillRect(QRectF(0, 59, 100, 34), QColor(0xFFF6DF));
    painter.fillRect(QRectF(0, 59, 100, 11), Gold);
    WriteTitle(painter, {8, 59, 84, 11}, card.Name, Qt::white);
    WriteText(painter, {7, 71, 86, 21}, card.Description, QColor(0x2A2230), 5.8);
}

}
