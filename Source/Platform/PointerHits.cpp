#include "PointerHits.h"

#include "PointerItem.h"

#include <QQuickWindow>

// Qt keeps the order of drawing to itself.
#include <private/qquickitem_p.h>

namespace OlvexApp {

static void Collect(QQuickItem* item, QPointF place, const QQuickItem* except,
                    std::vector<PointerItem*>& hits)
{
    const bool isInside = item->contains(place);
    if (item->clip() && !isInside) return;

    const QList<QQuickItem*> children = QQuickItemPrivate::get(item)->paintOrderChildItems();
    auto child = children.crbegin();
    const auto collectChildren = [&](auto mayGoOn) {
        for (; child != children.crend() && mayGoOn(); ++child) {
            if (*child == except || !(*child)->isVisible() || !(*child)->isEnabled()) continue;
            QTransform toParent;
            QQuickItemPrivate::get(*child)->itemToParentTransform(toParent);
            bool isSeen;
            const QTransform toChild = toParent.inverted(&isSeen);
            if (isSeen) Collect(*child, toChild.map(place), except, hits);
        }
    };
    collectChildren([&] { return (*child)->z() >= 0; });
    if (isInside && item->acceptTouchEvents()) {
        if (auto* const hit = qobject_cast<PointerItem*>(item)) hits.push_back(hit);
    }
    collectChildren([] { return true; });
}

std::vector<PointerItem*> PointerHits(const QQuickItem* item, QPointF place, const QQuickItem* except)
{
    std::vector<PointerItem*> hits;
    if (const QQuickWindow* const window = item->window())
        Collect(window->contentItem(), place, except, hits);
    return hits;
}

}
