/*
 * Finds items by name, through the whole tree or along a path, and gives null when nothing
 * matches.
 */
#include "SceneSearch.h"

namespace OlvexApp {

QQuickItem* FindByName(QQuickItem* root, QStringView name)
{
    return FindBreadthFirst(root, [name](const QQuickItem* object) { return object->objectName() == name; });
}

QQuickItem* FindDescendant(QQuickItem* root, QStringView name)
{
    const QList<QQuickItem*> children = root->childItems();
    for (QQuickItem* const child : children) {
        if (child->objectName() == name) return child;
        if (QQuickItem* const found = FindDescendant(child, name)) return found;
    }
    return nullptr;
}

QQuickItem* FindByPath(QQuickItem* root, QStringView path)
{
    // There is no going back: for "Panel/Title" only the first child named "Panel" is searched,
    // even if a second one holds a "Title".
    for (const QStringView name : path.split(u'/')) {
        const QList<QQuickItem*> children = root->childItems();
        const auto child = std::find_if(children.begin(), children.end(), [name](const QQuickItem* item) {
            return item->objectName() == name;
        });
        if (child == children.end()) return nullptr;
        root = *child;
    }
    return root;
}

}
