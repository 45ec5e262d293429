/*
 * Runs calls and downloads against a test server and checks what they send, how they fail, and
 * what a lost answer or a pause of the app leaves behind. A test usually plans the server's
 * answer, starts a call, waits with ResultOf or FailureOf, and then looks at the requests that the
 * server saw. A plan has to come before the call it is meant for. Answers that need exact bytes
 * come from a raw server instead. The final test covers the hiding of secrets in logged bodies.
 */
#include "AbruptServer.h"
#include "Account/UserSession.h"
#include "App.h"
#include "ApplicationPaths.h"
#include "DyingConnections.h"
#include "Networking/HttpLog.h"
#include "Networking/RemoteAddress.h"
#include "Preferences.h"
#include "ServerTest.h"
#include "Storage/WholeFile.h"

using namespace testing;

namespace OlvexApp {

namespace {

const QString Path = "/api/v1/server/status";

/// The device "ab". A client asks for its id only once, whichever test comes first.
class KnownDevice : public Environment
{
    void SetUp() override { Preferences::SetString("device-id", "ab"); }
};
const Environment* const s_Device = AddGlobalTestEnvironment(new KnownDevice);

class HttpRequestTest : public ServerTest
{
protected:
    // Timeout is static, so a shorter one would carry over into later tests.
    ~HttpRequestTest() override { HttpRequest::Timeout = 15; }

    static Task<QByteArray> Ask(const QString& method = "GET", JsonBody body = {}, std::stop_token ct = {})
    {
        return HttpRequest::Request(method, RemoteAddress::Server() + Path, body, ct);
    }
};

// One planned answer and the failure it must lead to. Code is 0 where no status arrived before the
// connection broke or the time ran out.
struct Failure
{
    const char* Name;
    PlannedAnswer Answer;
    EWebRequestResult Result;
    int Code;
    bool IsReported = false;
};

}

TEST_F(HttpRequestTest, TellsTheServerWhoAsks)
{
    UserSession::SetAuthorization("Bearer secret");
    // The cookie set here must not come back with the second request.
    Server.Plan({.Path = Path, .Headers = {{"Set-Cookie", "session=1"}}});
    ResultOf(Ask());
    UserSession::SetAuthorization("");
    Server.Plan({.Path = Path, .Status = 200});
    ResultOf(Ask("PUT", {{"value", "علی"}}));

    const std::vector<SeenRequest> seen = Server.Requests(Path);
    const auto& headers = seen.at(0).Headers;
    const auto header = [&](const char* name) { return headers.contains(name) ? *headers.Find(name) : "-"; };
    EXPECT_EQ(header("content-type"), "application/json");
    EXPECT_THAT(header("user-agent").toStdString(), MatchesRegex("OlvexApp/1\\.0\\.0 \\(.+\\)"));
    EXPECT_EQ(header("x-device"), HttpRequest::XDevice);
    EXPECT_EQ(header("x-appstore"), "Myket");
    EXPECT_EQ(header("x-region"), "fa-IR");
    EXPECT_EQ(header("x-version"), "1.0.0");
    EXPECT_EQ(header("x-device-id"), "-2120778858");
    EXPECT_EQ(header("x-device-uid"), "ab");
    EXPECT_EQ(header("authorization"), "Bearer secret");
    EXPECT_EQ(seen[0].Body, "");

    EXPECT_FALSE(seen.at(1).Headers.contains("authorization"));
    EXPECT_FALSE(seen[1].Headers.contains("cookie"));
    EXPECT_EQ(seen[1].Body, QString(R"({"value":"علی"})"));
}

TEST_F(HttpRequestTest, FailsWithWhatCameOfTheExchangeAndGoesOn)
{
    using enum EWebRequestResult;
    // The rows stand on both sides of what gets reported: 499 no, 500 and 549 yes, 550 no, and a
    // 503 with x-reason no. The redirect points at /event, so following it would show in the count
    // of requests there.
    const Failure failures[] = {
        {"redirect", {.Path = Path, .Status = 302, .Headers = {{"Location", "/event"}}}, ProtocolError, 302},
        {"refusal", {.Path = Path, .Status = 499, .Body = "no"}, ProtocolError, 499},
        {"failure", {.Path = Path, .Status = 500, .Body = "oh"}, ProtocolError, 500, true},
        {"last reported", {.Path = Path, .Status = 549}, ProtocolError, 549, true},
        {"not reported", {.Path = Path, .Status = 550}, ProtocolError, 550},
        {"planned", {.Path = Path, .Status = 503, .Headers = {{"x-reason", "rest"}}}, ProtocolError, 503},
        {"no answer", {.Path = Path, .BreakAfter = 0}, ConnectionError, 0},
        {"half an answer", {.Path = Path, .BreakAfter = 3}, ConnectionError, 200},
        {"late answer", {.Path = Path, .DelayMilliseconds = 1500}, ConnectionError, 0},
    };
    // One second is shorter than the late answer's 1500 milliseconds, so that row runs into the
    // timeout.
    HttpRequest::Timeout = 1;
    for (const Failure& expected : failures) {
        SCOPED_TRACE(expected.Name);
        Server.Reset();
        Server.Plan(expected.Answer);
        const auto failure = FailureOf<HttpRequestException>(Ask());
        EXPECT_EQ(failure.RequestResult(), expected.Result);
        EXPECT_EQ(failure.ResponseCode(), expected.Code);
        if (expected.Answer.Status) {
            EXPECT_EQ(failure.ErrorBody(), expected.Answer.Body);
        }
        EXPECT_THAT(Server.Requests(Path), SizeIs(1));

        EXPECT_EQ(ResultOf(Ask()), R"({"status":0})");
        // The report travels apart from the failed call and may arrive later. SizeIs takes the
        // bool as 1 or 0.
        if (expected.IsReported) WaitUntil([&] { return !Server.Requests("/event").empty(); });
        EXPECT_THAT(Server.Requests("/event"), SizeIs(expected.IsReported));
    }
}

TEST_F(HttpRequestTest, TakesAnswersThatEndWithTheirConnection)
{
    // Without a Content-Length, only the closing of the connection marks the end of the body,
    // which must not count as a failure.
    const AbruptServer server("HTTP/1.1 200 OK\r\nConnection: close\r\n\r\nOK");
    // The end comes with the beginning only now and then.
    for (int i = 0; i < 50; ++i) EXPECT_EQ(ResultOf(HttpRequest::Request("POST", server.Address())), "OK");
}

TEST_F(HttpRequestTest, TakesCompressedAnswersThatAreWholeAndNotHuge)
{
    const QByteArray text = QByteArray("twelve bytes").repeated(1000);
    const QByteArray compressed = QByteArray::fromBase64(
        "H4sIAAAAAAACA+3GMQ0AIBAEMCtoI7mNjQ8f3CODpZ1anXUy5q3scnd3d3d3d3d3d3d3d3d3d3d3d3d3d3f/9AdrWN7x4C4AAA==");
    const QByteArray head = "HTTP/1.1 200 OK\r\nContent-Encoding: gzip\r\n";
    const QByteArray length = "Content-Length: " + QByteArray::number(compressed.size()) + "\r\n";
    // With a length, a cut shows in the number of bytes. Without one, only the gzip data can tell
    // that its end is missing.
    for (const QByteArray& lengthOrNone : {length, QByteArray()}) {
        const AbruptServer whole(head + lengthOrNone + "\r\n" + compressed);
        EXPECT_EQ(ResultOf(HttpRequest::Request("GET", whole.Address())), text);
        // Twenty bytes are the 8-byte gzip trailer and 12 bytes before it. The length, if sent,
        // still names the full size.
        const AbruptServer half(head + lengthOrNone + "\r\n" + compressed.chopped(20));
        EXPECT_EQ(
            FailureOf<HttpRequestException>(HttpRequest::Request("GET", half.Address())).RequestResult(),
            EWebRequestResult::ConnectionError);
    }
    // Gzip members may follow each other, so 5000 copies of 12,000 bytes unpack to 60 million. The
    // client must give up instead of returning them.
    const AbruptServer huge(head + "\r\n" + compressed.repeated(5000));
    EXPECT_EQ(FailureOf<HttpRequestException>(HttpRequest::Request("GET", huge.Address())).RequestResult(),
              EWebRequestResult::DataProcessingError);
}

// An id belongs to a method, body and authorization, and lasts until such a call succeeds. The
// order of the steps matters, since a success uses the id up.
TEST_F(HttpRequestTest, RepeatsWhatWasntHeardByItsId)
{
    const JsonBody code{{"code", "ABC"}};
    const auto id = [&](const QString& method = "PUT", JsonBody body = {}) {
        Server.Plan({.Path = Path, .Status = 200});
        ResultOf(Ask(method, std::move(body)));
        const auto headers = Server.Requests(Path).back().Headers;
        return headers.contains("idempotency-key") ? *headers.Find("idempotency-key") : QString();
    };
    const auto lose = [&] {
        Server.Plan({.Path = Path, .Status = 200, .Body = "lost", .BreakAfter = 1});
        FailureOf<HttpRequestException>(Ask("PUT", code));
        return *Server.Requests(Path).back().Headers.Find("idempotency-key");
    };
    EXPECT_EQ(id("GET"), "");

    const QString first = lose();
    EXPECT_EQ(lose(), first);
    // A gateway answers in the server's place.
    Server.Plan({.Path = Path, .Status = 502});
    FailureOf<HttpRequestException>(Ask("PUT", code));
    // Another body or method gets its own id and leaves the pending one alone, so the same PUT
    // still finds it. That PUT succeeds, and the next equal one counts as new.
    EXPECT_NE(id("PUT", {{"code", "XYZ"}}), first);
    EXPECT_NE(id("POST", code), first);
    EXPECT_EQ(id("PUT", code), first);
    EXPECT_NE(id("PUT", code), first);

    const QString old = lose();
    UserSession::SetAuthorization("Bearer another");
    EXPECT_NE(id("PUT", code), old);
    UserSession::SetAuthorization("");
}

TEST_F(HttpRequestTest, CancelsACallWhenItsExchangeHasEnded)
{
    Server.Plan({.Path = Path, .Status = 500});
    std::stop_source stop;
    const Task<QByteArray> answer = Ask("GET", {}, stop.get_token());
    // Stopping doesn't end the task at once. When the exchange is over, the cancellation takes the
    // place of the 500, which is not reported to /event either.
    stop.request_stop();
    EXPECT_FALSE(answer.IsDone());
    FailureOf<OperationCancelledException>(answer);
    EXPECT_THAT(Server.Requests(Path), SizeIs(1));
    EXPECT_THAT(Server.Requests("/event"), IsEmpty());
}

TEST_F(HttpRequestTest, DownloadsWholeFilesWithoutSayingWhoAsks)
{
    const QString media = RemoteAddress::Media();
    const QString file = ApplicationPaths::Cache() + "/new folder/news.txt";
    Server.PutMedia("news.txt", "first");
    UserSession::SetAuthorization("Bearer secret");
    EXPECT_EQ(ResultOf(HttpRequest::Download(media + "news.txt", file)), "first");
    EXPECT_EQ(WholeFile::Read(file), "first");
    const SeenRequest seen = Server.Requests("/media/news.txt").at(0);
    EXPECT_EQ(*seen.Headers.Find("cache-control"), "no-store, max-age=0");
    EXPECT_FALSE(seen.Headers.contains("authorization"));
    EXPECT_FALSE(seen.Headers.contains("x-device-uid"));

    // A download that breaks off must leave the earlier file as it was.
    Server.Plan({.Path = "/media/news.txt", .Body = "second", .BreakAfter = 3});
    const auto failure = FailureOf<HttpRequestException>(HttpRequest::Download(media + "news.txt", file));
    EXPECT_TRUE(failure.ErrorBody().isNull());
    EXPECT_EQ(WholeFile::Read(file), "first");

    // Downloads follow a redirect, while Request fails with the 302.
    Server.Plan({.Path = "/media/moved.txt", .Status = 302, .Headers = {{"Location", "/media/news.txt"}}});
    EXPECT_EQ(ResultOf(HttpRequest::DownloadText(media + "moved.txt")), "first");
    EXPECT_THAT(Server.Requests("/media/moved.txt"), SizeIs(1));
}

TEST_F(HttpRequestTest, AsksTheServerWhileManyDownloadsAreOnTheirWay)
{
    // The delay of 700 milliseconds keeps the downloads open while the call goes out. Five of them
    // at the server are enough, so the test doesn't need all ten to be sent at once.
    Server.Plan({.Path = "/media/clubs/a.png", .Times = 10, .DelayMilliseconds = 700});
    std::vector<Task<QByteArray>> downloads;
    for (int i = 0; i < 10; ++i)
        downloads.push_back(HttpRequest::Download(RemoteAddress::Media() + "clubs/a.png"));
    WaitUntil([&] { return Server.Requests("/media/clubs/a.png").size() > 4; });
    ResultOf(Ask());
    EXPECT_TRUE(std::ranges::none_of(downloads, &Task<QByteArray>::IsDone));
}

TEST_F(HttpRequestTest, KeepsACallOnItsWayWhenThePlayerReturns)
{
    Server.Plan({.Path = Path, .DelayMilliseconds = 200});
    const Task<QByteArray> answer = Ask();
    WaitUntil([&] { return Server.Requests(Path).size() == 1; });
    // Resuming must not cut off a call whose answer is still to come.
    App::OnResume.RaiseEach();
    EXPECT_EQ(ResultOf(answer), R"({"status":0})");
    App::OnResume.RaiseEach();
    EXPECT_EQ(ResultOf(Ask()), R"({"status":0})");
}

TEST_F(HttpRequestTest, AsksOnNewConnectionsAfterAnAbsence)
{
    const DyingConnections server;
    const auto ask = [&] { return HttpRequest::Request("GET", server.Address()); };
    EXPECT_EQ(ResultOf(ask()), "OK");
    const Task<QByteArray> unanswered = ask();
    WaitUntil([&] { return server.Requests() == 2; });
    // Opens a second connection, since the first one is busy.
    EXPECT_EQ(ResultOf(ask()), "OK");

    // From here on, calls must not use the connections kept from before, where they could wait
    // without an answer. The call that already waits there is not ended by this.
    App::OnResume.RaiseEach();
    EXPECT_EQ(ResultOf(ask()), "OK");
    EXPECT_FALSE(unanswered.IsDone());
}

// A key must match as a whole but in either case, so tokenA stays readable. An escaped quote
// doesn't end a value, and a value that is cut off is hidden up to the end.
TEST(HttpLogTest, HidesWhatSignsAPlayerIn)
{
    const std::pair<const char*, const char*> bodies[] = {
        {R"({"status":0,"accessToken":"a\"b","user":{"id":1}})",
         R"({"status":0,"accessToken":***,"user":{"id":1}})"},
        {"{\"AccessToken\" : \"cut o", "{\"AccessToken\" : ***"},
        {R"({"value":"0912","otp":12345,"code":"XY"})", R"({"value":"0912","otp":***,"code":***})"},
        {R"({"token":null,"tokenA":5})", R"({"token":***,"tokenA":5})"},
    };
    for (const auto& [body, logged] : bodies)
        EXPECT_EQ(HttpLog::WithoutSecrets("http://a/login", body), logged);
    // Here the address decides: value is hidden for this path, but stays readable for the login
    // above.
    EXPECT_EQ(HttpLog::WithoutSecrets("http://a/api/v1/user/update-fcm-token", R"({"value":"push"})"),
              R"({"value":***})");
}

}
