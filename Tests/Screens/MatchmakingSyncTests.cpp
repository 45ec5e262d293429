/*
 * Plays searches, challenges and joinings over connections that break, lag or fail, and checks
 * where screen and server end up. A test usually plans the server's behaviour first, then acts as
 * the player, and waits until the open menu and the state on the server fit together. Several
 * plans combine a delay of 60 seconds with ActsAtOnce: the call takes effect, but its answer is
 * lost when the connection is cut. Derived fixtures interrupt the joining of a battle or add a
 * second player with a connection of his own.
 */
#include "APITrace.h"
#include "MatchDayTest.h"
#include "Matchmaking/MatchMakingMenu.h"
#include "Matchmaking/MatchmakingSync.h"
#include "Random.h"
#include "RawHubClient.h"

using namespace testing;
using LocalServer::RawHubClient;
using LocalServer::TestPlayer;

namespace OlvexApp {

using EStateType = BattleStreamState::EStateType;

/// Server and screen must agree on whether the player searches or plays.
class MatchmakingSyncTest : public MatchDayTest
{
protected:
    // A search of one minute keeps a match from beginning by itself while a test looks at the
    // search. Tests that want a battle plan the play anew.
    MatchmakingSyncTest() { Server.PlayWithoutWaits({.Search = std::chrono::minutes(1)}); }

    // Looked up through m_Player at each call, because a test may replace the player after a new
    // login.
    BattleMakerChannel& Line() { return *m_Player->BattleMakerChannel; }
    EStateType StateOnServer()
    {
        // Asks the server each time, so plans for GetCurrentState affect this too. If no state
        // comes back, the type of a default BattleStreamState is returned.
        return ResultOf(Line().GetCurrentState()).value_or(BattleStreamState()).Type;
    }

    void CutConnections()
    {
        Server.DropClients("/battle");
        // Waits until the client has noticed. Otherwise WaitForReconnection could take the old
        // connection for the new one.
        WaitUntil([this] { return Line().State() != RealtimeChannel::EState::Connected; });
    }
    /// Skips the 2 seconds of game time before the next try, and waits until it has succeeded.
    void WaitForReconnection()
    {
        StepFor(2);
        WaitUntil([this] { return Line().State() == RealtimeChannel::EState::Connected; });
    }
    static bool IsSearching() { return Menu() == "MatchMakingMenu"; }
    bool IsHomeAndFree() { return Menu() == "HomeMenu" && StateOnServer() == EStateType::None; }
};

// The server starts the search at once, but the line is cut after 0.3 seconds, long before the
// answer is due at 60. The screen stays at home, so after the reconnection the client has to end
// the search on the server.
TEST_F(MatchmakingSyncTest, LeavesNoSearchBehindWhoseAnswerWasLost)
{
    Server.PlanCall({.Hub = "/battle", .Method = "Request", .DelayMilliseconds = 60'000, .ActsAtOnce = true});
    GameTest::Press("battleButton");
    StepFor(0.3);
    CutConnections();
    EXPECT_EQ(Dialog()->Text(), Translate("err_stream_exception"));
    WaitForReconnection();
    WaitUntil([this] { return StateOnServer() == EStateType::None; });
    EXPECT_EQ(Menu(), "HomeMenu");
}

// The cancellation can't reach the server while the line is down. The screen goes home without
// waiting for it, and the search on the server has to end after the reconnection, without any
// message.
TEST_F(MatchmakingSyncTest, EndsASearchThatIsCalledOffWithoutALine)
{
    GameTest::Press("battleButton");
    WaitUntil(&IsSearching);
    StepFor(1);
    CutConnections();
    GameTest::Press("cancelButton");
    StepFor(1);
    EXPECT_EQ(Menu(), "HomeMenu");
    WaitForReconnection();
    WaitUntil([this] { return IsHomeAndFree(); });
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0) << "that is what the player wanted";
}

TEST_F(MatchmakingSyncTest, EndsTheSearchOfAGameThatWasClosed)
{
    GameTest::Press("battleButton");
    WaitUntil(&IsSearching);
    Open("");
    m_Player->Logout(ELogoutFlags::None);
    Open("LoginMenu");
    WaitUntil([] { return Menu() == "HomeMenu"; });
    // The old profile went with the logout. IsHomeAndFree asks through m_Player, so it needs the
    // new one.
    m_Player = UserProfile::Current();
    WaitUntil([this] { return IsHomeAndFree(); });
}

TEST_F(MatchmakingSyncTest, LeadsIntoAMatchThatNobodyWaitsForAnyMore)
{
    GameTest::Press("battleButton");
    WaitUntil(&IsSearching);
    // The search ends on the screen, but not on the server.
    Server.Push("/battle", "RequestSearchRangeExceeded");
    WaitUntil([] { return !MatchMakingMenu::OpenSearch(); });
    // Only now may a match begin. Before this, the fixture's long search keeps it away, so that it
    // can't start while the screen still has its search open.
    Server.PlayWithoutWaits({});
    WaitUntil(&IsInBattle);
}

// The server looks at its state before the search begins, but the answer arrives 700 ms later,
// when the player is already searching. Such an outdated answer must not end the new search.
TEST_F(MatchmakingSyncTest, KeepsTheSearchThatBeginsBeforeTheServerHasAnswered)
{
    Server.PlanCall(
        {.Hub = "/battle", .Method = "GetCurrentState", .DelayMilliseconds = 700, .ActsAtOnce = true});
    MatchmakingSync::Current()->Compare();
    StepFor(0.1);
    GameTest::Press("battleButton");
    WaitUntil(&IsSearching);
    // Counts 1,000 ms of real time from the opened search, more than the 700 ms of the delayed
    // answer, which has therefore arrived before the checks.
    const QDeadlineTimer theAnswer(1'000);
    while (!theAnswer.hasExpired()) StepFor(0.05);
    EXPECT_TRUE(MatchMakingMenu::OpenSearch());
    EXPECT_EQ(StateOnServer(), EStateType::Lobby);
}

TEST_F(MatchmakingSyncTest, AsksLessAndLessOftenWhileTheServerFails)
{
    const QObject life;
    int calls = 0;
    // Counts the start of each call and leaves out its other traces, so that one call isn't
    // counted twice.
    const auto count = [&](const APITrace& trace) {
        calls += trace.Method == "GetCurrentState" && trace.Type == "BeginInvokeAsync";
    };
    EventHub<APITrace>::Subscribe({&life, count});
    Server.PlanCall({.Hub = "/battle", .Method = "GetCurrentState", .Times = 1000, .Error = "overloaded"});
    MatchmakingSync::Current()->Compare();
    StepFor(25);
    // Between 4 and 6 calls are allowed in 25 seconds. A fixed pause of 2 seconds would make about
    // 12, while giving up after the first failures would make too few.
    EXPECT_LT(calls, 7);
    EXPECT_GT(calls, 3);
    Server.ForgetPlans();
    // By now the pause between two tries has grown. A new Compare must not wait for its end: the
    // answer has to be there within a second of game time.
    MatchmakingSync::Current()->Compare();
    const double since = Frames::Time();
    WaitUntil([] { return !MatchmakingSync::MayMatchBegin(); });
    EXPECT_LT(Frames::Time(), since + 1) << "Popups wait for this.";
}

TEST_F(MatchmakingSyncTest, BeginsNoSearchThatAnUpdateOfTheGameWouldEnd)
{
    const QString status = "/api/v1/server/status";
    const auto isConnected = [this] {
        return m_Player->AppChannel->State() == RealtimeChannel::EState::Connected;
    };
    // Breaks the connection, lets it come back and presses the button right after that. The fixed
    // seed repeats the same random numbers in both rounds. The last wait has two ways out, a
    // search or the end of the session, so the caller has to check which one it was.
    const auto playAfterInterruption = [&] {
        StepFor(6);
        SharedRandom().seed(1);
        Server.DropClients("/ws");
        WaitUntil([&] { return !isConnected(); });
        StepFor(2);
        WaitUntil(isConnected);
        GameTest::Press("battleButton");
        WaitUntil([] { return IsSearching() || !UserSession::Current(); });
    };
    // In the first round the status is delayed for a minute, and the search must open without it.
    // In the second it comes after 300 ms, soon enough to end the session instead.
    Server.Plan({.Path = status, .DelayMilliseconds = 60'000});
    playAfterInterruption();
    EXPECT_TRUE(IsSearching()) << "The server may be silent for long.";
    GameTest::Press("cancelButton");
    WaitUntil([] { return Menu() == "HomeMenu"; });

    Server.Plan({.Path = status, .DelayMilliseconds = 300, .Body = R"({"status": 1})"});
    playAfterInterruption();
    EXPECT_FALSE(IsSearching());
}

TEST_F(MatchmakingSyncTest, BeginsNoSearchBeforeAllHubsAreBackAfterAnUpdateOfTheGame)
{
    Server.Plan({.Path = "/api/v1/server/status", .Body = R"({"status": 1})"});
    Server.DropClients("/ws");
    WaitUntil([this] { return m_Player->AppChannel->State() == RealtimeChannel::EState::Reconnecting; });
    // The client connects again after 2 s.
    StepFor(1.8);
    // Pressed after 1.8 of the 2 seconds, so about 0.2 seconds before the client connects again.
    // The button must wait for the check that follows the reconnection.
    GameTest::Press("battleButton");
    WaitUntil([] { return IsSearching() || !UserSession::Current(); });
    EXPECT_FALSE(IsSearching());
}

// The menu waits 700 ms for a refusal. Meanwhile the second request goes straight to the channel,
// past the menu, and brings a match. The late refusal must not keep the player out of it.
TEST_F(MatchmakingSyncTest, LeadsIntoAMatchThatBeginsWhileAnotherIsRefused)
{
    Server.PlayWithoutWaits({});
    Server.PlanCall({.Hub = "/battle",
                     .Method = "RequestDraftMatch",
                     .DelayMilliseconds = 700,
                     .Result = RawJson(R"({"status": 0})")});
    const auto request = [this] { return Line().RequestDraftMatch(); };
    FireAndForget(MatchMakingMenu::RequestMatch(request));
    FireAndForget(Line().Request());
    WaitUntil(&IsInBattle);
}

// Each Connect is turned down, so both the first try and the one return fail, each with a notice.
// After that the client must stay at home, although the server still counts the player as playing.
// Without this limit it would go back and forth between the two.
TEST_F(MatchmakingSyncTest, ComesHomeFromAMatchThatDoesNotLetThePlayerIn)
{
    Server.PlayWithoutWaits({});
    Server.PlanCall({.Hub = "/moderator/battle", .Method = "Connect", .Times = 100, .Result = RawJson("0")});
    GameTest::Press("battleButton");
    // The second one tells of the only try to return.
    for (int notices = 0; notices < 2; ++notices) {
        EXPECT_EQ(Dialog()->Title(), Translate("title_startmatch_failed"));
        Answer(DialogPopup::Confirm);
    }
    WaitUntil([] { return Menu() == "HomeMenu"; });
    StepFor(5);
    EXPECT_EQ(Menu(), "HomeMenu");
    EXPECT_EQ(StateOnServer(), EStateType::Playing);
}

// The connection breaks while the player joins a match

class InterruptedJoiningTest : public MatchmakingSyncTest
{
protected:
    InterruptedJoiningTest()
    {
        Server.PlayWithoutWaits({.AreOpponentsIdle = true});
        // Without ActsAtOnce the joining hangs at this step, and each test can interrupt it there.
        Server.PlanCall({.Hub = "/moderator/battle", .Method = "Connect", .DelayMilliseconds = 60'000});
    }

    void WaitForRequest()
    {
        WaitUntil([this] {
            // There may be no runner channel before the match begins, so it is fetched and tested
            // for null on each check.
            const auto runner = m_Player->BattleRunnerChannel();
            return runner && runner->State() == RealtimeChannel::EState::Connected;
        });
    }
    static bool IsReturning()
    {
        return IsSearching() && UIManager::Instance()->CurrentMenu()->property("isRejoining").toBool();
    }
    static void ExpectBattle()
    {
        // A dialog also ends the wait, so a failed joining is reported at once and not after a
        // timeout.
        WaitUntil([] { return IsInBattle() || Popup<DialogPopup>(); });
        EXPECT_TRUE(IsInBattle());
    }
};

// The plan is withdrawn only when the screen shows the return, so that the next request gets
// through. The battle must not come earlier than 2 seconds after that, which shows that the client
// pauses before it tries again.
TEST_F(InterruptedJoiningTest, IsTakenUpAgainALittleLater)
{
    GameTest::Press("battleButton");
    WaitForRequest();
    Server.DropClients("/moderator/battle");
    WaitUntil(&IsReturning);
    const double begin = Frames::Time();
    // The moderator may not have heard the first request.
    Server.ForgetPlans();
    ExpectBattle();
    EXPECT_GE(Frames::Time() - begin, 2);
}

// Nothing is cut here and the plan stays in force: the connection is fine, but the first request
// gets no answer. After 10 seconds of silence the client has to try again by itself.
TEST_F(InterruptedJoiningTest, IsTakenUpAgainIfTheBattleDoesNotCome)
{
    const HandClock clock;
    FireAndForget(Line().Request());
    WaitForRequest();
    StepFor(10);
    ExpectBattle();
}

// The cancel button is hidden during the first joining and is there during the return. The
// connections stay down until they are restored, so the return is still going on after 20 seconds.
// Going home doesn't end the match on the server, and the battle opens once the line is back.
TEST_F(InterruptedJoiningTest, LetsThePlayerLeaveMeanwhile)
{
    GameTest::Press("battleButton");
    WaitForRequest();
    EXPECT_FALSE(IsShown("cancelButton"));
    Server.CutConnections();
    Server.ForgetPlans();
    WaitUntil(&IsReturning);
    StepFor(20);
    GameTest::Press("cancelButton");
    WaitUntil([] { return Menu() == "HomeMenu"; });
    Server.RestoreConnections();
    ExpectBattle();
}

TEST_F(InterruptedJoiningTest, EndsWithTheMatch)
{
    // The server reports an empty state, so there is no match to return to. The client must say so
    // instead of trying again.
    Server.PlanCall({.Hub = "/battle", .Method = "GetCurrentState", .Times = 100, .Result = RawJson("{}")});
    GameTest::Press("battleButton");
    WaitForRequest();
    Server.DropClients("/moderator/battle");
    EXPECT_EQ(Dialog()->Title(), Translate("title_startmatch_exception"));
}

// Two friends who want to play

class ChallengeOverALostLineTest : public MatchmakingSyncTest
{
protected:
    ChallengeOverALostLineTest() { Server.MakeFriends(m_Player->Id(), Omid.Id); }

    void ChallengeOmid()
    {
        // Captures the channel and the id by value, so the request doesn't depend on the fixture.
        const auto request = [channel = m_Player->BattleMakerChannel, id = Omid.Id] {
            return channel->RequestFriendlyMatch(id);
        };
        FireAndForget(MatchMakingMenu::RequestMatch(request, {}, Omid.Id));
    }
    /// Cuts both connections. The client reconnects by itself, and Omid connects again.
    void CutBothConnections()
    {
        CutConnections();
        // Destroys the old connection before it opens the new one, so the friend's line breaks
        // here whatever the server has dropped.
        OmidsLine.emplace(Server, "/battle", Omid);
    }
    bool AreBoth(EStateType state)
    {
        // Each side is asked over its own connection. OmidsLine must be open, since an empty
        // optional may not be dereferenced.
        return StateOnServer() == state && OmidsLine->Ask<BattleStreamState>("GetCurrentState").Type == state;
    }

    static QString DialogTitle() { return Dialog()->Title(); }
    void LetOmidChallenge()
    {
        OmidsLine->SendCall("RequestFriendlyMatch", m_Player->Id());
        EXPECT_EQ(DialogTitle(), Translate("title_friendly_match_requested"));
    }

    // Must be declared before OmidsLine, whose initializer uses it.
    const TestPlayer Omid{Server, "another-phone"};
    std::optional<RawHubClient> OmidsLine{std::in_place, Server, "/battle", Omid};
};

TEST_F(ChallengeOverALostLineTest, IsStillAskedAbout)
{
    LetOmidChallenge();
    const QObject life;
    bool isAskedAgain = false;
    EventHub<FriendlyMatchRequestedEvent>::Subscribe({&life, [&](const auto&) { isAskedAgain = true; }});
    CutBothConnections();
    WaitForReconnection();
    // Waits for the repeated question and for the comparison with the server. Only then does the
    // count of popups show whether the old dialog was replaced or a second one was put on top.
    WaitUntil([&] { return isAskedAgain && !MatchmakingSync::MayMatchBegin(); });
    StepFor(1);
    EXPECT_EQ(DialogTitle(), Translate("title_friendly_match_requested"));
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 1);

    CutBothConnections();
    // Withdrawn while the client is still offline, so the dialog stays open for a challenge that
    // is gone. Saying yes must then lead to a message and clear the list of challengers.
    EXPECT_TRUE(OmidsLine->Ask<bool>("CancelRequest"));
    WaitForReconnection();
    Answer(DialogPopup::Yes);
    EXPECT_EQ(Dialog()->Text(), Translate("matchmake_err_friend_gone"));
    Answer(DialogPopup::Confirm);
    EXPECT_TRUE(Line().Challengers().empty());
}

// The yes fails twice, for different reasons. The first is lost with the line, so the question
// comes back after the reconnection. The second gets an error from the server over a working line,
// and then it must not be asked again.
TEST_F(ChallengeOverALostLineTest, IsAskedAboutAgainOnlyIfTheAnswerWasLostWithTheLine)
{
    const auto sayYesInVain = [] {
        EXPECT_EQ(DialogTitle(), Translate("title_friendly_match_requested"));
        Answer(DialogPopup::Yes);
        EXPECT_EQ(Dialog()->Text(), Translate("err_stream_exception"));
        Answer(DialogPopup::Confirm);
    };
    // Other servers ask only once.
    Server.Push("/battle", "FriendlyMatchRequested", "[7]");
    // Called for its wait: the question has to be on the screen before the line is cut.
    Dialog();
    CutConnections();
    sayYesInVain();
    WaitForReconnection();
    Server.PlanCall({.Hub = "/battle", .Method = "AcceptFriendlyMatch", .Error = "out of order"});
    sayYesInVain();
    StepFor(5);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
}

TEST_F(ChallengeOverALostLineTest, IsOverOnceTheMatchRuns)
{
    LetOmidChallenge();
    // Without him, the match can't begin yet.
    OmidsLine.reset();
    Server.PlanCall(
        {.Hub = "/battle", .Method = "AcceptFriendlyMatch", .DelayMilliseconds = 60'000, .ActsAtOnce = true});
    Answer(DialogPopup::Yes);
    WaitUntil([this] { return StateOnServer() == EStateType::Lobby; });
    // Brings the friend back too, so the match can begin while the client still has the challenge
    // on its list.
    CutBothConnections();
    Answer(DialogPopup::Confirm);
    WaitUntil(&IsInBattle);
    EXPECT_TRUE(Line().Challengers().empty());
}

TEST_F(ChallengeOverALostLineTest, TellsThatNobodyHasAnswered)
{
    ChallengeOmid();
    WaitUntil(&IsSearching);
    CutBothConnections();
    // Declined while the client is offline, so it misses the news. After the reconnection it has
    // to conclude from the server's state that its challenge is over.
    OmidsLine->Call("DeclineFriendlyMatch", m_Player->Id());
    WaitForReconnection();
    EXPECT_EQ(DialogTitle(), Translate("title_friendly_match_timeout"));
}

// When the lines break, seen from the player's own challenge. Never is the control case, in which
// nothing may go wrong.
BOOST_DEFINE_ENUM_CLASS(ECut, Never, BeforeTheCall, BeforeItsAnswer, AfterIt)

static void PrintTo(ECut cut, std::ostream* stream) { *stream << EnumName(cut).toStdString(); }

class TwoFriendsTest : public ChallengeOverALostLineTest,
                       public WithParamInterface<std::tuple<std::string, ECut>>
{};

TEST_P(TwoFriendsTest, BothPlayOrNeitherWaits)
{
    const auto& [first, cut] = GetParam();
    if (cut == ECut::BeforeItsAnswer)
        Server.PlanCall({.Hub = "/battle",
                         .Method = "RequestFriendlyMatch",
                         .DelayMilliseconds = 60'000,
                         .ActsAtOnce = true});
    // With "Omid" the friend asks, then the player half a second later. With "Sara" it is the
    // other way round. With "Both" the player's challenge is followed by the friend's without a
    // pause.
    const bool isOmidFirst = first == "Omid";
    const auto challengeSara = [this] { OmidsLine->SendCall("RequestFriendlyMatch", m_Player->Id()); };
    if (isOmidFirst) {
        challengeSara();
        StepFor(0.5);
    }
    if (cut == ECut::BeforeTheCall) CutBothConnections();
    ChallengeOmid();
    if (first == "Sara") StepFor(0.5);
    if (!isOmidFirst) challengeSara();
    if (cut == ECut::BeforeItsAnswer || cut == ECut::AfterIt) {
        StepFor(0.3);
        CutBothConnections();
    }
    if (cut != ECut::Never) WaitForReconnection();

    // A challenge that nobody answers ends by itself.
    const auto isSettled = [this] {
        // Each check lets a second pass, so the loops that call it need no body. A mixed state,
        // such as one player in the battle and the other free, doesn't count as settled.
        StepFor(1);
        return (Menu() == "HomeMenu" && AreBoth(EStateType::None)) ||
               (IsInBattle() && AreBoth(EStateType::Playing));
    };
    for (int tries = 0; tries < 10 && !isSettled(); ++tries) {
    }
    // After about ten seconds only a challenge without an answer can still be open. Moving the
    // server's clock by 31 seconds lets it expire without a real wait.
    if (!isSettled()) Server.MoveClock(std::chrono::seconds(31));
    WaitUntil(isSettled);
    // After a cut, both may also end up free. Without one, two mutual challenges must lead to a
    // battle.
    if (cut == ECut::Never) {
        EXPECT_TRUE(IsInBattle()) << "both wanted it";
    }
}

// Three orders times four cuts make 12 cases, with names such as SaraAfterIt. Names have to be
// unique, so both parts go into them.
INSTANTIATE_TEST_SUITE_P(Each, TwoFriendsTest,
                         Combine(Values("Sara", "Omid", "Both"),
                                 Values(ECut::Never, ECut::BeforeTheCall, ECut::BeforeItsAnswer,
                                        ECut::AfterIt)),
                         [](const auto& info) {
                             return std::get<0>(info.param) + EnumName(std::get<1>(info.param)).toStdString();
                         });

}
