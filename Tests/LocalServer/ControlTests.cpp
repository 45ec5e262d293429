/*
 * Tests the means by which other tests disturb and observe the test server: planned answers, cut
 * connections, wrong values, a movable clock and the list of received requests. Each test gets a
 * server of its own and talks to it through requests. A status of 0 from the client means that no
 * answer came.
 */
#include "JsonHelper.h"
#include "TestServer.h"

#include <gmock/gmock.h>

using namespace OlvexApp;
using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

const QString Status = "/api/v1/server/status";

class ControlTests : public testing::Test
{
protected:
    // The body is the server's time in ticks as plain text.
    std::int64_t Ping() { return Server.Send("GET", "/api/v1/server/ping").Body.toLongLong(); }

    TestServer Server;
};

}

TEST_F(ControlTests, FailsTheNextRequestsOfOnePath)
{
    Server.Plan(
        {.Path = Status, .Times = 2, .Status = 503, .Body = "later", .Headers = {{"X-Reason", "rest"}}});

    for (int i = 0; i < 2; ++i) {
        // Requests to another path get their usual answer and don't use up the plan.
        EXPECT_EQ(Server.Send("GET", "/api/v1/server/config").Status, 200);
        // The plan matches although the request carries a query.
        const TestServer::Answer answer = Server.Send("GET", Status + "?again");
        EXPECT_EQ(answer.Status, 503);
        EXPECT_EQ(answer.Body, "later");
        EXPECT_THAT(answer.Headers.toStdString(), testing::HasSubstr("X-Reason: rest"));
    }
    // Two planned failures are spent, so the third request succeeds.
    EXPECT_EQ(Server.Send("GET", Status).Status, 200);
}

TEST_F(ControlTests, DelaysAnAnswer)
{
    Server.Plan({.Path = Status, .DelayMilliseconds = 300});
    const DateTime before = UtcClock::now();
    // A delay alone leaves the answer's content as it was.
    EXPECT_EQ(Server.Send("GET", Status).Body, R"({"status":0})");
    EXPECT_GE(UtcClock::now() - before, 300ms);
}

TEST_F(ControlTests, BreaksTheConnectionInsideTheBodyOrBeforeAnythingIsDone)
{
    const QString login = "/api/v1/auth/login";
    // Plans for one path are used in the order in which they were made: first no answer at all,
    // then one cut after ten bytes.
    Server.Plan({.Path = login, .BreakAfter = 0});
    Server.Plan({.Path = login, .BreakAfter = 10});

    EXPECT_EQ(Server.Send("GET", login).Status, 0);
    const TestServer::Answer half = Server.Send("GET", login);
    EXPECT_EQ(half.Status, 200);
    // These are exactly ten characters of the body, and the status line has already arrived.
    EXPECT_EQ(half.Body, R"({"status":)");

    // Only the half answer made an account.
    EXPECT_THAT(Server.Send("GET", login).Body.toStdString(), testing::HasSubstr(R"("id":2,)"));
}

TEST_F(ControlTests, GetsAValueWrong)
{
    std::set<std::string> answers;
    // Many rounds let every variant turn up. The set drops repeats and sorts them, which gives the
    // fixed order expected below.
    for (int i = 0; i < 30; ++i) {
        Server.Send("POST", "/control/answers/fuzz");
        answers.insert(Server.Send("GET", Status, {}, "User-Agent: game\r\n").Body.toStdString());
    }
    EXPECT_THAT(answers, ElementsAre(R"({"status":0})", R"({"status":1000})", "{}"));
    Server.Send("POST", "/control/answers/fuzz");
    // Without the User-Agent header the answer stays right, even though a wrong one has just been
    // ordered.
    EXPECT_EQ(Server.Send("GET", Status).Body, R"({"status":0})");
}

TEST_F(ControlTests, LetsNobodyInWhileTheLineIsCut)
{
    Server.CutConnections();
    EXPECT_EQ(Server.Send("GET", Status).Status, 0);
    Server.RestoreConnections();
    EXPECT_EQ(Server.Send("GET", Status).Status, 200);
}

TEST_F(ControlTests, ListsWhatItWasAsked)
{
    Server.Send("PUT", "/nowhere?a=%20b", "{}", "X-Version: 1\r\n");
    Server.Send("GET", Status);

    const std::vector<SeenRequest> requests = Server.Requests();
    ASSERT_THAT(requests, SizeIs(2));
    EXPECT_EQ(requests[0].Method, "PUT");
    // The path is kept as it was sent, with its query and escapes, even where no endpoint answers.
    // Header names are found in any case.
    EXPECT_EQ(requests[0].Path, "/nowhere?a=%20b");
    EXPECT_EQ(*requests[0].Headers.Find("x-version"), "1");
    EXPECT_EQ(requests[0].Body, "{}");
    EXPECT_GE(requests[1].Time, requests[0].Time);
    EXPECT_THAT(Server.Requests(Status), SizeIs(1));
    EXPECT_THAT(Server.RequestsAfter(requests[0].Time), SizeIs(1));
    // The bound is exclusive: a request isn't after its own time.
    EXPECT_THAT(Server.RequestsAfter(requests[1].Time), IsEmpty());
}

TEST_F(ControlTests, MovesTheClockUntilItIsReset)
{
    Server.MoveClock(48h);
    // This plan is left unused, so the 200 below shows that the reset has dropped it.
    Server.Plan({.Path = Status, .Status = 500});
    // Both sides are in ticks. Five seconds allow for the time that the request takes.
    EXPECT_NEAR(Ping() - TicksOf(UtcClock::now()), TimeSpan(48h).count(), TimeSpan(5s).count());

    Server.Reset();
    EXPECT_THAT(Server.Requests(), IsEmpty());
    EXPECT_EQ(Server.Send("GET", Status).Status, 200);
    EXPECT_NEAR(Ping() - TicksOf(UtcClock::now()), 0, TimeSpan(5s).count());
}
