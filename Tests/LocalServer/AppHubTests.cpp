/*
 * Checks what the hubs push to connected players. Players act through HTTP requests while raw
 * clients hold the connections and wait for messages by name. Being online follows from the
 * connection to the app hub, so the scope of a client in these tests decides when its player comes
 * and goes. The clock, the friendships and the restarts are steered through the test server.
 */
#include "Account/FriendItem.h"
#include "RawHubClient.h"
#include "Realtime/AppHubRecords.h"
#include "Show/ContestCalendar.h"

#include <gmock/gmock.h>

using namespace LocalServer;
using namespace OlvexApp;
using testing::Contains;
using testing::Field;
using testing::IsEmpty;

namespace {

const QString App = "/ws";

class AppHubTest : public testing::Test
{
protected:
    // Sends the other player's id in the name of the first one, so the order of the arguments
    // decides who asks whom. Befriend(sara, "POST", "request", omid) posts omid's id to
    // friends/request; the same helper accepts and breaks up with another method and path.
    static void Befriend(const TestPlayer& player, const char* method, const char* path,
                         const TestPlayer& other)
    {
        const QByteArray body = QStringLiteral(R"({"userId":%1})").arg(other.Id).toUtf8();
        EXPECT_EQ(player.Send(method, QStringLiteral("friends/") + path, body).Status, 200);
    }

    TestServer Server;
};

}

TEST_F(AppHubTest, TellsFriendsOfEachOther)
{
    const TestPlayer sara(Server), omid(Server);
    // This client lives through the whole test, while omid's first one ends with the inner block.
    // Its end is what makes him go offline.
    RawHubClient saraClient(Server, App, sara);
    {
        RawHubClient omidClient(Server, App, omid);
        Befriend(sara, "POST", "request", omid);
        EXPECT_EQ(omidClient.WaitForMessage<FriendItem>("Friend_Requested").UserId, sara.Id);
        Befriend(omid, "PUT", "accept", sara);
        // The news goes to the player who asked and carries the id of the one who accepted.
        EXPECT_EQ(saraClient.WaitForMessage<FriendItem>("Friend_RequestAccepted").UserId, omid.Id);
    }
    const auto gone = saraClient.WaitForMessage<OnlineStatusChangedEvent>("Friend_StatusChanged");
    EXPECT_EQ(gone.UserId, omid.Id);
    EXPECT_FALSE(gone.IsOnline);
    // A second connection of the same player has to be announced like the first.
    RawHubClient omidClient(Server, App, omid);
    EXPECT_TRUE(saraClient.WaitForMessage<OnlineStatusChangedEvent>("Friend_StatusChanged").IsOnline);

    Befriend(sara, "DELETE", "break-up", omid);
    EXPECT_EQ(omidClient.WaitForMessage<FriendItem>("Friend_Removed").UserId, sara.Id);

    // Each has sent the other a request, and neither has accepted one.
    Befriend(sara, "POST", "request", omid);
    Befriend(omid, "POST", "request", sara);
    // The second request counts as the acceptance of the first, so both are told, each with the
    // other's id.
    EXPECT_EQ(saraClient.WaitForMessage<FriendItem>("Friend_RequestAccepted").UserId, omid.Id);
    EXPECT_EQ(omidClient.WaitForMessage<FriendItem>("Friend_RequestAccepted").UserId, sara.Id);
}

TEST_F(AppHubTest, NoticesWhenFriendsWhoPollComeLeaveAndVanish)
{
    const TestPlayer sara(Server), omid(Server);
    Server.MakeFriends(sara.Id, omid.Id);
    RawHubClient client(Server, App, sara);
    const auto isOnline = [&] {
        return client.WaitForMessage<OnlineStatusChangedEvent>("Friend_StatusChanged").IsOnline;
    };
    // The first pass lets the client end with its block, the second calls Vanish before that. The
    // friend must be reported offline either way, and the second pass also shows that omid can
    // come back after leaving.
    for (const bool vanishes : {false, true}) {
        {
            RawHubClient omidClient(Server, App, omid, ETransport::Polling);
            EXPECT_TRUE(isOnline());
            if (vanishes) omidClient.Vanish();
        }
        EXPECT_FALSE(isOnline());
    }
}

TEST_F(AppHubTest, TellsWhichContestHasEndedHoweverFarTheClockWasMoved)
{
    const TestPlayer player(Server);
    RawHubClient client(Server, App, player);
    const DateTime now = UtcClock::now();
    // Looks six weeks ahead, so the clock has to jump far beyond the contests of today. The search
    // result is used unchecked: a weekly contest must be running at that time.
    const auto contests = ContestsRunningAt(now + std::chrono::weeks(6));
    const Contest contest = *std::ranges::find_if(contests, &Contest::IsWeekly);
    // Rounding up keeps the clock from stopping a fraction of a second before the end. If 10.2
    // seconds were left, it would move by 11 seconds and a minute.
    Server.MoveClock(std::chrono::ceil<std::chrono::seconds>(contest.End - now) + std::chrono::minutes(1));
    const auto ended = client.WaitForMessage<OlvexShowEventStatusChangeEvent>("OlvexShowEvent_Ended");
    // Compares the ends and not the ids, so the news of another contest that ends at the same
    // moment is accepted too.
    EXPECT_EQ(FindContest(ended.EventId)->End, contest.End);
}

TEST_F(AppHubTest, TellsOfANewCupAlsoIfTheClockWasPutBackJustBefore)
{
    const TestPlayer player(Server);
    RawHubClient client(Server, App, player);
    // The second pass moves the clock straight after the reset, on the same connection. The cup
    // must be announced again although the first pass has already heard of it.
    for (int i = 0; i < 2; ++i) {
        Server.MoveClock(std::chrono::days(1));
        EXPECT_THAT(client.Listen("Deck_GetActive"),
                    Contains(Field(&HubRecord::Target, QStringLiteral("DraftEvent_Started"))));
        Server.Reset();
    }
}

/// Expects that the player can join none of the hubs.
static void ExpectSentAway(ServerControl& server, const TestPlayer& player)
{
    // The app hub gives the reason before it closes the connection, so the message is awaited
    // first.
    RawHubClient app(server, App, player);
    EXPECT_EQ(app.WaitForMessage<ConcurrentDeviceDetectedEvent>("ConcurrentDeviceDetected").DeviceModel, "");
    EXPECT_TRUE(app.IsThrownOut());
    // These hubs are only expected to close. Each gets a connection of its own, and the name of
    // the hub is printed if it stays open.
    for (const char* const hub : {"/battle", "/moderator/battle"})
        EXPECT_TRUE(RawHubClient(server, hub, player).IsThrownOut()) << hub;
}

TEST_F(AppHubTest, LetsOnlyThePhonePlayThatHasSignedInLast)
{
    const TestPlayer phone(Server, "phone");
    // The same player on a second device that has not signed in yet, so the phone still holds the
    // right to play.
    const TestPlayer tablet = phone.On("tablet");
    ExpectSentAway(Server, tablet);

    // Both connections are open before the tablet signs in: the login has to end running ones, not
    // just refuse new ones.
    RawHubClient app(Server, App, phone), matches(Server, "/battle", phone);
    const TestPlayer omid(Server);
    Befriend(omid, "POST", "request", phone);
    Befriend(phone, "PUT", "accept", omid);
    RawHubClient omidClient(Server, App, omid);
    tablet.Login();
    app.WaitForMessage<ConcurrentDeviceDetectedEvent>("ConcurrentDeviceDetected");
    EXPECT_TRUE(app.IsThrownOut());
    EXPECT_TRUE(matches.IsThrownOut());
    // The tablet has signed in but joined no hub, so for friends the player is offline for now.
    EXPECT_FALSE(omidClient.WaitForMessage<OnlineStatusChangedEvent>("Friend_StatusChanged").IsOnline);

    // After the restart the tablet must still be the chosen device, so the choice has to outlive
    // the server's run.
    Server.Stop();
    Server.Start();
    RawHubClient omidClientAgain(Server, App, omid);
    ExpectSentAway(Server, phone);
    // The phone did reach the hub for a moment before it was sent away. Friends must not hear of
    // that; only the tablet's connection below makes the player online.
    EXPECT_THAT(omidClientAgain.Listen("Deck_GetActive"), IsEmpty()) << "nobody has come";
    RawHubClient playing(Server, App, tablet);
    EXPECT_TRUE(omidClientAgain.WaitForMessage<OnlineStatusChangedEvent>("Friend_StatusChanged").IsOnline);
}

TEST_F(AppHubTest, TellsOfRewardPagesThatAreGranted)
{
    const TestPlayer sara(Server);
    RawHubClient client(Server, App, sara);
    Server.Send(
        "POST", "/control/economy",
        QStringLiteral(R"({"userId":%1,"rewardPages":[{"title":"هدیه","items":[{"type":2,"amount":5}]}]})")
            .arg(sara.Id)
            .toUtf8());
    // The request named no id for the page, so a positive one must have been given by the server.
    // The Persian title checks that the text survives the way through both JSON bodies.
    const auto event = client.WaitForMessage<RewardPageCreatedEvent>("Reward_UserRewardPageCreated");
    EXPECT_EQ(event.RewardPage->Title, "هدیه");
    EXPECT_GT(event.RewardPage->Id, 0);
}
