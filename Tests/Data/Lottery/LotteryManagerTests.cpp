/*
 * Feeds the lottery manager and the messenger with fetched answers and pushed messages, and checks
 * what they keep. Begin() plans the recent lotteries and reloads; Push() sends a message and
 * returns once the client has handled it. Running lotteries land in LotteryItems, and archived
 * ones, which arrive as messages, in ArchiveItems with the newest first. The counter Taken rises
 * with state and progress events, so a test can tell a message that was taken from one that was
 * ignored.
 */
#include "Lottery/LotteryManager.h"

#include "../Realtime/ConnectedTest.h"
#include "EventHub.h"
#include "Messages/ISeasonalResetPopup.h"
#include "Messages/Messenger.h"
#include "Storage/RemoteSave.h"
#include "Storage/StorageDatabase.h"

using namespace testing;

namespace OlvexApp {

namespace {

constexpr int ArchiveContent = int(EMessageContentType::LotteryArchive);
constexpr int SeasonReset = int(EMessageContentType::SeasonReset);

class LotteryManagerTest : public ConnectedTest
{
protected:
    LotteryManagerTest()
    {
        Server.Plan({.Path = "/api/v1/server/config",
                     .Times = 100,
                     .Body = R"({"items": {"feature.lottery": "1"}})"});
        Manager.Init();
        ResultOf(RemoteConfig::Load());
        EventHub<LotteryStateUpdatedEventManaged>::Subscribe({&Life, [this](const auto&) { ++Taken; }});
        EventHub<LotteryProgressUpdatedEventManaged>::Subscribe({&Life, [this](const auto&) { ++Taken; }});
    }

    void Begin(const QByteArray& lotteries)
    {
        Server.Plan({.Path = "/api/v1/lottery/recent", .Body = "{\"items\": " + lotteries + '}'});
        ResultOf(Reload());
    }
    static Task<> Reload()
    {
        co_await Messenger::Reload(UserSession::Current());
        co_await LotteryManager::Instance()->UpdateModels(UserSession::Current());
    }

    /// Pushes a message, and waits until the client has handled it: a second message, which it handles
    /// afterwards, changes the end of the Filimo link.
    void Push(const char* message, const QByteArray& content)
    {
        Server.Push(AppHub, message, '[' + content + ']');
        // Each push needs an expiry of its own; with a repeated one, the wait below would end at
        // once.
        Server.Push(AppHub, "Filimo_Updated", QStringLiteral(R"([{"expiry": %1}])").arg(++m_Pushes).toUtf8());
        WaitUntil([this] { return TicksOf(UserSession::Current()->FilimoLinkExpiry()) == m_Pushes; });
    }
    static QByteArray State(int current, const char* chance = "2")
    {
        return QStringLiteral(
                   R"({"info": {"id": 1, "progressTotal": 100, "chance": %1, "progressCurrent": %2}})")
            .arg(chance)
            .arg(current)
            .toUtf8();
    }

    static int PlayersId() { return UserSession::Current()->Id(); }

    LotteryManager Manager;
    QObject Life;
    int Taken = 0;

private:
    int m_Pushes = 0;
};

}

TEST_F(LotteryManagerTest, TakesOnlyWhatIsAsNewAsWhatItKnows)
{
    Begin('[' + State(30) + ']');
    // The score is chance * total + progress, here 2 * 100 + 30 = 230, and it decides what is new:
    // 229 is refused, an equal 230 is taken, and a state without a chance is ignored.
    EXPECT_EQ(LotteryManager::GetLotteryScore(*Manager.LotteryItems.at(0)), 230);
    const auto pushProgress = [this](int chance, int progress) {
        Push("Lottery_ProgressUpdated", QStringLiteral(R"({"lotteryId": 1, "chance": %1, "progress": %2})")
                                            .arg(chance)
                                            .arg(progress)
                                            .toUtf8());
        return std::exchange(Taken, 0);
    };
    Push("Lottery_StateUpdated", State(29));
    EXPECT_EQ(std::exchange(Taken, 0), 0);
    Push("Lottery_StateUpdated", State(30));
    EXPECT_EQ(std::exchange(Taken, 0), 1);
    Push("Lottery_StateUpdated", State(99, "null"));
    EXPECT_EQ(std::exchange(Taken, 0), 0);
    // The chance may fall while the progress exceeds the total: 1 * 100 + 129 = 229 is still too
    // old, and 1 * 100 + 130 = 230 is taken.
    EXPECT_EQ(pushProgress(1, 129), 0);
    EXPECT_EQ(pushProgress(1, 130), 1);
    EXPECT_EQ(Manager.LotteryItems.at(0)->Info->Chance, 1);
    // 100'000'000 * 100 exceeds 32 bits, so the product must be computed in a wider type.
    EXPECT_EQ(LotteryManager::GetLotteryScore(100'000'000, 100, 5), 10'000'000'005);
}

TEST_F(LotteryManagerTest, TellsOfNewLotteriesButNotOfThoseThatTheLoginCouldNotLoad)
{
    const auto refresh = [this](const QByteArray& lotteries) {
        Server.Plan({.Path = "/api/v1/lottery/recent", .Body = "{\"items\": " + lotteries + '}'});
        const auto take = ResultOf(LotteryManager::Fetch(UserSession::Current(), {}));
        // Fetch() only brings the answer: the first call applies it, and the second runs the step
        // that applying returns.
        take()();
        return std::exchange(Taken, 0);
    };
    // No earlier load has succeeded, so this lottery isn't news. Once an empty list has been
    // taken, the same lottery is.
    EXPECT_EQ(refresh('[' + State(30) + ']'), 0);
    EXPECT_EQ(refresh("[]"), 0);
    EXPECT_EQ(refresh('[' + State(30) + ']'), 1);
}

TEST_F(LotteryManagerTest, CountsDownToTheDraw)
{
    Begin(R"([{"info": {"id": 7, "next": 3}}])");
    std::vector<int> seconds;
    Manager.OnTimeChanged.Add(
        {&Life, [&](int, TimeSpan left) { seconds.push_back(int(TotalSeconds(left))); }});
    for (int i = 0; i < 5; ++i) App::OnEachSecond.RaiseEach(1);
    // Five ticks give three calls: the countdown from 3 ends at zero and then stays quiet.
    EXPECT_THAT(seconds, ElementsAre(2, 1, 0));

    // Each of these frames ticks, and is longer than the second that its tick carries.
    Frames::Step(1);
    Begin(R"([{"info": {"id": 7, "next": 1000}}])");
    for (int i = 0; i < 100; ++i) Frames::Step(1.1);
    // 100 frames of 1.1 s make 110 s, so 1000 falls to about 890; counting one second per tick
    // would stop at 900.
    EXPECT_NEAR(seconds.back(), 890, 1);
}

TEST_F(LotteryManagerTest, MissesNoLotteryAndForgetsNoneThatWasSeen)
{
    const auto archived = [](int id) {
        return QStringLiteral(R"({"id": %1, "winners": [{"id": %2, "user": "Sara"}]})")
            .arg(id)
            .arg(PlayersId())
            .toUtf8();
    };
    Server.Write(PlayersId(), ArchiveContent, archived(1));
    Begin("[]");
    LotteryManager::UpdateArchiveItemAsSeen(*Manager.ArchiveItems.at(0));
    Push("Lottery_Archived",
         QStringLiteral(R"({"id": %1, "content": )").arg(Manager.ArchiveItems.at(0)->Id).toUtf8() +
             archived(1) + '}');
    EXPECT_THAT(Manager.ArchiveItems, SizeIs(1)) << "It was fetched before the push.";
    EXPECT_TRUE(LotteryManager::CanShowLotteryWinners(1)) << "Only the push told when it was drawn.";
    // The first of these lotteries isn't pushed, the second one is.
    Server.Write(PlayersId(), ArchiveContent, archived(2));
    Server.Write(PlayersId(), ArchiveContent, archived(3));
    // Two messages were written since, and ids go up by one, so the message of lottery 3 has this
    // id.
    const int newest = Manager.ArchiveItems.at(0)->Id + 2;
    Push("Lottery_Archived",
         QStringLiteral(R"({"id": %1, "content": )").arg(newest).toUtf8() + archived(3) + '}');
    int won = 0;
    EXPECT_TRUE(Manager.TryGetWonAnnouncementLottery(won));
    EXPECT_EQ(won, 3);
    LotteryManager::UpdateArchiveItemAsSeen(*Manager.ArchiveItems.at(0));
    // Only the length is compared, as the time itself varies; it has seven digits after the
    // decimal point.
    EXPECT_EQ(Manager.ArchiveItems.at(0)->Content.ArchiveTime.size(),
              qsizetype(qstrlen("2025-01-06T10:16:07.8901234Z")));

    Begin("[]");
    std::vector<std::pair<int, bool>> items;
    for (const auto& item : Manager.ArchiveItems) items.emplace_back(item->Content.Id, item->Content.IsSeen);
    EXPECT_THAT(items, ElementsAre(Pair(3, true), Pair(2, false), Pair(1, true)));
    EXPECT_TRUE(LotteryManager::CanShowLotteryWinners(3));
    EXPECT_FALSE(LotteryManager::CanShowLotteryWinners(2));
    // Lottery 2 was won too and is still unseen, but its winners can't be shown, so there is
    // nothing to announce. The 3 from the earlier call is overwritten with -1.
    EXPECT_FALSE(Manager.TryGetWonAnnouncementLottery(won));
    EXPECT_EQ(won, -1);

    UserSession::Current()->Logout(ELogoutFlags::None);
    EXPECT_THAT(Manager.ArchiveItems, IsEmpty());
    ResultOf(SignIn());
    Begin("[]");
    EXPECT_THAT(Manager.ArchiveItems, IsEmpty());
}

TEST_F(LotteryManagerTest, FetchesAgainWhatWasDamagedOnTheDevice)
{
    for (const char* const lottery : {R"({"id": 1})", R"({"id": 2})", R"({"id": 3})"})
        Server.Write(PlayersId(), ArchiveContent, lottery);
    Begin("[]");
    StorageDatabase::Get().Run("UPDATE LotteryArchived SET Content = '{' WHERE LotteryId = 2");
    std::vector<std::size_t> counts;
    for (int i = 0; i < 2; ++i) {
        Begin("[]");
        counts.push_back(Manager.ArchiveItems.size());
    }
    // The reload that meets the broken record yields one lottery, and the next one has all three
    // again, so the damage lasts for a single load.
    EXPECT_THAT(counts, ElementsAre(1, 3));
}

namespace {

// Registers itself as the current popup for as long as it lives. Show() returns at once and
// doesn't report that the player has seen it; a test publishes SeasonalResetInformedEvent for
// that.
struct SeasonPopup : ISeasonalResetPopup
{
    SeasonPopup() { Current = this; }
    ~SeasonPopup() override { Current = nullptr; }
    Task<> Show(int trophies) override
    {
        Shown.push_back(trophies);
        co_return;
    }
    std::vector<int> Shown;
};

}

TEST_F(LotteryManagerTest, TellsOfANewSeasonUntilThePlayerHasSeenIt)
{
    SeasonPopup popup;
    Server.Write(PlayersId(), SeasonReset, R"({"minimumScore": 100})");
    const auto land = [this](int trophies) {
        Begin("[]");
        ResultOf(Messenger::HandleInformativeMessages(trophies));
    };
    land(100);
    // The popup hasn't closed, as if the game had been killed, so the message is shown again.
    land(120);
    EXPECT_THAT(popup.Shown, ElementsAre(100, 120));
    EventHub<SeasonalResetInformedEvent>::Publish({});
    // The seen mark has to be saved remotely first, or else the next reload could bring the
    // message back as unseen.
    WaitUntil([] { return RemoteSave::GetPendings(Player()).empty(); });
    land(130);
    ResultOf(Messenger::HandleInformativeMessages(140));
    EXPECT_EQ(popup.Shown.size(), 2u);

    Server.Write(PlayersId(), SeasonReset, R"({"minimumScore": 100})");
    // 99 trophies are below the minimum of 100, so nothing is shown, and the message is used up:
    // reaching 100 later doesn't bring it back.
    land(99);
    land(100);
    EXPECT_EQ(popup.Shown.size(), 2u);
}

// During a scenario of the tutorial, a copy takes the player's place.
TEST_F(LotteryManagerTest, CatchesUpForThePlayerAndNotForACopy)
{
    Begin("[]");
    const auto player = UserSession::Current();
    auto copy = std::make_shared<UserSession>();
    copy->UserInfo = player->UserInfo;
    UserSession::SetCurrent(copy);
    Server.Write(PlayersId(), SeasonReset, R"({"minimumScore": 100})");
    Server.Plan({.Path = "/api/v1/lottery/recent", .Body = "{\"items\": [" + State(30) + "]}"});
    const SyncedEntry::ApplyAnswer take = ResultOf(LotteryManager::Fetch(player, {}));
    take();
    EXPECT_THAT(Manager.LotteryItems, SizeIs(1));
    UserSession::SetCurrent(player);
    copy.reset();

    Push("Lottery_Archived", R"({"id": 5, "content": {"id": 1}})");
    // The pushed content has the id of the running lottery, 1, so that one moves to the archive
    // and must not stay in both lists.
    EXPECT_EQ(Manager.ArchiveItems.size(), 1u);
    EXPECT_THAT(Manager.LotteryItems, IsEmpty());
    SeasonPopup popup;
    // No reload comes before this, so the season message written while the copy was current has to
    // have arrived by now.
    ResultOf(Messenger::HandleInformativeMessages(100));
    EXPECT_THAT(popup.Shown, ElementsAre(100));
}

}
