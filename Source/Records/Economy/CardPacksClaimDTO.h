#pragma once

#include "Economy/EconomyEnumerations.h"

#include <boost/describe/class.hpp>

#include <optional>
#include <vector>

namespace OlvexApp {

struct CardAllocationData
{
    int CardId = 0;
    /// The player had it already, and was paid instead.
    bool Refunded = false;
    /// What the player has gained for a new card. Empty if the card was refunded.
    std::optional<int> Experience;
};
BOOST_DESCRIBE_STRUCT(CardAllocationData, (), (CardId, Refunded, Experience))

/// The result of opening card packs.
struct CardPacksClaimDTO
{
    int RefundedGold = 0;
    int RefundedToken = 0;
    int Experience = 0;
    int CardsPerPack = 0;
    /// The resource that `RefundedToken` counts.
    EResourceType TokenType{};
    std::vector<CardAllocationData> Cards{};
};
BOOST_DESCRIBE_STRUCT(CardPacksClaimDTO, (),
                      (RefundedGold, RefundedToken, Experience, CardsPerPack, TokenType, Cards))

}
