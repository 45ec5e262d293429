/*
 * Checks what the matchmaking channel remembers between messages: whose friendly challenge waits
 * for an answer, and the room of the last match. The fixture connects the channel, the server
 * pushes messages through the hub, and Notices keeps the last event as text. The tests wait for
 * that text or for the room before they look at the channel's state.
 */
#include "EventHub.h"
#include "HubTest.h"
#include "Realtime/BattleMakerChannel.h"

using namespace OlvexApp;
using ELobbyRoom = BattleStreamState::ELobbyRoom;

namespace {

const QString Matchmaking = "/battle";

/// Records each event as text: "Requested 7".
struct Notices
{
    Notices()
    {
        Follow<FriendlyMatchRequestedEvent>("Requested");
        Follow<FriendlyMatchCancelledEvent>("Cancelled");
        Follow<FriendlyMatchAcceptedEvent>("Accepted");
        Follow<FriendlyMatchDeclinedEvent>("Declined");
        Follow<FriendlyMatchTimeOutEvent>("TimeOut");
        Follow<FriendlyMatchAnsweredEvent>("Answered");
    }

    template <class T>
    void Follow(const QString& name)
    {
        EventHub<T>::Subscribe(
            {&Life, [=, this](const T& event) { Last = name + ' ' + QString::number(event.Id); }});
    }

    QObject Life;
    QString Last;
};

class BattleMakerChannelTest : public HubTest
{
protected:
    // Runs after all members are built, so Heard already listens when the connection opens.
    BattleMakerChannelTest() { ResultOf(Channel.Connect()); }

    BattleMakerChannel Channel;
    Notices Heard;
};

}

TEST_F(BattleMakerChannelTest, KeepsTheChallengeThatWaitsForAnAnswer)
{
    // The rows build on each other, so their order matters. Challenge 8 hides 7 but doesn't
    // replace it: when 8 is cancelled, 7 is back. Accepted and declined leave the challenger as it
    // is. After 7 has timed out behind 9, the end of 9 leaves nobody.
    const struct
    {
        const char* Message;
        QString Notice;
        std::optional<int> Challenger;
    } cases[]{
        {"FriendlyMatchRequested", "Requested 7", 7}, {"FriendlyMatchRequested", "Requested 8", 8},
        {"FriendlyMatchAccepted", "Accepted 8", 8},   {"FriendlyMatchDeclined", "Declined 8", 8},
        {"FriendlyMatchCancelled", "Cancelled 8", 7}, {"FriendlyMatchRequested", "Requested 9", 9},
        {"FriendlyMatchTimedOut", "TimeOut 7", 9},    {"FriendlyMatchCancelled", "Cancelled 8", 9},
        {"FriendlyMatchTimedOut", "TimeOut 9", {}},
    };
    for (const auto& [message, notice, challenger] : cases) {
        // The argument comes from the notice: "Requested 7" is sent as [7].
        Server.Push(Matchmaking, message, '[' + notice.split(' ')[1].toUtf8() + ']');
        WaitUntil([&] { return Heard.Last == notice; });
        EXPECT_EQ(Channel.FriendlyMatchRequestFriendID(), challenger) << notice.toStdString();
    }

    Server.Push(Matchmaking, "FriendlyMatchRequested", "[9]");
    WaitUntil([&] { return Heard.Last == "Requested 9"; });
    // Takes effect before it returns, so nothing is waited for. Listeners hear the same event as
    // when the friend cancels.
    Channel.DeclineFriendlyMatch(9);
    EXPECT_EQ(Heard.Last, "Cancelled 9");
    EXPECT_EQ(Channel.FriendlyMatchRequestFriendID(), std::nullopt);
}

TEST_F(BattleMakerChannelTest, KnowsTheRoomOfTheLastMatch)
{
    EXPECT_EQ(Channel.Room, ELobbyRoom::None);
    EXPECT_EQ(ResultOf(Channel.Request())->Status, MatchMakeRequestResult::EMatchRequestStatus::Success);
    EXPECT_EQ(ResultOf(Channel.GetCurrentState())->Type, BattleStreamState::EStateType::Lobby);
    EXPECT_EQ(Channel.Room, ELobbyRoom::Mmr);

    // A prepared match brings its room along, and 4 is read as Draft.
    Server.Push(Matchmaking, "MatchPrepared", R"([{"room": 4, "player1": {"username": "Sara"}}])");
    WaitUntil([&] { return Channel.Room == ELobbyRoom::Draft; });

    EXPECT_EQ(ResultOf(Channel.CancelRequest()), true);
    // Without a connection the state comes back empty instead of as an exception. Neither this nor
    // the cancelled request clears the room.
    Server.DropClients(Matchmaking);
    EXPECT_EQ(ResultOf(Channel.GetCurrentState()), std::nullopt);
    EXPECT_EQ(Channel.Room, ELobbyRoom::Draft);
}
