/*
 * Keeps track of where play stands and tells listeners when it moves. A step towards a goal
 * changes the position first and then raises an event, whose summary holds copies of both player
 * boards. The return to the middle raises a different event, which carries only the position.
 */
#include "Rules/Board.h"

#include "EnumNames.h"
#include "Rules/BattleEventPublisher.h"

namespace BattleEngine {

QString BoardSummary::ToString() const
{
    if (SeenBy == BattleEngineMode::PlayerA) return Perspective(PlayerBoardA, PlayerBoardB);
    if (SeenBy == BattleEngineMode::PlayerB) return Perspective(PlayerBoardB, PlayerBoardA);
    return "\r\nPerspective of Player A:" + Perspective(PlayerBoardA, PlayerBoardB) +
           ":\r\nPerspective of Player B:" + Perspective(PlayerBoardB, PlayerBoardA);
}

QString BoardSummary::Perspective(const PlayerBoard& own, const PlayerBoard& opponents) const
{
    // Marks the centre line. O shows the ball lying there when no slot holds it, and X shows that
    // a card has it.
    const QString middle = BallSlotId ? "X" : "O";
    return "\r\n\tBoard Position " + OlvexApp::EnumName(BoardPosition) + "\r\n" +
           opponents.OpponentSummary(BallSlotId) + "\r\n-----------------------------" + middle +
           "---------------------------------\r\n" + own.MySummary(BallSlotId);
}

// The player boards are kept as references, so they must outlive this object, and each summary
// copies their state at the time of the event.
Board::Board(BattleEngineMode battleEngineMode, BattleEngine::BoardPosition boardPosition,
             std::shared_ptr<DeployedCard> ballCarrier, const PlayerBoard& playerBoardA,
             const PlayerBoard& playerBoardB, BattleEventPublisher& eventPublisher)
    : m_BattleEngineMode(battleEngineMode),
      m_PlayerBoardA(playerBoardA),
      m_PlayerBoardB(playerBoardB),
      m_EventPublisher(eventPublisher),
      m_TheBall(std::move(ballCarrier), eventPublisher),
      m_BoardPosition(boardPosition)
{}

// The new position isn't checked against the ends of the field. Once this has returned true, the
// position must be reset before another step the same way. Listeners see the goal position before
// the caller gets the result.
bool Board::GoTowards(BattleEngine::BoardPosition goal, int step)
{
    m_BoardPosition = static_cast<BattleEngine::BoardPosition>(static_cast<int>(m_BoardPosition) + step);
    RaiseOnBoardChangedEvent();
    return m_BoardPosition == goal;
}

void Board::ResetTheBoardPositionToCenter()
{
    m_BoardPosition = BattleEngine::BoardPosition::MiddleCircle;
    m_EventPublisher.OnBoardPositionUpdated.Raise({{}, m_BoardPosition});
}

void Board::RaiseOnBoardChangedEvent()
{
    m_EventPublisher.OnBoardChanged.Raise(
        {{},
         Summary(BoardSummary{m_BattleEngineMode, m_BoardPosition, m_TheBall.ToDto().BallSlotId,
                              m_PlayerBoardA, m_PlayerBoardB})});
}

}
