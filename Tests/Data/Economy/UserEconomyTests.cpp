/*
 * Runs the player's economy against a test server and a hand-driven timer. The idle income tests
 * need no server: WithIncome builds an economy around one reward record, and Timer::Update moves
 * that record on. The EconomyTest cases fetch roads and the wallet, and read the outcome from the
 * server's list of calls, the events, the dialogs and the analytics lines. A recorder or a planned
 * answer must be in place before the fetch that it concerns.
 */
#include "Analytics/Analytics.h"
#include "AnalyticsRecorder.h"
#include "DialogRecorder.h"
#include "EconomyTest.h"
#include "Networking/HttpRequest.h"
#include "Networking/RestAPI.h"
#include "Timer.h"

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

static std::shared_ptr<UserEconomy> WithIncome(const IdleRewardDTO& reward)
{
    const auto economy = UserEconomy::Mock({}, {}, {}, {});
    economy->IdleReward = std::make_shared<IdleRewardDTO>(reward);
    // Only a copy has a timer.
    return UserEconomy::Clone(*economy);
}

TEST(IdleIncomeTest, GrowsWithEachWholeMinuteOfTheCycle)
{
    const auto economy =
        WithIncome({.Rates = {.ArenaRate = {{EResourceType::Gold, 2}, {EResourceType::Gem, 1}},
                              .VipRate = {{EResourceType::Gold, Decimal("0.5")}}},
                    .ClaimableAmount = {{EResourceType::Gold, 10}},
                    .CycleTotalTicks = 1h,
                    .RemainingTicks = 59min + 1400ms});
    const IdleRewardDTO& reward = *economy->IdleReward;
    int updates = 0;
    QObject life;
    EventHub<DataUpdatedEvent<std::shared_ptr<IdleRewardDTO>>>::Subscribe(
        {&life, [&](const auto&) { ++updates; }});

    // The minute under way has 1.4 s left, so the first second pays nothing, and the next one
    // completes it and pays 2 + 0.5 = 2.5 gold. The hour's 60 minutes pay 150 in all, hence 160,
    // and the last frame adds nothing as no time remains. Gems have a rate too, yet the expected
    // amount holds gold alone.
    const struct
    {
        double Frame;
        const char* Gold;
        TimeSpan Remaining;
    } frames[]{{1, "10", 59min + 400ms},
               {1, "12.5", 58min + 59400ms},
               {61, "15", 57min + 58400ms},
               {3600, "160", 0s},
               {60, "160", 0s}};
    for (const auto& [seconds, gold, remaining] : frames) {
        Timer::Update(seconds);
        EXPECT_EQ(reward.ClaimableAmount,
                  (OrderedMap<EResourceType, Decimal>{{EResourceType::Gold, Decimal(gold)}}));
        EXPECT_EQ(reward.RemainingTicks, remaining);
    }
    // One update for each second, even inside a long frame: the 3600 s frame begins with 57 min
    // 58.4 s left and gives 57 * 60 + 59, the last part of a second included. The frame at zero
    // gives none.
    EXPECT_EQ(updates, 1 + 1 + 61 + 57 * 60 + 59);

    economy->IdleReward->RemainingTicks = 1h;
    // Disposal must stop the countdown: the second that follows leaves the full hour untouched.
    economy->Dispose();
    Timer::Update(1);
    EXPECT_EQ(reward.RemainingTicks, TimeSpan(1h));
}

TEST(IdleIncomeTest, PaysWholeAmountsOfExactRates)
{
    IdleRewardDTO income;
    income.Rates.ArenaRate = {{EResourceType::Gold, Decimal("0.1")}};
    income.Rates.VipRate = {{EResourceType::TokenA, Decimal("0.008")},
                            {EResourceType::Gold, Decimal("0.35")},
                            {EResourceType::Gem, Decimal("0.01")}};
    const auto economy = WithIncome(income);
    // Gold earns (0.1 + 0.35) * 120 = 54 exactly, which binary fractions could miss and cut to 53.
    // Gems are cut from 1.2 to 1, and TokenA's 0.96 falls to zero and gets no entry.
    EXPECT_EQ(economy->CalculateInstantRewards(120),
              (ResourceAmounts{{EResourceType::Gem, 1}, {EResourceType::Gold, 54}}));
}

TEST_F(EconomyTest, FetchesWhatFollowsFromANewLevel)
{
    const auto analytics = std::make_shared<AnalyticsRecorder>();
    analytics->Initialize();
    Analytics::SetClient(analytics);
    QStringList heard;
    QObject life;
    EventHub<DataUpdatedEvent<std::shared_ptr<RoadDTO<UserLevelDTO>>>>::Subscribe(
        {&life, [&](const auto& event) {
             EXPECT_EQ(event.Data, Economy().LevelRoad);
             heard += "level road";
         }});
    EventHub<RoadLevelChangedEvent>::Subscribe(
        {&life, [&](const RoadLevelChangedEvent& event) {
             heard += QStringLiteral("%1 %2").arg(EnumName(event.RoadType)).arg(event.NewLevel);
         }});
    Server.Reset();
    ResultOf(Economy().FetchLevelRoad());
    EXPECT_THAT(Calls(), ElementsAre("roads/level"));
    EXPECT_THAT(heard, ElementsAre("level road"));

    Give({.Scores = {{ERoadType::Trophy, 100}, {ERoadType::Level, 130}}});
    Server.Reset();
    heard.clear();
    ResultOf(Economy().FetchLevelRoad());
    // Both roads rise to level 2 here, and idle and daily rewards are fetched twice. The trophy
    // road's new level is announced before the player's own, although the level road was fetched
    // first.
    EXPECT_THAT(Calls(),
                ElementsAre("roads/level", "economy/wallet", "roads/trophy", "idlerewards/info",
                            "dailyrewards/info", "roads/vip", "idlerewards/info", "dailyrewards/info"));
    EXPECT_THAT(heard, ElementsAre("level road", "Trophy 2", "Level 2"));
    EXPECT_THAT(analytics->Lines(), Contains("dimension 02 Arena2"));
}

TEST_F(EconomyTest, FetchesANewArenaInTheBackgroundToItsEnd)
{
    const DialogRecorder dialogs;
    const auto analytics = std::make_shared<AnalyticsRecorder>();
    analytics->Initialize();
    Analytics::SetClient(analytics);
    Give({.Scores = {{ERoadType::Trophy, 100}}});
    Server.Plan({.Path = "/api/v1/dailyrewards/info", .Status = 502});
    const auto road = RestAPI::FetchInBackground([] { return Economy().FetchTrophyRoad(); });
    FailureOf<HttpRequestException>(road);
    // The daily rewards fail after the road has been taken: the new level stays, and the
    // background fetch keeps its nested calls silent too.
    EXPECT_EQ(Economy().TrophyRoad->UserLevel, 2);
    EXPECT_THAT(dialogs.Errors, IsEmpty()) << "the login would end";
    EXPECT_THAT(analytics->Lines(), Contains("dimension 02 Arena2"));
}

TEST_F(EconomyTest, TellsThePlayerWhenACallFailsThatAListenerHasBegun)
{
    const DialogRecorder dialogs;
    Give({.Scores = {{ERoadType::Trophy, 100}}});
    Server.Plan({.Path = "/api/v1/user/profile", .Status = 502});
    QObject life;
    // The listener starts its call from within a silent background fetch, but that call must not
    // inherit the silence.
    EventHub<RoadLevelChangedEvent>::Subscribe(
        {&life, [](const auto&) { FireAndForget(Economy().FetchProfileStat()); }});
    ResultOf(RestAPI::FetchInBackground([] { return Economy().FetchTrophyRoad(); }));
    WaitUntil([&] { return !dialogs.Errors.empty(); });
}

TEST_F(EconomyTest, KeepsWhatThePlayerGainsWhileTheWalletIsFetched)
{
    Server.Reset();
    Server.Plan({.Path = "/api/v1/economy/wallet", .DelayMilliseconds = 50});
    const int gold = Economy().Wallet->Gold;
    const auto wallet = Economy().ResetWallet();
    const auto slot = Economy().DailyRewards->Offers[0];
    // Not awaited, so the claim runs while the slow wallet answer is still due. That answer may
    // predate the claim and would put the old gold back, which is why a second wallet request is
    // expected.
    Economy().ClaimDailyReward(slot);
    Economy().Wallet->Gold += slot->Amount;
    EXPECT_EQ(ResultOf(wallet)->Gold, gold + slot->Amount);
    EXPECT_THAT(Calls(), ElementsAre("economy/wallet", "dailyrewards/claim", "economy/wallet"));
}

}
