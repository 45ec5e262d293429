/*
 * Checks how scores open the rewards of the trophy road, and how the level road unlocks a token.
 * The tests change scores with Give and count the reward statuses in a fresh answer each time.
 * Claimable rewards follow the best score, while the level follows the current one.
 */
#include "EconomyTest.h"

#include "Economy/Numbers.h"
#include "Economy/RoadDTO.h"

using namespace LocalServer;
using namespace OlvexApp;

namespace {

class RoadTests : public EconomyTest
{
protected:
    RoadDTO<LevelDTO> Trophies() const { return Get<RoadDTO<LevelDTO>>("roads/trophy"); }

    Decimal IdleTokensB() const
    {
        // The entry must exist even while the token is locked; its rate is 0 then.
        return *Get<IdleRewardDTO>("idlerewards/info").Rates.ArenaRate.Find(EResourceType::TokenB);
    }

    static std::ptrdiff_t CountOf(const RoadDTO<LevelDTO>& road, ERewardStatus status)
    {
        return std::ranges::count(road.Rewards, status, [](const auto& reward) { return reward->Status; });
    }
};

}

TEST_F(RoadTests, KeepRewardsOpenThatTheBestScoreHasReached)
{
    const std::ptrdiff_t before = CountOf(Trophies(), ERewardStatus::Claimable);
    Give({.Scores = {{ERoadType::Trophy, 120}}});
    const std::ptrdiff_t reached = CountOf(Trophies(), ERewardStatus::Claimable);
    EXPECT_GT(reached, before);
    EXPECT_EQ(Trophies().UserLevel, 2);

    // 120 - 110 leaves a current score of 10 and takes the level from 2 back to 1, but the maximum
    // stays 120 and keeps the rewards open.
    Give({.Scores = {{ERoadType::Trophy, -110}}});
    EXPECT_EQ(CountOf(Trophies(), ERewardStatus::Claimable), reached);
    EXPECT_EQ(Trophies().UserLevel, 1);
    EXPECT_EQ(Trophies().UserCurrentScore, 10);
    EXPECT_EQ(Trophies().UserMaximumScore, 120);
}

TEST_F(RoadTests, UnlockATokenAndItsRewardsAtOneLevel)
{
    Give({.Resources = {{EResourceType::TokenB, 5}}, .Scores = {{ERoadType::Trophy, 5000}}});
    EXPECT_EQ(Get<WalletDTO>("economy/wallet").TokenB, std::nullopt);
    EXPECT_EQ(IdleTokensB(), 0);
    const std::ptrdiff_t locked = CountOf(Trophies(), ERewardStatus::Locked);

    // The list counts from 0 and levels from 1, so level 3 would start at index 2. The five tokens
    // given before the unlocking are not made up for, so the wallet begins at 0.
    Give({.Scores = {{ERoadType::Level, Numbers().LevelStarts[Numbers().TokenLevels.TokenB - 1]}}});
    EXPECT_EQ(Get<WalletDTO>("economy/wallet").TokenB, 0);
    EXPECT_GT(IdleTokensB(), 0);
    EXPECT_EQ(Get<WalletDTO>("economy/wallet").TokenC, std::nullopt);
    EXPECT_LT(CountOf(Trophies(), ERewardStatus::Locked), locked);
    EXPECT_GT(CountOf(Trophies(), ERewardStatus::Locked), 0);
}
