#pragma once

#include "Collection/Filter/DigitalCardSort.h"

#include <algorithm>
#include <cstdint>
#include <vector>

namespace OlvexApp::CardOrder {

/// The value to sort by. A card without a date counts as the oldest.
std::int64_t ValueOf(int cardId, EDigitalCardSortBy kind);

/// False for values that the enums lack. Lists ignore such an order.
inline bool IsKnown(DigitalCardSort sort)
{
    return sort.SortOrder <= ESortOrder::Ascending && sort.SortBy <= EDigitalCardSortBy::Defense;
}

/// Cards of equal value keep their order. `idOf` returns the id of an entry of the list.
template <class T, class IdOf>
void Sort(std::vector<T>& cards, DigitalCardSort sort, IdOf idOf)
{
    std::vector<std::pair<std::int64_t, T>> entries;
    entries.reserve(cards.size());
    const int sign = sort.SortOrder == ESortOrder::Descending ? -1 : 1;
    for (T& card : cards) entries.emplace_back(sign * ValueOf(idOf(card), sort.SortBy), std::move(card));
    std::ranges::stable_sort(entries, {}, &std::pair<std::int64_t, T>::first);
    std::ranges::transform(entries, cards.begin(), [](auto& entry) { return std::move(entry.second); });
}

}
