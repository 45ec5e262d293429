/*
 * Sorts reward types into frame pages with one switch, which the overload for resource types
 * shares.
 */
#pragma once

#include "Economy/EconomyEnumerations.h"

/// How precious a reward is, as the page of its frame: 0, 1 or 2, and -1 for none.
namespace OlvexApp::RewardRarityPageHelper {

constexpr int GetPage(ERewardType type)
{
    switch (type) {
    case ERewardType::Gold:
    case ERewardType::TokenA:
    case ERewardType::Instant: return 0;
    case ERewardType::Gem:
    case ERewardType::TokenB: return 1;
    case ERewardType::TokenC:
    case ERewardType::CardPack:
    case ERewardType::OlvexShowWeeklyScore:
    case ERewardType::OlvexShowSeasonalScore:
    case ERewardType::WorldCupWeeklyScore:
    case ERewardType::WorldCupSeasonalScore: return 2;
    case ERewardType::NotSet:
    case ERewardType::SingleCard: break;
    }
    // Values that match no case end here too, as the switch has no default.
    return -1;
}

// Checked before the cast, so that a type that is no resource gives -1 without reaching the
// switch.
constexpr int GetPage(EResourceType type) { return IsResource(type) ? GetPage(ERewardType(type)) : -1; }

}
