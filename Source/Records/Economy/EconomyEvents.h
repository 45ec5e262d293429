#pragma once

#include "Economy/RewardDTO.h"

#include <memory>

namespace OlvexApp {

struct RoadLevelChangedEvent
{
    ERoadType RoadType;
    int NewLevel;
};

struct RewardClaimedEvent
{
    /// `Invalid` for an item of a reward page.
    ERoadType Road;
    std::shared_ptr<RewardDTO> Reward;
    bool NewCards;
};

struct OlvexShowScoreUpdatedEvent
{
    EOlvexShowEventType EventType;
};

struct OlvexShowScoreGainEvent
{
    int Amount;
    EOlvexShowEventType EventType;
};

}
