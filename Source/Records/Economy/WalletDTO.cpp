/*
 * Reads and changes wallet balances by resource type. `Add()` goes through the other two methods,
 * so a token without a balance stays that way.
 */
#include "Economy/WalletDTO.h"

#include "Exceptions.h"

namespace OlvexApp {

std::optional<int> WalletDTO::Balance(EResourceType type) const
{
    switch (type) {
    case EResourceType::Gem: return Gem;
    case EResourceType::Gold: return Gold;
    case EResourceType::TokenA: return TokenA;
    case EResourceType::TokenB: return TokenB;
    case EResourceType::TokenC: return TokenC;
    case EResourceType::NotSet: break;
    }
    return 0;
}

void WalletDTO::SetBalance(EResourceType type, int amount)
{
    switch (type) {
    case EResourceType::NotSet: return;
    case EResourceType::Gem: Gem = amount; return;
    case EResourceType::Gold: Gold = amount; return;
    // Also gives a balance to a token that had none, which `Add()` then no longer skips.
    case EResourceType::TokenA: TokenA = amount; return;
    case EResourceType::TokenB: TokenB = amount; return;
    case EResourceType::TokenC: TokenC = amount; return;
    }
    throw ArgumentOutOfRangeException(QStringLiteral("type: %1 is no resource.").arg(int(type)));
}

void WalletDTO::Add(EResourceType type, int amount)
{
    // A negative amount subtracts, with no lower limit.
    if (const auto balance = Balance(type)) SetBalance(type, *balance + amount);
}

}
