/*
 * Follows the daily reward slots through a claim, a renewal and a rise of the VIP level. Both
 * tests use the economy fixture directly and read the state anew through the endpoint after each
 * step.
 */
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
    // 20:30 UTC is midnight at UTC+3:30.
    EXPECT_EQ(renewal.time_since_epoch() % 24h, 20h + 30min);
    const auto seconds = std::chrono::floor<std::chrono::seconds>(daily().RemainingTime);
    // The two times come from separate requests and one is cut to whole seconds, hence the
    // tolerance.
    EXPECT_LE(std::chrono::abs(renewal - Served.Clock.Now() - seconds), 2s);

    // The clock stops ten seconds before the renewal and then ten seconds after it. The offer's id
    // tells the two days apart.
    Served.Clock.Move(seconds - 10s);
    EXPECT_EQ(daily().Offers.front()->Id, slot);
    EXPECT_EQ(daily().Offers.front()->Status, ERewardStatus::Claimed);
    Served.Clock.Move(20s);
    EXPECT_NE(daily().Offers.front()->Id, slot);
    EXPECT_EQ(daily().Offers.front()->Status, ERewardStatus::Claimable);
    EXPECT_GT(daily().RemainingTime, 23h);
}

TEST_F(EconomyTest, KeepsTheAmountOfAClaimedSlotWhenTheVipLevelRises)
{
    const auto amounts = [&] {
        const auto offers = Get<DailyRewardsDTO>("dailyrewards/info").Offers;
        // The first offer gets claimed and the fifth stays open.
        return std::pair(offers.front()->TotalAmount(), offers[4]->TotalAmount());
    };
    const auto [claimed, other] = amounts();
    const int slot = Get<DailyRewardsDTO>("dailyrewards/info").Offers.front()->Id;
    Post<ClaimDailyRewardOfferResponse>("dailyrewards/claim",
                                        JsonHelper::SerializeUTF8(DailyRewardClaim{slot}));
    Give({.Scores = {{ERoadType::Vip, 10}}});
    // The new VIP level adds 50 to the open offer, while the claimed one keeps the amount it was
    // paid with.
    EXPECT_EQ(amounts(), std::pair(claimed, other + 50));
}
