#pragma once

#include <QPainter>

/// Texts in the game's letters.
namespace LocalServer {

/// A line that is as large as its place allows, in ink's edge.
void WriteTitle(QPainter& painter, const QRectF& place, const QString& text, const QColor& colour);

/// Lines of a given height, wrapped at the edges of their place.
void WriteText(QPainter& painter, const QRectF& place, const QString& text, const QColor& colour,
               double height);

/// One line in the middle of its place, whose letters keep apart: a camera is to read it.
void WriteCode(QPainter& painter, const QRectF& place, const QString& code, const QColor& colour,
               double height);

QString PersianNumber(int number);

}
