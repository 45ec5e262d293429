#include "TestServer.h"

#include <QDeadlineTimer>
#include <QTcpSocket>
#include <QUrl>

#include <gmock/gmock.h>

using namespace OlvexApp;
using testing::HasSubstr;

namespace {

struct BadRequest
{
    const char* Method;
    const char* Path;
    QByteArray Body;
    int Status;
    const char* Explanation;
};

}

TEST(HttpTests, ExplainsWhatIsWrongAndServesOn)
{
    TestServer server;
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
    TestServer server{QStringList()};
    EXPECT_EQ(server.Send("GET", "/api/v1/server/status").Status, 200);
    EXPECT_EQ(server.Send("GET", "/control/requests").Status, 404);
    EXPECT_EQ(server.Send("POST", "/control/answers", R"({"path": "/a"})").Status, 404);
    EXPECT_EQ(server.Send("POST", "/control/hubs/drop", R"({"hub": "/battle"})").Status, 404);
    EXPECT_EQ(server.Send("POST", "/control/battles", "{}").Status, 404);
}

TEST(HttpTests, HangsUpOnWhoeverAsksOnAndReadsNothing)
{
    TestServer server;
    const QUrl address(server.Addresses().Server);
    QTcpSocket client;
    client.setReadBufferSize(1);
    client.connectToHost(address.host(), address.port());
    ASSERT_TRUE(client.waitForConnected());

    const QDeadlineTimer patience(20'000);
    while (client.state() == QTcpSocket::ConnectedState && !patience.hasExpired()) {
        client.write(
            QByteArray("GET /media/localization/fa.csv HTTP/1.1\r\nHost: test\r\n\r\n").repeated(20));
        client.waitForBytesWritten(100);
        ASSERT_EQ(server.Send("GET", "/api/v1/server/status").Status, 200);
    }
    EXPECT_FALSE(patience.hasExpired());
}
