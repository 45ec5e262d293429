#include "RestAPI/UserRecords.h"
#include "TestPlayer.h"

#include <QTcpSocket>
#include <QUrl>

#include <gtest/gtest.h>

using namespace LocalServer;
using namespace OlvexApp;

namespace {

const QString Path = "user/update-ap";
const QByteArray Body = R"({"age": 25, "province": 8})";

/// Loses the answer to a call that succeeds only once.
class RepeatedCallTests : public testing::Test
{
protected:
    void LoseNextAnswer() { Server.Plan({.Path = "/api/v1/" + Path, .BreakAfter = 10}); }

    bool Succeeds(const QByteArray& body = Body) const
    {
        return Player.Ask<RestAPI::User::BoolStatusResp>("PUT", Path, body).Success;
    }

    TestServer Server;
    TestPlayer Player{Server};
};

}

TEST_F(RepeatedCallTests, GetsTheLostAnswerOnce)
{
    LoseNextAnswer();
    EXPECT_EQ(Player.Send("PUT", Path, Body).Body.size(), 10);
    LoseNextAnswer();
    EXPECT_EQ(Player.Send("PUT", Path, Body).Body.size(), 10);
    EXPECT_FALSE(TestPlayer(Server).Send("GET", "auth/login").Body.isEmpty());
    EXPECT_TRUE(Succeeds());
    EXPECT_FALSE(Succeeds());
}

TEST_F(RepeatedCallTests, GetsItAlsoWhenItHasHeardAnotherAnswerMeanwhile)
{
    LoseNextAnswer();
    Player.Send("PUT", Path, Body);
    Player.Send("PUT", Path, R"({"age": 26, "province": 8})");
    EXPECT_TRUE(Succeeds());
}

TEST_F(RepeatedCallTests, GetsItFromAServerThatWasKilledMeanwhile)
{
    LoseNextAnswer();
    Player.Send("PUT", Path, Body);
    Server.Stop();
    Server.Start();
    EXPECT_TRUE(Succeeds());
}

TEST_F(RepeatedCallTests, GetsItWhenTheServerWasTooSlow)
{
    const QUrl address(Server.Addresses().Server);
    QTcpSocket impatient;
    impatient.connectToHost(address.host(), address.port());
    ASSERT_TRUE(impatient.waitForConnected());
    Server.Pause();
    impatient.write("PUT /api/v1/" + Path.toUtf8() + " HTTP/1.1\r\n" + Player.Headers() +
                    "Content-Length: " + QByteArray::number(Body.size()) + "\r\n\r\n" + Body);
    ASSERT_TRUE(impatient.waitForBytesWritten());
    impatient.abort();
    Server.Resume();
    EXPECT_TRUE(Succeeds());
    EXPECT_FALSE(Succeeds());
}

TEST_F(RepeatedCallTests, IsANewOneWithAnotherBodyOrAfterALogin)
{
    LoseNextAnswer();
    Player.Send("PUT", Path, Body);
    EXPECT_FALSE(Succeeds(R"({"age": 26, "province": 8})"));

    const TestPlayer other(Server);
    LoseNextAnswer();
    other.Send("PUT", Path, Body);
    other.Send("GET", "auth/login");
    EXPECT_FALSE(other.Ask<RestAPI::User::BoolStatusResp>("PUT", Path, Body).Success);
}
