#pragma once

#include "Account/UserProfile.h"

#include <span>

namespace OlvexApp {

/// The printed cards of the catalogue in the album's order, on pages that mix neither years nor rarities. A
/// card whose code tells no rarity has no place here.
class AlbumPages
{
public:
    using SharedCard = std::shared_ptr<const Card>;
    static constexpr int PAGE_SIZE = 12;

    AlbumPages() = default;
    explicit AlbumPages(const UserProfile::CardCatalogue& catalogue);

    int PageCount() const { return int(m_PagesFirstCardIndices.size()); }
    std::span<const SharedCard> CardsOf(int page) const;
    int PageOf(int cardIndex) const;

    const std::vector<SharedCard>& Cards() const { return m_Cards; }
    /// -1 for a card without a place.
    int IndexOf(const SharedCard& card) const { return m_Indices.value(card.get(), -1); }

    /// Newest first.
    std::vector<int> Years() const;
    std::span<const SharedCard> GroupOf(int year, ECardRarity rarity) const;

    /// Puts other cards into the same order, and leaves out those without a place.
    std::vector<SharedCard> Sorted(const std::vector<SharedCard>& cards) const;

private:
    std::vector<SharedCard> m_Cards;
    QHash<const Card*, int> m_Indices;
    std::vector<int> m_PagesFirstCardIndices;
};

}
