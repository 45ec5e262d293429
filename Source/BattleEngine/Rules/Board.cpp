#include "Rules/Board.h"

#include "Rules/BattleEventPublisher.h"

namespace BattleEngine {

Board::Board(BattleEngine::BoardPosition boardPosition, std::shared_ptr<DeployedCard> ballCarrier,
             BattleEventPublisher& eventPublisher)
    : m_EventPublisher(eventPublisher),
      m_TheBall(std::move(ballCarrier), eventPublisher),
      m_BoardPosition(boardPosition)
{}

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

void Board::RaiseOnBoardChangedEvent() { m_EventPublisher.OnBoardChanged.Raise({}); }

}
