#pragma once

#include "Media/Pictures/Look.h"

#include <QPainter>

namespace LocalServer {

/// What hangs down behind head and neck.
void DrawHairBehind(QPainter& painter, const Look& look);
void DrawHair(QPainter& painter, const Look& look);
/// The shadow that hair throws on a forehead.
void DrawHairShadow(QPainter& painter, const Look& look, const QColor& shade);
void DrawBeard(QPainter& painter, const Look& look);
/// Lies upon the mouth.
void DrawMoustache(QPainter& painter, const Look& look);

}
