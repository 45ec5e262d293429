#pragma once

#include <QPointF>

#include <vector>

class QQuickItem;

namespace OlvexApp {

class PointerItem;

/// All `PointerItem`s at a position in the item's scene, the frontmost first. `except` and its descendants
/// are left out.
std::vector<PointerItem*> PointerHits(const QQuickItem* item, QPointF place,
                                      const QQuickItem* except = nullptr);

/// True if a finger at that position would reach the item.
bool IsHit(const PointerItem* item, QPointF place);

}
