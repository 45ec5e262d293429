#pragma once

#include <QVector2D>

#include <span>

/// Outlines, written into the caller's points and running counter-clockwise where y points up. Nothing uses
/// it yet.
namespace OlvexApp::ShapeHelper {

void BakePointsOnCircle(std::span<QVector2D> buffer, QVector2D center, float radius);

/// The number of points must be a multiple of four, the same share for each corner. Four points give the
/// sharp rectangle.
void BakePointOnRoundedRect(std::span<QVector2D> buffer, QVector2D center, QVector2D size, float radius);

}
