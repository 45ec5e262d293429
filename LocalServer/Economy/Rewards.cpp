/*
 * Pays a single reward by its type: currencies go to the wallet, idle income is worked out from
 * minutes, cards go to the library and packs are opened. Only a pack gives the caller cards to
 * show. `GainCard` builds on `AddCard`, which stores the card but leaves the experience to its
 * caller.
 */
#include "Economy/Rewards.h"

#include "Catalogue/Catalogue.h"
#include "Economy/CardPacks.h"
#include "Economy/EconomyExtensions.h"
#include "Economy/IdleIncome.h"
#include "EnumNames.h"
#include "Http/HttpAnswer.h"

using namespace OlvexApp;

namespace LocalServer {

std::optional<int> AddCard(PlayerEconomy& economy, int id)
{
    const DigitalCard* card = Catalogue::FindCard(id);
    if (!card) throw HttpRefusal(400, QStringLiteral("There is no card %1.").arg(id));
    // An empty result means that the card was there already, which differs from a new card worth 0
    // experience. The old arrival time stays.
    if (economy.Library.contains(id)) return std::nullopt;
    economy.Library[id] = economy.Now;
    return Numbers().NewCardExperience[int(card->Rarity())];
}

void GainCard(PlayerEconomy& economy, int card)
{
    if (const std::optional<int> experience = AddCard(economy, card))
        economy.Advance(ERoadType::Level, *experience);
    else
        economy.Gain(EResourceType::Gold, Numbers().ForOwnedCard);
}

std::optional<CardPacksClaimDTO> Pay(PlayerEconomy& economy, ERewardType type, int amount,
                                     const RawJson& payload)
{
    const int item = ItemIn(payload, type).value_or(0);
    switch (type) {
    case ERewardType::Gem:
    case ERewardType::Gold:
    case ERewardType::TokenA:
    case ERewardType::TokenB:
    case ERewardType::TokenC: economy.Gain(EconomyExtensions::ToResourceType(type), amount); return {};
    case ERewardType::Instant: GainIncomeOf(economy, amount); return {};
    case ERewardType::SingleCard: GainCard(economy, item); return {};
    case ERewardType::CardPack: return Open(economy, PackOf(item));
    // These types are listed instead of a `default`, so that compilers can warn about a new type
    // without a case.
    case ERewardType::NotSet:
    case ERewardType::OlvexShowWeeklyScore:
    case ERewardType::OlvexShowSeasonalScore:
    case ERewardType::WorldCupWeeklyScore:
    case ERewardType::WorldCupSeasonalScore: break;
    }
    throw HttpRefusal(400, QStringLiteral("Nobody pays a reward of the type %1.").arg(EnumName(type)));
}

}
