/*
 * Finds the cards that can be played from a hand. A card without `CardInfoDto` is hidden and can't
 * be played until `RevealCard` fills it in.
 */
#include "Rules/Hand.h"

#include <algorithm>

namespace BattleEngine {

const CardDto* Hand::FindExtractableCard(int cardId) const
{
    const CardDto* card = FindCard(cardId);
    return card && card->CardInfoDto ? card : nullptr;
}

void Hand::RevealCard(const DeployCardRequestDto& request)
{
    const auto card = std::ranges::find(m_Cards, request.CardId, &CardDto::CardId);
    // A card that is already known keeps its own info, whatever the request carries.
    if (card != m_Cards.end() && !card->CardInfoDto) card->CardInfoDto = request.CardInfoDto;
}

std::vector<int> Hand::GetDeployableCardIds(bool isFastTurn, int energy, bool canDeployGkCard) const
{
    std::vector<int> cardIds;
    for (const CardDto& card : m_Cards) {
        // The cost may use up all the energy: with 3 energy, a cost of 3 passes and 4 doesn't.
        if (!card.CardInfoDto || card.CardInfoDto->DeployEnergyCost > energy) continue;
        const TraitType traits = card.CardInfoDto->TraitTypes;
        if (!canDeployGkCard && HasFlag(traits, TraitType::GoalKeeper)) continue;
        if (isFastTurn && !HasFlag(traits, TraitType::Fast)) continue;
        cardIds.push_back(card.CardId);
    }
    return cardIds;
}

}
