#include "EconomyTest.h"

using namespace LocalServer;
using namespace OlvexApp;
using namespace std::chrono_literals;

namespace {

class IdleIncomeTests : public EconomyTest
{
protected:
    IdleRewardDTO Idle() const { return Get<IdleRewardDTO>("idlerewards/info"); }

    /// Also begins a new cycle.
    int ClaimGold(TimeSpan elapsed)
    {
        const auto claimed = Post<ClaimedIdleRewardDTO>("idlerewards/claim",
                                                        JsonHelper::SerializeUTF8(IdleRewardClaim{elapsed}));
        return *claimed.Amount.Find(EResourceType::Gold);
    }

    Decimal GoldPerMinute() const { return *Idle().Rates.ArenaRate.Find(EResourceType::Gold); }
};

}

TEST_F(IdleIncomeTests, PaysEachWholeMinuteThatTheClientHasCounted)
{
    struct Claim
    {
        TimeSpan Elapsed;
        int PaidMinutes;
    };
    for (const Claim claim : {Claim{TimeSpan(6'590'000'000), 10}, Claim{TimeSpan(6'600'000'000), 11},
                              // A clock that is far behind, and two that are wrong.
                              Claim{61s, 1}, Claim{20min, 11}, Claim{-5min, 0}}) {
        ClaimGold(0s);
        Served.Clock.Move(10min + 59s);
        EXPECT_EQ(*Idle().ClaimableAmount.Find(EResourceType::Gold), GoldPerMinute() * 10);
        Served.Clock.Move(2s);
        EXPECT_EQ(ClaimGold(claim.Elapsed), static_cast<int>(GoldPerMinute() * claim.PaidMinutes));
        EXPECT_LT(Idle().ElapsedTicks(), 1min);
    }
}

TEST_F(IdleIncomeTests, GrowsFasterFromANewArenaOnUntilTheCycleEnds)
{
    ClaimGold(0s);
    const Decimal slow = GoldPerMinute();
    Served.Clock.Move(1h);
    Give({.Scores = {{ERoadType::Trophy, 1000}}});
    const Decimal fast = GoldPerMinute();
    EXPECT_GT(fast, slow);
    Served.Clock.Move(20h);
    EXPECT_EQ(Idle().RemainingTicks, 0s);
    EXPECT_EQ(*Idle().ClaimableAmount.Find(EResourceType::Gold), slow * 60 + fast * 420);
    EXPECT_EQ(ClaimGold(8h), static_cast<int>(slow * 60 + fast * 420));
}
