#pragma once

#include "Economy/EconomyEnumerations.h"

#include <boost/describe/class.hpp>

#include <optional>

namespace OlvexApp {

struct WalletDTO
{
    int Id = 0;
    int UserId = 0;
    int Gem = 0;
    int Gold = 0;
    // None until the player's level unlocks the token.
    std::optional<int> TokenA;
    std::optional<int> TokenB;
    std::optional<int> TokenC;

    int GetAmount(EResourceType type) const;

    bool operator==(const WalletDTO&) const = default;
    /// A token that the player doesn't have yet stays none. Throws for what is no resource.
    void Add(EResourceType type, int amount);
};
BOOST_DESCRIBE_STRUCT(WalletDTO, (), (Id, UserId, Gem, Gold, TokenA, TokenB, TokenC))

}
