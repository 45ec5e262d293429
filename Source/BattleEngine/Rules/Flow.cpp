/*
 * Works out from the phase and the turn info whether a turn is running, ends a running turn, and
 * announces the current state. Ending a turn changes only the state; the events need a separate
 * call to `AnnounceBattlePhaseChange`.
 */
#include "Rules/Flow.h"

#include "Rules/BattleEventPublisher.h"

namespace BattleEngine {

bool Flow::IsTurnRunning() const
{
    const auto phase = m_Flow.BattlePhase;
    return m_Flow.TurnInfo &&
           (phase == BattleFlowPhase::PlayerNormalTurnStart || phase == BattleFlowPhase::PlayerFastTurnStart);
}

bool Flow::IsFastTurn() const
{
    const auto phase = m_Flow.BattlePhase;
    return phase == BattleFlowPhase::PlayerFastTurnStart || phase == BattleFlowPhase::PlayerFastTurnEnd;
}

void Flow::EndCurrentPlayerTurn()
{
    if (!IsTurnRunning()) return;
    // The old phase decides which end phase follows: a fast turn must end as a fast one.
    m_Flow.BattlePhase =
        IsFastTurn() ? BattleFlowPhase::PlayerFastTurnEnd : BattleFlowPhase::PlayerNormalTurnEnd;
    m_Flow.TurnInfo->IsFinished = true;
}

void Flow::AnnounceBattlePhaseChange()
{
    m_EventPublisher.OnFlowUpdated.Raise({{}, Summary(m_Flow)});
    // Without a turn, the flow update is the only event. With one, a start or end event may follow
    // it.
    if (!m_Flow.TurnInfo) return;

    const TurnInfo& turn = *m_Flow.TurnInfo;
    if (IsTurnRunning()) {
        m_EventPublisher.OnTurnStarted.Raise(
            {{turn.CurrentPlayerId, IsFastTurn(), turn.CurrentTurnNumber, turn.IsNoAction},
             turn.CurrentTurnTotalTime,
             turn.CurrentTurnStartTime});
    } else if (m_Flow.BattlePhase == BattleFlowPhase::PlayerNormalTurnEnd ||
               m_Flow.BattlePhase == BattleFlowPhase::PlayerFastTurnEnd) {
        m_EventPublisher.OnTurnEnded.Raise(
            {{turn.CurrentPlayerId, IsFastTurn(), turn.CurrentTurnNumber, turn.IsNoAction}});
    }
}

}
