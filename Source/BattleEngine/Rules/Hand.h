#pragma once

#include "Contracts/PlayerRequests.h"
#include "Rules/CardList.h"

#include <functional>

namespace BattleEngine {

class Hand : public CardList
{
public:
    explicit Hand(const CappedCardSetDto& cardSet)
        : CardList(CardZone::InHand, cardSet.Cards),
          m_Capacity(cardSet.Capacity)
    {}

    bool CanReceiveCard() const { return Count() < m_Capacity; }

    /// The card, if it may be played: hidden cards may not. Valid until the hand changes.
    const CardDto* FindExtractableCard(int cardId) const;
    /// Reveals the opponent's card that the request plays.
    void RevealCard(const DeployCardRequestDto& request);

    std::vector<int> GetDeployableCardIds(bool isFastTurn, int energy, bool canDeployGkCard) const;

    CappedCardSetDto ToCappedDto() const { return {{m_Cards}, m_Capacity}; }

private:
    int m_Capacity;
};

}
