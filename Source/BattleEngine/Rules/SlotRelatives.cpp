#include "Rules/SlotRelatives.h"

#include "EnumNames.h"
#include "Rules/SlotIdUtils.h"
#include "Rules/SlotSets.h"

#include <QStringList>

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

/// What lies next to a neighbour: the slot in front of the one to the left, for instance.
SlotSet NextTo(SlotSet neighbor, const Neighbors& neighbors)
{
    return neighbor.IsEmpty() ? Nobody : neighbors[*neighbor.begin()];
}

struct Relation
{
    const char* Name;
    SlotSet Slots;
    bool IsList = false;
};

/// "Front: ALF0" and "Adjacent: [ALF0, ACB4]", each on its line.
QString ToLines(TeamId teamId, std::initializer_list<Relation> relations)
{
    QString lines;
    for (const auto& [name, slotNumbers, isList] : relations) {
        QStringList slotNames;
        for (const int slotNumber : slotNumbers)
            slotNames += OlvexApp::EnumName(SlotIdUtils::ToSlotId(teamId, slotNumber));
        lines += name + QString(":");
        if (!slotNumbers.IsEmpty()) lines += QString(isList ? " [%1]" : " %1").arg(slotNames.join(", "));
        lines += "\r\n";
    }
    return lines;
}

QString Heading(TeamId teamId, int slotNumber, const char* side)
{
    return QStringLiteral("I'm slot %1, %2 Team Relatives are as follows:\r\n")
        .arg(OlvexApp::EnumName(SlotIdUtils::ToSlotId(teamId, slotNumber)), side);
}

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

QString MyTeamToString(TeamId teamId, int slotNumber)
{
    const SlotSet left = ToTheLeft[slotNumber];
    const SlotSet right = ToTheRight[slotNumber];
    return Heading(teamId, slotNumber, "My") +
           ToLines(teamId, {{"Self", SlotSet::Of(slotNumber)},
                            {"Gk Slot", CK7},
                            {"Same Row", SameRow(slotNumber), true},
                            {"Same Lane", SameLane(slotNumber), true},
                            {"Adjacent", Adjacent(slotNumber), true},
                            {"Diagonal", Diagonal[slotNumber], true},
                            {"All Neighbors", AllNeighbors(slotNumber), true},
                            {"Front", InFrontOf[slotNumber]},
                            {"Right", right},
                            {"Behind", Behind[slotNumber]},
                            {"Left", left},
                            {"Front Right", NextTo(right, InFrontOf)},
                            {"Behind Right", NextTo(right, Behind)},
                            {"Behind Left", NextTo(left, Behind)},
                            {"Front Left", NextTo(left, InFrontOf)}});
}

QString EnemyTeamToString(TeamId teamId, int slotNumber)
{
    const TeamId enemy = teamId == TeamId::A ? TeamId::B : TeamId::A;
    const SlotSet across = SlotSet::Of(slotNumber);
    return Heading(teamId, slotNumber, "Enemy") + '\t' + ToLines(teamId, {{"Self", across}}) +
           ToLines(enemy, {{"Enemy Across", across},
                           {"Enemy Same Row", SameRow(slotNumber), true},
                           {"Enemy Same Lane", SameLane(slotNumber), true}});
}

}
