#pragma once

#include "Events/DraftEvent.h"
#include "Events/DraftingDeckCards.h"

namespace OlvexApp {

/// A deck that the player is picking.
struct DraftingDeck
{
    /// One of the choices for the next pick: a bucket, or single cards.
    struct OptionGroup
    {
        /// Null for single cards.
        std::shared_ptr<DraftBucket> Bucket;
        /// The offered cards, by their ids.
        std::vector<int> Options;
    };

    int EventId = 0;
    DraftingDeckCards Cards;
    std::vector<OptionGroup> OptionGroups;
};
BOOST_DESCRIBE_STRUCT(DraftingDeck::OptionGroup, (), (Bucket, Options))
BOOST_DESCRIBE_STRUCT(DraftingDeck, (), (EventId, Cards, OptionGroups))

}
