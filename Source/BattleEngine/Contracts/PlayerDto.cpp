/*
 * Builds the opponent's view: deck and hand cards lose their information, the other sets stay
 * complete.
 */
#include "Contracts/PlayerDto.h"

namespace BattleEngine {

PlayerCardSetsReconnectDto PlayerCardSetsReconnectDto::HideDeckAndHandCards() const
{
    return {DeckCards.ToHiddenCards(), HandCards.ToHiddenCardsCapped(), FieldCards, DiscardCards,
            SkillFlipCards};
}

}
