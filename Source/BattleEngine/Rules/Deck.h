#pragma once

#include "Rules/CardList.h"

namespace BattleEngine {

class Deck : public CardList
{
public:
    explicit Deck(const CardSetDto& cardSet) : CardList(CardZone::InDeck, cardSet.Cards) {}

    /// None when the deck is empty.
    std::optional<CardDto> DrawACardForHand();
    /// None when the card is not the one on top.
    std::optional<CardDto> PlayerRevealAndDrawACardForSkillFlip(const ActiveCardDto& card);

    void Shuffle(int seed);
};

}
