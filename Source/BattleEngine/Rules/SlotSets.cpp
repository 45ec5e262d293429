#include "Rules/SlotSets.h"

namespace BattleEngine::SlotSets {

SlotSet GetPositionalTargetingSlotSet(Positional positional)
{
    switch (positional) {
    case Positional::LeftLane: return LeftLane;
    case Positional::RightLane: return RightLane;
    case Positional::BothLanes: return BothLanes;
    case Positional::Wingers: return Wingers;
    case Positional::LeftWing: return LF1;
    case Positional::RightWing: return RF3;
    case Positional::Fullbacks: return FullBacks;
    case Positional::LeftBack: return LB4;
    case Positional::RightBack: return RB6;
    case Positional::CenterLane: return CenterLane;
    case Positional::CenterFront: return CF2;
    case Positional::CenterSupport: return CB5;
    case Positional::FrontRow: return FrontRow;
    case Positional::SupportRow: return SupportRow;
    case Positional::All: return AllButGk;
    }
    return {};
}

}
