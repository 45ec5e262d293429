/*
 * Paints the flag from simple shapes: three stripes, the writing along their borders, and the
 * emblem on top. `DrawFlag` leaves the painter moved and scaled, so the caller must not rely on
 * its old state.
 */
#include "Media/Pictures/Printed/Flag.h"

#include "Media/Pictures/Outline.h"

namespace LocalServer {

static const QColor Green(0x23, 0x9F, 0x40);
static const QColor Red(0xDA, 0x00, 0x00);

/// Four crescents and a sword, 20 high, around the middle.
static void DrawEmblem(QPainter& painter)
{
    painter.fillPath(Symmetric("M0 -6.6C1.2 -4 1.3 4 0 9.6"), Red);
    painter.fillPath(Symmetric("M0 -8L1.5 -9.6C2.6 -8.8 2 -7.2 0 -7.4"), Red);
    // Both crescents of the right side. The left ones are their mirror image.
    const QPainterPath crescents = Outline("M2 7.6C6.4 4.6 6.6 -1.6 2.6 -5.6C5.2 -1 4.6 4 2 7.6Z"
                                           "M3.6 8.2C10.6 5 11 -3 5.4 -7.2C8.8 -2 8.2 4.4 3.6 8.2Z");
    painter.fillPath(crescents, Red);
    painter.fillPath(Mirrored(crescents), Red);
}

void DrawFlag(QPainter& painter)
{
    painter.fillRect(QRectF(0, 0, 100, 22), Green);
    painter.fillRect(QRectF(0, 22, 100, 22), Qt::white);
    painter.fillRect(QRectF(0, 44, 100, 22), Red);
    // The writing along the stripes.
    for (int i = 0; i < 22; ++i) {
        const double x = i * 100.0 / 22;
        for (const double y : {19.4, 44.6}) {
            painter.fillRect(QRectF(x + 0.6, y, 3.2, 0.5), Qt::white);
            painter.fillRect(QRectF(x + 0.6, y, 0.5, 2), Qt::white);
            painter.fillRect(QRectF(x + 2, y, 0.5, 2), Qt::white);
            painter.fillRect(QRectF(x + 3.3, y, 0.5, 2), Qt::white);
        }
    }
    // The middle of the flag. At 0.94, the emblem is nearly 19 high and fits into the white stripe
    // of 22.
    painter.translate(50, 33);
    painter.scale(0.94, 0.94);
    DrawEmblem(painter);
}

}
