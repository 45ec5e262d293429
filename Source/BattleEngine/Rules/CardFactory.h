#pragma once

#include "Rules/DeployedCard.h"

namespace BattleEngine {

/// Builds the cards that act. An ability asks its card where it stands, so it comes after the whole card, and
/// the effects, which are announced together with the card, come last.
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
