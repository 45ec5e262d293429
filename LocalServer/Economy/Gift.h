#pragma once

#include "Economy/RewardsPageDTO.h"
#include "Events/OlvexShowEvent.h"
#include "OrderedMap.h"

namespace LocalServer {

/// What a test gives a player. Scores and amounts come on top of what there is.
struct Gift
{
    /// The player's `UserInfo::Id`.
    int UserId = 0;
    OlvexApp::OrderedMap<OlvexApp::EResourceType, int> Resources{};
    OlvexApp::OrderedMap<OlvexApp::ERoadType, int> Scores{};
    std::vector<int> Cards{};
    std::vector<QString> PrintedCards{};
    std::vector<OlvexApp::RewardsPageDTO> RewardPages{};
    /// Brings points in the contests.
    std::vector<OlvexApp::EOlvexShowEventActions> Actions{};
    /// All that comes out of the packs that the player opens next, in this order.
    std::vector<int> NextCards{};
};
BOOST_DESCRIBE_STRUCT(Gift, (),
                      (UserId, Resources, Scores, Cards, PrintedCards, RewardPages, Actions, NextCards))

}
