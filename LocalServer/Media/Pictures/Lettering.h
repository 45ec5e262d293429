#pragma once

#include <QPainter>

/// Draws texts in the game's fonts.
namespace LocalServer {

/// Draws one line with a dark outline, as large as `place` allows.
void WriteTitle(QPainter& painter, const QRectF& place, const QString& text, const QColor& colour);

/// Lines of a given height, wrapped at the edges of their place.
void WriteText(QPainter& painter, const QRectF& place, const QString& text, const QColor& colour,
               double height);

/// Draws one centred line with more space between the letters, so that a camera can read it.
void WriteCode(QPainter& painter, const QRectF& place, const QString& code, const QColor& colour,
               double height);

QString PersianNumber(int number);

}
