/*
 * Wraps a vector and raises an event for each change, with its kind, place and item. The vector is
 * changed first, so a listener that looks at the list sees the new state. A bad index throws
 * before that, with nothing changed and no event raised.
 */
#pragma once

#include "Event.h"
#include "Exceptions.h"

#include <span>

namespace OlvexApp {

enum class EObservableListChangeType
{
    Replace,
    Add,
    AddRange,
    Insert,
    Remove,
    Clear
};

// AddRange and Clear leave Item at its default value, so T must be default constructible.
// Collection points into the caller's vector and holds only during the event; a listener that
// needs it later must copy it.
template <class T>
struct NotifyListChangedEventArgs
{
    EObservableListChangeType Type{};
    int Index = 0;
    T Item{};
    /// What was appended, for AddRange.
    std::span<const T> Collection;
};

/// A list that tells its listeners about every change right after it was made. Nothing uses it yet.
template <class T>
class ObservableList
{
public:
    Event<const ObservableList&, const NotifyListChangedEventArgs<T>&> ListChanged;

    ObservableList() = default;
    explicit ObservableList(std::vector<T> collection) : m_List(std::move(collection)) {}

    int Count() const { return m_List.size(); }
    auto begin() const { return m_List.begin(); }
    auto end() const { return m_List.end(); }
    const T& operator[](int index) const
    {
        // In an empty list the last index is -1, so every index is refused.
        CheckIndex(index, Count() - 1);
        return m_List[index];
    }
    /// The first index of the item, or -1.
    int IndexOf(const T& item) const
    {
        const auto found = std::find(begin(), end(), item);
        return found == end() ? -1 : found - begin();
    }
    bool Contains(const T& item) const { return IndexOf(item) >= 0; }

    /// Replaces an element. An equal value is no change.
    void Set(int index, T value)
    {
        // The comparison goes through operator[], which also checks the index for the assignment
        // below.
        if ((*this)[index] == value) return;
        m_List[index] = value;
        Notify({EObservableListChangeType::Replace, index, std::move(value), {}});
    }

    void Add(T item)
    {
        // The list gets a copy and the event the original, so the event's item stays valid even if
        // a listener changes the list.
        m_List.push_back(item);
        Notify({EObservableListChangeType::Add, Count() - 1, std::move(item), {}});
    }

    void AddRange(const std::vector<T>& collection)
    {
        // Taken before the insertion, this is the place of the first new element: 3 when the list
        // held three.
        const int index = Count();
        m_List.insert(m_List.end(), collection.begin(), collection.end());
        Notify({EObservableListChangeType::AddRange, index, {}, collection});
    }

    void Insert(int index, T item)
    {
        // Unlike in operator[], the index may equal the count, which appends.
        CheckIndex(index, Count());
        m_List.insert(begin() + index, item);
        Notify({EObservableListChangeType::Insert, index, std::move(item), {}});
    }

    bool Remove(const T& item)
    {
        const int index = IndexOf(item);
        if (index >= 0) RemoveAt(index);
        return index >= 0;
    }

    void RemoveAt(int index)
    {
        // Copied before the erasure, which would leave a reference pointing at another element or
        // none. The event's index is where the item was.
        T item = (*this)[index];
        m_List.erase(begin() + index);
        Notify({EObservableListChangeType::Remove, index, std::move(item), {}});
    }

    void Clear()
    {
        m_List.clear();
        // Raised even when the list was already empty.
        Notify({EObservableListChangeType::Clear, 0, {}, {}});
    }

private:
    static void CheckIndex(int index, int last)
    {
        if (index < 0 || index > last)
            throw ArgumentOutOfRangeException(QStringLiteral("There is no index %1 in the list.").arg(index));
    }

    void Notify(const NotifyListChangedEventArgs<T>& args) { ListChanged.Raise(*this, args); }

    std::vector<T> m_List;
};

}
