#include "SceneSearch.h"

namespace OlvexApp {

QQuickItem* FindByName(QQuickItem* root, QStringView name)
{
    std::vector<QQuickItem*> queue{root};
    for (std::size_t next = 0; next < queue.size(); ++next) {
        if (queue[next]->objectName() == name) return queue[next];
        const QList<QQuickItem*> children = queue[next]->childItems();
        queue.insert(queue.end(), children.begin(), children.end());
    }
    return nullptr;
}

QQuickItem* FindDescendant(QQuickItem* root, QStringView name)
{
    for (QQuickItem* const child : root->childItems()) {
        if (child->objectName() == name) return child;
        if (QQuickItem* const found = FindDescendant(child, name)) return found;
    }
    return nullptr;
}

QQuickItem* FindByPath(QQuickItem* root, QStringView path)
{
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
