#pragma once

#include "Contracts/UpdateFlowRequestDto.h"

namespace BattleEngine {

class BattleEventPublisher;

using TurnInfo = UpdateFlowRequestDto::TurnInfoDto;

/// Where the battle stands: its phase, its round and its turn. The moderator moves it; only the end of a
/// player's own turn is known here first.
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
    /// Also true right after the turn has ended.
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
