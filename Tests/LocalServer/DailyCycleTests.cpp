#include "EconomyTest.h"

#include "Economy/DailyCycle.h"

using namespace LocalServer;
using namespace OlvexApp;
using namespace std::chrono_literals;

TEST_F(EconomyTest, RenewsTheDailySlotsAtMidnightInTehran)
{
    const auto daily = [&] { return Get<DailyRewardsDTO>("dailyrewards/info"); };
    const int slot = daily().Offers.front()->Id;
    Post<ClaimDailyRewardOfferResponse>("dailyrewards/claim",
                                        JsonHelper::SerializeUTF8(DailyRewardClaim{slot}));

    const DateTime renewal = Get<BattleRewardsSummary>("battlerewards/summary").NextCycleResetTime;
    EXPECT_EQ(renewal.time_since_epoch() % 24h, 20h + 30min);
    const auto seconds = std::chrono::floor<std::chrono::seconds>(daily().RemainingTime);
    EXPECT_LE(std::chrono::abs(renewal - Served.Clock.Now() - seconds), 2s);

    Served.Clock.Move(seconds - 10s);
    EXPECT_EQ(daily().Offers.front()->Id, slot);
    EXPECT_EQ(daily().Offers.front()->Status, ERewardStatus::Claimed);
    Served.Clock.Move(20s);
    EXPECT_NE(daily().Offers.front()->Id, slot);
    EXPECT_EQ(daily().Offers.front()->Status, ERewardStatus::Claimable);
    EXPECT_GT(daily().RemainingTime, 23h);
}
