/*
 * Checks that a call repeated with the same id gets its first answer again instead of being
 * carried out twice. The fixture loses answers either by a planned break after 10 bytes or by a
 * raw socket that the test closes itself. The call in use succeeds only once, so a later success
 * under the same id must be the kept answer, while a failure under another id proves that the
 * first call took effect.
 */
#include "Economy/WalletDTO.h"
#include "RestAPI/UserRecords.h"
#include "TestPlayer.h"

#include <QTcpSocket>
#include <QUrl>

#include <gmock/gmock.h>

#include <sys/socket.h>

using namespace LocalServer;
using namespace OlvexApp;
using namespace testing;

namespace {

const QString Path = "user/update-ap";
const QByteArray Body = R"({"age": 25, "province": 8})";

/// Loses the answer to a call that succeeds only once.
class RepeatedCallTests : public Test
{
protected:
    void LoseAnswer(const QByteArray& callId)
    {
        Server.Plan({.Path = "/api/v1/" + Path, .BreakAfter = 10});
        // Exactly 10 bytes show that the answer was begun and then cut, not that the call failed
        // earlier.
        EXPECT_EQ(Player.Send("PUT", Path, Body, callId).Body.size(), 10);
    }

    bool Succeeds(const QByteArray& callId) const
    {
        return Player.Ask<RestAPI::User::BoolStatusResp>("PUT", Path, Body, callId).Success;
    }

    /// Sends a request without reading the answer, and returns the connection.
    std::unique_ptr<QTcpSocket> Write(const QByteArray& method, const QString& path, const QByteArray& body,
                                      const QByteArray& callId = {}) const
    {
        const QUrl address(Server.Addresses().Server);
        auto socket = std::make_unique<QTcpSocket>();
        socket->connectToHost(address.host(), address.port());
        EXPECT_TRUE(socket->waitForConnected());
        // Each line from Headers ends with its own line break, so Content-Length can follow
        // directly, and the empty line after it separates the body.
        socket->write(method + " /api/v1/" + path.toUtf8() + " HTTP/1.1\r\n" + Player.Headers(callId) +
                      "Content-Length: " + QByteArray::number(body.size()) + "\r\n\r\n" + body);
        EXPECT_TRUE(socket->waitForBytesWritten());
        return socket;
    }

    TestServer Server;
    TestPlayer Player{Server};
};

}

TEST_F(RepeatedCallTests, GetsTheFirstAnswerByItsId)
{
    LoseAnswer("first");
    // The repeated answer is lost as well, which must not use it up.
    LoseAnswer("first");
    EXPECT_FALSE(Succeeds("another"));
    EXPECT_FALSE(Succeeds({}));
    EXPECT_EQ(Player.Send("POST", "cardset/purchase", R"({"cardSetId": 1})", "purchase").Status, 200);
    EXPECT_TRUE(Succeeds("first"));

    // Neither new logins, one of them from another device, nor a restart may drop the kept answer.
    // Eight days later it is gone, so the call is carried out anew and fails.
    Player.Login();
    Player.On("another phone").Login();
    Server.Stop();
    Server.Start();
    EXPECT_TRUE(Succeeds("first"));
    Server.MoveClock(std::chrono::days(8));
    EXPECT_FALSE(Succeeds("first"));
}

TEST_F(RepeatedCallTests, GetsItWhenTheServerWasTooSlow)
{
    Server.Pause();
    Write("PUT", Path, Body, "first")->abort();
    Server.Resume();
    EXPECT_TRUE(Succeeds("first"));
    EXPECT_FALSE(Succeeds("another"));
}

TEST_F(RepeatedCallTests, IsANewOneWithoutAnIdHoweverTheClientHangsUp)
{
    const auto buy = [&] {
        const auto socket = Write("POST", "cardset/purchase", R"({"cardSetId": 1})");
        // Closes only the sending half, so the answer can still be read. The loop then waits until
        // the server closes the connection or nothing more comes in time.
        shutdown(int(socket->socketDescriptor()), SHUT_WR);
        while (socket->waitForReadyRead()) {
        }
        return socket->readAll().toStdString();
    };
    EXPECT_THAT(buy(), StartsWith("HTTP/1.1 200"));
    EXPECT_THAT(buy(), StartsWith("HTTP/1.1 200"));
    // Both purchases above were paid for, so the gold is too low for a third. A kept answer would
    // have shown status 200 again.
    EXPECT_THAT(buy(), AllOf(StartsWith("HTTP/1.1 400"), HasSubstr("lacks the")));
    EXPECT_LT(Player.Ask<WalletDTO>("GET", "economy/wallet").Gold, 500);
}
