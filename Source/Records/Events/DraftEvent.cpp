/*
 * Looks up a draft's reward amounts and card chances.
 */
#include "Events/DraftEvent.h"

#include "Exceptions.h"

namespace OlvexApp {

int DraftRewardGroup::GetResourceRewardAmount(EResourceType type) const
{
    switch (type) {
    case EResourceType::Gem: return GemRewardCount;
    case EResourceType::Gold: return GoldRewardCount;
    case EResourceType::TokenA: return TokenARewardCount;
    case EResourceType::TokenB: return TokenBRewardCount;
    case EResourceType::TokenC: return TokenCRewardCount;
    case EResourceType::NotSet: break;
    }
    // Unlike a wallet's balance, `NotSet` throws here too.
    throw ArgumentOutOfRangeException(QStringLiteral("type: %1 is no resource.").arg(int(type)));
}

static int ChanceIn(const OrderedMap<int, int>& chances, int key)
{
    const int* const chance = chances.Find(key);
    // A key missing from the map counts as a chance of 1, not 0.
    return chance ? *chance : 1;
}

int DraftEvent::GetRarityChance(EDigitalCardRarity rarity) const
{
    // The map's keys are one higher than the enum's numbers: rarity 0 is found under 1. Tiers are
    // looked up unchanged.
    return ChanceIn(RarityCardChances, int(rarity) + 1);
}

int DraftEvent::GetTierChance(int tier) const { return ChanceIn(TierCardChances, tier); }

}
