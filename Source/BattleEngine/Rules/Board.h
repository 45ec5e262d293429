#pragma once

#include "Rules/PlayerBoard.h"
#include "Rules/TheBall.h"

namespace BattleEngine {

/// A copy of the board at one moment, for a `Summary`.
struct BoardSummary
{
    /// The moderator looks at it from both sides.
    BattleEngineMode SeenBy;
    BattleEngine::BoardPosition BoardPosition;
    std::optional<SlotId> BallSlotId;
    PlayerBoard PlayerBoardA;
    PlayerBoard PlayerBoardB;

    QString ToString() const;

private:
    QString Perspective(const PlayerBoard& own, const PlayerBoard& opponents) const;
};

/// What both sides share: the ball, and where play stands between the two goals.
class Board
{
public:
    /// If no card carries the ball, it lies on the middle of the board.
    Board(BattleEngineMode battleEngineMode, BattleEngine::BoardPosition boardPosition,
          std::shared_ptr<DeployedCard> ballCarrier, const PlayerBoard& playerBoardA,
          const PlayerBoard& playerBoardB, BattleEventPublisher& eventPublisher);

    BattleEngine::TheBall& TheBall() { return m_TheBall; }
    const BattleEngine::TheBall& TheBall() const { return m_TheBall; }
    BattleEngine::BoardPosition BoardPosition() const { return m_BoardPosition; }

    /// Moves play one step towards a goal. Returns true when play has reached it.
    bool GoTowardsGoalA() { return GoTowards(BoardPosition::GoalA, -1); }
    bool GoTowardsGoalB() { return GoTowards(BoardPosition::GoalB, +1); }
    void ResetTheBoardPositionToCenter();

    void RaiseOnBoardChangedEvent();

private:
    bool GoTowards(BattleEngine::BoardPosition goal, int step);

    BattleEngineMode m_BattleEngineMode;
    const PlayerBoard& m_PlayerBoardA;
    const PlayerBoard& m_PlayerBoardB;
    BattleEventPublisher& m_EventPublisher;
    BattleEngine::TheBall m_TheBall;
    BattleEngine::BoardPosition m_BoardPosition;
};

}
