#pragma once

#include "Media/Pictures/Choice.h"

#include <QPainter>

namespace LocalServer {

/// Draws the crest of an invented club into the square from 0 to 100.
void DrawCrest(QPainter& painter, Choice choice);

}
