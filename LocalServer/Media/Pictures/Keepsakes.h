#pragma once

#include <QPainter>

/// What only the star player of each club wears, in the coordinates of `DrawHead`.
namespace LocalServer::Keepsakes {

void GoldenWings(QPainter& painter);
void BoltOfPaint(QPainter& painter);
void Goggles(QPainter& painter);
void Sunglasses(QPainter& painter);
void DesertScarf(QPainter& painter);
void EvergreenWreath(QPainter& painter);
void MoonMask(QPainter& painter);
void SpottedBand(QPainter& painter);
void Sparkle(QPainter& painter);
void WoollenCap(QPainter& painter);
void ReedAndHat(QPainter& painter);
void Rose(QPainter& painter);

}
