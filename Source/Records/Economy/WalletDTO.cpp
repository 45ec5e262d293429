#include "Economy/EconomyExtensions.h"

#include "Exceptions.h"

namespace OlvexApp {

int WalletDTO::GetAmount(EResourceType type) const
{
    switch (type) {
    case EResourceType::Gem: return Gem;
    case EResourceType::Gold: return Gold;
    default: return EconomyExtensions::GetToken(*this, type);
    }
}

void WalletDTO::Add(EResourceType type, int amount)
{
    const auto addToken = [amount](std::optional<int>& token) {
        if (token) *token += amount;
    };
    switch (type) {
    case EResourceType::NotSet: return;
    case EResourceType::Gem: Gem += amount; return;
    case EResourceType::Gold: Gold += amount; return;
    case EResourceType::TokenA: return addToken(TokenA);
    case EResourceType::TokenB: return addToken(TokenB);
    case EResourceType::TokenC: return addToken(TokenC);
    }
    throw ArgumentOutOfRangeException(QStringLiteral("type: %1 is no resource.").arg(int(type)));
}

}
