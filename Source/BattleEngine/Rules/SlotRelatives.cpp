#include "Rules/SlotRelatives.h"

#include "Rules/SlotSets.h"

#include <array>

namespace BattleEngine::SlotRelatives {

namespace {

using namespace SlotSets;

/// What lies next to each slot, from `LF1` to `CK7`.
using Neighbors = std::array<SlotSet, 7>;

constexpr SlotSet Nobody;
constexpr Neighbors InFrontOf = {Nobody, Nobody, Nobody, LF1, CF2, RF3, Nobody};
constexpr Neighbors Behind = {LB4, CB5, RB6, Nobody, Nobody, Nobody, Nobody};
constexpr Neighbors ToTheLeft = {Nobody, LF1, CF2, Nobody, LB4, CB5, Nobody};
constexpr Neighbors ToTheRight = {CF2, RF3, Nobody, CB5, RB6, Nobody, Nobody};
constexpr Neighbors Diagonal = {CB5, LB4 | RB6, CB5, CF2, LF1 | RF3, CF2, Nobody};

}

SlotSet SameRow(int slotNumber)
{
    for (const SlotSet row : {FrontRow, SupportRow})
        if (row.Contains(slotNumber)) return row;
    return Goalkeeper;
}

SlotSet SameLane(int slotNumber)
{
    for (const SlotSet lane : {LeftLane, CenterLane, RightLane})
        if (lane.Contains(slotNumber)) return lane;
    return Goalkeeper;
}

SlotSet Adjacent(int slotNumber)
{
    return InFrontOf[slotNumber] | Behind[slotNumber] | ToTheLeft[slotNumber] | ToTheRight[slotNumber];
}

SlotSet AllNeighbors(int slotNumber) { return Adjacent(slotNumber) | Diagonal[slotNumber]; }

bool IsPassAdjacent(int slotNumber, int target, bool isLongPass)
{
    return (isLongPass ? AllButGk : AllNeighbors(slotNumber)).Contains(target);
}

bool IsMoveAdjacent(int slotNumber, int target, bool isLongMove)
{
    return (isLongMove ? AllButGk : Adjacent(slotNumber)).Contains(target);
}

SlotSet GetMyTeamRelativeTargetingSlotSet(int slotNumber, MyTeamRelative relative)
{
    switch (relative) {
    case MyTeamRelative::ToTheLeft: return ToTheLeft[slotNumber];
    case MyTeamRelative::ToTheRight: return ToTheRight[slotNumber];
    case MyTeamRelative::Adjacent: return Adjacent(slotNumber);
    case MyTeamRelative::Behind: return Behind[slotNumber];
    case MyTeamRelative::InFrontOf: return InFrontOf[slotNumber];
    case MyTeamRelative::SameRow: return SameRow(slotNumber);
    case MyTeamRelative::SameLane: return SameLane(slotNumber);
    case MyTeamRelative::Self: return SlotSet::Of(slotNumber);
    }
    return {};
}

SlotSet GetEnemyTeamRelativeTargetingSlotSet(int slotNumber, EnemyTeamRelative relative)
{
    switch (relative) {
    case EnemyTeamRelative::AcrossMe: return SlotSet::Of(slotNumber);
    case EnemyTeamRelative::SameRow: return SameRow(slotNumber);
    case EnemyTeamRelative::SameLane: return SameLane(slotNumber);
    }
    return {};
}

}
