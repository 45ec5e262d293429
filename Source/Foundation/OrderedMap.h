#pragma once

#include <QHash>

#include <utility>
#include <vector>

namespace OlvexApp {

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

    bool contains(const Key& key) const { return m_Places.contains(key); }
    /// The value of the key, or null. The pointer is valid until a key is added or removed.
    const Value* Find(const Key& key) const
    {
        const auto place = m_Places.constFind(key);
        return place == m_Places.cend() ? nullptr : &m_Entries[*place].second;
    }
    Value* Find(const Key& key) { return const_cast<Value*>(std::as_const(*this).Find(key)); }

    /// The value of the key; a new key comes last.
    Value& operator[](const Key& key)
    {
        if (Value* value = Find(key)) return *value;
        m_Places.insert(key, m_Entries.size());
        return m_Entries.emplace_back(key, Value{}).second;
    }

    bool erase(const Key& key)
    {
        const auto place = m_Places.constFind(key);
        if (place == m_Places.cend()) return false;
        const std::size_t index = *place;
        m_Places.erase(place);
        m_Entries.erase(m_Entries.begin() + index);
        for (std::size_t& later : m_Places)
            if (later > index) --later;
        return true;
    }

    void clear()
    {
        m_Entries.clear();
        m_Places.clear();
    }

    friend bool operator==(const OrderedMap& a, const OrderedMap& b) { return a.m_Entries == b.m_Entries; }

private:
    std::vector<value_type> m_Entries;
    QHash<Key, std::size_t> m_Places;
};

}
