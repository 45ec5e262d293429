#pragma once

#include "Economy/CardPacksClaimDTO.h"
#include "Economy/Numbers.h"
#include "Economy/PlayerEconomy.h"
#include "Economy/RoadDTO.h"

#include <algorithm>
#include <functional>
#include <optional>

/// The three roads as a player sees them.
namespace LocalServer {

/// The number of the last level that the score has reached.
template <class Levels, class Start = std::identity>
int LevelAt(const Levels& levels, int score, Start startScore = {})
{
    const auto isReached = [score](int start) { return start <= score; };
    return int(std::ranges::count_if(levels, isReached, startScore));
}

int ArenaAt(int trophies);
int ArenaOf(const PlayerEconomy& economy);
/// Counts from 1, which players know as VIP 0.
int VipLevelOf(const PlayerEconomy& economy);

OlvexApp::RoadDTO<OlvexApp::TrophyLevelDTO> TrophyRoadFor(const PlayerEconomy& economy);
OlvexApp::RoadDTO<OlvexApp::UserLevelDTO> LevelRoadFor(const PlayerEconomy& economy);
OlvexApp::RoadDTO<OlvexApp::VipLevelDTO> VipRoadFor(const PlayerEconomy& economy);

struct RoadRewardClaim
{
    OlvexApp::ERoadType RoadType{};
    int RewardId = 0;
};
BOOST_DESCRIBE_STRUCT(RoadRewardClaim, (), (RoadType, RewardId))

std::optional<OlvexApp::CardPacksClaimDTO> ClaimRoadReward(PlayerEconomy& economy,
                                                           const RoadRewardClaim& claim);

}
