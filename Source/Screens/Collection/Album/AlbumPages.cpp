/*
 * Sorts the catalogue once, in the constructor, and cuts it into pages. The other methods rely on
 * that order: pages, years and groups are unbroken runs of m_Cards, so they can be returned as
 * spans, which are valid only as long as this object keeps its cards.
 */
#include "Collection/Album/AlbumPages.h"

#include <algorithm>

namespace OlvexApp {

/// The newest years come first, in each year the rarities from `Basic` on, and in each rarity the lowest
/// numbers.
static std::tuple<int, QString, int> RankOf(const Card& card)
{
    // Year and rarity are packed into one number: year 2020 with rarity value 1 gives
    // 2,020,300,000, and value 2 gives 2,020,200,000. Negated, the larger one sorts first. An int
    // has room for years up to 2147.
    const int group = card.Year() * 1'000'000 + (400'000 - int(card.Rarity()) * 100'000);
    // If the rest of the id is equal, the first character decides, the higher one first: "B12"
    // comes before "A12".
    return {-group, card.Id.sliced(1), -card.Id[0].unicode()};
}

static bool IsSameGroup(const Card& a, const Card& b)
{
    return a.Year() == b.Year() && a.Rarity() == b.Rarity();
}

AlbumPages::AlbumPages(const UserProfile::CardCatalogue& catalogue)
{
    std::vector<std::pair<std::tuple<int, QString, int>, SharedCard>> cards;
    for (const auto& [code, card] : catalogue) {
        // A card that can't be ranked is logged and left out, without losing the others.
        try {
            cards.emplace_back(RankOf(*card), card);
        } catch (const Exception& exception) {
            Log::Exception(exception);
        }
    }
    // Cards of equal rank keep the catalogue's order.
    std::ranges::stable_sort(cards, {}, [](const auto& entry) { return entry.first; });

    int pageStart = 0;
    for (const auto& [rank, card] : cards) {
        const int index = int(m_Cards.size());
        const bool isFull = index - pageStart == PAGE_SIZE;
        // A group of 30 cards from index 0 on starts pages at 0, 12 and 24, and the next group
        // starts one at 30, though the third page has room left.
        if (index == 0 || isFull || !IsSameGroup(*card, *m_Cards[std::size_t(pageStart)])) {
            pageStart = index;
            m_PagesFirstCardIndices.push_back(index);
        }
        m_Indices[card.get()] = index;
        m_Cards.push_back(card);
    }
}

std::span<const AlbumPages::SharedCard> AlbumPages::CardsOf(int page) const
{
    if (page < 0 || page >= PageCount()) return {};
    const auto first = m_Cards.begin() + m_PagesFirstCardIndices[std::size_t(page)];
    // The last page has no following start to end at.
    if (page + 1 == PageCount()) return {first, m_Cards.end()};
    return {first, m_Cards.begin() + m_PagesFirstCardIndices[std::size_t(page) + 1]};
}

int AlbumPages::PageOf(int cardIndex) const
{
    // With pages starting at 0, 12 and 24, index 12 finds the start 24 at position 2, and so gives
    // page 1. An index of -1 gives page -1.
    const auto next = std::ranges::upper_bound(m_PagesFirstCardIndices, cardIndex);
    return int(next - m_PagesFirstCardIndices.begin()) - 1;
}

std::vector<int> AlbumPages::Years() const
{
    std::vector<int> years;
    for (const SharedCard& card : m_Cards)
        if (years.empty() || years.back() != card->Year()) years.push_back(card->Year());
    return years;
}

std::span<const AlbumPages::SharedCard> AlbumPages::GroupOf(int year, ECardRarity rarity) const
{
    const auto isInGroup = [=](const SharedCard& card) {
        return card->Year() == year && card->Rarity() == rarity;
    };
    // If the group has no cards, both ends are the end of the list and the span is empty.
    const auto first = std::ranges::find_if(m_Cards, isInGroup);
    return {first, std::find_if_not(first, m_Cards.end(), isInGroup)};
}

std::vector<AlbumPages::SharedCard> AlbumPages::Sorted(const std::vector<SharedCard>& cards) const
{
    std::vector<SharedCard> sorted;
    for (const SharedCard& card : cards)
        if (IndexOf(card) >= 0) sorted.push_back(card);
    std::ranges::sort(sorted, {}, [this](const SharedCard& card) { return IndexOf(card); });
    return sorted;
}

}
