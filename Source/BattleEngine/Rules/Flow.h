#pragma once

#include "Contracts/UpdateFlowRequestDto.h"

namespace BattleEngine {

class BattleEventPublisher;

using TurnInfo = TurnInfoDto;

/// Where the battle stands: its phase, its round and its turn. The server's moderator decides when these
/// change. The one exception: players who end their own turn don't wait for the server.
class Flow
{
public:
    Flow(const UpdateFlowRequestDto& flow, BattleEventPublisher& eventPublisher)
        : m_Flow(flow),
          m_EventPublisher(eventPublisher)
    {}

    BattleFlowPhase CurrentBattleFlowPhase() const { return m_Flow.BattlePhase; }
    int CurrentRoundNumber() const { return m_Flow.RoundNumber; }
    const std::optional<TurnInfo>& CurrentTurnInfo() const { return m_Flow.TurnInfo; }
    /// -1 without a turn.
    int CurrentTurnNumber() const { return m_Flow.TurnInfo ? m_Flow.TurnInfo->CurrentTurnNumber : -1; }
    bool IsTurnRunning() const;
    /// A fast turn is the short second turn that each player has in a round. Also true right after it has
    /// ended.
    bool IsFastTurn() const;

    void UpdateFlow(const UpdateFlowRequestDto& flow) { m_Flow = flow; }
    void EndCurrentPlayerTurn();
    void AnnounceBattlePhaseChange();

    const UpdateFlowRequestDto& ToDto() const { return m_Flow; }

private:
    UpdateFlowRequestDto m_Flow;
    BattleEventPublisher& m_EventPublisher;
};

}
