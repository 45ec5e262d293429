#pragma once

#include <QPainter>
#include <QPainterPath>

/// How everything is drawn: flat colours within a line of ink.
namespace LocalServer {

inline constexpr QRgb Ink = 0xFF1B1226;

/// A path in the words of SVG, absolute ones only: M, L, C, Q and Z.
QPainterPath Outline(const char* words);

/// A shape from its right half, which runs down from the middle to the middle.
QPainterPath Symmetric(const char* rightHalf);

QPainterPath Mirrored(const QPainterPath& path);

QPainterPath Oval(QPointF centre, double width, double height);
inline QPainterPath Circle(QPointF centre, double radius) { return Oval(centre, radius, radius); }

/// Fills a shape and draws its edge.
void Paint(QPainter& painter, const QPainterPath& shape, const QColor& colour, double edge = 1.3);

void PaintLine(QPainter& painter, const QPainterPath& line, const QColor& colour, double width);

/// Draws a line that has an edge itself, such as a pole or a lace.
void PaintCord(QPainter& painter, const QPainterPath& line, const QColor& colour, double width);

/// Paints what lies within a shape.
template <class Paint>
void Within(QPainter& painter, const QPainterPath& shape, Paint paint)
{
    painter.save();
    painter.setClipPath(shape, Qt::IntersectClip);
    paint();
    painter.restore();
}

}
