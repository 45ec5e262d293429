#pragma once

#include <boost/describe/enum.hpp>

namespace OlvexApp {

BOOST_DEFINE_ENUM_CLASS(ESortOrder, Descending, Ascending)
BOOST_DEFINE_ENUM_CLASS(EDigitalCardSortBy, ObtainDate, Rarity, Energy, Attack, Defense)

/// In which order a list shows its cards.
struct DigitalCardSort
{
    /// The latest first.
    static const DigitalCardSort Default;

    ESortOrder SortOrder = ESortOrder::Descending;
    EDigitalCardSortBy SortBy = EDigitalCardSortBy::ObtainDate;

    bool operator==(const DigitalCardSort&) const = default;
};

inline constexpr DigitalCardSort DigitalCardSort::Default;

}
