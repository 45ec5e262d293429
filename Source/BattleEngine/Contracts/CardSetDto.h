#pragma once

#include "Contracts/DeployedCardDto.h"

#include <vector>

namespace BattleEngine {

/// A deck or a discard pile.
struct CardSetDto
{
    std::vector<CardDto> Cards;

    CardSetDto ToHiddenCards() const;
};
BOOST_DESCRIBE_STRUCT(CardSetDto, (), (Cards))

/// A hand, and how many cards it may hold.
struct CappedCardSetDto : CardSetDto
{
    int Capacity = 0;

    CappedCardSetDto ToHiddenCardsCapped() const { return {ToHiddenCards(), Capacity}; }
};
BOOST_DESCRIBE_STRUCT(CappedCardSetDto, (CardSetDto), (Capacity))

struct FieldCardSetDto
{
    std::vector<DeployedCardDto> Cards;
};
BOOST_DESCRIBE_STRUCT(FieldCardSetDto, (), (Cards))

/// The cards of a skill flip: in a duel, both players draw cards from their decks, and suitable ones add to
/// the force of their side.
struct ActiveCardSetDto
{
    std::vector<ActiveCardDto> Cards;
};
BOOST_DESCRIBE_STRUCT(ActiveCardSetDto, (), (Cards))

}
