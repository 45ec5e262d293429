#pragma once

#include <QPainter>
#include <QPainterPath>

/// Helpers for the style of all pictures: flat colours with dark outlines.
namespace LocalServer {

inline constexpr QRgb Ink = 0xFF1B1226;

/// Reads an SVG path. Knows only the absolute commands M, L, C, Q and Z, and throws at anything else.
QPainterPath Outline(const char* words);

/// A shape that is symmetric to x = 0. Its right half runs from the upper end of the axis to the lower one.
QPainterPath Symmetric(const char* rightHalf);

QPainterPath Mirrored(const QPainterPath& path);

QPainterPath Oval(QPointF centre, double width, double height);
inline QPainterPath Circle(QPointF centre, double radius) { return Oval(centre, radius, radius); }

/// Fills a shape and draws its edge.
void Paint(QPainter& painter, const QPainterPath& shape, const QColor& colour, double edge = 1.3);

void PaintLine(QPainter& painter, const QPainterPath& line, const QColor& colour, double width);

/// Draws a line with a dark outline, such as a pole or a lace.
void PaintCord(QPainter& painter, const QPainterPath& line, const QColor& colour, double width);

/// Calls `paint` with the painter clipped to `shape`.
template <class Paint>
void Within(QPainter& painter, const QPainterPath& shape, Paint paint)
{
    painter.save();
    painter.setClipPath(shape, Qt::IntersectClip);
    paint();
    painter.restore();
}

}
