/*
 * Checks that the client ends up with the same data as a new login after it has missed something.
 * A table lists what can happen to a player, and two tests run for each row: in one the connection
 * is silenced and then cut, in the other the event falls into the middle of the login. Both
 * finally compare a snapshot of the profile with one taken after logging out and in again. Further
 * tests keep the table complete and cover calls and answers that were under way when the line was
 * lost.
 */
#include "Contracts/PlayerRequests.h"
#include "DataSnapshot.h"
#include "Events/DraftEventViewModel.h"
#include "Lottery/LotteryManager.h"
#include "Networking/RemoteConfig.h"
#include "Networking/RestAPI.h"
#include "ProfileTest.h"
#include "RawHubClient.h"
#include "Realtime/MatchMakingRecords.h"

#include <QDeadlineTimer>

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

using LocalServer::RawHubClient;
using LocalServer::TestPlayer;

namespace {

/// The client's player, whose client doesn't notice what happens, and another player on the same server.
struct Company
{
    ServerControl& Server;
    int Player;
    // Reads the token and id of the current session, so a Company can only be made while the
    // player is logged in. It keeps its own copy of them and stays usable after a logout.
    TestPlayer Self = ThisPlayer(Server);
    TestPlayer Other{Server, "another phone"};
    std::optional<RawHubClient> Line{};
    QUuid Match{};

    // Requests by which the two players become friends
    void Befriend(const char* method, const char* path) const { Send(Other, Player, method, path); }
    void Ask(const char* method, const char* path) const { Send(Self, Other.Id, method, path); }
    void BecomeFriends() const
    {
        // The order matters: the other player has to ask before there is a request to accept.
        Befriend("POST", "request");
        Ask("PUT", "accept");
    }

    /// Uses a new connection: the last one may be cut, like the player's.
    template <class... Args>
    void Call(const char* method, Args... args)
    {
        Line.emplace(Server, BattleHub, Other);
        Line->Call(method, args...);
    }
    void BeginMatch()
    {
        // The player's search is sent over a raw line, past the client. The other player's search
        // follows, and the match id is read from that player's line, because Surrender needs it
        // later.
        RawHubClient(Server, BattleHub, Self).Call("Request");
        Call("Request");
        Match = Line->WaitForMessage<MatchOverviewEvent>("MatchPrepared").MatchId;
    }
    void Surrender() const
    {
        // The other player gives up, so the match ends without the client doing anything.
        // BeginMatch must have filled in Match before.
        RawHubClient(Server, "/moderator/battle", Other)
            .Call("Surrender", Match, BattleEngine::SurrenderRequestDto(Other.Id));
    }

private:
    static void Send(const TestPlayer& from, int to, const char* method, const char* path)
    {
        // The sender is known by its login, so the body names only the player at the other end.
        from.Send(method, QStringLiteral("friends/") + path,
                  QStringLiteral(R"({"userId":%1})").arg(to).toUtf8());
    }
};

struct Happening
{
    /// The hub's message about it, or the entry that changes if there is none.
    const char* Name;
    // Runs while the client can't hear of it or is still loading, whereas Prepare runs before that
    // and its results may be known to the client.
    void (*Happen)(Company&);
    void (*Prepare)(Company&) = [](Company&) {};
};

// A row named after a message also counts as its coverage in KnowsOfEveryMessage, so the name must
// match the hub's message exactly.
const Happening Happenings[] = {
    {"Lottery_ProgressUpdated", [](Company& all) { all.Server.GiveLotteryScore(all.Player, 500); }},
    {"Lottery_StateUpdated", [](Company& all) { all.Server.MoveClock(30min); }},
    {"Lottery_Archived", [](Company& all) { all.Server.MoveClock(30min); },
     [](Company& all) { all.Server.GiveLotteryScore(all.Player, 100'000'000); }},
    {"Friend_StatusChanged", [](Company& all) { all.Line.emplace(all.Server, AppHub, all.Other); },
     [](Company& all) { all.BecomeFriends(); }},
    {"Friend_Requested", [](Company& all) { all.Befriend("POST", "request"); }},
    {"Friend_RequestAccepted", [](Company& all) { all.Befriend("PUT", "accept"); },
     [](Company& all) { all.Ask("POST", "request"); }},
    {"Friend_Removed", [](Company& all) { all.Befriend("DELETE", "break-up"); },
     [](Company& all) { all.BecomeFriends(); }},
    {"Reward_UserRewardPageCreated",
     [](Company& all) {
         const auto gold = std::make_shared<RewardsPageDTO::RewardItem>(
             RewardsPageDTO::RewardItem{.Type = ERewardType::Gold, .Amount = 5});
         const RewardsPageDTO page{.Title = "A gift", .Items = {gold}};
         all.Server.Give({.UserId = all.Player, .RewardPages = {page}});
     }},
    {"Filimo_Updated",
     [](Company& all) {
         all.Server.Write(all.Player, int(EMessageContentType::ExternalLinkUpdated),
                          R"({"expiry": 700000000000000000})");
     }},
    {"DraftEvent_Started", [](Company& all) { all.Server.MoveClock(24h); }},
    {"OlvexShowEvent_Ended", [](Company& all) { all.Server.MoveClock(24h * 7); }},
    {"OlvexShowEvent_Result", [](Company& all) { all.Server.MoveClock(24h * 9); }},
    {"CrossPromotionEvents_Updated", [](Company& all) { all.Server.MoveClock(24h * 7); }},
    // Changes without a message
    {"DraftPicks",
     [](Company& all) {
         // The deck is paid for and saved by requests of the test's own, so the client's profile
         // learns nothing of it. The deck carries the id of the current event and one card that
         // this event offers.
         const auto cup = all.Self.Ask<DraftEvent>("GET", "draft/event/current");
         all.Self.Send("PUT", "draft/event/current/user-deck/pay");
         DraftingDeck deck;
         deck.EventId = cup.Id;
         deck.Cards.OlvexShowCardIds = {cup.OlvexShowCards.front()};
         all.Server.Save(all.Player, DraftEventViewModel::DraftDeckSaveKey, JsonHelper::Serialize(deck));
     }},
    {"Midnight", [](Company& all) { all.Server.MoveClock(24h); }},
    {"EndOfAMatch", [](Company& all) { all.Surrender(); }, [](Company& all) { all.BeginMatch(); }},
    {"Gains",
     [](Company& all) {
         // Gives gold, trophies and an event action in one go, so that several entries of the
         // profile are out of date at once.
         all.Server.Give({.UserId = all.Player,
                          .Resources = {{EResourceType::Gold, 700}},
                          .Scores = {{ERoadType::Trophy, 300}},
                          .Actions = {EOlvexShowEventActions::BattleRewarded}});
     }},
};

// A message belongs here only if missing it does no harm or can't be made good. Any other one
// needs a row in the table above.
const std::set<QString> Exceptions{
    // They end the program or the login.
    "ConcurrentDeviceDetected", "OnStandByModeActivated",
    // The server never sends it.
    "Offer_NewOfferAssigned",
    // They concern the player's own search for a match, which ends with the connection.
    "FriendlyMatchAccepted", "FriendlyMatchDeclined", "RequestSearchRangeExceeded", "MatchPrepared",
    "DispatchFailed",
    // The client doesn't know which of a friend's challenges have ended while the connection was lost.
    "FriendlyMatchRequested", "FriendlyMatchCancelled", "FriendlyMatchTimedOut"};

class NewLoginTest : public ProfileTest, public WithParamInterface<Happening>
{
protected:
    NewLoginTest()
    {
        // The rows about lotteries move the clock by 30 minutes, three times this span.
        Server.KeepLotteriesRunning(10min);
        m_Lotteries.Init();
        ResultOf(RemoteConfig::Load());
    }

    /// The other tests expect that all events are switched off.
    ~NewLoginTest() override
    {
        // The plan must be in place before the load, which then replaces the settings from the
        // constructor with an empty list.
        Server.Plan({.Path = "/api/v1/server/config", .Body = R"({"items": {}})"});
        ResultOf(RemoteConfig::Load());
    }

    // Compares what the client knows now with what it knows after logging out and in again. The
    // result is a text that names the differences, so a failure shows which data was missed.
    static void ExpectLikeANewLogin()
    {
        // Fetches that are still running would show up as differences, so both snapshots are taken
        // only when the profile is quiet.
        Rest();
        const DataSnapshot before(*UserProfile::Current());
        UserProfile::Current()->Logout(ELogoutFlags::None);
        Login();
        Rest();
        EXPECT_EQ(before.DifferenceTo(DataSnapshot(*UserProfile::Current())), "");
    }

private:
    LotteryManager m_Lotteries;
};

// Lets a failed test print the name of the row instead of its bytes.
std::ostream& operator<<(std::ostream& stream, const Happening& happening)
{
    return stream << happening.Name;
}

}

TEST_F(NewLoginTest, KnowsOfEveryMessage)
{
    const auto player = Login();
    std::set<QString> messages = player->AppChannel->Messages();
    messages.merge(player->BattleMakerChannel->Messages());
    // What is left after taking away the rows and the exceptions is a message that nobody has
    // thought about.
    for (const Happening& happening : Happenings) messages.erase(happening.Name);
    for (const QString& exception : Exceptions) messages.erase(exception);
    EXPECT_THAT(messages, IsEmpty()) << "The client may miss one of these: it needs a row here.";
}

TEST_F(NewLoginTest, KnowsWhatEveryMessageIsAbout)
{
    const auto player = Login();
    QStringList topics;
    for (const SyncedEntry& entry : player->SyncedEntries()) topics += entry.Topics;
    for (const QString& message : player->AppChannel->Messages()) {
        const bool hasTopic = message.contains('_');
        // The part before the first underscore is the topic: Friend_Removed belongs to Friend, and
        // some synced entry has to list it. A name without an underscore, such as MatchPrepared,
        // has no topic and passes.
        EXPECT_TRUE(!hasTopic || topics.contains(message.section('_', 0, 0)))
            << "An older answer undoes what is pushed: " << qPrintable(message);
    }
}

TEST_P(NewLoginTest, KnowsTheSameAfterALostLine)
{
    const auto player = Login();
    Company company{Server, player->Id()};
    GetParam().Prepare(company);
    Rest();
    // Counting starts after the preparation has settled, so that only the resync after the cut is
    // seen.
    const auto resyncs = Count<ResyncUserStateEvent>();
    // The hubs fall silent before anything happens. Otherwise the client would learn of it from a
    // message, and the test would say nothing about the resync.
    for (const QString& hub : {AppHub, BattleHub}) Server.SilenceHub(hub);
    GetParam().Happen(company);
    for (const QString& hub : {AppHub, BattleHub}) Server.DropClients(hub);
    WaitUntil([&] { return *resyncs == 1; });
    ExpectLikeANewLogin();
}

TEST_P(NewLoginTest, KnowsTheSameWhenItHappensDuringTheLoad)
{
    // The first login makes the player and provides the token that Company needs. The login under
    // test comes after the logout below.
    Company company{Server, Login()->Id()};
    GetParam().Prepare(company);
    UserProfile::Current()->Logout(ELogoutFlags::None);
    // The load must take more than a second: the server checks its clock only once a second.
    Server.Plan({.Path = "/api/v1/server/news", .DelayMilliseconds = 1200});
    const auto happen = [&](const QString& step, float) {
        // At this step the load is already under way, so some data may be older than the event and
        // some newer. The client has to notice that and end up with the newer state for both.
        if (step == "LoadEconomy") GetParam().Happen(company);
    };
    ResultOf(UserProfile::LoginAndLoadUser(happen));
    ExpectLikeANewLogin();
}

TEST_F(NewLoginTest, KnowsTheDecksThatTheServerHasKept)
{
    const auto player = Login();
    Rest();
    const auto deck = player->DeckPresets()[0];
    const int card = deck->Cards[5];
    // From here on the client gets no answer to its two calls, although the server carries them
    // out.
    Server.SilenceHub(AppHub);
    const Task<bool> removal = deck->RemoveCard(card);
    const Task<bool> choice = player->SetActiveDeckPreset(2);
    RawHubClient line(Server, AppHub, ThisPlayer(Server));
    // A second line asks the server itself, which proves that the choice was kept before the
    // connection is cut.
    WaitUntil([&] { return line.Ask<int>("Deck_GetActive") == 2; });
    Server.DropClients(AppHub);
    // To the client both calls have failed, so it can't tell that they took effect. Only the
    // resync brings in deck 2 and the missing card.
    EXPECT_FALSE(ResultOf(removal));
    EXPECT_FALSE(ResultOf(choice));
    WaitUntil([&] { return player->ActiveDeckPreset()->DeckId == 2; });
    Rest();
    EXPECT_FALSE(deck->Contains(card));
    ExpectLikeANewLogin();
}

TEST_F(NewLoginTest, WaitsForNoAnswerFromBeforeTheLineWasLost)
{
    const auto player = Login();
    Rest();
    const auto resyncs = Count<ResyncUserStateEvent>();
    const QString lotteries = "/api/v1/lottery/recent";
    // The login may have asked for the lotteries already, so only a request beyond this number
    // shows that the resync has begun.
    const auto requests = Server.Requests(lotteries).size();
    for (const QString& path : {lotteries, QStringLiteral("/api/v1/roads/trophy")})
        Server.Plan({.Path = path, .DelayMilliseconds = 12'000});
    const auto road = RestAPI::FetchInBackground([&] { return player->Economy->FetchTrophyRoad(); });
    // The server must hold the request before the line is cut, so that an answer from before the
    // loss is really outstanding.
    WaitUntil([&] { return Server.Requests().back().Path == "/api/v1/roads/trophy"; });
    Server.DropClients(AppHub);
    PlayUntil([&] { return Server.Requests(lotteries).size() > requests; });
    // The second cut hits the first resync while its request for the lotteries is held back for 12
    // seconds.
    Server.DropClients(AppHub);
    PlayUntil([&] { return *resyncs == 2; });
    EXPECT_TRUE(road.IsFailed());
    // Three seconds are far less than the 12 of the delayed answers, so a client that waited for
    // one of them would miss this deadline.
    const QDeadlineTimer aWhile(3s);
    WaitUntil([&] { return !player->IsStale(ESyncedEntry::Messages); });
    EXPECT_FALSE(aWhile.hasExpired());
}

// The row's name becomes part of the test's name, so it must be unique and consist of letters,
// digits and underscores.
INSTANTIATE_TEST_SUITE_P(Each, NewLoginTest, ValuesIn(Happenings),
                         [](const auto& info) { return std::string(info.param.Name); });

}
