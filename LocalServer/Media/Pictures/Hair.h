#pragma once

#include "Media/Pictures/Look.h"

#include <QPainter>

namespace LocalServer {

/// Draws what hangs down behind head and neck. Call it first.
void DrawHairBehind(QPainter& painter, const Look& look);
void DrawHair(QPainter& painter, const Look& look);
/// The shadow that hair throws on a forehead.
void DrawHairShadow(QPainter& painter, const Look& look, const QColor& shade);
void DrawBeard(QPainter& painter, const Look& look);
/// Call it after the mouth is drawn.
void DrawMoustache(QPainter& painter, const Look& look);

}
