#include "EconomyTest.h"

using namespace LocalServer;
using namespace OlvexApp;
using namespace std::chrono_literals;

namespace {

class IdleIncomeTests : public EconomyTest
{
protected:
    /// Begins a new cycle on the way.
    int ClaimGold(TimeSpan elapsed)
    {
        const auto claimed = Post<ClaimedIdleRewardDTO>("idlerewards/claim",
                                                        JsonHelper::SerializeUTF8(IdleRewardClaim{elapsed}));
        return *claimed.Amount.Find(EResourceType::Gold);
    }
};

}

TEST_F(IdleIncomeTests, PaysEachWholeMinuteThatTheClientHasCounted)
{
    struct Claim
    {
        TimeSpan Elapsed;
        int Gold;
    };
    for (const Claim claim : {Claim{TimeSpan(6'590'000'000), 10}, Claim{TimeSpan(6'600'000'000), 11},
                              // A clock that is far behind, and two that are wrong.
                              Claim{61s, 1}, Claim{12min, 11}, Claim{-5min, 0}}) {
        ClaimGold(0s);
        Served.Clock.Move(10min + 59s);
        const auto shown = Get<IdleRewardDTO>("idlerewards/info");
        EXPECT_EQ(*shown.ClaimableAmount.Find(EResourceType::Gold), Decimal("10.5"));
        Served.Clock.Move(2s);
        EXPECT_EQ(ClaimGold(claim.Elapsed), claim.Gold);
        EXPECT_LT(Get<IdleRewardDTO>("idlerewards/info").ElapsedTicks(), 1min);
    }
}

TEST_F(IdleIncomeTests, GrowsFasterFromANewArenaOnUntilTheCycleEnds)
{
    ClaimGold(0s);
    Served.Clock.Move(1h);
    Give({.Scores = {{ERoadType::Trophy, 250}}});
    Served.Clock.Move(20h);
    const auto shown = Get<IdleRewardDTO>("idlerewards/info");
    EXPECT_EQ(shown.RemainingTicks, 0s);
    EXPECT_EQ(*shown.ClaimableAmount.Find(EResourceType::Gold), Decimal("1.05") * 60 + Decimal("1.4") * 420);
    EXPECT_EQ(ClaimGold(8h), 651);
}
