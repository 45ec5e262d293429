/*
 * Exercises a realtime channel against a local server, from negotiation through messages and calls
 * to loss, return and farewell. The channel under test records the numbers it hears and the states
 * it enters. It connects straight to the server or through a proxy that keeps it from using a
 * WebSocket, so that it polls. A typical test connects, which also clears the recorded states,
 * then disturbs the server or the proxy, waits for the channel to react and compares the records
 * with the exact sequence expected.
 */
#include "APITrace.h"
#include "AbruptServer.h"
#include "DyingConnections.h"
#include "EventHub.h"
#include "HubTest.h"
#include "LogLines.h"
#include "Realtime/RealtimeChannel.h"
#include "StrictProxy.h"

#include <QCryptographicHash>
#include <QRegularExpression>

using namespace OlvexApp;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using EState = RealtimeChannel::EState;

namespace {

const QString MatchmakingHub = "/battle";

class TestChannel : public RealtimeChannel
{
public:
    explicit TestChannel(const QString& address) : RealtimeChannel("Test", address)
    {
        // Keeps the second argument, the state entered. Tests compare the whole sequence, so a
        // state that lasts a moment is noticed too.
        OnStreamStateChanged.Add([this](EState, EState state) { States.push_back(state); });
    }

    using RealtimeChannel::TryInvokeAsync;

    std::vector<int> Heard;
    std::vector<EState> States;

private:
    void OnStartConnection() override
    {
        // Registered as part of connecting, so that a number which the hub sends along with its
        // greeting already finds its handler.
        On<int>("Number", [this](int number) { Heard.push_back(number); });
    }
};

class RealtimeChannelTest : public HubTest
{
protected:
    explicit RealtimeChannelTest(bool isBehindProxy = false)
        : Channel((isBehindProxy ? Proxy.Addresses() : Server.Addresses()).BattleStream)
    {}

    void Connect()
    {
        ResultOf(Channel.Connect());
        // Drops the states of connecting itself. An empty list later means that the connection has
        // held since.
        Channel.States.clear();
    }
    // The arguments of a message are a JSON array, so 2 goes out as "[2]".
    void Push(int number) { Server.Push(MatchmakingHub, "Number", "[" + QByteArray::number(number) + "]"); }

    void WaitFor(EState state)
    {
        WaitUntil([&] { return Channel.State() == state; });
        Frames::Step(0);
    }

    // Must stay above Channel: members are initialized in the order of their declaration, and the
    // constructor reads the proxy's addresses to make the channel.
    StrictProxy Proxy{Server.Addresses()};
    TestChannel Channel;
};

/// The channel polls.
class PollingChannelTest : public RealtimeChannelTest
{
protected:
    PollingChannelTest() : RealtimeChannelTest(true) {}

    /// Returns once the hub has the poll that waits for its first message.
    void ConnectAndPoll()
    {
        Connect();
        WaitUntil([this] { return Server.Requests(MatchmakingHub).size() >= 4; });
    }
};

/// The channel has a WebSocket or, if the parameter is true, polls.
class EachTransportTest : public RealtimeChannelTest, public testing::WithParamInterface<bool>
{
protected:
    EachTransportTest() : RealtimeChannelTest(GetParam()) {}
};

// Runs the tests of this suite twice: with false straight to the server, with true through the
// proxy.
INSTANTIATE_TEST_SUITE_P(Polls, EachTransportTest, testing::Bool(), testing::PrintToStringParamName());

}

TEST_P(EachTransportTest, HearsEverythingFromTheHandshakeOn)
{
    // Must be planned before Connect, since the number leaves with the greeting. It has to be
    // heard ahead of 2 and 3, which are pushed once the connection stands.
    Server.GreetNextClient(MatchmakingHub, "Number", "[1]");
    Connect();
    Push(2);
    Push(3);
    WaitUntil([&] { return Channel.Heard.size() == 3; });
    EXPECT_THAT(Channel.Heard, ElementsAre(1, 2, 3));
}

TEST_P(EachTransportTest, HearsAMessageBeforeTheAnswerThatFollowsIt)
{
    Connect();
    Push(1);
    const auto call = Channel.InvokeAsync("CancelRequest", {});
    RestUntil([&] { return call.IsDone(); }, 100);
    ResultOf(call);
    // Checked without another wait: the number was pushed before the call, so it must have been
    // heard by the time the call is done. Waiting here would hide a wrong order.
    EXPECT_THAT(Channel.Heard, ElementsAre(1));
}

TEST_F(RealtimeChannelTest, TellsTheServerWhoCalls)
{
    Connect();
    const auto headers = Server.Requests(MatchmakingHub + "/negotiate").front().Headers;
    // Gives "none" for an absent header, so that the comparison fails instead of a dereference.
    const auto header = [&](const char* name) { return headers.Find(name) ? *headers.Find(name) : "none"; };
    EXPECT_EQ(header("authorization"), UserSession::Authorization());
    EXPECT_EQ(header("user-agent"), HttpRequest::UserAgent);
    EXPECT_EQ(header("x-device"), QString(HttpRequest::XDevice).replace(' ', '-'));
    EXPECT_EQ(header("x-device-uid"), App::UDID());
    EXPECT_EQ(header("x-battle-version"), "1.9.1.0");
}

TEST_F(RealtimeChannelTest, GoesWhereTheHubSendsIt)
{
    const QString token = UserSession::Authorization().split(' ').last();
    // The session now holds another value than the token in the hub's answer, so the check below
    // can tell which of the two reached the second hub.
    UserSession::SetAuthorization("Bearer known to the first hub alone");
    Server.Plan({.Path = MatchmakingHub + "/negotiate",
                 .Body = QStringLiteral(R"({"url": "%1/moderator/battle", "accessToken": "%2"})")
                             .arg(Server.Addresses().Server, token)});
    Connect();
    Server.Push("/moderator/battle", "Number", "[1]");
    WaitUntil([&] { return !Channel.Heard.empty(); });
    const auto headers = Server.Requests("/moderator/battle/negotiate").at(0).Headers;
    EXPECT_EQ(*headers.Find("authorization"), "Bearer " + token);
    EXPECT_TRUE(headers.contains("x-device-uid"));

    // A token with a line break would add another header.
    Server.Plan(
        {.Path = MatchmakingHub + "/negotiate",
         .Body = QStringLiteral(R"({"url": "%1/moderator/battle", "accessToken": "a\r\nX-Device-UID: b"})")
                     .arg(Server.Addresses().Server)});
    FailureOf<Exception>(Channel.Connect());
    // Still the one negotiation of the successful Connect. JSON turns the escapes in the token
    // into a real line break, and the channel must fail before it sends such a header anywhere.
    EXPECT_EQ(Server.Requests("/moderator/battle/negotiate").size(), 1u);

    Server.Plan({.Path = MatchmakingHub + "/negotiate", .Body = R"({"error": "We are closed."})"});
    EXPECT_STREQ(FailureOf<Exception>(Channel.Connect()).what(), "We are closed.");
}

TEST_F(RealtimeChannelTest, KeepsItsTokenWhereTheHubSendsItOnWithoutAnother)
{
    // `token` is a piece of JSON that goes behind the url: empty, it leaves an answer with the url
    // alone; otherwise it adds an "accessToken" member.
    const auto sendOn = [this](const QString& token) {
        Server.Plan({.Path = MatchmakingHub + "/negotiate",
                     .Body = QStringLiteral(R"({"url": "%1/moderator/battle"%2})")
                                 .arg(Server.Addresses().Server, token)});
    };
    // True if Connect fails with the exception for a refused player's token. Success and other
    // HTTP failures give false, and a different exception leaves the lambda and fails the test.
    const auto isPlayersTokenRefused = [this] {
        try {
            ResultOf(Channel.Connect());
        } catch (const TokenRefusedException&) {
            return true;
        } catch (const HttpRequestException&) {
        }
        return false;
    };
    sendOn({});
    Connect();
    EXPECT_EQ(Channel.State(), EState::Connected);

    UserSession::SetAuthorization("Bearer wrong");
    sendOn({});
    EXPECT_TRUE(isPlayersTokenRefused());
    sendOn(R"(, "accessToken": "also wrong")");
    // This token came from the hub's answer and not from the session, so its refusal must not be
    // reported as a refusal of the player's own.
    EXPECT_FALSE(isPlayersTokenRefused());
}

TEST_F(RealtimeChannelTest, ReturnsTheCookiesOfItsNegotiationAlone)
{
    // Gives other cookies with each negotiation, and lets no socket in.
    QStringList returned;
    const AbruptServer hub([&](const QByteArray& request) {
        // Newer versions of Qt write the names of headers in small letters.
        static const QRegularExpression cookie("\r\n[Cc]ookie: (.*)\r\n");
        // Appended before the size is read below, so the first request gets machine=1. The answer
        // is 200 for a WebSocket request too, where 101 would be needed, and no other transport is
        // offered, so Connect fails.
        returned << cookie.match(request).captured(1);
        return "HTTP/1.1 200 OK\r\nConnection: close\r\nSet-Cookie: zone=b\r\nSet-Cookie: machine=" +
               QByteArray::number(returned.size()) + "; Path=/; HttpOnly\r\n\r\n" +
               R"({"connectionToken": "a", "availableTransports": [{"transport": "WebSockets"}]})";
    });
    TestChannel channel(hub.Address());
    FailureOf<Exception>(channel.Connect());
    FailureOf<Exception>(channel.Connect());
    // Each Connect makes two requests: a negotiation without cookies, then a WebSocket request
    // with those just received. The second request is answered with machine=2, but that is never
    // returned: the next negotiation starts empty and gets machine=3.
    EXPECT_THAT(returned, ElementsAre("", "zone=b; machine=1", "", "zone=b; machine=3"));
}

TEST_P(EachTransportTest, ComesBackToAServerThatFellSilent)
{
    Connect();
    Server.Pause();
    WaitFor(EState::Reconnecting);
    Server.Resume();
    // Passes the 2 seconds that the channel waits before it connects again. The server must be
    // back by then.
    Frames::Step(2);
    WaitFor(EState::Connected);
    EXPECT_THAT(Channel.States, ElementsAre(EState::Reconnecting, EState::Connected));

    // A state alone doesn't prove that the new connection carries messages.
    Push(1);
    WaitUntil([&] { return !Channel.Heard.empty(); });
}

TEST_F(RealtimeChannelTest, ExpectsNoAnswerOnOldConnectionsOnceTheHubIsLost)
{
    Connect();
    const DyingConnections server;
    EXPECT_EQ(ResultOf(HttpRequest::Request("GET", server.Address())), "OK");
    // The request before this leaves a connection behind that a later one might use again. The
    // request after the loss must still be answered, so it must not depend on that old connection.
    Server.SilenceHub(MatchmakingHub);
    WaitFor(EState::Reconnecting);
    EXPECT_EQ(ResultOf(HttpRequest::Request("GET", server.Address())), "OK");
}

TEST_P(EachTransportTest, TriesAgainForAsLongAsTheServerIsAway)
{
    Connect();
    Server.Stop();
    WaitFor(EState::Reconnecting);
    for (int tries = 0; tries < 3; ++tries) {
        Frames::Step(2);
        // The capture reads the count once, when the lambda is made: from frame 100 the wait ends
        // at 121. That gives the attempt started by the step time to fail.
        WaitUntil([frame = Frames::Count()] { return Frames::Count() > frame + 20; });
        EXPECT_EQ(Channel.State(), EState::Reconnecting);
    }
    Server.Start();
    Frames::Step(2);
    WaitFor(EState::Connected);
}

TEST_P(EachTransportTest, StaysAwayOnceItWasShownTheDoor)
{
    Connect();
    // The argument is malformed JSON, upon which the hub itself ends the connection. Such an end
    // is final: the channel must not pass through Reconnecting, nor come back in the two steps
    // that would be enough after a mere loss.
    Channel.SendAsync("Request", {RawJson("{broken")});
    WaitFor(EState::Disconnected);
    Frames::Step(2);
    Frames::Step(2);
    EXPECT_THAT(Channel.States, ElementsAre(EState::Disconnected));
}

TEST_F(RealtimeChannelTest, FailsToConnectWhereNobodyLetsItIn)
{
    UserSession::SetAuthorization("Bearer wrong");
    EXPECT_EQ(FailureOf<HttpRequestException>(Channel.Connect()).ResponseCode(), 401);
    EXPECT_EQ(Channel.State(), EState::Disconnected);

    // Disconnecting while Connect is still under way must end its task as cancelled, or whoever
    // awaits it would wait on.
    const auto givenUp = Channel.Connect();
    Channel.Disconnect();
    FailureOf<OperationCancelledException>(givenUp);

    TestChannel nowhere("");
    EXPECT_TRUE(nowhere.Connect().IsDone());
    EXPECT_EQ(nowhere.State(), EState::Disconnected);
}

/// Opens a WebSocket, but refuses the client's first record.
TEST_F(RealtimeChannelTest, TakesLeaveOfAHubThatRefusesIt)
{
    QByteArray records;
    bool hasClientLeft = false;
    QTcpServer hub;
    hub.listen(QHostAddress::LocalHost);
    QObject::connect(&hub, &QTcpServer::newConnection, [&] {
        QTcpSocket* const client = hub.nextPendingConnection();
        QObject::connect(client, &QTcpSocket::readyRead, [&, client] {
            // Three kinds of data arrive here: a POST is the negotiation, a request with a key
            // asks for the WebSocket, and whatever follows is collected as frames.
            const QByteArray text = client->readAll();
            static const QRegularExpression key("\r\nSec-WebSocket-Key: (.*)\r\n");
            const QString clientKey = key.match(text).captured(1);
            if (text.startsWith("POST")) {
                const QByteArray invitation =
                    R"({"connectionToken": "a", "availableTransports": [{"transport": "WebSockets"}]})";
                client->write("HTTP/1.1 200 OK\r\nContent-Length: " + QByteArray::number(invitation.size()) +
                              "\r\n\r\n" + invitation);
            } else if (!clientKey.isEmpty()) {
                // The WebSocket standard demands this answer: the key with this fixed text
                // appended, hashed with SHA-1 and written in Base64. Without it the client would
                // not open the socket.
                const QByteArray accepted = clientKey.toLatin1() + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";
                client->write("HTTP/1.1 101 Welcome\r\nSec-WebSocket-Accept: " +
                              QCryptographicHash::hash(accepted, QCryptographicHash::Sha1).toBase64() +
                              "\r\n\r\n");
                // A SignalR record ends with the byte 0x1e. An "error" in the first record refuses
                // the handshake.
                const QByteArray refusal = "{\"error\":\"We are closed.\"}\x1e";
                // 0x81 starts a complete text frame. A server's frames have no mask, and the 27
                // bytes of the refusal are below 126, so a single byte holds the length.
                client->write("\x81" + QByteArray(1, char(refusal.size())) + refusal);
                QObject::connect(client, &QTcpSocket::disconnected, [&] { hasClientLeft = true; });
            } else {
                records += text;
            }
        });
    });
    TestChannel channel(QStringLiteral("http://127.0.0.1:%1").arg(hub.serverPort()));
    EXPECT_STREQ(FailureOf<Exception>(channel.Connect()).what(), "We are closed.");
    WaitUntil([&] { return hasClientLeft; });
    // The last frame has a length of 2 bytes, the mask's 4 bytes, and the status of a normal end.
    const QByteArray end = records.last(8);
    // 0x88 is a complete close frame; 0x82 is the mask bit with the length 2.
    EXPECT_TRUE(end.startsWith("\x88\x82"));
    // Bytes 2 to 5 are the mask, and XOR with its first two bytes uncovers the status in bytes 6
    // and 7: 0x03 and 0xE8 give 3 * 256 + 232 = 1000.
    EXPECT_EQ(uchar(end[6] ^ end[2]) << 8 | uchar(end[7] ^ end[3]), 1000);
}

TEST_F(RealtimeChannelTest, NeverComesBackAsTheNextPlayer)
{
    Connect();
    UserSession::SetAuthorization("Bearer of the next player");
    Server.DropClients(MatchmakingHub);
    WaitFor(EState::Reconnecting);
    Frames::Step(2);
    WaitUntil([frame = Frames::Count()] { return Frames::Count() > frame + 20; });
    // Still the one negotiation of Connect. The session's authorization changed while the channel
    // was connected, so another attempt would present the next player's token.
    EXPECT_EQ(Server.Requests(MatchmakingHub + "/negotiate").size(), 1u);
}

TEST_P(EachTransportTest, EndsEveryCallInOneWayOrAnother)
{
    std::vector<QString> traces;
    const EventHub<APITrace>::Handler trace([&](const APITrace& trace) {
        traces.push_back(trace.Type + ' ' + trace.Method + ' ' + trace.Result);
    });
    EventHub<APITrace>::Subscribe(trace);
    // The handler refers to local variables, so it must be unsubscribed however the test ends.
    const auto unsubscribe = qScopeGuard([&] { EventHub<APITrace>::Unsubscribe(trace); });
    const auto isSearching = [&] { return Channel.TryInvokeAsync<bool>("CancelRequest"); };

    Connect();
    // Starts a search, so that the next CancelRequest has something to cancel and returns true.
    ResultOf(Channel.InvokeAsync("Request", {}));
    traces.clear();
    EXPECT_TRUE(ResultOf(isSearching()));
    EXPECT_THAT(traces, ElementsAre("BeginInvokeAsync CancelRequest ", "EndInvokeAsync CancelRequest true"));

    const LogLines log;
    traces.clear();
    EXPECT_THAT(FailureOf<Exception>(Channel.InvokeAsync("Fly", {})).what(), HasSubstr("no such method"));
    // A failed call leaves its beginning without an end. InvokeAsync hands the failure to the
    // caller and logs nothing, whereas TryInvokeAsync below logs one line and gives the default
    // value, 0.
    EXPECT_THAT(traces, ElementsAre("BeginInvokeAsync Fly "));
    EXPECT_THAT(log.Get(), IsEmpty());
    EXPECT_EQ(ResultOf(Channel.TryInvokeAsync<int>("Fly")), 0);
    EXPECT_EQ(log.Get().size(), 1);

    Server.DropClients(MatchmakingHub);
    // Called before the client has noticed the loss, so the call is still pending and fails later.
    // The next one, made when the loss is known, fails at once.
    const auto cutOff = Channel.InvokeAsync("CancelRequest", {});
    EXPECT_FALSE(cutOff.IsDone());
    FailureOf<Exception>(cutOff);
    EXPECT_TRUE(Channel.InvokeAsync("CancelRequest", {}).IsFailed()) << "It cannot have been sent.";
    EXPECT_FALSE(isSearching().Result());
}

TEST_F(PollingChannelTest, TriesNoSecondWebSocketWhereOneWasJustRefused)
{
    const auto negotiations = [this] { return Server.Requests(MatchmakingHub + "/negotiate").size(); };
    Connect();
    // The first negotiation leads to the refused WebSocket, the second to polling. The next
    // Connect remembers the refusal and adds just one, which makes 3.
    EXPECT_EQ(negotiations(), 2u);
    Connect();
    EXPECT_EQ(negotiations(), 3u);
}

TEST_F(PollingChannelTest, PollsAlsoWhereAWebSocketOpensInVain)
{
    Proxy.LetsWebSocketsOpen = true;
    Connect();
    // The WebSocket opens here but is of no use, so an open socket alone must not count as a
    // connection.
    EXPECT_EQ(Channel.State(), EState::Connected);
}

TEST_F(PollingChannelTest, PollsSoonWhereAProxySwallowsTheRequestForAWebSocket)
{
    Proxy.SwallowsUpgrades = true;
    // A match is lost after 10 s, and the first 2 pass before the client connects again.
    const QDeadlineTimer matchLoss(8000);
    Connect();
    EXPECT_FALSE(matchLoss.hasExpired());

    // Moves the clock on far enough for the channel to try a WebSocket again, hence two upgrades
    // in the end. This attempt has to give way to polling within 4 seconds.
    Clock.Pass(300);
    const QDeadlineTimer firstWait(4000);
    Connect();
    EXPECT_FALSE(firstWait.hasExpired());
    EXPECT_EQ(Proxy.Upgrades, 2);
}

TEST_F(PollingChannelTest, WaitsForNoGreetingAfterItWasDisconnected)
{
    Proxy.SwallowsUpgrades = true;
    const auto givenUp = Channel.Connect();
    WaitUntil([this] { return Proxy.Upgrades == 1; });
    Channel.Disconnect();
    // Checked right after Disconnect, without a wait: the channel must not sit out the time it
    // allows for an answer to the upgrade.
    EXPECT_TRUE(givenUp.IsFailed());
}

TEST_F(PollingChannelTest, PollsAgainWhenAGatewayGivesUpOnASilentHub)
{
    Connect();
    // The hub already holds one poll, which the first Push answers. The poll after it meets this
    // late 502, and the channel must simply poll again.
    Server.Plan({.Method = "GET", .Path = MatchmakingHub, .DelayMilliseconds = 2500, .Status = 502});
    for (const int number : {1, 2}) {
        Push(number);
        WaitUntil([&] { return Channel.Heard.size() == std::size_t(number); });
    }
    EXPECT_THAT(Channel.States, IsEmpty());

    // Now the gateway reaches no hub. Polls would follow each other without a pause.
    Server.Plan({.Method = "GET", .Path = MatchmakingHub, .Status = 504});
    // Ends the waiting poll, so that the next one runs into the immediate 504. Unlike the late
    // 502, this counts as a loss.
    Push(3);
    WaitFor(EState::Reconnecting);
}

TEST_F(PollingChannelTest, StaysConnectedWhileTheHubHasNothingToSay)
{
    // Only other answers must come so soon.
    HttpRequest::Timeout = 4;
    // The timeout is shared by all requests, so later tests need it back even if this one ends
    // early.
    const auto restore = qScopeGuard([] { HttpRequest::Timeout = 15; });
    Connect();
    // 5 seconds outlast the shortened timeout of 4, so a poll that merely waits must not be taken
    // for a dead one.
    WaitUntil([rest = QDeadlineTimer(5000)] { return rest.hasExpired(); });
    Push(1);
    WaitUntil([&] { return !Channel.Heard.empty(); });
    EXPECT_THAT(Channel.States, IsEmpty());
}

TEST_F(PollingChannelTest, TakesLeaveAfterItsLastWordsAndWhenNobodyTakesThem)
{
    // A polling client of SignalR takes its leave with a DELETE request.
    const auto hasLeft = [this] {
        return std::ranges::count(Server.Requests(MatchmakingHub), "DELETE", &SeenRequest::Method) > 0;
    };
    Connect();
    for (const char* const method : {"First", "Second", "Third"}) Channel.SendAsync(method, {});
    // Called at once, while the three messages may still be on their way. They must arrive in
    // order nevertheless.
    Channel.Disconnect();
    WaitUntil(hasLeft);
    QString words;
    for (const SeenRequest& request : Server.Requests(MatchmakingHub)) {
        words += request.Body;
        EXPECT_TRUE(request.Headers.contains("authorization"));
    }
    EXPECT_THAT(words.toStdString(), testing::ContainsRegex("First.*Second.*Third"));

    // Forgets the requests seen so far, or the DELETE from the first half would satisfy the last
    // wait.
    Server.Reset();
    ConnectAndPoll();
    Server.Plan({.Method = "POST", .Path = MatchmakingHub, .Status = 500});
    WaitFor(EState::Reconnecting);
    WaitUntil(hasLeft);
}

TEST_F(PollingChannelTest, HearsTheHubsLastWordsAlsoIfItsOwnComeTooLate)
{
    ConnectAndPoll();
    // The next poll comes so late that the hub has thrown the client out by then, and refuses its pings.
    Server.Plan({.Method = "GET", .Path = MatchmakingHub, .DelayMilliseconds = 1500});
    // Answers the waiting poll, so that the delay planned above meets the next one.
    Push(1);
    WaitUntil([&] { return !Channel.Heard.empty(); });
    Channel.SendAsync("Request", {RawJson("{broken")});
    WaitUntil([&] { return !Channel.States.empty(); });
    // Refused pings alone would look like a loss and lead to Reconnecting. The late poll still
    // brings the hub's own end, which is final.
    EXPECT_THAT(Channel.States, ElementsAre(EState::Disconnected));
}
