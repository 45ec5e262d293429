/*
 * Drives lotteries through their half-hour rounds by moving the server's clock, and checks the hub
 * messages and message boxes that follow. The fixture sets the clock five minutes before a close,
 * so that a test knows when the next draw falls. Messages are awaited in the order of a round:
 * progress, close, archive, reward page and the next lottery.
 */
#include "Iso8601.h"
#include "Lottery/LotteryDraw.h"
#include "Messages/MessageBox.h"
#include "RawHubClient.h"
#include "Realtime/AppHubRecords.h"
#include "RestAPI/EventRecords.h"

#include <gmock/gmock.h>

using namespace LocalServer;
using namespace OlvexApp;
using namespace std::chrono_literals;
using namespace testing;

namespace {

const QString App = "/ws";

class LotteryTest : public Test
{
protected:
    /// Begins five minutes before a lottery closes, when all messages about earlier ones have come.
    LotteryTest()
    {
        const auto next = std::chrono::seconds(*PresentFor(Idle).Info->Next);
        if (next >= 5min) {
            Server.MoveClock(next - 5min);
            return;
        }
        // Less than five minutes are left, so the fixture goes on to the following lottery. With
        // 2min left the clock moves 27min, which is 25min into the next half hour and again leaves
        // 5min.
        const TestPlayer watcher(Server);
        RawHubClient client(Server, App, watcher);
        Server.MoveClock(next + 25min);
        while (client.WaitForMessage<LotteryModel>("Lottery_StateUpdated").Status !=
               LotteryModel::EStatus::Active) {
        }
    }

    static LotteryModel PresentFor(const TestPlayer& player)
    {
        return *player.Ask<RestAPI::Lottery::LotteryRecentDto>("GET", "lottery/recent").Items.at(0);
    }
    static std::vector<ExposedMessage<LotteryHistoryItem>> BoxOf(const TestPlayer& player)
    {
        return player
            .Ask<CategorizedMessage>(
                "GET", "messenger/message/get-range?minId=0&maxId=1000&count=100&ContentType=1101")
            .LotteryArchiveMessages;
    }

    TestServer Server;
    TestPlayer Idle{Server};
};

}

TEST_F(LotteryTest, ClosesDrawsAndBeginsAnew)
{
    const TestPlayer lucky(Server), away(Server);
    RawHubClient client(Server, App, lucky);
    const int lottery = PresentFor(lucky).Info->Id;
    // Every 100 points make one chance and the rest is progress, so this gives 1,000,000 chances
    // and 30. The test relies on that many chances to have this player drawn.
    Server.GiveLotteryScore(lucky.Id, 100'000'030);
    const auto progress = client.WaitForMessage<LotteryProgressUpdatedEvent>("Lottery_ProgressUpdated");
    EXPECT_EQ(progress.LotteryId, lottery);
    EXPECT_EQ(progress.Chance, 1'000'000);
    EXPECT_EQ(progress.Progress, 30);

    Server.MoveClock(5min + 1s);
    const auto closed = client.WaitForMessage<LotteryModel>("Lottery_StateUpdated");
    EXPECT_EQ(closed.Status, LotteryModel::EStatus::Finished);
    EXPECT_EQ(closed.Info->Chance, 1'000'000);
    // Too late for this draw.
    Server.GiveLotteryScore(lucky.Id, 120);

    Server.MoveClock(20s);
    const auto message = client.WaitForMessage<ExposedMessage<LotteryHistoryItem>>("Lottery_Archived");
    EXPECT_EQ(message.Content.Id, lottery);
    ASSERT_EQ(message.Content.Winners.size(), 3u);
    const auto isLucky = [&](const auto& winner) { return winner->Id == lucky.Id; };
    // However many chances a player holds, a draw names them only once among its three winners.
    EXPECT_EQ(std::ranges::count_if(message.Content.Winners, isLucky), 1);
    EXPECT_THAT(
        client.WaitForMessage<RewardPageCreatedEvent>("Reward_UserRewardPageCreated").RewardPage->Items,
        SizeIs(1));
    const auto next = client.WaitForMessage<LotteryModel>("Lottery_StateUpdated");
    EXPECT_EQ(next.Status, LotteryModel::EStatus::Active);
    EXPECT_EQ(next.Info->Id, lottery + 1);
    EXPECT_EQ(next.Info->Chance, 1);
    // The 120 late points make 1 chance and 20. The 30 left over from the closed lottery are not
    // carried on, or this would be 50.
    EXPECT_EQ(next.Info->ProgressCurrent, 20);

    ASSERT_THAT(BoxOf(lucky), SizeIs(1));
    EXPECT_EQ(BoxOf(lucky).front().Id, message.Id);
    EXPECT_THAT(BoxOf(Idle), SizeIs(1)) << "Idle has looked at a lottery, but wasn't connected at its draw.";
    EXPECT_THAT(BoxOf(away), IsEmpty());
}

TEST(LotteryHistoryTests, ADrawAtMidnightBelongsToTheNewDay)
{
    // Midnight in Tehran, which is 3:30 ahead of UTC.
    const DateTime midnight = *FromIso8601(u"2026-12-28T20:30:00Z");
    // A lottery's number counts the half hours from the epoch to its beginning. One less than
    // midnight's number is therefore the lottery that begins at 23:30 and is drawn at 00:00, and
    // it must still carry the date of the new day.
    const LotteryHistoryItem item = HistoryOf(int(midnight.time_since_epoch() / 30min) - 1, 0, {});
    EXPECT_EQ(item.Title, "قرعه‌کشی ساعت ۰۰:۰۰");
    EXPECT_EQ(item.StartedText, "۸ دی ۱۴۰۵");
}

TEST_F(LotteryTest, IsDrawnOnceForAPlayerWhoStaysAwayEvenWhenTheServerWasOff)
{
    const TestPlayer away(Server);
    Server.GiveLotteryScore(away.Id, 120);
    Server.Stop();
    Server.Start();
    Server.MoveClock(14 * 24h);
    const TestPlayer here(Server);
    RawHubClient client(Server, App, here);
    PresentFor(here);
    Server.MoveClock(30min);
    client.WaitForMessage<ExposedMessage<LotteryHistoryItem>>("Lottery_Archived");
    // The clock passes 672 half hours in one go, yet each of the two finds just one message, not
    // one for every draw that was missed.
    for (const TestPlayer& player : {away, Idle}) EXPECT_THAT(BoxOf(player), SizeIs(1));
}
