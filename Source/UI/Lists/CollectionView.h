#pragma once

#include "CollectionHelper.h"
#include "Lists/CollectionObjects.h"
#include "Scene.h"

namespace OlvexApp {

/// A short list, with an object for each item. Templates need a class of their own for it:
///
///     class FriendList : public CollectionView<FriendItemView>
///
/// Long lists are a `RecyclingCollectionView`.
template <class T>
class CollectionView : public CollectionObjects
{
public:
    using CollectionObjects::CollectionObjects;

    /// In the order of the list. A reused item still shows its old contents, so callers must fill it again.
    const std::vector<T*>& Items() const { return m_Items; }
    int Count() const { return int(m_Items.size()); }
    T* operator[](int index) const { return m_Items.at(std::size_t(index)); }

    T* Add(QQmlComponent* itemTemplate) { return Insert(itemTemplate, Count()); }
    /// Only `Items` has this order: the object itself becomes the last child.
    T* Insert(QQmlComponent* itemTemplate, int index)
    {
        T* const item = GetOrCreateItem(itemTemplate);
        m_Items.insert(m_Items.begin() + index, item);
        return item;
    }

    /// False when the item isn't in the list.
    bool Remove(T* item)
    {
        if (std::erase(m_Items, item) == 0) return false;
        ReleaseItem(item);
        return true;
    }
    void Clear()
    {
        for (T* const item : std::exchange(m_Items, {})) ReleaseItem(item);
    }

    /// The first one that matches, or none.
    template <class Match>
    T* Find(Match match) const
    {
        return CollectionHelper::FirstOrDefault(m_Items, std::move(match), static_cast<T*>(nullptr));
    }

protected:
    std::vector<T*> m_Items;

private:
    T* GetOrCreateItem(QQmlComponent* itemTemplate)
    {
        // The cast is safe, since the pool of a template only holds what was made here.
        if (QQuickItem* const pooled = TakeFromPool(itemTemplate)) return static_cast<T*>(pooled);
        T* const item =
            itemTemplate ? Instantiate<T>(itemTemplate, ItemContent) : Instantiate<T>(ItemFile, ItemContent);
        NoteTemplate(item, itemTemplate);
        return item;
    }
};

}
