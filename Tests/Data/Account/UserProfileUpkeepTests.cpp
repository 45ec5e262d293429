/*
 * Checks how a loaded profile stays up to date: it reconnects, asks for the server's status,
 * fetches stale entries again, takes pushed messages and logs the player out where going on makes
 * no sense. Tests mark entries as stale with DataStaleEvent, whose empty form stands for all of
 * them, or cut the line with Server.DropClients. They then wait for a resync or a logout, which
 * the fixture counts. Game time advances through Frames::Step while planned delays pass in real
 * time, so a test has to mind which of the two it waits for.
 */
#include "Account/UserProfileDouble.h"
#include "ApplicationPaths.h"
#include "DataSnapshot.h"
#include "Offers/OfferHelper.h"
#include "ProfileTest.h"
#include "Random.h"
#include "TutorialFlags.h"

#include <QDeadlineTimer>
#include <QDir>
#include <QScopeGuard>

using namespace std::chrono_literals;
using namespace testing;

namespace OlvexApp {

using EState = RealtimeChannel::EState;

namespace {

class UserProfileUpkeepTest : public ProfileTest
{
protected:
    /// While the player looks at a new screen, so that the client checks the server at once.
    void DropConnection()
    {
        EventHub<ScreenOpenedEvent>::Publish({});
        const auto channel = UserSession::Current()->AppChannel;
        Server.DropClients(AppHub);
        // Both states must be seen in turn. A wait for Connected alone would end at once, before
        // the client has noticed the loss.
        WaitUntil([&] { return channel->State() == EState::Reconnecting; });
        WaitUntil([&] { return channel->State() == EState::Connected; });
    }

    /// Plans the answer to the client's check of the server after an interruption.
    void Answer(int status, unsigned delay = 0)
    {
        // The plan serves one check, so a test that expects several has to call this as often.
        Server.Plan({.Path = "/api/v1/server/status",
                     .DelayMilliseconds = delay,
                     .Body = QStringLiteral(R"({"status": %1})").arg(status)});
    }
    void ChangeCatalogue()
    {
        // Planned twice because the notes are read by a login and by the check after an
        // interruption, in whichever order a test brings these about.
        Server.Plan({.Path = "/api/v1/server/patch-notes",
                     .Times = 2,
                     .Body = R"({"patchNo": 5, "changes": "Faster goalkeepers"})"});
    }

    /// Lets game time run faster than the server's.
    template <class Condition>
    static void HurryUntil(Condition condition)
    {
        // Every poll moves game time on by 0.1 s, so ten polls make up a second of it, however
        // little real time they take. Waits that the client measures in game time pass quickly
        // this way.
        WaitUntil([&] {
            Frames::Step(0.1);
            return condition();
        });
    }

    // The counters start with the fixture, before a test logs in, so they also cover events during
    // the login.
    const std::shared_ptr<const int> Resyncs = Count<ResyncUserStateEvent>();
    const std::shared_ptr<const int> Logouts = Count<UserLogoutEvent>();
    DialogRecorder Dialogs;
};

}

TEST_F(UserProfileUpkeepTest, GoesOnAfterAnInterruption)
{
    const auto player = Login();
    DropConnection();
    WaitUntil([this] { return *Resyncs == 1; });
    // The object must be the same one: a resync refreshes the profile in place, and whoever holds
    // the player can keep it.
    EXPECT_EQ(UserProfile::Current(), player);

    // The client checks the server once for each interruption.
    DropConnection();
    WaitUntil([this] { return *Resyncs == 2; });
    EXPECT_EQ(Server.Requests("/api/v1/server/status").size(), 2u);
}

TEST_F(UserProfileUpkeepTest, AsksForEverythingOnceBehindEachCheckOfTheServer)
{
    const auto player = Login();
    Rest();
    Server.Reset();
    EventHub<ResyncUserStateEvent>::Publish({});
    Rest();
    // The requests of one undisturbed resync serve as the model. Here the event was published
    // without an interruption, so the requests that belong to the check of the server are added by
    // hand.
    std::vector<std::string> expected{"server/status", "server/patch-notes", "server/ping"};
    std::ranges::copy(Calls(), std::back_inserter(expected));
    EXPECT_THAT(expected, Not(Contains("auth/login"))) << "The server may take it for another phone.";

    const int resyncs = *Resyncs;
    for (int breaks = 1; breaks <= 5; ++breaks) {
        // The last answers are still on their way.
        Server.DropClients(AppHub);
        // The order matters: once the loss is noticed, the requests sent earlier get 100 ms to
        // arrive, and only then is the record reset. Otherwise they would be counted for the new
        // round.
        WaitUntil([&] { return player->AppChannel->State() == EState::Reconnecting; });
        Frames::Step(0);
        // Requests that were sent before may still be on their way to the server.
        RestUntil([] { return false; }, 100);
        Server.Reset();
        // A plan without a path fits all requests. The delay makes sure that answers are still
        // outstanding when the next interruption comes.
        Server.Plan({.Times = 1000, .DelayMilliseconds = 100});
        EventHub<DataStaleEvent>::Publish({});
        HurryUntil([&] {
            EXPECT_FALSE(player->IsQuiet());
            // Exactly one more resync per interruption: after the third, for example, the count is
            // the initial one plus 3.
            return *Resyncs == resyncs + breaks;
        });
        // With more than half of the requests sent, the round is well under way, and the next pass
        // cuts it off in the middle.
        WaitUntil([&] { return Calls().size() > expected.size() / 2; });
        const std::vector<std::string> calls = Calls();
        EXPECT_EQ(calls[0], "server/status");
        EXPECT_EQ(calls[1], "server/patch-notes");
        // IsSubsetOf pairs every call with a different expected entry, so a path that is expected
        // once but requested twice fails here.
        EXPECT_THAT(calls, IsSubsetOf(expected)) << "each once";
    }
    Rest();
    // After the last interruption nothing disturbs the round, so now the whole list has to be
    // there, in any order.
    EXPECT_THAT(Calls(), UnorderedElementsAreArray(expected));
}

TEST_F(UserProfileUpkeepTest, LetsTheServerBreatheUnlessThePlayerNeedsIt)
{
    const auto player = Login();
    Rest();
    const auto hasAsked = [this] { return !Server.Requests("/api/v1/server/status").empty(); };
    const auto openScreen = [] { EventHub<ScreenOpenedEvent>::Publish({}); };
    const auto doubt = [] { EventHub<DataStaleEvent>::Publish({ESyncedEntry::News}); };
    const auto comeBack = [] { App::OnResume.RaiseEach(); };
    // The plus turns each lambda without captures into a function pointer. This gives all three
    // the same type, which the list in the loop needs.
    for (const auto need : {+openScreen, +doubt, +comeBack}) {
        // Six seconds of game time separate the passes, so that the need raised in one doesn't
        // hasten the check in the next.
        for (int seconds = 0; seconds < 6; ++seconds) Frames::Step(1);
        Server.Reset();
        // A fixed seed repeats the same random waits on each run; the limits in seconds below
        // would otherwise depend on chance.
        SharedRandom().seed(1);
        Server.DropClients(AppHub);
        WaitUntil([&] { return player->AppChannel->State() == EState::Reconnecting; });
        Frames::Step(2);
        WaitUntil([&] { return player->AppChannel->State() == EState::Connected; });
        const double since = Frames::Time();
        while (Frames::Time() < since + 3) Frames::Step(0.1);
        // The connection is back and the check is still owed, so the player isn't quiet. Yet 3 s
        // have passed without a request for the status, which spares a server that has just lost
        // its clients.
        EXPECT_FALSE(player->IsQuiet());
        EXPECT_FALSE(RestUntil(hasAsked, 100));
        need();
        Frames::Step(0);
        WaitUntil(hasAsked);
        // Three of the four seconds were spent above, so the check came less than one second after
        // the need. It was the need that called for it and not the end of the wait.
        EXPECT_LT(Frames::Time(), since + 4);
        Rest();
    }
}

TEST_F(UserProfileUpkeepTest, ReturnsAtOnceToAScreenThatOpenedBeforeTheLoss)
{
    const auto player = Login();
    Rest();
    const QString status = "/api/v1/server/status";
    SharedRandom().seed(1);
    // The answer takes a minute, far longer than the test, so the check that the screen has called
    // for remains open through both losses.
    Answer(0, 60'000);
    EventHub<ScreenOpenedEvent>::Publish({});
    // Before the server has answered, the connection is lost again.
    for (std::size_t losses = 1; losses <= 2; ++losses) {
        for (int seconds = 0; seconds < 3; ++seconds) Frames::Step(1);
        Server.DropClients(AppHub);
        WaitUntil([&] { return player->AppChannel->State() == EState::Reconnecting; });
        HurryUntil([&] { return player->AppChannel->State() == EState::Connected; });
        const double since = Frames::Time();
        // One request for each reconnection: 1 after the first loss and 2 after the second. The
        // limit of one second shows that the client didn't wait as it would without a screen.
        WaitUntil([&] { return Server.Requests(status).size() == losses; });
        EXPECT_LT(Frames::Time(), since + 1);
    }
}

TEST_F(UserProfileUpkeepTest, SparesAnOverloadedServerUntilItAnswersAgain)
{
    const auto player = Login();
    Rest();
    const auto playFor = [](double seconds) {
        const double end = Frames::Time() + seconds;
        HurryUntil([=] { return Frames::Time() >= end; });
    };
    const auto refreshAll = [&](int status) {
        Server.Reset();
        // Without a path the status applies to every request, so the server as a whole seems to
        // refuse.
        Server.Plan({.Times = 1000, .Status = status});
        EventHub<DataStaleEvent>::Publish({});
    };
    refreshAll(404);
    Rest();
    EXPECT_GT(Calls().size(), 10u) << "A server that refuses one thing may give the others.";
    // These two statuses, Too Many Requests and Service Unavailable, tell of a server under load.
    // In 30 s of game time fewer than 7 requests may come, whereas a 404 lets more than 10
    // through.
    for (const int status : {429, 503}) {
        refreshAll(status);
        playFor(30);
        EXPECT_LT(Calls().size(), 7u) << status;
    }
    EventHub<ScreenOpenedEvent>::Publish({});
    playFor(3);
    // From here on the server answers normally. The pause between attempts must not have grown so
    // long that fetching everything takes 5 s or more of game time.
    Server.ForgetPlans();
    const double since = Frames::Time();
    Rest();
    EXPECT_LT(Frames::Time(), since + 5);

    // Two failures in a row, then a good answer: the entry has to become fresh without another
    // event asking for it.
    Server.Plan({.Times = 2, .Status = 503});
    EventHub<DataStaleEvent>::Publish({ESyncedEntry::News});
    HurryUntil([&] { return player->IsQuiet(); });
    EXPECT_FALSE(player->IsStale(ESyncedEntry::News));
}

TEST_F(UserProfileUpkeepTest, ChecksTheServerAgainWhenItHasNotAnswered)
{
    const auto player = Login();
    const LocalServer::TestPlayer omid(Server, "another phone");
    Server.MakeFriends(player->Id(), omid.Id);
    WaitUntil([&] { return player->Friends().contains(omid.Id); });
    Rest();
    // The client isn't told that the friendship ends. It can learn this only from the list that it
    // fetches after a successful check.
    Server.SilenceHub(AppHub);
    omid.Send("DELETE", "friends/break-up", QStringLiteral(R"({"userId":%1})").arg(player->Id()).toUtf8());
    // Two checks break off without an answer and the third succeeds, hence the 3 requests at the
    // end. Without a repetition the ended friendship would go unnoticed.
    Server.Plan({.Path = "/api/v1/server/status", .Times = 2, .BreakAfter = 0});
    Server.DropClients(AppHub);
    HurryUntil([&] { return !player->Friends().contains(omid.Id); });
    EXPECT_EQ(Server.Requests("/api/v1/server/status").size(), 3u);
}

TEST_F(UserProfileUpkeepTest, LogsOutWhoseTokenTheServerHasForgotten)
{
    Login();
    // A reconnection has to negotiate anew, and the 401 says that the token no longer counts.
    // Further attempts with it would be in vain, so the player is logged out.
    Server.Plan({.Path = AppHub + "/negotiate", .Status = 401});
    Server.DropClients(AppHub);
    WaitUntil([this] { return *Logouts == 1; });
    EXPECT_FALSE(UserSession::Authorization().isEmpty()) << "the welcome screen decides";
}

TEST_F(UserProfileUpkeepTest, AsksAgainForWhatFailsBehindANewScreen)
{
    const auto player = Login();
    Rest();
    const QString friends = "/api/v1/friends/mine";
    Server.Reset();
    Server.Plan({.Path = friends, .DelayMilliseconds = 300, .Status = 500});
    EventHub<DataStaleEvent>::Publish({ESyncedEntry::Friends});
    WaitUntil([&] { return Server.Requests(friends).size() == 1; });
    // The screen opens while the request that will fail is still under way. The need must outlive
    // that failure, so that a second request follows, for which no error is planned.
    EventHub<ScreenOpenedEvent>::Publish({});
    Rest();
    EXPECT_FALSE(player->IsStale(ESyncedEntry::Friends));
    EXPECT_EQ(Server.Requests(friends).size(), 2u);
}

TEST_F(UserProfileUpkeepTest, AsksForOneThingAfterTheOther)
{
    const auto player = Login();
    Rest();
    Server.Reset();
    Server.Plan({.Times = 1000, .DelayMilliseconds = 20});
    EventHub<DataStaleEvent>::Publish({});
    Rest();
    const std::vector<SeenRequest> requests = Server.Requests();
    // With only a few requests the loop below would prove little, so the test stops here.
    ASSERT_GT(requests.size(), 10u);
    // Each answer takes 20 ms. If two requests ran side by side, they would begin closer together
    // than that; a gap of at least 20 ms shows that the later one waited for the earlier answer.
    for (std::size_t i = 1; i < requests.size(); ++i)
        EXPECT_GE(requests[i].Time - requests[i - 1].Time, 20ms) << qPrintable(requests[i].Path);
}

TEST_F(UserProfileUpkeepTest, KeepsOtherThingsFreshWhenACallIsNeverAnswered)
{
    const auto player = Login();
    Rest();
    const SyncedEntryKey deck(ESyncedEntry::Deck, 0);
    // The answer comes after a minute, so the call has to be given up. The shorter timeout below
    // makes this happen within the test.
    Server.PlanCall({.Hub = AppHub, .Method = "Deck_GetCards", .DelayMilliseconds = 60'000});
    HttpRequest::Timeout = 1;
    // The timeout is static and would stay short for later tests. The guard restores it even if an
    // exception leaves this one.
    const auto restore = qScopeGuard([] { HttpRequest::Timeout = 15; });
    // The deck is asked for first, so the active deck gets its turn only if the hanging call
    // doesn't block those behind it.
    EventHub<DataStaleEvent>::Publish({ESyncedEntry::Deck, 0});
    EventHub<DataStaleEvent>::Publish({ESyncedEntry::ActiveDeck});
    WaitUntil([&] {
        EventHub<ScreenOpenedEvent>::Publish({});
        return !player->IsStale(ESyncedEntry::ActiveDeck);
    });
    EXPECT_TRUE(player->IsStale(deck));
    Rest();
    // The slow answer was planned for a single call, so the repetition succeeds and the deck
    // becomes fresh after all.
    EXPECT_FALSE(player->IsStale(deck));
}

TEST_F(UserProfileUpkeepTest, AsksForOtherThingsBeforeItRepeatsACallThatAChangeHasOutdated)
{
    const auto player = Login();
    Rest();
    const QString friends = "/api/v1/friends/mine";
    Server.Reset();
    Server.Plan({.Path = friends, .DelayMilliseconds = 300});
    EventHub<DataStaleEvent>::Publish({ESyncedEntry::Friends});
    EventHub<DataStaleEvent>::Publish({ESyncedEntry::News});
    WaitUntil([&] { return !Server.Requests(friends).empty(); });
    // The change is made while the list of friends is on its way. That answer may describe the
    // state before the change and has to be fetched again.
    ResultOf(player->ChangeName("Sara"));
    Rest();
    // The repetition goes behind the news. If it came first, a player who keeps changing things
    // could hold up all other entries.
    EXPECT_THAT(Calls(), ElementsAre("friends/mine", "user/update-username", "server/news", "friends/mine"));
    EXPECT_FALSE(player->IsStale(ESyncedEntry::Friends));
}

TEST_F(UserProfileUpkeepTest, TellsTheScreensOfWhatIsNewOutsideOfLessons)
{
    const auto player = Login();
    Rest();
    const auto notices = Count<DataSyncedEvent>();
    const auto fetchAll = [&] {
        EventHub<DataStaleEvent>::Publish({});
        WaitUntil([&] { return player->IsQuiet(); });
    };
    const auto road = player->Economy->TrophyRoad;
    fetchAll();
    // Fetching equal data must neither publish a notice nor replace objects, or screens would
    // redraw for nothing.
    EXPECT_EQ(*notices, 0) << "Everything is as it was.";
    EXPECT_EQ(player->Economy->TrophyRoad, road) << "An open road has nothing to draw.";
    const Gift gold{.UserId = player->Id(), .Resources = {{EResourceType::Gold, 5}}};
    Server.Give(gold);
    fetchAll();
    EXPECT_EQ(*notices, 1);
    Server.Write(player->Id(), int(EMessageContentType::ExternalLinkUpdated), R"({"expiry": 7})");
    fetchAll();
    EXPECT_EQ(*notices, 2) << "The link to the partner has another end.";

    // From here on a lesson shows its own data in place of the player's. The second gift does
    // change the player, but the number of notices stays at 2, since the screens have nothing to
    // do with it.
    UserProfile::UserProfileDouble lesson(player, std::make_shared<BattleMakerChannel>(),
                                          std::make_shared<BattleRunnerChannel>(""));
    Server.Give(gold);
    fetchAll();
    EXPECT_EQ(*notices, 2);
    lesson.Dispose();
}

TEST_F(UserProfileUpkeepTest, SetsItsClockByTheServers)
{
    const auto player = Login();
    Server.MoveClock(1h);
    DropConnection();
    WaitUntil([this] { return *Resyncs == 1; });
    const auto now = ThisPlayer(Server).Ask<DateTime>("GET", "server/ping");
    // Ten seconds leave ample room for slow answers and are still far below the hour by which the
    // server's clock was moved.
    EXPECT_LT(std::chrono::abs(player->ServerTime() - now), 10s);
}

TEST_F(UserProfileUpkeepTest, KeepsItsClockWhenTheServersAnswerIsLate)
{
    const auto player = Login();
    Rest();
    const QString ping = "/api/v1/server/ping";
    const auto pings = Server.Requests(ping).size();
    Server.Plan({.Path = ping, .DelayMilliseconds = 500});
    HandClock clock;
    DropConnection();
    // The clocks may move only once the request is under way. Moved earlier, the time would not
    // count as part of the wait for the answer.
    WaitUntil([&] { return Server.Requests(ping).size() > pings; });
    // Both clocks advance by the same 12 s, so the player's clock stays right by itself. An answer
    // that took so long says little about the present time, and adopting it could miss the limit
    // of 1 s below.
    clock.Pass(12);
    Server.MoveClock(12s);
    WaitUntil([this] { return *Resyncs == 1; });
    const auto now = ThisPlayer(Server).Ask<DateTime>("GET", "server/ping");
    EXPECT_LT(std::chrono::abs(player->ServerTime() - now), 1s);
}

TEST_F(UserProfileUpkeepTest, BelievesAPushMoreThanAnOlderAnswer)
{
    const auto player = Login();
    Rest();
    // The pushed data are the same as those that the client has already.
    const struct
    {
        ESyncedEntry Entry;
        // Older and Newer are two answers for the same path, while News is the pushed message,
        // which agrees with Newer.
        const char *Path, *Older, *Newer, *Message, *News;
    } rows[] = {
        {ESyncedEntry::Friends, "/api/v1/friends/mine", R"({"items": [{"userId": 7, "isOnline": false}]})",
         R"({"items": [{"userId": 7, "isOnline": true}]})", "Friend_StatusChanged",
         R"([{"userId": 7, "isOnline": true}])"},
        {ESyncedEntry::RewardsPages, "/api/v1/RewardPages/info", "[]", R"([{"id": 9}])",
         "Reward_UserRewardPageCreated", R"([{"rewardPage": {"id": 9}}])"},
    };
    for (const auto& row : rows) {
        const auto ask = [&] { EventHub<DataStaleEvent>::Publish({row.Entry}); };
        // The profile first learns the newer state, and the snapshot keeps it for the comparison
        // at the end.
        Server.Plan({.Path = row.Path, .Body = row.Newer});
        ask();
        Rest();
        const DataSnapshot known(*player);
        Server.Reset();
        // The first request gets the outdated answer 300 ms late and the next one the newer
        // answer. The push arrives in between.
        Server.Plan({.Path = row.Path, .DelayMilliseconds = 300, .Body = row.Older});
        Server.Plan({.Path = row.Path, .Body = row.Newer});
        ask();
        WaitUntil([&] { return Server.Requests(row.Path).size() == 1; });
        Server.Push(AppHub, row.Message, row.News);
        Rest();
        // Since the push changes nothing, the client can't tell from the data that something
        // happened. It has to note the push itself in order to distrust the answer that was
        // already on its way.
        EXPECT_EQ(known.DifferenceTo(DataSnapshot(*player)), "") << row.Message;
    }
}

TEST_F(UserProfileUpkeepTest, KeepsAFriendWhoAcceptsWhileTheListIsLoaded)
{
    const auto player = Login();
    Rest();
    const QString friends = "/api/v1/friends/mine";
    Server.Reset();
    Server.Plan({.Path = friends, .DelayMilliseconds = 300, .Body = R"({"items": []})"});
    Server.Plan({.Path = friends, .Body = R"({"items": [{"userId": 7}]})"});
    const Task<> reload = player->LoadFriends();
    WaitUntil([&] { return Server.Requests(friends).size() == 1; });
    Server.Push(AppHub, "Friend_RequestAccepted", R"([{"userId": 7}])");
    ResultOf(reload);
    // The empty list arrived after the push but was requested before it, so it must not remove the
    // friend, not even for a moment. The second check repeats this once the newer list could be
    // fetched.
    EXPECT_TRUE(player->Friends().contains(7));
    Rest();
    EXPECT_TRUE(player->Friends().contains(7));
}

TEST_F(UserProfileUpkeepTest, BelievesAServerThatPushesFasterThanItAnswers)
{
    const auto player = Login();
    Rest();
    const QString friends = "/api/v1/friends/mine";
    Server.Reset();
    Server.Plan(
        {.Path = friends, .Times = 100, .DelayMilliseconds = 300, .Body = R"({"items": [{"userId": 7}]})"});
    EventHub<DataStaleEvent>::Publish({ESyncedEntry::Friends});
    std::size_t pushes = 0;
    WaitUntil([&] {
        // Sends one push for each new request, before its answer arrives. At the first request 1 >
        // 0 holds, so player 1 is pushed and the counter becomes 1; nothing more is sent until a
        // second request comes.
        if (Server.Requests(friends).size() > pushes)
            Server.Push(AppHub, "Friend_RequestAccepted",
                        R"([{"userId": )" + QByteArray::number(int(++pushes)) + "}]");
        return player->IsQuiet();
    });
    // Every answer is older than some push, so a client that insisted on an undisturbed one would
    // ask forever. It has to accept an answer after fewer than ten attempts.
    EXPECT_LT(pushes, 10u);
    EXPECT_FALSE(player->IsStale(ESyncedEntry::Friends));
}

TEST_F(UserProfileUpkeepTest, NoticesThatTheLineWasLostDuringTheLoad)
{
    const auto cut = [this](const QString& step, float) {
        // The report is called in the middle of the load, which allows the line to be cut at
        // exactly this step.
        if (step == "StreamConnection") Server.DropClients(AppHub);
    };
    const auto player = ResultOf(UserProfile::LoginAndLoadUser(cut));
    EXPECT_EQ(player->DeckPresets().size(), 5u);
    // The load itself succeeds with all decks, and the loss is made good afterwards by a resync as
    // after any other interruption.
    HurryUntil([this] { return *Resyncs == 1; });
}

TEST_F(UserProfileUpkeepTest, FetchesANewCatalogueWithANewLogin)
{
    Login();
    ChangeCatalogue();
    DropConnection();
    // A new patch number can mean new cards, and these are read during a login. The client
    // therefore logs out instead of resyncing, which the count of 0 at the end confirms.
    WaitUntil([this] { return *Logouts == 1; });
    EXPECT_FALSE(UserProfile::Current());
    const auto player = Login();
    // One request from the first login and one from the second, which must not rely on the stored
    // cards.
    EXPECT_EQ(Server.Requests("/api/v1/cards/info").size(), 2u);
    EXPECT_EQ(Storage::UserPref::GetString(player->PrefsId(), Storage::PATCH_NOTE_CONTENT),
              "Faster goalkeepers");
    EXPECT_EQ(UserProfile::PatchNumber(), 5);
    EXPECT_EQ(*Resyncs, 0);
}

TEST_F(UserProfileUpkeepTest, KeepsAPlayerWhoseDeviceHasNoRoomForTheCatalogue)
{
    const QString file = ApplicationPaths::Data() + "/file_storage/cards.json";
    QFile::remove(file);
    QDir().mkpath(file);
    ChangeCatalogue();
    const auto player = Login();
    // The place is free again before the check, but the file is still missing. This must not pass
    // for a changed catalogue, or the player would be logged out although the cards are loaded.
    QDir().rmdir(file);
    DropConnection();
    // Waits for either outcome, so a wrong logout ends the wait at once and shows in the next
    // line.
    WaitUntil([this] { return *Resyncs + *Logouts == 1; });
    EXPECT_EQ(UserProfile::Current(), player);
}

TEST_F(UserProfileUpkeepTest, LetsABattleEndBeforeTheServerRests)
{
    const auto player = Login();
    constexpr int StandBy = 2;
    Answer(StandBy);
    // With the battle on screen the client only notes the standby and keeps the player.
    Dialogs.ShowsBattle = true;
    DropConnection();
    WaitUntil([&] { return player->HadStandByDuringBattle; });

    // The battle's screen isn't open yet.
    player->HadStandByDuringBattle = false;
    Dialogs.ShowsBattle = false;
    // No screen tells of the battle now, so the client has to ask the battle hub before it may log
    // the player out.
    Server.PlanCall({.Hub = BattleHub, .Method = "GetCurrentState", .Result = RawJson(R"({"type": 2})")});
    Answer(StandBy);
    DropConnection();
    WaitUntil([&] { return player->HadStandByDuringBattle; });
    EXPECT_EQ(UserProfile::Current(), player);

    // A battle of the tutorial may be interrupted: it can be played again.
    Dialogs.ShowsBattle = TutorialFlags::Running = true;
    Answer(StandBy);
    DropConnection();
    WaitUntil([this] { return *Logouts == 1; });
    // The flag is global and would otherwise make later tests run as if in the tutorial.
    TutorialFlags::Running = false;
    EXPECT_EQ(*Resyncs, 0);
}

TEST_F(UserProfileUpkeepTest, ChecksAgainIfTheServerDoesNotSayWhetherAMatchRuns)
{
    const auto player = Login();
    constexpr int StandBy = 2;
    // The first question fails and the second is answered. Not knowing whether a match runs is no
    // reason to log out, so the client has to check the server again, for which two standby
    // answers are planned.
    Server.PlanCall({.Hub = BattleHub, .Method = "GetCurrentState", .Error = "Who?"});
    Server.PlanCall({.Hub = BattleHub, .Method = "GetCurrentState", .Result = RawJson(R"({"type": 2})")});
    for (int checks = 0; checks < 2; ++checks) Answer(StandBy);
    DropConnection();
    HurryUntil([&] { return player->HadStandByDuringBattle || *Logouts > 0; });
    EXPECT_EQ(*Logouts, 0);
}

TEST_F(UserProfileUpkeepTest, ChecksNothingForTheNextPlayer)
{
    Login();
    constexpr int ForceUpdate = 1;
    Answer(ForceUpdate, 500);
    DropConnection();
    WaitUntil([this] { return !Server.Requests("/api/v1/server/status").empty(); });
    // Runs 100 ms longer than the answer's delay of 500 ms, so the answer to the former player's
    // check has come by the time the timer expires.
    const QDeadlineTimer answer(600ms);

    UserProfile::Current()->Logout(ELogoutFlags::DeleteToken);
    const auto next = Login();
    WaitUntil([&] { return answer.hasExpired(); });
    EXPECT_EQ(UserProfile::Current(), next);
    EXPECT_FALSE(next->HadStandByDuringBattle);
    // The one logout is the test's own. The late answer belongs to the session that has ended and
    // must not touch the next player.
    EXPECT_EQ(*Logouts, 1);
}

TEST_F(UserProfileUpkeepTest, TakesWhatTheServerPushes)
{
    const auto player = Login();
    Rest();
    const auto offers = Count<NewAvailableOfferEvent>();
    Server.Push(AppHub, "Friend_RequestAccepted", R"([{"userId": 7, "name": "Sara"}])");
    // The same friend comes again under another name. The entry that exists already stays, as the
    // name "Sara" below shows.
    Server.Push(AppHub, "Friend_RequestAccepted", R"([{"userId": 7, "name": "Somebody"}])");
    Server.Push(AppHub, "Friend_RequestAccepted", R"([{"userId": 8}])");
    Server.Push(AppHub, "Friend_Removed", R"([{"userId": 8}])");
    Server.Push(AppHub, "Reward_UserRewardPageCreated", R"([{"rewardPage": {"id": 9}}])");
    Server.Push(AppHub, "Offer_NewOfferAssigned",
                R"([{"AssignedOffer": {"id": 10, "offerUiId": 1,
                                       "lastChanceEndTime": "2999-01-01T00:00:00Z"}}])");
    // The offer is pushed last, so once it is counted the messages before it have been handled as
    // well.
    WaitUntil([&] { return *offers == 1; });
    EXPECT_EQ(player->GetFriendName(7), "Sara");
    EXPECT_EQ(player->GetFriendName(8), "Unknown");
    EXPECT_EQ(player->Economy->RewardsPages.back()->Id, 9);
    EXPECT_EQ(player->Economy->Offers.back()->Id, 10);

    EXPECT_FALSE(player->IsRegistered());
    EventHub<UserAuthValueUpdatedEvent>::Publish({"09120000000"});
    EXPECT_EQ(player->UserInfo.PhoneNumber, "09120000000");
    EXPECT_TRUE(player->IsRegistered());
}

TEST_F(UserProfileUpkeepTest, RenewsTheRewardableBattlesEachDay)
{
    BattleRewardsSummary& battles = *Login()->BattleRewardSummary;
    const DateTime next = battles.NextCycleResetTime;
    // Two cycles have been missed: the reset time now lies 48 h before its real value.
    battles.NextCycleResetTime -= 24h * 2;
    for (int days = 1; days >= 0; --days) {
        battles.RewardableBattleInThisCycle = 0;
        App::OnEachSecond.RaiseEach(1);
        // Each tick makes up for one cycle of 24 h: the first leads to next - 24 h, the second to
        // next. Both fill up the rewardable battles.
        EXPECT_EQ(battles.NextCycleResetTime, next - 24h * days);
        EXPECT_EQ(battles.RewardableBattleInThisCycle, battles.RewardableBattlePerCycle);
    }
    // The reset time lies ahead again, so a further tick must leave the used-up battles at 0.
    battles.RewardableBattleInThisCycle = 0;
    App::OnEachSecond.RaiseEach(1);
    EXPECT_EQ(battles.RewardableBattleInThisCycle, 0);
}

}
