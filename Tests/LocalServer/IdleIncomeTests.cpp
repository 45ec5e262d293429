/*
 * Moves the test clock and claims idle income over the REST endpoints, checking what is paid
 * against the rates that the server shows. A test first claims with zero elapsed time, so that a
 * new cycle begins at a known moment, and then moves the clock. Amounts stay Decimal until they
 * are paid, because a payment is cut to whole units.
 */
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
    Amounts Claim(TimeSpan elapsed)
    {
        const QByteArray claim = JsonHelper::SerializeUTF8(IdleRewardClaim{elapsed});
        return Post<ClaimedIdleRewardDTO>("idlerewards/claim", claim).Amount;
    }
    int ClaimGold(TimeSpan elapsed) { return *Claim(elapsed).Find(EResourceType::Gold); }
    Decimal ClaimableGold() const { return *Idle().ClaimableAmount.Find(EResourceType::Gold); }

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
    // A tick is 100 ns, so 6,590,000,000 ticks are 659 s, or 10 whole minutes, and 6,600,000,000
    // are exactly 11. By then the server's clock has moved 11min 1s, which caps the claim of 20min
    // at 11; a negative time pays for no minute.
    for (const Claim claim : {Claim{TimeSpan(6'590'000'000), 10}, Claim{TimeSpan(6'600'000'000), 11},
                              // A clock that is far behind, and two that are wrong.
                              Claim{61s, 1}, Claim{20min, 11}, Claim{-5min, 0}}) {
        ClaimGold(0s);
        const Decimal left = ClaimableGold();
        Served.Clock.Move(10min + 59s);
        EXPECT_EQ(ClaimableGold(), left + GoldPerMinute() * 10);
        Served.Clock.Move(2s);
        EXPECT_EQ(ClaimGold(claim.Elapsed), static_cast<int>(left + GoldPerMinute() * claim.PaidMinutes));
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
    // The cycle lasts 8h, or 480 minutes: 60 pass at the old rate and 420 at the new one, although
    // the clock moves on for 20h.
    EXPECT_EQ(ClaimableGold(), slow * 60 + fast * 420);
    EXPECT_EQ(ClaimGold(8h), static_cast<int>(slow * 60 + fast * 420));
}

TEST_F(IdleIncomeTests, PaysAsMuchWhenItIsClaimedEachHour)
{
    Claim(0s);
    Amounts paid;
    for (int hour = 0; hour < 8; ++hour) {
        Served.Clock.Move(1h);
        for (const auto& [resource, amount] : Claim(1h)) paid[resource] += amount;
    }
    EXPECT_GT(paid[EResourceType::TokenA], 0);
    // Eight claims must add up to 480 minutes cut once, so the fraction left by each claim has to
    // be kept for the next.
    for (const auto& [resource, rate] : Idle().Rates.ArenaRate)
        EXPECT_EQ(paid[resource], static_cast<int>(rate * 480));
}
