#include "Lists/CollectionObjects.h"

#include "Scene.h"

namespace OlvexApp {

static constexpr int MaxPoolSize = 10'000;

QQuickItem* CollectionObjects::TakeFromPool(QQmlComponent* itemTemplate)
{
    QList<QQuickItem*>& pool = m_ViewPools[itemTemplate];
    if (pool.isEmpty()) return nullptr;
    // The oldest first: a list that is filled again with the same items finds each in the same object.
    QQuickItem* const item = pool.takeFirst();
    QQuickItem* const last = ItemContent->childItems().last();
    if (item != last) item->stackAfter(last);
    SetActive(item, true);
    return item;
}

void CollectionObjects::NoteTemplate(QQuickItem* item, QQmlComponent* itemTemplate)
{
    if (UseObjectPooling) m_ViewToTemplate[item] = itemTemplate;
}

void CollectionObjects::ReleaseItem(QQuickItem* item)
{
    const auto known = m_ViewToTemplate.constFind(item);
    if (known == m_ViewToTemplate.cend()) return Destroy(item);
    QList<QQuickItem*>& pool = m_ViewPools[*known];
    if (pool.size() >= MaxPoolSize) {
        m_ViewToTemplate.erase(known);
        return Destroy(item);
    }
    SetActive(item, false);
    pool.push_back(item);
}

}
