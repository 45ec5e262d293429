#pragma once

#include "Random.h"
#include "UTuple.h"

#include <QStringList>

#include <functional>
#include <iterator>
#include <optional>
#include <utility>

/// Short searches in lists. In `FindIndex` and `Find`, the match function may change the list.
namespace OlvexApp::CollectionHelper {

template <class List>
bool InRange(const List& list, int index)
{
    return index >= 0 && index < static_cast<int>(std::size(list));
}

/// The index of the first element that matches, from `start` on, or -1.
template <class List, class Match>
int FindIndex(const List& list, int start, Match match)
{
    for (int i = start; InRange(list, i); ++i)
        if (std::invoke(match, list[i])) return i;
    return -1;
}

template <class List, class Match>
int FindIndex(const List& list, Match match)
{
    return FindIndex(list, 0, std::move(match));
}

/// The first element that matches, or null.
template <class List, class Match>
auto* Find(List& list, Match match)
{
    const int index = FindIndex(list, std::move(match));
    return index < 0 ? nullptr : &list[index];
}

template <class List, class Item>
int IndexOf(const List& list, const Item& item)
{
    return FindIndex(list, [&item](const auto& element) { return element == item; });
}

template <class List, class Item>
bool Contains(const List& list, const Item& item)
{
    return IndexOf(list, item) >= 0;
}

/// The first item of any sequence that matches.
template <class Sequence, class Match, class Item>
Item FirstOrDefault(const Sequence& sequence, Match match, Item fallback)
{
    for (const auto& item : sequence)
        if (std::invoke(match, item)) return item;
    return fallback;
}

/// What `selector` makes of the value of the first pair whose key matches.
template <class Pairs, class Match, class Selector>
auto FirstValueOrDefault(const Pairs& pairs, Match match, Selector selector)
{
    using Result = std::remove_cvref_t<decltype(std::invoke(selector, std::begin(pairs)->Item2))>;
    for (const auto& [key, value] : pairs)
        if (std::invoke(match, key)) return Result(std::invoke(selector, value));
    return Result();
}

template <class Pairs, class Match>
auto FirstValueOrDefault(const Pairs& pairs, Match match)
{
    return FirstValueOrDefault(pairs, std::move(match), std::identity());
}

/// The indices of the first two elements for which `compare` returns 0.
template <class List, class Compare>
std::optional<std::pair<int, int>> FindMatchingPairs(const List& list, Compare compare)
{
    const int count = std::size(list);
    for (int i = 0; i < count; ++i)
        for (int j = i + 1; j < count; ++j)
            if (std::invoke(compare, list[i], list[j]) == 0) return std::pair(i, j);
    return std::nullopt;
}

template <class List>
auto RandomElement(const List& list)
{
    using Element = std::remove_cvref_t<decltype(list[0])>;
    return std::empty(list) ? Element()
                            : Element(list[SharedRandom().bounded(static_cast<int>(std::size(list)))]);
}

/// "[1, 2, 3]"
template <class List>
QString ToStringItems(const List& list)
{
    QStringList texts;
    for (const auto& element : list) texts << ToText(element);
    return u'[' + texts.join(QStringLiteral(", ")) + u']';
}

}
