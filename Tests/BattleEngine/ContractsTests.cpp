/*
 * Checks two rules of the contract records: the order in which a seed pool draws from its
 * generator, and what is hidden from an opponent.
 */
#include "Contracts/BattleReconnectDto.h"

#include <gmock/gmock.h>

using namespace BattleEngine;
using testing::ElementsAre;

TEST(Contracts, ASeedPoolIsDrawnRoundByRound)
{
    int drawn = 0;
    // The counting generator makes the order visible: attacker and defender alternate for two
    // rounds, taking 1 to 4, and the shuffles and tosses follow with 5 to 8.
    const auto pool = SeedPoolDto::Create([&] { return ++drawn; }, 2);

    EXPECT_THAT(pool.AttackerRoundSeeds, ElementsAre(1, 3));
    EXPECT_THAT(pool.DefenderRoundSeeds, ElementsAre(2, 4));
    EXPECT_THAT((std::array{pool.InitialShuffleSeedA, pool.InitialShuffleSeedB, pool.InitialTossSeedA,
                            pool.InitialTossSeedB}),
                ElementsAre(5, 6, 7, 8));
}

TEST(Contracts, TheOpponentSeesNeitherDeckNorHand)
{
    const auto info = std::make_shared<const CardInfoDto>();
    PlayerCardSetsReconnectDto sets;
    sets.DeckCards.Cards = {{1, CardZone::InDeck, info}};
    sets.HandCards.Cards = {{2, CardZone::InHand, info}, {3, CardZone::InHand, info}};
    sets.HandCards.Capacity = 6;
    sets.DiscardCards.Cards = {{4, CardZone::Discarded, info}};

    // Hiding gives back a changed copy; the last check makes sure that the source keeps its card
    // details.
    const auto hidden = sets.HideDeckAndHandCards();

    EXPECT_FALSE(hidden.DeckCards.Cards.at(0).CardInfoDto);
    EXPECT_FALSE(hidden.HandCards.Cards.at(1).CardInfoDto);
    EXPECT_EQ(hidden.HandCards.Cards.at(1).CardId, 3);
    EXPECT_EQ(hidden.HandCards.Capacity, 6);
    EXPECT_EQ(hidden.DiscardCards.Cards.at(0).CardInfoDto, info);
    EXPECT_EQ(sets.HandCards.Cards.at(1).CardInfoDto, info);
}
