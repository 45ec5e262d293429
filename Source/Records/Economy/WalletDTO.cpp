#include "Economy/EconomyExtensions.h"

namespace OlvexApp {

int WalletDTO::GetAmount(EResourceType type) const
{
    switch (type) {
    case EResourceType::Gem: return Gem;
    case EResourceType::Gold: return Gold;
    default: return EconomyExtensions::GetToken(*this, type);
    }
}

}
