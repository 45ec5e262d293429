#pragma once

#include "Economy/RewardDTO.h"

#include <memory>

namespace OlvexApp {

struct RoadLevelChangedEvent
{
    ERoadType RoadType;
    int NewLevel;
};

/// The wallet or a road was fetched in the background. The change doesn't come from a reward or a payment on
/// this device.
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
