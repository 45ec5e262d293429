#pragma once

#include <memory>

namespace OlvexApp {

struct MatchStartEvent;

/// What `BattleSync` needs of the battle screen.
class IBattleStage
{
public:
    virtual ~IBattleStage() = default;

    /// The battle was loaded again and goes on from this state.
    virtual void Setup(const MatchStartEvent& battle) = 0;
    /// The player can touch nothing until the returned object is released.
    virtual std::shared_ptr<const void> BlockInteraction() = 0;
    virtual void ShowDisconnection(bool isDisconnected) = 0;
};

}
