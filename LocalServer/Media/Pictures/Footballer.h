#pragma once

#include "Media/Pictures/Choice.h"

#include <QPainter>

namespace LocalServer {

/// Draws an invented footballer down to the hips, 100 wide and 140 high.
void DrawFootballer(QPainter& painter, Choice choice);

/// Draws the face and shoulders of one before a coloured background, in the square from 0 to 100.
void DrawAvatar(QPainter& painter, Choice choice);

}
