#pragma once

#include "Battle/BattleRunnerChannel.h"

namespace OlvexApp {

/// What the battle screen shows when the battle changes under it.
class IBattleStage
{
public:
    virtual ~IBattleStage() = default;

    /// The battle was loaded anew and goes on from this state.
    virtual void Setup(const MatchStartEvent& battle) = 0;
    /// While it is being loaded, the player can touch nothing.
    virtual void BlockInteraction(bool isBlocked) = 0;
    virtual void ShowDisconnection(bool isDisconnected) = 0;
};

}
