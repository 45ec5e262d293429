#pragma once

#include "Contracts/Enumerations.h"
#include "Rules/SlotSet.h"

#include <QString>

/// How the slots of one side lie to one another. Every slot faces the slot of the same number on the other
/// side, so the same sets find the enemy's slots.
namespace BattleEngine::SlotRelatives {

SlotSet SameRow(int slotNumber);
SlotSet SameLane(int slotNumber);

/// The neighbours in front, behind, to the left and to the right.
SlotSet Adjacent(int slotNumber);
/// The diagonal neighbours as well.
SlotSet AllNeighbors(int slotNumber);

/// Whether a card on `slotNumber` can pass the ball to `target`, or move there. A long pass or move reaches
/// every slot except the goalkeeper's.
bool IsPassAdjacent(int slotNumber, int target, bool isLongPass);
bool IsMoveAdjacent(int slotNumber, int target, bool isLongMove);

/// The slots that an ability aims at from the slot of its card, on the card's side and on the enemy's. The
/// set is empty for an unknown `relative`.
SlotSet GetMyTeamRelativeTargetingSlotSet(int slotNumber, MyTeamRelative relative);
SlotSet GetEnemyTeamRelativeTargetingSlotSet(int slotNumber, EnemyTeamRelative relative);

/// For people who read logs: lists the neighbours, the row and the lane of a slot.
QString MyTeamToString(TeamId teamId, int slotNumber);
QString EnemyTeamToString(TeamId teamId, int slotNumber);

}
