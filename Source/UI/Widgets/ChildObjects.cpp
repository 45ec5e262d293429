/*
 * Filters an item's visual children, keeping their order.
 */
#include "Widgets/ChildObjects.h"

#include "Component.h"

#include <private/qquickrepeater_p.h>

namespace OlvexApp {

std::vector<QQuickItem*> ChildObjects(const QQuickItem* parent)
{
    std::vector<QQuickItem*> objects;
    for (QQuickItem* const child : parent->childItems()) {
        // A repeater is itself a child item, but the items it creates are its siblings, so those
        // are kept.
        if (qobject_cast<Behaviour*>(child) || qobject_cast<QQuickRepeater*>(child)) continue;
        objects.push_back(child);
    }
    return objects;
}

}
