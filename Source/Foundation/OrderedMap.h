#pragma once

#include <QHash>
#include <QString>

#include <cstddef>
#include <type_traits>
#include <utility>
#include <vector>

namespace OlvexApp {

/// Where an `OrderedMap` finds each key.
template <class Key>
class KeyPlaces
{
public:
    KeyPlaces();
    KeyPlaces(const KeyPlaces& other);
    KeyPlaces(KeyPlaces&& other) noexcept;
    KeyPlaces& operator=(const KeyPlaces& other);
    KeyPlaces& operator=(KeyPlaces&& other) noexcept;
    ~KeyPlaces();

    /// -1 for a key that isn't there.
    std::ptrdiff_t Find(const Key& key) const;
    void Add(const Key& key);
    /// Moves the keys behind it by one.
    void Remove(const Key& key);
    void Clear();

private:
    QHash<Key, std::ptrdiff_t> m_Places;
};

template <class Key>
KeyPlaces<Key>::KeyPlaces() = default;
template <class Key>
KeyPlaces<Key>::KeyPlaces(const KeyPlaces& other) = default;
template <class Key>
KeyPlaces<Key>::KeyPlaces(KeyPlaces&& other) noexcept = default;
template <class Key>
KeyPlaces<Key>& KeyPlaces<Key>::operator=(const KeyPlaces& other) = default;
template <class Key>
KeyPlaces<Key>& KeyPlaces<Key>::operator=(KeyPlaces&& other) noexcept = default;
template <class Key>
KeyPlaces<Key>::~KeyPlaces() = default;

template <class Key>
std::ptrdiff_t KeyPlaces<Key>::Find(const Key& key) const
{
    return m_Places.value(key, -1);
}

template <class Key>
void KeyPlaces<Key>::Add(const Key& key)
{
    m_Places.insert(key, m_Places.size());
}

template <class Key>
void KeyPlaces<Key>::Remove(const Key& key)
{
    const std::ptrdiff_t removed = m_Places.take(key);
    for (std::ptrdiff_t& place : m_Places)
        if (place > removed) --place;
}

template <class Key>
void KeyPlaces<Key>::Clear()
{
    m_Places.clear();
}

// Compiled once, in OrderedMap.cpp.
extern template class KeyPlaces<int>;
extern template class KeyPlaces<QString>;

/// A map that keeps the order in which its keys were added.
template <class Key, class Value>
class OrderedMap
{
public:
    using key_type = Key;
    using mapped_type = Value;
    using value_type = std::pair<Key, Value>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<value_type> entries)
    {
        for (const auto& [key, value] : entries) (*this)[key] = value;
    }

    bool empty() const { return m_Entries.empty(); }
    std::size_t size() const { return m_Entries.size(); }
    auto begin() const { return m_Entries.begin(); }
    auto end() const { return m_Entries.end(); }

    bool contains(const Key& key) const { return Find(key); }
    /// The value of the key, or null. The pointer is valid until a key is added or removed.
    const Value* Find(const Key& key) const
    {
        const std::ptrdiff_t place = m_Places.Find(PlaceKey(key));
        return place < 0 ? nullptr : &m_Entries[place].second;
    }
    Value* Find(const Key& key) { return const_cast<Value*>(std::as_const(*this).Find(key)); }

    /// The value of the key; a new key comes last.
    Value& operator[](const Key& key)
    {
        if (Value* value = Find(key)) return *value;
        m_Places.Add(PlaceKey(key));
        return m_Entries.emplace_back(key, Value{}).second;
    }

    bool erase(const Key& key)
    {
        const std::ptrdiff_t place = m_Places.Find(PlaceKey(key));
        if (place < 0) return false;
        m_Places.Remove(PlaceKey(key));
        m_Entries.erase(m_Entries.begin() + place);
        return true;
    }

    void clear()
    {
        m_Entries.clear();
        m_Places.Clear();
    }

    friend bool operator==(const OrderedMap& a, const OrderedMap& b) { return a.m_Entries == b.m_Entries; }

private:
    /// Numbers and enumerations share one class.
    using PlaceKey = std::conditional_t<std::is_enum_v<Key>, int, const Key&>;

    std::vector<value_type> m_Entries;
    KeyPlaces<std::remove_cvref_t<PlaceKey>> m_Places;
};

}
