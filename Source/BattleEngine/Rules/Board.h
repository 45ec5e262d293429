#pragma once

#include "Rules/TheBall.h"

namespace BattleEngine {

/// What both sides share: the ball, and where play stands between the two goals.
class Board
{
public:
    /// Without a card the ball lies on the middle of the board.
    Board(BattleEngine::BoardPosition boardPosition, std::shared_ptr<DeployedCard> ballCarrier,
          BattleEventPublisher& eventPublisher);

    BattleEngine::TheBall& TheBall() { return m_TheBall; }
    const BattleEngine::TheBall& TheBall() const { return m_TheBall; }
    BattleEngine::BoardPosition BoardPosition() const { return m_BoardPosition; }

    /// One step towards a goal. True when play has reached it.
    bool GoTowardsGoalA() { return GoTowards(BoardPosition::GoalA, -1); }
    bool GoTowardsGoalB() { return GoTowards(BoardPosition::GoalB, +1); }
    void ResetTheBoardPositionToCenter();

    void RaiseOnBoardChangedEvent();

private:
    bool GoTowards(BattleEngine::BoardPosition goal, int step);

    BattleEventPublisher& m_EventPublisher;
    BattleEngine::TheBall m_TheBall;
    BattleEngine::BoardPosition m_BoardPosition;
};

}
