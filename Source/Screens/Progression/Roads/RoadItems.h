#pragma once

#include "Economy/RoadDTO.h"
#include "Event.h"

namespace OlvexApp {

class RewardView;

/// What stands on a road: a level or a reward.
struct IRoadItemViewModel
{
    virtual ~IRoadItemViewModel() = default;
    /// Where on the road it stands.
    virtual int Score() const = 0;
    /// Whether both are the same level or reward, though loaded with different answers of the server.
    virtual bool IsSame(const IRoadItemViewModel& other) const = 0;
};

struct RewardViewModel : IRoadItemViewModel
{
    explicit RewardViewModel(std::shared_ptr<RewardDTO> data) : Data(std::move(data)) {}

    int Score() const override { return Data->Score; }
    bool IsSame(const IRoadItemViewModel& other) const override
    {
        const auto* const reward = dynamic_cast<const RewardViewModel*>(&other);
        return reward && reward->Data->Id == Data->Id;
    }

    /// One of the many small rewards between the important ones.
    bool IsSmall() const
    {
        return (Data->Type == ERewardType::Gold && Data->Amount <= 100) ||
               (Data->Type == ERewardType::Gem && Data->Amount <= 3);
    }

    const std::shared_ptr<RewardDTO> Data;
    /// The player's best score has reached it.
    bool ScoreUnlocked = false;
    /// With the view that was tapped.
    Event<RewardView*> Clicked;
};

using RewardViewModels = std::vector<std::shared_ptr<RewardViewModel>>;

template <class TLevelData>
struct RoadLevelViewModel : IRoadItemViewModel
{
    int Score() const override { return LevelData->StartScore; }
    bool IsSame(const IRoadItemViewModel& other) const override
    {
        const auto* const level = dynamic_cast<const RoadLevelViewModel*>(&other);
        return level && level->LevelData->No == LevelData->No;
    }

    /// The number that players see. VIP levels count from 0, the others from 1.
    int Number = 0;
    std::shared_ptr<TLevelData> LevelData;
    /// The player's level on this road.
    int UserLevel = 0;
    /// From this level to the next, in the order of their scores.
    RewardViewModels Rewards;
};

using TrophyRoadLevelViewModel = RoadLevelViewModel<TrophyLevelDTO>;
using VipRoadLevelViewModel = RoadLevelViewModel<VipLevelDTO>;
using UserLevelRoadLevelViewModel = RoadLevelViewModel<UserLevelDTO>;

}
