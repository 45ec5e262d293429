#pragma once

#include <QPainter>

/// How a club's second colour lies on its first, in the square from 0 to 100.
namespace LocalServer::Patterns {

void Wings(QPainter& painter, const QColor& colour);
void Lightning(QPainter& painter, const QColor& colour);
void Peaks(QPainter& painter, const QColor& colour);
void Rays(QPainter& painter, const QColor& colour);
void Dunes(QPainter& painter, const QColor& colour);
void Stripes(QPainter& painter, const QColor& colour);
void Moonbeam(QPainter& painter, const QColor& colour);
void Spots(QPainter& painter, const QColor& colour);
void Facets(QPainter& painter, const QColor& colour);
void Gusts(QPainter& painter, const QColor& colour);
void Reeds(QPainter& painter, const QColor& colour);
void Drops(QPainter& painter, const QColor& colour);

}
