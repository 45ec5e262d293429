#pragma once

#include "Economy/RewardDTO.h"

#include <memory>

namespace OlvexApp {

struct RoadLevelChangedEvent
{
    ERoadType RoadType;
    int NewLevel;
};

/// The wallet or a road was fetched in the background: nobody has gained or paid it here.
struct EconomyReloadedEvent
{};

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
