#include "OlvexBehaviour.h"

namespace OlvexApp {

QQuickItem* OlvexBehaviour::FindObject(const QString& name)
{
    return name.startsWith(QLatin1Char('$')) ? FindDescendant(Host(), name) : FindByPath(Host(), name);
}

static const QQuickItem* Root(const QQuickItem* object)
{
    while (object->parentItem()) object = object->parentItem();
    return object;
}

// A destroyed object leaves the tree of items at once, but its memory is freed later.
bool OlvexBehaviour::IsStillTrue(const Part& part)
{
    return !part.Exists || (part.Object && Root(part.Object) == Root(this));
}

}
