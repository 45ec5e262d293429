#pragma once

#include "Economy/Economies.h"
#include "Http/Router.h"

namespace LocalServer {

/// What a test gives a player. Scores and amounts are added to what there is.
struct Gift
{
    int UserId = 0;
    OlvexApp::OrderedMap<OlvexApp::EResourceType, int> Resources{};
    OlvexApp::OrderedMap<OlvexApp::ERoadType, int> Scores{};
    std::vector<int> Cards{};
    std::vector<QString> PrintedCards{};
    std::vector<OlvexApp::RewardsPageDTO> RewardPages{};
    /// What comes out of the next packs that are opened together.
    std::vector<int> NextCards{};
};
BOOST_DESCRIBE_STRUCT(Gift, (), (UserId, Resources, Scores, Cards, PrintedCards, RewardPages, NextCards))

void AddEconomyControl(Router& router, const Economies& economies);

}
