/*
 * Checks the card lists of one player: which hand cards may be played, how a hidden card becomes
 * known, how the deck gives out and takes back cards, and what the field does when cards leave it
 * in the middle of a trigger. A hidden card is one whose card info is null. Hand and Deck are
 * tested on their own, the rest through a pair of sides.
 */
#include "Exceptions.h"
#include "TwoSides.h"

using namespace BattleEngine;
using testing::ElementsAre;

namespace {

std::vector<int> IdsOf(const std::vector<CardDto>& cards)
{
    std::vector<int> ids;
    for (const CardDto& card : cards) ids.push_back(card.CardId);
    return ids;
}

}

TEST(HandTest, OffersTheCardsThatCanBePlayed)
{
    CappedCardSetDto cards;
    cards.Cards = {Card(1, {.DeployEnergyCost = 3}),
                   Card(2, {.DeployEnergyCost = 3, .TraitTypes = TraitType::Fast}),
                   Card(3, {.TraitTypes = TraitType::Fast | TraitType::GoalKeeper}),
                   Card(4, {.DeployEnergyCost = 4, .TraitTypes = TraitType::Fast}),
                   {5, CardZone::InHand, nullptr}};
    const Hand hand(cards);

    // The arguments are fast cards only, the energy at hand, and whether a goalkeeper may be
    // played. With 3 energy a cost of 3 still fits, card 4 is too dear and goalkeeper 3 is barred.
    // Hidden card 5 is never offered.
    EXPECT_THAT(hand.GetDeployableCardIds(false, 3, false), ElementsAre(1, 2));
    EXPECT_THAT(hand.GetDeployableCardIds(false, 4, true), ElementsAre(1, 2, 3, 4));
    EXPECT_THAT(hand.GetDeployableCardIds(true, 3, true), ElementsAre(2, 3));
}

TEST(HandTest, GivesAHiddenCardOnlyOnceItIsRevealed)
{
    CappedCardSetDto cards;
    cards.Cards = {{5, CardZone::InHand, nullptr}};
    Hand hand(cards);

    hand.RevealCard(DeployCardRequestDto(2, 5, SlotId::BLF0));
    EXPECT_FALSE(hand.FindExtractableCard(5));
    hand.RevealCard(DeployCardRequestDto(2, 5, SlotId::BLF0, Info({.DigitalCardId = 8})));
    // Comes too late: the first info stays, so the card keeps the digital id 8.
    hand.RevealCard(DeployCardRequestDto(2, 5, SlotId::BLF0, Info({.DigitalCardId = 9})));

    ASSERT_TRUE(hand.FindExtractableCard(5));
    EXPECT_EQ(hand.FindExtractableCard(5)->CardInfoDto->DigitalCardId, 8);
}

TEST(DeckTest, DrawsForTheSkillFlipOnlyTheCardOnTop)
{
    Deck deck({{Card(1), {2, CardZone::InDeck, nullptr}}});

    // The top of the deck is the end of the list, so card 2 can be flipped and card 1 cannot.
    // Neither this refusal nor the exception below removes a card.
    EXPECT_FALSE(deck.PlayerRevealAndDrawACardForSkillFlip({Card(1)}));
    EXPECT_THROW(deck.PlayerRevealAndDrawACardForSkillFlip({{2, CardZone::SkillFlipDrawn, nullptr}}),
                 OlvexApp::InvalidOperationException)
        << "a card that nobody knows cannot lie face up";
    EXPECT_EQ(deck.Count(), 2);

    const auto drawn = deck.PlayerRevealAndDrawACardForSkillFlip({Card(2, {.DigitalCardId = 8})});
    ASSERT_TRUE(drawn);
    EXPECT_EQ(drawn->CardInfoDto->DigitalCardId, 8);
    EXPECT_THAT(IdsOf(deck.Cards()), ElementsAre(1));
}

TEST(DeckTest, TakesTheDiscardPileBackInTheModeratorsOrder)
{
    auto side = Side(TeamId::A);
    side.RoundSeed = 1234;
    for (int cardId = 1; cardId <= 10; ++cardId)
        side.PlayerCardSetsReconnectDto.DiscardCards.Cards.push_back(Card(cardId));
    TwoSides sides(side, Side(TeamId::B));

    sides.A.Revitalize();

    // The order that seed 1234 gives for cards put in as 1 to 10. A change to the shuffle, its
    // random numbers or the order of its input would show here.
    EXPECT_THAT(IdsOf(sides.A.Deck().Cards()), ElementsAre(1, 6, 2, 10, 5, 8, 7, 3, 9, 4));
    EXPECT_TRUE(sides.A.DiscardPile().IsEmpty());
}

TEST(FieldCardsTest, ACardOfTheOtherSidesSlotIsRefused)
{
    auto side = Side(TeamId::A);
    side.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(SlotId::BLF0, 7)};
    try {
        // The cards are placed while the sides are being built, so the constructor itself throws
        // and the next line is reached only if it did not.
        TwoSides(side, Side(TeamId::B));
        FAIL();
    } catch (const OlvexApp::Exception& error) {
        EXPECT_EQ(error.Message(), "Cannot Create Deployed Card 7, Slot with Id BLF0 is not found");
    }
}

TEST(FieldCardsTest, AnAbilityMayTakeItsOwnCardAndOthersOffTheField)
{
    const auto atRoundStart = [](AbilityFunctionDto function) {
        return CardInfoDto{.AbilityDto = AbilityDto{{TriggerType::OnRoundStart, {}}, function}};
    };
    const auto stun = [=](AbilityTargetingDto target) {
        return atRoundStart({FunctionType::Stun, target, {}, {}});
    };
    const CardInfoDto plain;
    const CardInfoDto helper = atRoundStart({FunctionType::AddEnergy, {true, {}, {}, {}}, 1, {}});
    const struct
    {
        std::vector<CardInfoDto> Cards;
        std::vector<int> Discarded;
        int Energy;
        const char* Reason;
    } cases[] = {
        {{stun({true, Positional::All, {}, {}}), helper},
         {1, 2},
         10,
         "the second card had left before its turn came"},
        {{plain, stun({true, {}, MyTeamRelative::ToTheLeft, {}}), helper},
         {1},
         11,
         "the third card still hears the trigger"},
    };
    for (const auto& [cards, discarded, energy, reason] : cases) {
        auto side = Side(TeamId::A);
        // Ids count from 1 and double as slot numbers, so neighbouring ids stand side by side.
        for (int id = 1; id <= int(cards.size()); ++id)
            side.PlayerCardSetsReconnectDto.FieldCards.Cards.push_back(CardOn(SlotId(id), id, cards[id - 1]));
        TwoSides sides(side, Side(TeamId::B));

        sides.A.RaiseTriggerAllDeployedCards(TriggerType::OnRoundStart);

        EXPECT_EQ(IdsOf(sides.A.DiscardPile().Cards()), discarded);
        EXPECT_EQ(sides.A.EnergyAmount(), energy) << reason;
    }
}
