#pragma once

#include <QPointF>

#include <vector>

class QQuickItem;

namespace OlvexApp {

class PointerItem;

/// All `PointerItem`s of the item's window that lie at `place`, in scene coordinates. The frontmost comes
/// first. `except` and its descendants are left out.
std::vector<PointerItem*> PointerHits(const QQuickItem* item, QPointF place,
                                      const QQuickItem* except = nullptr);

/// True if a finger at `place`, in scene coordinates, would reach the item.
bool IsHit(const PointerItem* item, QPointF place);

}
