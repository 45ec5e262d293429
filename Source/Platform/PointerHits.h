#pragma once

#include <QPointF>

#include <vector>

class QQuickItem;

namespace OlvexApp {

class PointerItem;

/// What fingers find at a place of an item's scene, front first. `except` is left out, with all that is in
/// it.
std::vector<PointerItem*> PointerHits(const QQuickItem* item, QPointF place,
                                      const QQuickItem* except = nullptr);

/// Nothing has come between a finger at that place and the item.
bool IsHit(const PointerItem* item, QPointF place);

}
