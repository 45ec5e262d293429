#pragma once

#include "Component.h"

#include <vector>

/// Searches the tree of items, inactive objects included.
namespace OlvexApp {

/// The first object that is wanted, breadth first, `root` itself included.
template <class Predicate>
QQuickItem* FindBreadthFirst(QQuickItem* root, Predicate isWanted)
{
    std::vector<QQuickItem*> queue{root};
    for (std::size_t next = 0; next < queue.size(); ++next) {
        if (isWanted(queue[next])) return queue[next];
        const QList<QQuickItem*> children = queue[next]->childItems();
        queue.insert(queue.end(), children.begin(), children.end());
    }
    return nullptr;
}

/// The same by its name.
QQuickItem* FindByName(QQuickItem* root, QStringView name);

/// The first object of that name below `root`, depth first.
QQuickItem* FindDescendant(QQuickItem* root, QStringView name);

/// The object at a path of names relative to `root`: "Panel/Title".
QQuickItem* FindByPath(QQuickItem* root, QStringView path);

/// The object itself or the first of its behaviours, whichever is a `T`. `T` may be an interface.
template <class T>
T* ComponentOf(QQuickItem* object)
{
    if (T* const itself = dynamic_cast<T*>(object)) return itself;
    const QList<QQuickItem*> children = object->childItems();
    for (QQuickItem* const child : children) {
        if (!qobject_cast<Behaviour*>(child)) continue;
        if (T* const behaviour = dynamic_cast<T*>(child)) return behaviour;
    }
    return nullptr;
}

/// The first `T` on `root` or below it, depth first.
template <class T>
T* FindComponent(QQuickItem* root)
{
    if (T* const own = ComponentOf<T>(root)) return own;
    const QList<QQuickItem*> children = root->childItems();
    for (QQuickItem* const child : children) {
        if (T* const found = FindComponent<T>(child)) return found;
    }
    return nullptr;
}

}
