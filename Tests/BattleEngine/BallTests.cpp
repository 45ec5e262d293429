/*
 * Checks who holds the ball and where play stands, on a board with three cards on side A and one
 * on side B. The tests drive the ball or the board directly, then compare the carrier or the
 * position with the events in the log. A refused change of carrier must leave both the carrier and
 * the log untouched.
 */
#include "TwoSides.h"

using namespace BattleEngine;
using testing::ElementsAre;

namespace {

constexpr int Attacker = 11, Goalkeeper = 12, OnGkSlot = 13, Defender = 21;

class BallTest : public testing::Test
{
protected:
    static PlayerReconnectDto SideA()
    {
        auto side = Side(TeamId::A);
        side.PlayerCardSetsReconnectDto.FieldCards.Cards = {
            CardOn(SlotId::ALF0, Attacker),
            CardOn(SlotId::ACF1, Goalkeeper, {.TraitTypes = TraitType::GoalKeeper}),
            CardOn(SlotId::AGK6, OnGkSlot)};
        return side;
    }

    static PlayerReconnectDto SideB()
    {
        auto side = Side(TeamId::B);
        side.PlayerCardSetsReconnectDto.FieldCards.Cards = {CardOn(SlotId::BCB4, Defender)};
        return side;
    }

    // Must stay declared before m_Ball, which refers to the ball inside this board.
    TwoSides m_Sides{SideA(), SideB()};
    TheBall& m_Ball = m_Sides.Board.TheBall();
};

}

TEST_F(BallTest, OnlyAnAttackersNewFieldPlayerPicksItUp)
{
    // Each card fails for its own reason: 21 is on the defending side, 12 has the goalkeeper
    // trait, and 13 stands on the goalkeeper slot. The id 9999 means that nobody has the ball.
    for (const int cardId : {Defender, Goalkeeper, OnGkSlot}) {
        m_Ball.NotifyCardDeployed(m_Sides.FindCard(cardId));
        EXPECT_EQ(m_Ball.CarrierId(), 9999) << cardId;
    }
    EXPECT_TRUE(m_Sides.Log.Events.empty());

    m_Ball.NotifyCardDeployed(m_Sides.FindCard(Attacker));
    EXPECT_EQ(m_Ball.CarrierId(), Attacker);
}

TEST_F(BallTest, GoesFromCardToCardAndBackToTheMiddle)
{
    m_Ball.ChangeBallCarrier(m_Sides.FindCard(Attacker));
    m_Ball.ChangeBallCarrier(m_Sides.FindCard(Defender));
    EXPECT_FALSE(m_Sides.FindCard(Attacker)->HasTheBall());
    EXPECT_TRUE(m_Sides.FindCard(Defender)->HasTheBall());
    EXPECT_EQ(m_Ball.ToDto().BallSlotId, SlotId::BCB4);

    m_Ball.ChangeBallCarrier(nullptr);
    // The ball is already free here, so nothing is published: four calls give three claims, to 11,
    // from 11 to 21, and from 21 to nobody.
    m_Ball.ChangeBallCarrier(nullptr);
    EXPECT_FALSE(m_Ball.ToDto().BallSlotId);

    const auto claims = m_Sides.Log.Of<BallClaimedEventData>();
    ASSERT_EQ(claims.size(), 3);
    EXPECT_EQ(claims[1]->PreviousCarrierId, Attacker);
    EXPECT_EQ(claims[1]->NewCarrierId, Defender);
    EXPECT_EQ(claims[1]->NewCarrierSlotId, SlotId::BCB4);
    EXPECT_EQ(claims[1]->NewCarrierPlayerId, 2);
    EXPECT_EQ(claims[2]->NewCarrierId, 9999);
    EXPECT_FALSE(claims[2]->NewCarrierSlotId);
}

TEST_F(BallTest, StaysWhereItIsWhenTheNewCarrierMayNotClaimIt)
{
    m_Ball.ChangeBallCarrier(m_Sides.FindCard(Attacker));
    m_Sides.FindCard(Defender)->TryAttachDefaultExhaustEffect();
    // Drops the events of the setup, so that the empty log below speaks for the two refused claims
    // alone.
    m_Sides.Log.Clear();

    m_Ball.ChangeBallCarrier(m_Sides.FindCard(Defender));
    m_Ball.ChangeBallCarrier(m_Sides.FindCard(Goalkeeper));

    EXPECT_EQ(m_Ball.CarrierId(), Attacker);
    EXPECT_TRUE(m_Sides.Log.Events.empty());
}

TEST_F(BallTest, PlayReachesAGoalInTwoSteps)
{
    Board& board = m_Sides.Board;
    // One step towards B, one back to the middle, then two towards A: the fourth call enters the
    // goal and returns true.
    EXPECT_FALSE(board.GoTowardsGoalB());
    EXPECT_FALSE(board.GoTowardsGoalA());
    EXPECT_FALSE(board.GoTowardsGoalA());
    EXPECT_TRUE(board.GoTowardsGoalA());
    board.ResetTheBoardPositionToCenter();

    EXPECT_EQ(board.BoardPosition(), BoardPosition::MiddleCircle);
    using enum EventType;
    EXPECT_THAT(m_Sides.Log.Types(), ElementsAre(BoardUpdatedEvent, BoardUpdatedEvent, BoardUpdatedEvent,
                                                 BoardUpdatedEvent, BoardPositionUpdatedEvent));
}
