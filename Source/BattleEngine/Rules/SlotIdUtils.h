#pragma once

#include "Contracts/Enumerations.h"

/// What a slot id says about its slot. An id that names no slot throws.
namespace BattleEngine::SlotIdUtils {

SlotType ToSlotType(SlotId slotId);
SlotLane ToSlotLane(SlotId slotId);
/// 0 to 6 within the side: forwards, backs, goalkeeper, each row from left to right.
int ToSlotNumber(SlotId slotId);

SlotId ToSlotId(TeamId teamId, int slotNumber);

}
