#pragma once

#include <memory>

namespace OlvexApp {

struct MatchStartEvent;

/// What the battle screen shows when the battle changes under it.
class IBattleStage
{
public:
    virtual ~IBattleStage() = default;

    /// The battle was loaded anew and goes on from this state.
    virtual void Setup(const MatchStartEvent& battle) = 0;
    /// The player can touch nothing until the answer is let go.
    virtual std::shared_ptr<const void> BlockInteraction() = 0;
    virtual void ShowDisconnection(bool isDisconnected) = 0;
};

}
