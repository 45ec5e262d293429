#pragma once

#include <boost/describe/class.hpp>

#include <vector>

namespace OlvexApp {

/// The ids of the cards that a player has picked so far, by the kind of pick (see `DraftPicking`). A complete
/// deck has 20.
struct DraftingDeckCards
{
    std::vector<int> OlvexShowCardIds{};
    std::vector<int> PremiumCardIds{};
    /// -1 until it is picked.
    int GoalKeeperCardId = -1;
    std::vector<int> BucketCardIds{};

    /// All of them, in the order of the picks.
    std::vector<int> Collection() const;
    int Count() const { return int(Collection().size()); }
};
BOOST_DESCRIBE_STRUCT(DraftingDeckCards, (),
                      (OlvexShowCardIds, PremiumCardIds, GoalKeeperCardId, BucketCardIds))

}
