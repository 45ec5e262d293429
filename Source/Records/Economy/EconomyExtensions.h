#pragma once

#include "Economy/EconomySettingsDTO.h"
#include "Economy/RoadDTO.h"
#include "Economy/WalletDTO.h"

namespace OlvexApp::EconomyExtensions {

/// Null, with an error in the log, when the server's road lacks the player's level.
std::shared_ptr<LevelDTO> GetUserLevelDTO(const IRoadDTO& road);

bool HasClaimableReward(const IRoadDTO& road);

/// 0 for a type that isn't a token.
int GetToken(const WalletDTO& wallet, EResourceType type);

/// The level that unlocks a token; 0 for everything else.
int GetResourceUnlockLevel(const EconomySettingsDTO& settings, EResourceType type);
int GetResourceUnlockLevel(const EconomySettingsDTO& settings, EScoreElement element);

/// The number of the level that the score reaches.
int GetRoadScoreLevel(const IRoadDTO& road, int score);

template <class T>
std::shared_ptr<T> GetRoadScoreLevelData(const RoadDTO<T>& road, int score)
{
    const int number = GetRoadScoreLevel(road, score);
    for (const std::shared_ptr<T>& level : road.Levels)
        if (level->No == number) return level;
    return nullptr;
}

/// Throws for a reward that is no resource.
EResourceType ToResourceType(ERewardType rewardType);

/// The counter that shows this resource.
std::optional<EScoreElement> ToScoreElement(EResourceType type);
/// The counters that show `AllResources`, in the same order.
std::array<EScoreElement, AllResources.size()> ResourceElements();
/// None for a counter that shows no resource.
std::optional<EResourceType> ResourceOf(EScoreElement element);

}
