#pragma once

#include "Contracts/Enumerations.h"

#include <optional>

namespace BattleEngine {

/// Where the ball is: with a card on its slot, or on the middle of the board, where the idle carrier holds
/// it.
struct TheBallDto
{
    int BallCarrierId = 0;
    std::optional<SlotId> BallSlotId;
};

}
