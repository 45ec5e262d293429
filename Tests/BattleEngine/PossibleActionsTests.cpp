/*
 * Checks what PlayerPossibleActions tells about one player: the text that lists the actions,
 * whether an action is left in the turn, and the lookups of single cards. Each test fills a side,
 * builds a state from both sides, names the ball carrier and only then makes a TestBattle from
 * that state. ActionsOf wraps one player of the battle, so the same battle can answer for both
 * players.
 */
#include "Rules/PlayerPossibleActions.h"
#include "TestBattle.h"

using namespace BattleEngine;
using testing::IsEmpty;

namespace {

// The attack value of 2 is what FindsOneCardOrNothing reads back from card 4.
CardInfoDto AttackerWith(TraitType traits)
{
    CardInfoDto info;
    info.TraitTypes = traits;
    info.AttackValue = 2;
    return info;
}

/// Shares the battle with the test.
PlayerPossibleActions ActionsOf(const std::shared_ptr<TestBattle>& test, int playerId)
{
    return PlayerPossibleActions({test, &test->Battle.GetPlayer(playerId)});
}

}

TEST(PossibleActionsTest, ListsWhatAPlayerCanDo)
{
    auto sara = Side(TeamId::A);
    // Card 20 is a goalkeeper and is missing from the deploy list expected below, while the plain
    // card 21 is in it.
    sara.PlayerCardSetsReconnectDto.HandCards.Cards = {Card(20, AttackerWith(TraitType::GoalKeeper)),
                                                       Card(21)};
    sara.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(SlotId::ALF0, 1), CardOn(SlotId::ALB3, 4)};
    auto state = StateOf(sara, Side(TeamId::B));
    // Card 1 on ALF0 holds the ball. In the expected text its slot is not open to a deployment,
    // though the taken slot ALB3 is, and card 1 is offered no move.
    state.GeneralReconnectDto.CurrentBallCarrierId = 1;
    const auto test = std::make_shared<TestBattle>(state);

    // Without the carriage returns the expected text can be written with plain line feeds.
    EXPECT_EQ(ActionsOf(test, 1).GetAllPossibleActions().remove('\r').toStdString(),
              "Sara has the following actions:\n"
              "Deploy Actions:\n"
              "21 can be deployed on these slots:\n\tACF1,\n\tARF2,\n\tALB3,\n\tACB4,\n\tARB5\n"
              "Ball Pass Actions:\n"
              "The ball can be passed to this slots:\n\t4\n"
              "Move Actions:\n"
              "4 can be moved/swapped to these slots:\n\tACB4\n"
              "No Card can be used"
              "\nThis Player Can Surrender");
    EXPECT_EQ(ActionsOf(test, 2).GetAllPossibleActions().remove('\r').toStdString(),
              "Omid has the following actions:\n"
              "Deploy Actions:\n"
              "Ball Pass Actions:\n"
              "The Ball Cannot be Passed\n"
              "No Card can be Moved\n"
              "No Card can be used"
              "\nThis Player Can Surrender");
    EXPECT_TRUE(ActionsOf(test, 1).CanPerformAnyActionThisTurn());
    // The text for this player still offers to surrender, so surrendering does not count as an
    // action here.
    EXPECT_FALSE(ActionsOf(test, 2).CanPerformAnyActionThisTurn());
}

TEST(PossibleActionsTest, OneActionIsEnoughForAFastTurn)
{
    CardInfoDto useful;
    useful.AbilityDto = {{TriggerType::OnUse, 1}, {FunctionType::AddEnergy, {true, {}, {}, {}}, 1, {}}};
    const DeployedCardDto carrier = CardOn(SlotId::ALF0, 1);
    // In the fast turn an ordinary card in hand is not enough: the first case has card 20 and
    // expects false, and the last differs from it only in the traits and values of that card. A
    // lone carrier has nobody to pass to, so the second case adds a teammate.
    const struct
    {
        const char* Action;
        std::vector<DeployedCardDto> Field;
        CardDto InHand;
        bool CanAct;
    } cases[] = {
        {"none", {carrier}, Card(20), false},
        {"a pass", {carrier, CardOn(SlotId::ACF1, 2)}, Card(20), true},
        {"an ability", {CardOn(SlotId::ALF0, 1, useful)}, Card(20), true},
        {"a fast card", {carrier}, Card(20, AttackerWith(TraitType::Fast)), true},
    };
    for (const auto& [action, field, inHand, canAct] : cases) {
        auto sara = Side(TeamId::A);
        sara.PlayerCardSetsReconnectDto.FieldCards.Cards = field;
        sara.PlayerCardSetsReconnectDto.HandCards.Cards = {inHand};
        auto state = StateOf(sara, Side(TeamId::B));
        state.CurrentFlowDto.BattlePhase = BattleFlowPhase::PlayerFastTurnStart;
        state.GeneralReconnectDto.CurrentBallCarrierId = 1;
        const auto test = std::make_shared<TestBattle>(state);
        EXPECT_EQ(ActionsOf(test, 1).CanPerformAnyActionThisTurn(), canAct) << action;
    }
}

TEST(PossibleActionsTest, FindsOneCardOrNothing)
{
    auto sara = Side(TeamId::A);
    sara.PlayerCardSetsReconnectDto.FieldCards.Cards = {
        CardOn(SlotId::ALF0, 1), CardOn(SlotId::ALB3, 4, AttackerWith(TraitType::None))};
    auto state = StateOf(sara, Side(TeamId::B));
    state.GeneralReconnectDto.CurrentBallCarrierId = 1;
    const auto test = std::make_shared<TestBattle>(state);
    const auto actions = ActionsOf(test, 1);

    EXPECT_EQ(actions.GetDeployedCardId(SlotId::ALB3), 4);
    EXPECT_EQ(actions.GetDeployedCardId(SlotId::ACB4), std::nullopt);
    EXPECT_EQ(actions.GetDeployedCardId(SlotId::BLB3), std::nullopt) << "the other side's";
    EXPECT_EQ(actions.GetDeployedCardAttackForce(4), 2);
    EXPECT_EQ(actions.GetDeployedCardDefenseForce(5), std::nullopt);
    EXPECT_EQ(actions.GetDeployedCardDto(4)->SlotId, SlotId::ALB3);
    // An unknown id such as 5 gives an empty result from each of the three, not a failure.
    EXPECT_FALSE(actions.GetDeployedCardDto(5) || actions.GetDeployedCardInfo(5) ||
                 actions.GetNonDeployedCardDto(5));
    EXPECT_EQ(actions.FindTheBall()->BallSlotId, SlotId::ALF0);
    EXPECT_FALSE(ActionsOf(test, 2).FindTheBall());

    // Taken before the pass, since this same object has to report the ball once card 4 has
    // received it.
    const auto card = actions.GetDeployedCardInfo(4);
    EXPECT_FALSE(card->HasTheBall());
    EXPECT_TRUE(test->Battle.TryPassTheBall(PassTheBallRequestDto(1, 4)).Success);
    EXPECT_TRUE(card->HasTheBall()) << "the view is live";
}
