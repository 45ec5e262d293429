/*
 * Checks how the server treats HTTP requests that are wrong, oversized, unfinished or pipelined,
 * and clients that read slowly or not at all. Simple requests go through `TestServer::Send`; where
 * single bytes, timing or the state of the connection matter, the fixture opens raw sockets
 * instead. `Read` returns only after the server hangs up or falls silent, so the tests that use it
 * also check that the connection ends.
 */
#include "TestServer.h"

#include <QDeadlineTimer>
#include <QTcpSocket>
#include <QUrl>

#include <gmock/gmock.h>

#include <sys/socket.h>

using namespace OlvexApp;
using testing::HasSubstr;
using testing::StartsWith;

namespace {

struct BadRequest
{
    const char* Method;
    const char* Path;
    QByteArray Body;
    int Status;
    const char* Explanation;
};

/// Sends what it wants, byte for byte.
class HttpConnectionTests : public testing::Test
{
protected:
    // Uses `EXPECT` because `ASSERT` can't be used in a function that returns a value.
    std::unique_ptr<QTcpSocket> Connect() const
    {
        const QUrl address(Server.Addresses().Server);
        auto client = std::make_unique<QTcpSocket>();
        client->connectToHost(address.host(), address.port());
        EXPECT_TRUE(client->waitForConnected());
        return client;
    }
    std::unique_ptr<QTcpSocket> Send(const QByteArray& bytes) const
    {
        auto client = Connect();
        client->write(bytes);
        // Sends only as much as goes out without blocking. The rest of a big request follows while
        // the caller waits on the socket.
        client->flush();
        return client;
    }
    /// What comes until the server hangs up.
    static std::string Read(QTcpSocket& client)
    {
        // Ends on a hang-up, but also after 20 seconds of silence. The check of the state below
        // tells the two apart.
        while (client.waitForReadyRead(20'000)) {
        }
        EXPECT_EQ(client.state(), QTcpSocket::UnconnectedState);
        return client.readAll().toStdString();
    }

    TestServer Server;
};

// `Get` and `Post` are open heads: whoever uses them adds headers and the empty line. Sent alone,
// `Get` is a request that never ends.
const QByteArray Get = "GET /api/v1/server/status HTTP/1.1\r\n";
const QByteArray Post = "POST /api/v1/server/status HTTP/1.1\r\n";
const QByteArray Close = "Connection: close\r\n\r\n";
const QByteArray WebSocketWithPlainLineEnds = "Host: test\nUpgrade: websocket\nConnection: Upgrade\n"
                                              "Sec-WebSocket-Version: 13\n"
                                              "Sec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==\n\n";

}

TEST(HttpTests, ExplainsWhatIsWrongAndServesOn)
{
    TestServer server;
    // `%2e` is an encoded dot, so paths have to be judged after decoding. `clubs/../../server.db`
    // climbs one level above the root, and `/media//etc/passwd` leaves an absolute path after the
    // prefix. A directory inside the root is merely no file: 404, not 400.
    const BadRequest requests[] = {
        {"GET", "/api/v1/server/unheard-of", {}, 404, "nothing here"},
        {"DELETE", "/api/v1/server/status", {}, 404, "nothing here"},
        {"POST", "/control/answers", R"({"path": "/a")", 400, "JSON"},
        {"POST", "/control/answers", R"({"path": "/a", "times": -1})", 400, "times"},
        {"POST", "/event", R"({"username": 7})", 400, "username"},
        {"POST", "/api/v1/server/status", QByteArray(3'000'000, ' '), 413, "1048576"},
        {"GET", "/media/../server.db", {}, 400, "media root"},
        {"GET", "/media/%2e%2e/server.db", {}, 400, "media root"},
        {"GET", "/media/clubs/%2e%2e/%2e%2e/server.db", {}, 400, "media root"},
        {"GET", "/media//etc/passwd", {}, 400, "media root"},
        {"GET", "/media/clubs", {}, 404, "no such file"},
        {"GET", "/media/clubs/.png", {}, 404, "no such file"},
    };
    for (const BadRequest& request : requests) {
        SCOPED_TRACE(std::string(request.Method) + ' ' + request.Path);
        const TestServer::Answer answer = server.Send(request.Method, request.Path, request.Body);
        EXPECT_EQ(answer.Status, request.Status);
        EXPECT_THAT(answer.Body.toStdString(), HasSubstr(request.Explanation));
        EXPECT_EQ(server.Send("GET", "/api/v1/server/status").Status, 200);
    }
}

TEST(HttpTests, IsSteeredOnlyWhereItWasStartedForIt)
{
    // Started without arguments, the server must answer the `/control` paths like unknown ones.
    TestServer server{QStringList()};
    EXPECT_EQ(server.Send("GET", "/api/v1/server/status").Status, 200);
    EXPECT_EQ(server.Send("GET", "/control/requests").Status, 404);
    EXPECT_EQ(server.Send("POST", "/control/answers", R"({"path": "/a"})").Status, 404);
    EXPECT_EQ(server.Send("POST", "/control/hubs/drop", R"({"hub": "/battle"})").Status, 404);
    EXPECT_EQ(server.Send("POST", "/control/battles", "{}").Status, 404);
}

TEST_F(HttpConnectionTests, GetNoFurtherAnswersWhileTheClientReadsNothing)
{
    const auto client = Connect();
    // Qt stops reading once its buffer holds a byte, so the answers back up to the server.
    client->setReadBufferSize(1);
    // Offers 20 × 500 = 10,000 requests, of which the server may take fewer than 500. Other
    // clients must be served meanwhile.
    for (int i = 0; i < 20; ++i) {
        client->write(
            QByteArray("GET /media/localization/fa.csv HTTP/1.1\r\nHost: test\r\n\r\n").repeated(500));
        client->waitForBytesWritten(100);
        ASSERT_EQ(Server.Send("GET", "/api/v1/server/status").Status, 200);
    }
    EXPECT_LT(Server.Requests("/media/localization/fa.csv").size(), 500u);
}

TEST_F(HttpConnectionTests, RefuseWhatCannotBeReadAndWaitForNothingInVain)
{
    // The huge `Content-Length` is the largest signed 64-bit number, so adding the size of the
    // head to it would overflow. The long cookie is refused although its head never ends. The last
    // two requests lack their end, or the third byte of the body, and run into the timeout.
    const struct
    {
        QByteArray Request;
        const char* Answer;
    } cases[]{
        {"GET\r\n\r\n", "HTTP/1.1 400"},
        {Get + "Host\r\n\r\n", "HTTP/1.1 400"},
        {"GET " + QByteArray(500'000, '/') + " HTTP/1.1\r\n\r\n", "HTTP/1.1 414"},
        {Post + "Content-Length: -1\r\n\r\n", "HTTP/1.1 400"},
        {Post + "Content-Length: two\r\n\r\n{}", "HTTP/1.1 400"},
        {Post + "Content-Length: 2\r\nContent-Length: 3\r\n\r\n{}", "HTTP/1.1 400"},
        {Post + "Transfer-Encoding: chunked\r\n\r\n2\r\n{}\r\n0\r\n\r\n", "HTTP/1.1 411"},
        {Post + "Content-Length: 9223372036854775807\r\n\r\n", "HTTP/1.1 413"},
        {Get + "Cookie: " + QByteArray(3'000'000, 'a'), "HTTP/1.1 413"},
        {Get + "Upgrade: websocket\r\n\r\n", "HTTP/1.1 400"},
        {Get + WebSocketWithPlainLineEnds, "HTTP/1.1 101"},
        {Get, "HTTP/1.1 408"},
        {Post + "Content-Length: 3\r\n\r\n{}", "HTTP/1.1 408"},
    };
    // All requests are sent before the first answer is read, so the timeouts run side by side
    // instead of adding up.
    std::vector<std::unique_ptr<QTcpSocket>> clients;
    for (const auto& [request, answer] : cases) clients.push_back(Send(request));
    for (std::size_t i = 0; i < clients.size(); ++i)
        EXPECT_THAT(Read(*clients[i]), StartsWith(cases[i].Answer))
            << cases[i].Request.left(100).toStdString();
}

TEST_F(HttpConnectionTests, AnswerNoPagesOfOtherSites)
{
    // The second host only begins with the local address, so hosts must be compared as a whole.
    // Requests without `Sec-Fetch-Site` are answered, too.
    const struct
    {
        QByteArray Headers;
        const char* Answer;
    } cases[]{
        {"Host: 127.0.0.1:5000\r\nSec-Fetch-Site: cross-site\r\n", "HTTP/1.1 403"},
        {"Host: 127.0.0.1.example.com:5000\r\nSec-Fetch-Site: same-origin\r\n", "HTTP/1.1 403"},
        {"Host: 127.0.0.1:5000\r\nSec-Fetch-Site: none\r\n", "HTTP/1.1 200"},
        {"Host: localhost:5000\r\nSec-Fetch-Site: same-origin\r\n", "HTTP/1.1 200"},
        {"Host: 192.168.1.5\r\n", "HTTP/1.1 200"},
        {"Host: [::1]:5000\r\n", "HTTP/1.1 200"},
    };
    for (const auto& [headers, answer] : cases)
        EXPECT_THAT(Read(*Send(Get + headers + Close)), StartsWith(answer)) << headers.toStdString();
}

TEST_F(HttpConnectionTests, TakeAMegabyteInManyPieces)
{
    for (const int tooMany : {0, 1}) {
        QByteArray head = Post + "Content-Length: 1000000\r\nCookie: ";
        // Pads the head so that head and body make exactly 1,048,576 bytes, or one more. The line
        // so far has 70 bytes, `Close` 21 and the line end 2, which leaves 48,576 - 93 = 48,483
        // letters for the cookie.
        head += QByteArray(1024 * 1024 - 1'000'000 - head.size() - Close.size() - 2 + tooMany, 'a') + "\r\n" +
                Close;
        const auto client = Connect();
        for (const char byte : head.first(100)) {
            client->write(&byte, 1);
            client->waitForBytesWritten();
        }
        client->write(head.sliced(100));
        for (int piece = 0; piece < 100; ++piece) {
            client->write(QByteArray(10'000, ' '));
            client->waitForBytesWritten();
        }
        // 404 means that the request was read to its end, as nothing answers a `POST` there.
        EXPECT_THAT(Read(*client), StartsWith(tooMany ? "HTTP/1.1 413" : "HTTP/1.1 404"));
    }
}

TEST_F(HttpConnectionTests, AnswerInTheOrderOfTheRequestsUntilOneIsTheLast)
{
    Server.Plan({.Path = "/late", .DelayMilliseconds = 100, .Body = "first"});
    Server.PutMedia("short", "third");
    const QByteArray picture = Server.Send("GET", "/media/clubs/simorgh.png").Body;
    // The first answer is delayed but must still come first. Neither the stray empty line nor
    // HTTP/1.0 ends the connection; the first `Close` does, so the last request stays unanswered.
    const auto client = Send("GET /late HTTP/1.1\r\n\r\nGET /media/clubs/simorgh.png HTTP/1.1\r\n\r\n"
                             "\r\nGET /media/short HTTP/1.0\r\n\r\n" +
                             Get + Close + Get + Close);
    std::string answers = Read(*client);
    for (const QByteArray& expected :
         {QByteArray("first"), picture, QByteArray("third"), QByteArray(R"({"status":0})")}) {
        const std::size_t found = answers.find(expected.toStdString());
        ASSERT_NE(found, std::string::npos);
        // Cuts off everything up to the end of this body, so the next one can only be found behind
        // it.
        answers.erase(0, found + expected.size());
    }
    EXPECT_EQ(answers, "");
}

TEST_F(HttpConnectionTests, AnswerWhoeverOnlyListensOn)
{
    Server.PutMedia("long", QByteArray(20'000'000, 'a'));
    for (const QString path : {"/media/clubs/simorgh.png", "/media/long"}) {
        const std::string expected = Server.Send("GET", path).Body.toStdString();
        const auto client = Send("GET " + path.toUtf8() + " HTTP/1.1\r\n\r\n");
        client->setReadBufferSize(1);
        ASSERT_TRUE(client->waitForReadyRead());
        ASSERT_EQ(Server.Send("GET", "/api/v1/server/status").Status, 200);
        // Closes only the sending half, for which `QTcpSocket` has no method. The server sees the
        // end of the input while most of the answer is still unread, and must send the rest
        // nevertheless.
        shutdown(int(client->socketDescriptor()), SHUT_WR);
        ASSERT_EQ(Server.Send("GET", "/api/v1/server/status").Status, 200);
        // Zero lifts the limit, so that `Read` can take the whole answer.
        client->setReadBufferSize(0);
        EXPECT_TRUE(Read(*client).ends_with("\r\n\r\n" + expected)) << path.toStdString();
    }
}

TEST_F(HttpConnectionTests, ComeFromThisMachineAlone)
{
    // This machine has this address, too.
    QTcpSocket client;
    // A server that listened on all interfaces would accept this connection.
    client.connectToHost("127.0.0.2", QUrl(Server.Addresses().Server).port());
    EXPECT_FALSE(client.waitForConnected());
}
