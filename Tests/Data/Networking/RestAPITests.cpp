/*
 * Runs the REST client against a test server and checks how economy calls queue, repeat, fail and
 * get cancelled, and how answers of different forms are read. Each test plans the server's answers
 * first, then starts calls and reads their tasks through ResultOf, FailureOf or IsCancelled. Plans
 * for one path are used up in the order in which they were added, so a failing plan goes before
 * the lasting one. The request queue and the session are static, so the fixture sets them up and
 * clears them around each test.
 */
#include "Networking/RestAPI.h"

#include "Account/UserSession.h"
#include "DialogRecorder.h"
#include "Networking/RestAPI/Auth.h"
#include "Networking/RestAPI/Economy.h"
#include "Networking/RestAPI/Server.h"
#include "ServerTest.h"
#include "Texts/Localization.h"

using namespace testing;

namespace OlvexApp {

namespace {

const QString Claim = "/api/v1/dailyrewards/claim";
const QString Wallet = "/api/v1/economy/wallet";

/// A server with two more economy calls, which don't exist in the game.
class RestAPITest : public ServerTest
{
protected:
    RestAPITest()
    {
        UserSession::SetAuthorization("Bearer first");
        UserSession::SetCurrent(std::make_shared<UserSession>());
        // The report of a failed economy call carries this name.
        UserSession::Current()->Name = "Ali";
    }
    ~RestAPITest() override
    {
        // The queue is static, so a call left in it would reach into the next test.
        RestAPI::CleanRequestQueue();
        UserSession::SetCurrent(nullptr);
    }

    void Serve(const QString& path) { Server.Plan({.Path = path, .Times = 100, .Body = "7"}); }

    // Posts as an economy call. The client sends these one at a time, so a second call waits until
    // the first has ended.
    static Task<int> Ask(const QString& path, std::stop_token ct = {})
    {
        return RestAPI::Post<int>(path, {{"id", 1}}, ct, RestAPI::EconomyRelated);
    }

    const std::vector<std::unique_ptr<IAutoload>> Services = AutoloadList::Of<Localization>().Start();
    DialogRecorder Shown;
};

// A call that ended with a value gives false. Exceptions of other kinds pass through and fail the
// test.
bool IsCancelled(const Task<int>& call)
{
    try {
        call.Result();
    } catch (const OperationCancelledException&) {
        return true;
    }
    return false;
}

}

TEST_F(RestAPITest, RepeatsAnEconomyCallWhoseConnectionDrops)
{
    // The connection drops on the first two tries, so only the third one reaches the plan below.
    Server.Plan({.Path = Claim, .Times = 2, .BreakAfter = 0});
    Serve(Claim);
    Serve(Wallet);
    const Task<int> claim = Ask(Claim);
    const Task<int> wallet = Ask(Wallet);
    EXPECT_EQ(ResultOf(claim), 7);
    EXPECT_EQ(ResultOf(wallet), 7);

    const std::vector<SeenRequest> seen = Server.Requests();
    // The wallet call stays behind the claim through all three tries, so a repeated call keeps its
    // place in the queue.
    EXPECT_THAT(seen, ElementsAre(Field(&SeenRequest::Path, Claim), Field(&SeenRequest::Path, Claim),
                                  Field(&SeenRequest::Path, Claim), Field(&SeenRequest::Path, Wallet)));
    // The pause grows: about 1 second before the second try, 2.5 seconds before the third.
    EXPECT_NEAR(TotalSeconds(seen.at(1).Time - seen[0].Time), 1, 0.2);
    EXPECT_NEAR(TotalSeconds(seen.at(2).Time - seen[1].Time), 2.5, 0.2);
    EXPECT_THAT(Shown.Errors, IsEmpty());
}

TEST_F(RestAPITest, LogsThePlayerOutWhenAnEconomyCallFails)
{
    Server.Plan({.Path = Claim, .Status = 500, .Body = "broken"});
    const Task<int> claim = Ask(Claim);
    // Still queued when the claim fails, so it is cancelled and adds no error of its own.
    const Task<int> waiting = Ask(Wallet);
    EXPECT_EQ(FailureOf<HttpRequestException>(claim).ErrorMessage, "err_server");
    EXPECT_TRUE(IsCancelled(waiting));
    EXPECT_THAT(Shown.Errors, ElementsAre("err_server"));

    // The report goes out apart from the call and may arrive after the call has failed.
    WaitUntil([&] { return Server.Requests("/event").size() == 1; });
    const SeenRequest report = Server.Requests("/event").at(0);
    EXPECT_EQ(
        report.Body,
        QString(R"({"username":"Ali","apiAddress":"POST %1%2"})").arg(Server.Addresses().Server, Claim));
    // The player's token stays out of the report.
    EXPECT_FALSE(report.Headers.contains("authorization"));

    // The queue works again while the error is still open.
    Serve(Wallet);
    EXPECT_EQ(ResultOf(Ask(Wallet)), 7);
    // The first close ends the session but keeps the token. After the second, the welcome screen
    // has been shown once.
    Shown.WhenClosed();
    EXPECT_FALSE(UserSession::Current());
    EXPECT_EQ(UserSession::Authorization(), "Bearer first");
    Shown.WhenClosed();
    EXPECT_EQ(Shown.Welcomes, 1);
}

TEST_F(RestAPITest, LeavesNothingOfAnEndedLoginToTheNext)
{
    // This failure comes after 300 ms, when its login has ended, while the next login's first call
    // takes 600 ms. So it arrives in the middle of that call.
    Server.Plan({.Path = Claim, .DelayMilliseconds = 300, .Status = 500});
    const Task<int> late = Ask(Claim);
    const Task<int> waiting = Ask(Wallet);
    UserSession::Current()->Logout(ELogoutFlags::DeleteToken);
    EXPECT_TRUE(IsCancelled(waiting));

    UserSession::SetAuthorization("Bearer second");
    Server.Plan({.Path = Wallet, .DelayMilliseconds = 600, .Body = "7"});
    const Task<int> next = Ask(Wallet);
    // Queues behind the call above, so the server may have seen only one wallet request when the
    // old failure arrives.
    const Task<int> afterNext = Ask(Wallet);
    Serve(Wallet);
    FailureOf<HttpRequestException>(late);
    EXPECT_THAT(Shown.Errors, IsEmpty());
    // The old call has neither cancelled the new ones nor let them go out together.
    EXPECT_FALSE(next.IsDone());
    EXPECT_THAT(Server.Requests(Wallet), SizeIs(1));
    EXPECT_EQ(ResultOf(afterNext), 7);
}

TEST_F(RestAPITest, NeverRepeatsACallInTheNameOfTheNextPlayer)
{
    Server.Plan({.Path = Claim, .BreakAfter = 0});
    Serve(Claim);
    const Task<int> claim = Ask(Claim);
    WaitUntil([&] { return Server.Requests(Claim).size() == 1; });
    // The token changes in the pause before the second try. The server would answer that try, so a
    // cancelled call and a single request show that the client gave it up.
    UserSession::SetAuthorization("Bearer second");
    FailureOf<OperationCancelledException>(claim);
    EXPECT_THAT(Server.Requests(Claim), SizeIs(1));
}

TEST_F(RestAPITest, SkipsCancelledEconomyCalls)
{
    Server.Plan({.Path = Claim, .BreakAfter = 0});
    Serve(Wallet);
    std::stop_source stop;
    const Task<int> betweenTries = Ask(Claim, stop.get_token());
    const Task<int> waiting = Ask(Wallet, stop.get_token());
    const Task<int> next = Ask(Wallet);
    WaitUntil([&] { return Server.Requests(Claim).size() == 1; });
    // The stop finds one call between two tries and the other still in the queue. The last call
    // has no stop token, so it runs once both are out of its way.
    stop.request_stop();
    EXPECT_EQ(ResultOf(next), 7);
    EXPECT_TRUE(IsCancelled(betweenTries));
    EXPECT_TRUE(IsCancelled(waiting));
    EXPECT_THAT(Server.Requests(Wallet), SizeIs(1));
    EXPECT_THAT(Shown.Errors, IsEmpty());
}

TEST_F(RestAPITest, ExplainsFailuresToThePlayer)
{
    // The message depends on the exact status: 504 counts as unknown, though 502 and 503 have
    // messages of their own.
    const std::pair<int, const char*> messages[] = {
        {400, "err_bad_request"}, {403, "err_user_suspended"}, {405, "err_method_not_allowed"},
        {418, "err_unknown"},     {502, "err_server"},         {503, "err_service_unavailable"},
        {504, "err_unknown"},
    };
    for (const auto& [status, message] : messages) {
        Server.Plan({.Path = "/api/v1/server/status", .Status = status});
        EXPECT_EQ(FailureOf<HttpRequestException>(RestAPI::Server::Status()).ErrorMessage, message);
    }
    Server.Stop();
    EXPECT_EQ(FailureOf<HttpRequestException>(RestAPI::Server::Status()).ErrorMessage, "err_connection");
    // These failures reach the caller as exceptions only and open no dialog.
    EXPECT_THAT(Shown.Errors, IsEmpty());
}

TEST_F(RestAPITest, ReadsAnswersOfEveryForm)
{
    const auto ticks = ResultOf(RestAPI::Get<DateTime>("/api/v1/server/ping"));
    EXPECT_NEAR(TotalSeconds(ticks - UtcClock::now()), 0, 5);

    // One body is read in three ways: a pointer result becomes nullptr, while an int and the
    // status enum can't hold null and throw.
    for (const char* nothing : {"", "null"}) {
        Server.Plan({.Path = Wallet, .Body = nothing});
        EXPECT_EQ(ResultOf(RestAPI::Economy::Wallet()), nullptr) << nothing;
        Server.Plan({.Path = Wallet, .Body = nothing});
        FailureOf<JsonException>(Ask(Wallet));
        Server.Plan({.Path = "/api/v1/server/status", .Body = nothing});
        FailureOf<JsonException>(RestAPI::Server::Status());
    }

    // Put is asked for no result, so the form of the body doesn't matter: done isn't valid JSON,
    // yet the call succeeds.
    for (const char* done : {"null", "true", "done"}) {
        Server.Plan({.Path = Wallet, .Body = done});
        ResultOf(RestAPI::Put(Wallet, {{"id", 1}}));
    }

    // The JSON breaks off after the colon. A failure in reading opens no dialog even for an
    // economy call, and the queue goes on.
    Server.Plan({.Path = Wallet, .Body = R"({"status":)"});
    FailureOf<JsonException>(Ask(Wallet));
    EXPECT_THAT(Shown.Errors, IsEmpty());
    Serve(Wallet);
    EXPECT_EQ(ResultOf(Ask(Wallet)), 7);
    // A base address of blanks counts as none. The raw call gives the body as text, not as a
    // number.
    EXPECT_EQ(ResultOf(RestAPI::RequestRaw("GET", Wallet, {}, {.BaseUrl = "  "})), "7");
}

TEST_F(RestAPITest, StartsTheClient)
{
    const auto setting = ResultOf(RestAPI::Auth::GetAuthSetting());
    EXPECT_EQ(setting->AuthenticationType, RestAPI::Auth::EAuthenticationType::SMS);
    EXPECT_GT(setting->OtpLifetimeInSeconds, 0);
    EXPECT_EQ(ResultOf(RestAPI::Server::Status()), RestAPI::Server::EStatus::Ok);

    using Recovery = RestAPI::Auth::RecoverResp;
    EXPECT_EQ(ResultOf(RestAPI::Auth::Recover())->Status, Recovery::ERecoverStatus::NoUserFound);
    UserSession::SetAuthorization("");
    // Has to finish before the second recovery, which then finds an anonymous user where the first
    // found nobody.
    ResultOf(RestAPI::Auth::Login());
    const auto recovery = ResultOf(RestAPI::Auth::Recover());
    EXPECT_EQ(recovery->Status, Recovery::ERecoverStatus::AnonymousUserFound);
    EXPECT_FALSE(recovery->AccessToken.isEmpty());
    EXPECT_FALSE(recovery->Username.isEmpty());
}

}
