/*
 * Copies a card set for a viewer who may know only each card's id and zone; order and count stay.
 */
#include "Contracts/CardSetDto.h"

#include <algorithm>

namespace BattleEngine {

CardSetDto CardSetDto::ToHiddenCards() const
{
    CardSetDto hidden;
    hidden.Cards.reserve(Cards.size());
    std::ranges::transform(Cards, std::back_inserter(hidden.Cards), &CardDto::ToHiddenDto);
    return hidden;
}

}
