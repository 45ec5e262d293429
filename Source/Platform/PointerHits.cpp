/*
 * Walks the window's item tree from front to back and gathers the pointer items under a point.
 * `IsHit` goes through that list until it meets its own item or one that keeps the press.
 */
#include "PointerHits.h"

#include "PointerItem.h"

#include <QQuickWindow>

// Qt has no public API for the order of drawing.
#include <private/qquickitem_p.h>

#include <limits>

namespace OlvexApp {

static bool CanBeHit(const QQuickItem* item)
{
    // Most items are texts and pictures, which don't react to touches.
    const bool isOfUse = item->acceptTouchEvents() || !QQuickItemPrivate::get(item)->childItems.isEmpty();
    return isOfUse && item->isVisible() && item->isEnabled();
}

static void Collect(QQuickItem* item, QPointF place, const QQuickItem* except,
                    std::vector<PointerItem*>& hits)
{
    bool hasArea;
    // An item scaled to 0 has no inverse transform, so it is skipped with all its descendants.
    const QTransform fromWindow = QQuickItemPrivate::get(item)->itemToWindowTransform().inverted(&hasArea);
    if (!hasArea) return;
    const bool isInside = item->contains(fromWindow.map(place));
    // Without clipping, children may stick out of their parent, so they are searched even if the
    // place lies outside it.
    if (item->clip() && !isInside) return;

    const QList<QQuickItem*> children = QQuickItemPrivate::get(item)->paintOrderChildItems();
    auto child = children.crbegin();
    const auto collectDownTo = [&](double z) {
        for (; child != children.crend() && (*child)->z() >= z; ++child) {
            if (*child != except && CanBeHit(*child)) Collect(*child, place, except, hits);
        }
    };
    // Children with a negative z are drawn behind their parent. With children at z 1, 0 and -1,
    // the parent comes third in the list.
    collectDownTo(0);
    PointerItem* const hit = isInside ? qobject_cast<PointerItem*>(item) : nullptr;
    if (hit) hits.push_back(hit);
    collectDownTo(-std::numeric_limits<double>::infinity());
}

std::vector<PointerItem*> PointerHits(const QQuickItem* item, QPointF place, const QQuickItem* except)
{
    std::vector<PointerItem*> hits;
    if (const QQuickWindow* const window = item->window())
        Collect(window->contentItem(), place, except, hits);
    return hits;
}

bool IsHit(const PointerItem* item, QPointF place)
{
    for (const PointerItem* const hit : PointerHits(item, place)) {
        if (hit == item) return true;
        if (!hit->PassesOn) return false;
    }
    return false;
}

}
