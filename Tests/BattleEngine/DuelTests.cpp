/*
 * Runs duels through a TestBattle and reads the outcome from the DuelCompletedEventData in its
 * log. A side's force adds up its main card, the defender's goalkeeper and the assists of drawn
 * cards whose attribute fits. The winner is taken from the request, whatever the forces say.
 */
#include "TestBattle.h"

using namespace BattleEngine;
using testing::ElementsAre;

namespace {

CardInfoDto Print(int attack, int defense, PersonalAttribute attribute, int assist = 0)
{
    CardInfoDto info;
    info.AttackValue = attack;
    info.DefenseValue = defense;
    info.PersonalAttribute = attribute;
    info.AssistValue = assist;
    return info;
}

ActiveCardDto Drawn(const CardDto& card) { return {card}; }

}

TEST(DuelTest, AddsUpTheCardsThatFaceEachOtherAndTheDrawsThatHelp)
{
    using enum PersonalAttribute;
    auto sara = Side(TeamId::A);
    sara.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(SlotId::ALF0, 1, Print(5, 1, Speed)),
                                                        CardOn(SlotId::ACF1, 2, Print(1, 1, Power))};
    sara.PlayerCardSetsReconnectDto.DeckCards.Cards = {
        Card(32, Print(0, 0, Speed, 4)), Card(31, Print(0, 0, Control, 9)), Card(30, Print(0, 0, Power, 2))};
    auto omid = Side(TeamId::B);
    omid.GkSlotIsActive = true;
    omid.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(SlotId::BGK6, 14, Print(0, 3, Control)),
                                                        CardOn(SlotId::BLB3, 11, Print(0, 4, Accuracy)),
                                                        CardOn(SlotId::BCF1, 9, Print(0, 8, Accuracy))};
    // The opponent's deck is hidden, so card 40 has no details here. The request brings them, and
    // its assist of 1 counts.
    omid.PlayerCardSetsReconnectDto.DeckCards.Cards = {{40, CardZone::InDeck, nullptr}};
    auto state = StateOf(sara, omid);
    state.GeneralReconnectDto.CurrentBallCarrierId = 1;
    TestBattle test(state);

    DuelRequestDto request;
    // The back of the list is the top of the deck, so going from 2 to 0 draws 30, 31 and 32.
    for (const int card : {2, 1, 0})
        request.AttackerSkillFlipCards.push_back(
            Drawn(sara.PlayerCardSetsReconnectDto.DeckCards.Cards[card]));
    // What doesn't lie on top of the deck is passed over.
    request.AttackerSkillFlipCards.insert(request.AttackerSkillFlipCards.begin() + 1, Drawn(Card(33)));
    request.DefenderSkillFlipCards = {Drawn(Card(40, Print(0, 0, Accuracy, 1)))};
    request.DuelResult = DuelResult::DefenderWonDuel;
    test.Battle.PlayerCreateDuelSimulation(request);

    const auto* duel = test.Log->Of<DuelCompletedEventData>()[0];
    EXPECT_EQ(duel->AttackerMainCard->CardId, 1);
    EXPECT_EQ(duel->DefenderMainCard->CardId, 11) << "nobody stands in front of it";
    EXPECT_EQ(duel->DefenderGoalkeeperCard->CardId, 14);
    // Card 1 gives 5, card 30 gives 2 and card 32 gives 4. The 9 of card 31 doesn't count, as the
    // attackers on the field have Speed and Power but not Control.
    EXPECT_EQ(duel->AttackerFinalForce, 5 + 2 + 4);
    // Card 11 gives 4, the goalkeeper 3 and card 40 gives 1. Card 9 with its 8 stays out of the
    // duel.
    EXPECT_EQ(duel->DefenderFinalForce, 4 + 3 + 1);
    EXPECT_EQ(duel->DuelResult, DuelResult::DefenderWonDuel) << "the moderator has decided";
    EXPECT_THAT(duel->DefenderPersonalAttributes, ElementsAre(Control, Accuracy));

    std::vector<std::pair<int, bool>> draws;
    for (const auto& draw : duel->OrderedSkillFlipDrawnCards)
        draws.emplace_back(draw.DrawnCard.CardId, draw.IsEffective);
    // Draws alternate, attacker first, until one side has run out. Card 33 leaves no trace.
    EXPECT_THAT(draws, ElementsAre(std::pair(30, true), std::pair(40, true), std::pair(31, false),
                                   std::pair(32, true)));
    EXPECT_EQ(test.Battle.GetPlayer(1).DiscardPile().Count(), 3);
}

TEST(DuelTest, HasNoCardsWithoutABallCarrier)
{
    auto omid = Side(TeamId::B);
    omid.PlayerCardSetsReconnectDto.FieldCards.Cards = {
        CardOn(SlotId::BLF0, 8, Print(0, 4, PersonalAttribute::None))};
    TestBattle test(StateOf(Side(TeamId::A), omid));

    // The duel is still announced, but the defender's 4 isn't counted.
    test.Battle.PlayerCreateDuelSimulation({});

    const auto* duel = test.Log->Of<DuelCompletedEventData>()[0];
    EXPECT_FALSE(duel->AttackerMainCard || duel->DefenderMainCard || duel->DefenderGoalkeeperCard);
    EXPECT_EQ(duel->AttackerFinalForce + duel->DefenderFinalForce, 0);
}
