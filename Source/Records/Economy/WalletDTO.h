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

    bool operator==(const WalletDTO&) const = default;

    /// None for a token that the player doesn't have yet, and 0 for a type that isn't a resource.
    std::optional<int> Balance(EResourceType type) const;
    /// Leaves `NotSet` alone, and throws for other numbers that are no resource.
    void SetBalance(EResourceType type, int amount);

    int GetAmount(EResourceType type) const { return Balance(type).value_or(0); }
    /// Does nothing for a token that the player doesn't have yet.
    void Add(EResourceType type, int amount);
};
BOOST_DESCRIBE_STRUCT(WalletDTO, (), (Id, UserId, Gem, Gold, TokenA, TokenB, TokenC))

}
