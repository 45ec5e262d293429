/*
 * A card list that marks its cards as discarded.
 */
#pragma once

#include "Rules/CardList.h"

namespace BattleEngine {

class DiscardPile : public CardList
{
public:
    explicit DiscardPile(const CardSetDto& cardSet) : CardList(CardZone::Discarded, cardSet.Cards) {}
};

}
