#pragma once

#include "Contracts/Enumerations.h"
#include "Rules/SlotSet.h"

/// The named groups of slots. They are the same for both sides.
namespace BattleEngine::SlotSets {

inline constexpr SlotSet LF1 = SlotSet::Of(0);
inline constexpr SlotSet CF2 = SlotSet::Of(1);
inline constexpr SlotSet RF3 = SlotSet::Of(2);
inline constexpr SlotSet LB4 = SlotSet::Of(3);
inline constexpr SlotSet CB5 = SlotSet::Of(4);
inline constexpr SlotSet RB6 = SlotSet::Of(5);
inline constexpr SlotSet CK7 = SlotSet::Of(6);

inline constexpr SlotSet FrontRow = LF1 | CF2 | RF3;
inline constexpr SlotSet SupportRow = LB4 | CB5 | RB6;
inline constexpr SlotSet Goalkeeper = CK7;
inline constexpr SlotSet AllButGk = FrontRow | SupportRow;

inline constexpr SlotSet LeftLane = LF1 | LB4;
inline constexpr SlotSet CenterLane = CF2 | CB5;
inline constexpr SlotSet RightLane = RF3 | RB6;
inline constexpr SlotSet BothLanes = LeftLane | RightLane;

inline constexpr SlotSet Wingers = LF1 | RF3;
inline constexpr SlotSet FullBacks = LB4 | RB6;

/// The slots that an ability aims at by name. The set is empty for an unknown `positional`.
SlotSet GetPositionalTargetingSlotSet(Positional positional);

}
