#pragma once

#include "Contracts/CardSetDto.h"
#include "Rules/DeployedCard.h"

namespace BattleEngine {

class PlayerBoard;

/// The cards that a player has on the field, in the order in which they came. While all cards receive a
/// trigger, an ability may take some of them off the field: these don't receive it any more.
class FieldCards
{
public:
    /// Puts the cards on their slots, and announces their effects. For that, `owner` must have its name and
    /// its publisher already.
    FieldCards(const FieldCardSetDto& cardSet, Player& owner, PlayerBoard& playerBoard);

    const std::vector<std::shared_ptr<DeployedCard>>& Cards() const { return m_Cards; }

    void AddCard(std::shared_ptr<DeployedCard> card) { m_Cards.push_back(std::move(card)); }
    /// None when no card has the id.
    std::shared_ptr<DeployedCard> FindCard(std::optional<int> cardId) const;
    std::shared_ptr<DeployedCard> ExtractCard(int cardId);

    /// The card that holds the ball, or none.
    std::shared_ptr<DeployedCard> FindBallCarrier() const;
    bool HasTheBall() const { return FindBallCarrier() != nullptr; }

    void RoundStartNotify();
    void RaiseTriggerAllDeployedCards(TriggerType triggerType);
    void NotifyPassCompletedAllDeployedCards();

    std::vector<int> GetMovableCardIds() const;

    FieldCardSetDto ToDto() const;

private:
    std::vector<std::shared_ptr<DeployedCard>> m_Cards;
};

}
