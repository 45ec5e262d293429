#pragma once

#include "Rules/DeployedCard.h"

namespace BattleEngine {

/// Creates the cards whose abilities can act. The order matters: first the card, then its ability, which asks
/// the card for its slot, and last its effects, whose events contain the finished card.
class CardFactory
{
public:
    static std::unique_ptr<ActiveCard> CreateActiveCard(const CardDto& card, Player& owner);

    /// A card played from the hand. Its ability may need a counter; nothing else lies on it yet.
    static std::shared_ptr<DeployedCard> CreateFreshDeployedCard(const CardDto& card, Player& owner,
                                                                 Slot& slot);
    /// A card that stood on the field already, with its effects.
    static std::shared_ptr<DeployedCard> CreateExistingDeployedCard(const DeployedCardDto& card,
                                                                    Player& owner, Slot& slot);

private:
    static std::shared_ptr<DeployedCard> CreateDeployedCard(const CardDto& card, Player& owner, Slot& slot);
    static void GiveAbility(ActiveCard& card);
};

}
