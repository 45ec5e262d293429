/*
 * Fetches the card packs and buys them, both through the EconomyQueue. Info also sorts the packs
 * and numbers them by tier, taking the indexes of each later pack from the one before it.
 */
#include "Networking/RestAPI/CardSet.h"

#include "Networking/RestAPI.h"

#include <algorithm>

namespace OlvexApp::RestAPI::CardSet {

Task<std::vector<std::shared_ptr<CardSetDtoExtended>>> Info(std::stop_token ct)
{
    auto packs = co_await Get<std::vector<std::shared_ptr<CardSetDtoExtended>>>("/api/v1/cardset/info", ct,
                                                                                EconomyRelated);
    // The loop below needs the packs of a tier side by side. Within a tier, they go by Id.
    std::ranges::stable_sort(packs, {}, [](const auto& pack) { return std::pair(pack->TierId, pack->Id); });
    // The first pack keeps its indexes and the others count on from them. If it has 0 and 0, the
    // tiers 1, 1, 3 get the TierIndex 0, 0, 1 and the SetIndex 0, 1, 0.
    for (std::size_t i = 1; i < packs.size(); ++i) {
        const CardSetDtoExtended& previous = *packs[i - 1];
        const bool isNewTier = packs[i]->TierId != previous.TierId;
        packs[i]->TierIndex = previous.TierIndex + isNewTier;
        packs[i]->SetIndex = isNewTier ? 0 : previous.SetIndex + 1;
    }
    co_return packs;
}

Task<std::shared_ptr<CardPacksClaimDTO>> Purchase(int packId, bool multiple, bool payByGem,
                                                  std::stop_token ct)
{
    return Post<std::shared_ptr<CardPacksClaimDTO>>(
        "/api/v1/cardset/purchase", {{"cardSetId", packId}, {"payByGem", payByGem}, {"multiple", multiple}},
        std::move(ct), EconomyRelated);
}

}
