#pragma once

#include "Economy/BattleRewardsSummary.h"
#include "Economy/DailyRewardsDTO.h"
#include "Economy/PlayerEconomy.h"

/// What renews each day at midnight in Tehran.
namespace LocalServer {

OlvexApp::DailyRewardsDTO DailyRewardsFor(const PlayerEconomy& economy);

struct DailyRewardClaim
{
    int RewardId = 0;
};
BOOST_DESCRIBE_STRUCT(DailyRewardClaim, (), (RewardId))

/// Also pays a slot of the day before, whose claim may have come late.
OlvexApp::ClaimDailyRewardOfferResponse ClaimDailyReward(PlayerEconomy& economy,
                                                         const DailyRewardClaim& claim);

OlvexApp::BattleRewardsSummary BattleRewardsFor(const PlayerEconomy& economy);
void UseRewardableBattle(PlayerEconomy& economy);

}
