#pragma once

#include "Contracts/Enumerations.h"
#include "DateTime.h"

#include <QString>

#include <boost/describe/class.hpp>

#include <optional>

namespace BattleEngine {

struct TurnInfoDto
{
    int CurrentPlayerId = 0;
    int CurrentTurnNumber = 0;
    /// In seconds.
    float CurrentTurnTotalTime = 0;
    OlvexApp::DateTime CurrentTurnStartTime;
    bool IsFinished = false;
    /// The player can do nothing in this turn. It is only a short pause.
    bool IsNoAction = false;

    QString ToString() const;
};
BOOST_DESCRIBE_STRUCT(TurnInfoDto, (),
                      (CurrentPlayerId, CurrentTurnNumber, CurrentTurnTotalTime, CurrentTurnStartTime,
                       IsFinished, IsNoAction))

/// Where the battle stands: its phase, its round and, once a turn has been set up, the running or last turn.
struct UpdateFlowRequestDto
{
    BattleFlowPhase BattlePhase{};
    int RoundNumber = 0;
    std::optional<TurnInfoDto> TurnInfo;

    QString ToString() const;
};
BOOST_DESCRIBE_STRUCT(UpdateFlowRequestDto, (), (BattlePhase, RoundNumber, TurnInfo))

}
