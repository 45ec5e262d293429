/*
 * Starts the REST calls listed in one table and compares the method, address and body that reach
 * the test server with what each row expects. Rows are split into calls that wait in a queue and
 * calls that go out at once, and the order of the table is also the order in which they start. The
 * main test first holds the queue at its first call, then lets it run and checks the order of the
 * rest. A second test covers how card packs are sorted and numbered.
 */
#include "Account/UserSession.h"
#include "Networking/RestAPI/Auth.h"
#include "Networking/RestAPI/Avatars.h"
#include "Networking/RestAPI/BattleRewards.h"
#include "Networking/RestAPI/CardSet.h"
#include "Networking/RestAPI/Cards.h"
#include "Networking/RestAPI/DailyRewards.h"
#include "Networking/RestAPI/DigitalCards.h"
#include "Networking/RestAPI/Draft.h"
#include "Networking/RestAPI/Economy.h"
#include "Networking/RestAPI/Filimo.h"
#include "Networking/RestAPI/Friends.h"
#include "Networking/RestAPI/IdleRewards.h"
#include "Networking/RestAPI/Lottery.h"
#include "Networking/RestAPI/Messenger.h"
#include "Networking/RestAPI/Offer.h"
#include "Networking/RestAPI/OlvexShow.h"
#include "Networking/RestAPI/PromotionEvent.h"
#include "Networking/RestAPI/RewardsPage.h"
#include "Networking/RestAPI/Roads.h"
#include "Networking/RestAPI/Scenario.h"
#include "Networking/RestAPI/Server.h"
#include "Networking/RestAPI/Stream.h"
#include "Networking/RestAPI/User.h"
#include "ServerTest.h"

using namespace testing;

namespace OlvexApp {

using namespace RestAPI;

namespace {

// One row of the table: how to start a call, and the request that must arrive for it.
struct Call
{
    // A plain function pointer, so the lambdas in the table can't capture anything and each row
    // carries its arguments in its own code.
    Task<> (*Start)();
    /// True if the call waits in the `EconomyQueue`.
    bool IsQueued;
    // Compared as text with what arrives, as are Path and Body.
    const char* Method;
    /// Below /api/v1/.
    const char* Path;
    // The exact JSON, including the order of its keys, or empty for a call without a body.
    const char* Body;
    // What the server sends back. It has to be something the call can read, so calls that need a
    // number or an object replace the default.
    const char* Answer = "null";
};

// Drops the result, so that calls with different result types fit into one table. The task is
// taken by value and lives in this coroutine until it is done, and an exception from it reaches
// whoever awaits this one.
template <class T>
Task<> Done(Task<T> call)
{
    co_await std::move(call);
}

// The arguments are chosen for what could go wrong on the way. Text in a body stays as it is, as
// in "a&b", while the friend search must escape it in its query, where a space becomes %20 and &
// becomes %26. The ticks 638712345678901234 lie above 2 to the power of 53, so passing through a
// double could change their last digits, and 6600000000 doesn't fit into 32 bits. Enum values
// travel as numbers, such as 3 for Vip. New rows also change the counts that the test expects.
const Call Calls[] = {
    {[] { return Done(Auth::GetAuthSetting()); }, false, "GET", "auth/authentication-setting", ""},
    {[] { return Done(Auth::SignUp("0912")); }, false, "POST", "auth/signup", R"({"value":"0912"})"},
    {[] { return Done(Auth::SignUpVerify("0912", "a&b")); }, false, "POST", "auth/signup/verify",
     R"({"value":"0912","otp":"a&b"})"},
    {[] { return Done(Auth::SignIn("0912")); }, false, "POST", "auth/signin", R"({"value":"0912"})"},
    {[] { return Done(Auth::SignInVerify("0912", "a&b")); }, false, "POST", "auth/signin/verify",
     R"({"value":"0912","otp":"a&b"})"},
    {[] { return Done(Auth::Login()); }, false, "GET", "auth/login", ""},
    {[] { return Done(Auth::Recover()); }, false, "GET", "auth/recover", ""},
    {[] { return Done(Auth::RefreshDevice()); }, true, "GET", "auth/refresh-device", ""},
    {[] { return Done(User::Profile()); }, true, "GET", "user/profile", ""},
    {[] { return Done(User::UpdateUsername("علی")); }, false, "PUT", "user/update-username",
     R"({"value":"علی"})"},
    {[] { return Done(User::UpdateEmail("a@b.ir")); }, false, "PUT", "user/update-email",
     R"({"value":"a@b.ir"})"},
    {[] { return Done(User::UpdatePhone("0912")); }, false, "PUT", "user/update-phone",
     R"({"value":"0912"})"},
    {[] { return Done(User::UpdateAP(20, " 12 ")); }, true, "PUT", "user/update-ap",
     R"({"age":20,"province":12})"},
    {[] { return Done(User::VerifyPhone("0912", 12345)); }, true, "PUT", "user/verify-phone",
     R"({"value":"0912","code":12345})"},
    {[] { return Done(User::UpdateFcmToken("t")); }, false, "PUT", "user/update-fcm-token",
     R"({"value":"t"})"},
    {[] { return Done(Avatars::List()); }, true, "GET", "avatars/list", ""},
    {[] { return Done(Avatars::Change(7)); }, false, "PUT", "avatars/change", R"({"id":7})"},
    {[] { return Done(Cards::Info()); }, true, "POST", "cards/info", R"({"id":[]})"},
    {[] { return Done(Cards::Info({"X24A0007"})); }, true, "POST", "cards/info", R"({"id":["X24A0007"]})"},
    {[] { return Done(Cards::Redeem("a&b")); }, false, "PUT", "cards/redeem", R"({"code":"a&b"})"},
    {[] { return Done(Cards::Album()); }, true, "GET", "cards/album", ""},
    {[] { return Done(DigitalCards::Info()); }, true, "GET", "digitalcards/info", ""},
    {[] { return Done(DigitalCards::Library()); }, true, "GET", "digitalcards/user-owned", ""},
    {[] { return Done(CardSet::Info()); }, true, "GET", "cardset/info", ""},
    {[] { return Done(CardSet::Purchase(3, true, false)); }, true, "POST", "cardset/purchase",
     R"({"cardSetId":3,"payByGem":false,"multiple":true})"},
    {[] { return Done(Economy::Wallet()); }, true, "GET", "economy/wallet", ""},
    {[] { return Done(Economy::UnlockSettings()); }, false, "GET", "economy/setting", ""},
    {[] { return Done(Roads::Trophy()); }, true, "GET", "roads/trophy", ""},
    {[] { return Done(Roads::Level()); }, true, "GET", "roads/level", ""},
    {[] { return Done(Roads::Vip()); }, true, "GET", "roads/vip", ""},
    {[] { return Done(Roads::ClaimReward(ERoadType::Vip, 12)); }, true, "POST", "roads/claim-reward",
     R"({"roadType":3,"rewardId":12})", ""},
    {[] { return Done(BattleRewards::GetSummary()); }, true, "GET", "battlerewards/summary", ""},
    {[] { return Done(BattleRewards::Info(638712345678901234)); }, true, "GET",
     "battlerewards/info?matchStartedTicks=638712345678901234", ""},
    {[] { return Done(BattleRewards::GetRewardableMatchesCount()); }, true, "GET",
     "battlerewards/rewardable-matches", "", "0"},
    {[] { return Done(IdleRewards::Info()); }, true, "GET", "idlerewards/info", ""},
    {[] { return Done(IdleRewards::Claim(6600000000)); }, true, "POST", "idlerewards/claim",
     R"({"elapsedTicks":6600000000})"},
    {[] { return Done(DailyRewards::Info()); }, true, "GET", "dailyrewards/info", ""},
    {[] { return Done(DailyRewards::Claim(12)); }, true, "POST", "dailyrewards/claim", R"({"rewardId":12})"},
    {[] { return Done(RewardsPage::Info()); }, true, "GET", "RewardPages/info", ""},
    {[] { return Done(RewardsPage::Claim(7, 12)); }, true, "POST", "RewardPages/claim",
     R"({"rewardPageId":7,"itemId":12})", ""},
    {[] { return Done(Offer::GetOffers()); }, true, "GET", "offers/active", ""},
    {[] { return Done(Server::Config()); }, false, "GET", "server/config", ""},
    {[] { return Done(Server::Ping()); }, false, "GET", "server/ping", "", "0"},
    {[] { return Done(Server::Status()); }, false, "GET", "server/status", "", "{}"},
    {[] { return Done(Server::PatchNote(0)); }, false, "GET", "server/patch-notes?seen=0", "", "{}"},
    {[] { return Done(Server::News()); }, false, "GET", "server/news", ""},
    {[] { return Done(Server::Provinces()); }, false, "GET", "server/provinces", ""},
    {[] { return Done(Server::SkipRating()); }, false, "POST", "server/rate",
     R"({"submit":false,"star":null,"comment":null})"},
    {[] { return Done(Server::SendRating(5, "خوب")); }, false, "POST", "server/rate",
     R"({"submit":true,"star":5,"comment":"خوب"})"},
    {[] { return Done(Stream::Send("سلام", true)); }, true, "POST", "stream/send",
     R"({"toAll":true,"message":"سلام"})"},
    {[] { return Done(Scenario::List()); }, false, "GET", "battle/scenario/list", "", "{}"},
    {[] { return Done(Messenger::Overview()); }, false, "GET", "messenger/message/overview", ""},
    {[] { return Done(Messenger::Range(10, 50, 20, EMessageContentType::LotteryArchive)); }, false, "GET",
     "messenger/message/get-range?minId=10&maxId=50&count=20&ContentType=1101", ""},
    {[] { return Done(Friends::Mine()); }, true, "GET", "friends/mine", "", "{}"},
    {[] { return Done(Friends::Suggested()); }, true, "GET", "friends/suggested", "", "{}"},
    {[] { return Done(Friends::Pending()); }, true, "GET", "friends/pending", "", "{}"},
    {[] { return Done(Friends::Search("علی & a=b")); }, true, "GET",
     "friends/search?username=%D8%B9%D9%84%DB%8C%20%26%20a%3Db", "", "{}"},
    {[] { return Done(Friends::BreakUp(9)); }, true, "DELETE", "friends/break-up", R"({"userId":9})"},
    {[] { return Done(Friends::Accept(9)); }, true, "PUT", "friends/accept", R"({"userId":9})"},
    {[] { return Done(Friends::Request(9)); }, true, "POST", "friends/request", R"({"userId":9})"},
    {[] { return Done(Friends::Reject(9)); }, true, "PUT", "friends/reject", R"({"userId":9})"},
    {[] { return Done(Lottery::Recent()); }, false, "GET", "lottery/recent", ""},
    {[] { return Done(Filimo::Link("a&b")); }, false, "POST", "filimo/link", R"({"token":"a&b"})"},
    {[] { return Done(Draft::GetCurrentDraftEvent()); }, true, "GET", "draft/event/current", ""},
    {[] { return Done(Draft::GetUserStateInCurrentEvent()); }, true, "GET", "draft/event/current/user-state",
     ""},
    {[] { return Done(Draft::GetCurrentDraftEventUserDeckCards()); }, true, "GET",
     "draft/event/current/user-deck/cards", ""},
    {[] { return Done(Draft::GetCurrentDraftEventLeaderboard()); }, false, "GET",
     "draft/event/current/leaderboard", ""},
    {[] { return Done(Draft::PayDraftCost()); }, true, "PUT", "draft/event/current/user-deck/pay", ""},
    {[] { return Done(Draft::DraftDeck({.PremiumCardIds = {3}})); }, false, "PUT",
     "draft/event/current/user-deck/draft",
     R"({"olvexShowCardIds":[],"premiumCardIds":[3],"goalKeeperCardId":-1,"bucketCardIds":[]})"},
    {[] { return Done(OlvexShow::GetEvents()); }, true, "GET", "olvex-show/active", ""},
    {[] { return Done(OlvexShow::GetLeaderboard(4)); }, false, "GET", "olvex-show/4/leaderboard", ""},
    {[] { return Done(OlvexShow::GetWinners(4)); }, false, "GET", "olvex-show/4/winners", ""},
    {[] { return Done(OlvexShow::GetFanSideState()); }, false, "GET", "choose-your-side/status", ""},
    {[] { return Done(OlvexShow::ChooseFanSide(EFanSide::Zorvik)); }, false, "POST",
     "choose-your-side/choose", R"({"side":2})"},
    {[] { return Done(PromotionEvent::GetActiveEvents()); }, true, "GET", "cross-promotion/active", ""},
};

// Both overloads must build their lines in the same form, since the tests compare them as text.
QString LineOf(const Call& call)
{
    return QStringLiteral("%1 /api/v1/%2 %3").arg(call.Method, call.Path, call.Body);
}
// The path seen by the server still has its query, so the query is compared as well.
QString LineOf(const SeenRequest& seen)
{
    return QStringLiteral("%1 %2 %3").arg(seen.Method, seen.Path, seen.Body);
}

}

using RestAPICallsTest = ServerTest;

// Works in two stages. First only the calls outside the queue and the first queued one may arrive,
// and then waiting for the results lets the others follow.
TEST_F(RestAPICallsTest, AskAsTheServerExpects)
{
    QStringList queued;
    QStringList others;
    for (const Call& call : Calls) {
        (call.IsQueued ? queued : others) += LineOf(call);
        // Plans are made for the path alone, so the query is cut off: "server/patch-notes?seen=0"
        // becomes "server/patch-notes".
        const QString path = QStringLiteral("/api/v1/") + QString(call.Path).section('?', 0, 0);
        // The queue repeats its first call in a later frame.
        if (call.IsQueued && queued.size() == 1) Server.Plan({.Path = path, .BreakAfter = 0});
        // For the first queued call this is the second plan, so its first try breaks off without
        // an answer and its repetition succeeds.
        Server.Plan({.Path = path, .Status = 200, .Body = call.Answer});
    }
    // Stops here if a row was added or moved between the two kinds without a change to these
    // numbers. The steps below also need at least one queued call.
    ASSERT_EQ(queued.size(), 42);
    ASSERT_EQ(others.size(), 33);

    const auto seen = [this] {
        QStringList lines;
        for (const SeenRequest& request : Server.Requests()) lines += LineOf(request);
        return lines;
    };
    std::vector<Task<>> calls;
    // Every call is started before the first wait, so the queued ones really pile up. The tasks
    // stay in the vector, at the same index as their rows.
    for (const Call& call : Calls) calls.push_back(call.Start());

    // Without frames, the first economy call stays unanswered. Only those go out that don't queue.
    EXPECT_TRUE(RestUntil([&] { return seen().size() == others.size() + 1; }, 30'000));
    // Calls outside the queue may arrive in whatever order, so only the set is compared. With 33
    // of them and one queued call, 34 lines are expected.
    EXPECT_THAT(seen(), UnorderedElementsAreArray(QStringList(queued.first()) + others));

    // Waits for each call in turn and names its path if it throws. The call that broke off must
    // succeed as well, by its repetition.
    for (std::size_t i = 0; i < calls.size(); ++i) EXPECT_NO_THROW(ResultOf(calls[i])) << Calls[i].Path;
    // The first queued call was seen twice, so the 41 lines at the end are the other queued calls.
    // They must keep the order in which they were started.
    EXPECT_EQ(seen().last(queued.size() - 1), queued.sliced(1));
}

TEST_F(RestAPICallsTest, CardPacksComeTierByTier)
{
    // The packs come unsorted, and the tiers 3 and 10 have a gap between them. Sorted by tier and
    // then by id, they are 4 and 9 in tier 3, and 3 and 5 in tier 10.
    Server.Plan({.Path = "/api/v1/cardset/info",
                 .Body = R"([{"tierId": 10, "id": 5}, {"tierId": 3, "id": 9}, {"tierId": 10, "id": 3},
                             {"tierId": 3, "id": 4}])"});
    std::vector<std::vector<int>> places;
    for (const auto& pack : ResultOf(CardSet::Info()))
        places.push_back({pack->Id, pack->TierIndex, pack->SetIndex});
    // TierIndex counts the tiers that occur, so tier 3 gets 0 and tier 10 gets 1. SetIndex starts
    // again at 0 in each tier, which gives pack 5 the places 1 and 1.
    EXPECT_THAT(places, ElementsAre(ElementsAre(4, 0, 0), ElementsAre(9, 0, 1), ElementsAre(3, 1, 0),
                                    ElementsAre(5, 1, 1)));
}

}
