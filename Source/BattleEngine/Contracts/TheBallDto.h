#pragma once

#include "Contracts/Enumerations.h"

#include <optional>

namespace BattleEngine {

/// Where the ball is: with a card on its slot, or in the middle of the board. There, the carrier's id is
/// `TheBall::IdleCarrierId`, and the slot is empty.
struct TheBallDto
{
    int BallCarrierId = 0;
    std::optional<SlotId> BallSlotId;
};

}
