/*
 * Leaves calls, a login and a web request unanswered and lets the test end in that state. The
 * server is told to hold its answers back for a minute, much longer than a test takes, so the work
 * is still pending when the program shuts down.
 */
#include "Networking/RemoteAddress.h"
#include "ProfileTest.h"
#include "Storage/RemoteSave.h"

namespace OlvexApp {

/// The player quits while the client waits for the server. Each test ends its process, which must not crash.
class ProgramEndTest : public ServerTest
{
protected:
    ProgramEndTest() { UserSession::SetAuthorization(""); }

    void HoldBack(const QString& method)
    {
        // Planned for several calls, so that a repeated attempt is held back as well.
        Server.PlanCall({.Hub = AppHub, .Method = method, .Times = 9, .DelayMilliseconds = 60'000});
    }

    const std::vector<std::unique_ptr<IAutoload>> Services = AutoloadList::Of<Localization>().Start();
};

TEST_F(ProgramEndTest, CancelsThePlayersCalls)
{
    // The test keeps only a weak pointer. A shared one would count as an owner and spoil the check
    // at the end.
    const std::weak_ptr<UserProfile> player = ResultOf(UserProfile::LoginAndLoadUser());
    WaitUntil([=] { return player.lock()->IsQuiet(); });
    HoldBack("User_SaveData");
    HoldBack("User_LoadData");
    FireAndForget(RemoteSave::StoreValue("draft.deck", "a"));
    FireAndForget(RemoteSave::LoadString("share"));
    FireAndForget(RemoteSave::LoadLatest("tutorial.progress"));
    EXPECT_EQ(player.use_count(), 1) << "Only the login keeps the player.";
}

TEST_F(ProgramEndTest, CancelsALogin)
{
    HoldBack("Deck_GetCards");
    // Shared and captured by value, because the login may still report a step after this function
    // has returned.
    const auto isConnected = std::make_shared<bool>(false);
    const auto report = [=](const QString& step, float) { *isConnected |= step == "StreamConnection"; };
    FireAndForget(UserProfile::LoginAndLoadUser(report));
    WaitUntil([=] { return *isConnected; });
}

TEST_F(ProgramEndTest, AbortsARequest)
{
    const QString path = "/api/v1/server/news";
    Server.Plan({.Path = path, .DelayMilliseconds = 60'000});
    FireAndForget(HttpRequest::Request("GET", RemoteAddress::Server() + path));
    // The request must have reached the server, or the program would end before there is anything
    // to abort.
    WaitUntil([&] { return !Server.Requests(path).empty(); });
}

}
