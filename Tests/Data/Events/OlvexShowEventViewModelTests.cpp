/*
 * Checks how the view model for contests, campaigns and the choice of a fan side follows the
 * server. Tests plan answers for the server's paths, log in, and then publish client events or
 * push hub messages that make the client fetch again. The model belongs to the current profile and
 * keeps the list of contests next to leaderboards and winners, both found by contest id. Requests
 * can overlap, so the tests wait for requests or for state, and call Rest() between steps, before
 * they plan or check what comes next.
 */
#include "Events/OlvexShowEventViewModel.h"

#include "../Economy/EconomyTest.h"
#include "Account/ScreenOpenedEvent.h"
#include "Networking/PendingChange.h"
#include "Networking/RemoteConfig.h"

using namespace testing;
using namespace std::chrono_literals;
using enum OlvexApp::EOlvexShowEventStatus;

namespace OlvexApp {

class OlvexShowEventViewModelTest : public ProfileTest
{
protected:
    static constexpr char Active[] = "/api/v1/olvex-show/active";

    // Takes the inside of a JSON object, without its braces. The config holds these entries only,
    // so a switch that is left out is missing from it. Tests log in afterwards to get a model that
    // follows it.
    void SwitchOn(const char* features)
    {
        Server.Plan({.Path = "/api/v1/server/config",
                     .Body = QStringLiteral(R"({"items": {%1}})").arg(QLatin1String(features))});
        ResultOf(RemoteConfig::Load());
    }
    void SwitchOnBoth()
    {
        SwitchOn(R"("feature.olvexshow": "1", "feature.promotion": "1")");
        PlanCampaign();
    }
    /// The record has no status: every listed campaign counts as active.
    void PlanCampaign()
    {
        Server.Plan(
            {.Path = "/api/v1/cross-promotion/active", .Times = 100, .Body = R"({"events": [{"id": 900}]})"});
    }

    struct PlannedEvent
    {
        int Id;
        int Type;
        EOlvexShowEventStatus Status;
    };
    /// Lets the server answer with these contests from now on, and forgets all other plans.
    void PlanEvents(std::initializer_list<PlannedEvent> events)
    {
        Server.ForgetPlans();
        // The line above drops the campaign as well, so it is planned anew. For the same reason,
        // scores and winners have to be planned after PlanEvents, not before.
        PlanCampaign();
        QStringList records;
        for (const auto& [id, type, status] : events)
            records += QStringLiteral(R"({"id": %1, "eventType": %2, "status": %3})")
                           .arg(id)
                           .arg(type)
                           .arg(int(status));
        Server.Plan({.Path = Active, .Times = 100, .Body = R"({"events": [)" + records.join(',') + "]}"});
    }
    // Plans for one path are used up in turn, each for the given number of requests, which lets a
    // slow old score be followed by a quick new one.
    void PlanScore(int event, int score, unsigned delay = 0, unsigned times = 1)
    {
        Server.Plan({.Path = QStringLiteral("/api/v1/olvex-show/%1/leaderboard").arg(event),
                     .Times = times,
                     .DelayMilliseconds = delay,
                     .Body = QStringLiteral(R"({"userEntry": {"rank": 4, "score": %1}})").arg(score)});
    }
    void PlanWinners(int event, const char* json)
    {
        Server.Plan({.Path = QStringLiteral("/api/v1/olvex-show/%1/winners").arg(event), .Body = json});
    }

    static const std::shared_ptr<OlvexShowEventViewModel>& Model()
    {
        return UserProfile::Current()->Economy->OlvexShowEventViewModel;
    }
    static int ScoreOf(int event) { return (*Model()->Leaderboards.Find(event))->UserEntry->Score; }
    QStringList Told() const { return m_Stage.Seen; }

private:
    ClaimRecorder m_Stage;
};

TEST_F(OlvexShowEventViewModelTest, AsksForNothingWhileBothAreSwitchedOff)
{
    SwitchOn(R"("feature.olvexshow": "0")");
    Login();
    EXPECT_FALSE(Model());
    EXPECT_THAT(Calls(), Not(Contains(HasSubstr("olvex-show"))));

    Server.Reset();
    SwitchOn(R"("feature.promotion": "1")");
    PlanCampaign();
    Login();
    // With only the promotion switched on, the model exists for the campaign's sake and has no fan
    // side.
    EXPECT_FALSE(Model()->FanSideState);
    EXPECT_TRUE(Model()->HasActivePromotion());
    EXPECT_EQ(Model()->Leaderboards.size(), Model()->Events.size());
}

TEST_F(OlvexShowEventViewModelTest, ALostAnswerKeepsNobodyOutOfTheGame)
{
    SwitchOnBoth();
    PlanEvents({{7, 2, Running}, {8, 4, Result}, {9, 1, Running}});
    Server.Plan({.Path = "/api/v1/olvex-show/7/leaderboard", .Status = 500});
    Server.Plan({.Path = "/api/v1/olvex-show/9/leaderboard", .Body = "null"});
    Server.Plan({.Path = "/api/v1/olvex-show/8/winners", .Status = 500});
    PlanWinners(8, "null");
    Server.Plan({.Path = "/api/v1/choose-your-side/status", .Status = 500});
    // Until it ends, nothing that was lost is fetched again.
    auto change = std::make_unique<PendingChange>();
    Login();
    EXPECT_FALSE(Model()->Leaderboards.contains(7));
    // A null body is an answer and gives an entry with rank -1, while the failed request for
    // contest 7 leaves no entry, so the two cases stay apart.
    EXPECT_EQ((*Model()->Leaderboards.Find(9))->UserEntry->Rank, -1);
    EXPECT_TRUE(Model()->Winners.empty());
    EXPECT_FALSE(Model()->FanSideState);
    change.reset();
    Rest();
    EXPECT_TRUE(Model()->Leaderboards.contains(7) && Model()->Winners.contains(8) && Model()->FanSideState);

    Server.ForgetPlans();
    Server.Plan({.Path = Active, .Body = R"({"events": null})"});
    Server.Plan({.Path = "/api/v1/cross-promotion/active", .Status = 404});
    Login();
    EXPECT_FALSE(Model());
}

TEST_F(OlvexShowEventViewModelTest, PointsFlyOnceHoweverLateAnAnswerComes)
{
    SwitchOnBoth();
    PlanEvents({{7, 2, Running}, {9, 1, Running}, {5, 4, End}});
    PlanScore(7, 100, 0, 2);
    PlanScore(9, 300, 0, 2);
    Login();
    Rest();
    const auto gains = Count<OlvexShowScoreGainEvent>();
    Server.Reset();

    // The first request gets the old 100, but only after 300 ms; the next ones get 108 at once.
    // The late 100 must neither set the score back nor let the 8 points fly again.
    PlanScore(7, 100, 300);
    PlanScore(7, 108, 0, 2);
    PlanScore(9, 305, 0, 3);
    EventHub<BattleResultFeedbackFinishedEvent>::Publish({});
    // The slow answer has to go to the first request, so the other events wait until that request
    // is on its way.
    WaitUntil([this] { return !Server.Requests("/api/v1/olvex-show/7/leaderboard").empty(); });
    EventHub<VipRoadMenuClosedWithRedeem>::Publish({});
    EventHub<FilimoLinkUpdatedEvent>::Publish({});
    WaitUntil([&] { return *gains > 0; });
    // This request is sent and answered after all others.
    PlanScore(5, 0, 400);
    ResultOf(Model()->UpdateLeaderboard(5));
    EXPECT_THAT(Told(), ElementsAre("Weekly +8"));
    // Contest 9 rises as well, from 300 to 305, but a single gain is announced for the whole
    // round.
    EXPECT_EQ(*gains, 1);
    EXPECT_EQ(ScoreOf(7), 108);
    EXPECT_EQ(ScoreOf(9), 305);

    // A reward brings points in one kind of contest.
    Server.Reset();
    PlanScore(9, 306);
    EventHub<OlvexShowScoreUpdatedEvent>::Publish({EOlvexShowEventType::Seasonal});
    WaitUntil([&] { return *gains == 2; });
    EXPECT_THAT(Calls(), Not(Contains(HasSubstr("olvex-show/7"))));
}

TEST_F(OlvexShowEventViewModelTest, FollowsWhatTheServerTells)
{
    SwitchOnBoth();
    PlanEvents({{7, 2, Running}});
    Login();
    Rest();
    const auto event = Model()->Events.front();
    const auto push = [&](const char* message, int id) {
        Server.Push(AppHub, message, QStringLiteral(R"([{"eventId": %1, "eventType": 2}])").arg(id).toUtf8());
    };
    PlanEvents({{7, 2, End}});
    PlanScore(7, 12);
    // An id that the client doesn't know must not disturb the message for contest 7 behind it.
    push("OlvexShowEvent_Ended", 99);
    push("OlvexShowEvent_Ended", 7);
    WaitUntil([&] { return event->Status == End && ScoreOf(7) == 12; });
    Rest();
    PlanEvents({{7, 2, Result}, {10, 2, Running}});
    // Winners refused at first must not count as fetched: opening a screen later brings them.
    Server.Plan({.Path = "/api/v1/olvex-show/7/winners", .Times = 2, .Status = 400});
    push("OlvexShowEvent_Result", 7);
    WaitUntil([this] { return !Server.Requests("/api/v1/olvex-show/7/winners").empty(); });
    Rest();
    EXPECT_FALSE(Model()->Winners.contains(7));
    EXPECT_EQ(Model()->Events.size(), 2u) << "The next one runs.";
    PlanWinners(7, R"({"winners": [{"userId": 3}]})");
    EventHub<ScreenOpenedEvent>::Publish({});
    WaitUntil([] { return Model()->Winners.contains(7); });
    EXPECT_EQ(event->Status, Result);

    const auto campaign = [&](int id, int status) {
        Server.Push(AppHub, "CrossPromotionEvents_Updated",
                    QStringLiteral(R"([{"id": %1, "status": %2}])").arg(id).arg(status).toUtf8());
    };
    const auto known = Model()->PromotionEvents.size();
    // Campaign 901 is inactive and unknown, so it isn't added. Campaign 902 is added while active
    // and then stays in the list as inactive, which makes the list grow by exactly one.
    campaign(901, 0);
    campaign(902, 1);
    campaign(902, 0);
    WaitUntil([&] {
        return Model()->PromotionEvents.size() == known + 1 &&
               Model()->PromotionEvents.back()->Status == ECrossPromotionStatus::Inactive;
    });
    EXPECT_EQ(Model()->PromotionEvents.back()->Id, 902);
}

TEST_F(OlvexShowEventViewModelTest, KnowsTheWinnersOfAContestThatIsNoLongerListed)
{
    SwitchOnBoth();
    PlanEvents({{7, 2, Running}});
    Login();
    Rest();
    // By the time the push arrives, the server lists contest 10 alone, so fetching the winners of
    // contest 7 can't depend on its place in the new list.
    PlanEvents({{10, 2, Running}});
    PlanWinners(7, R"({"winners": [{"userId": 3}]})");
    Server.Push(AppHub, "OlvexShowEvent_Result", R"([{"eventId": 7, "eventType": 2}])");
    WaitUntil([] { return Model()->Events.front()->Id == 10; });
    EXPECT_TRUE(Model()->Winners.contains(7));
}

TEST_F(OlvexShowEventViewModelTest, AsksAgainForWinnersWhenThereAreSome)
{
    SwitchOnBoth();
    PlanEvents({{7, 2, Result}});
    // An empty list is stored like a full one, so the push has to ask again even though contest 7
    // already has an entry.
    PlanWinners(7, R"({"winners": []})");
    Login();
    Rest();
    PlanWinners(7, R"({"winners": [{"userId": 3}]})");
    Server.Push(AppHub, "OlvexShowEvent_Result", R"([{"eventId": 7, "eventType": 2}])");
    WaitUntil([] { return (*Model()->Winners.Find(7))->Winners.size() == 1; });
}

TEST_F(OlvexShowEventViewModelTest, RecordsGoOnAfterAReconnection)
{
    SwitchOnBoth();
    PlanEvents({{7, 2, Running}, {8, 4, Running}, {9, 1, Running}});
    Login();
    Rest();
    const auto before = Model()->Events;
    // Static, so the lambda reaches it without a capture; cleared because a static outlives one
    // run of the test.
    static std::vector<std::pair<int, EOlvexShowEventStatus>> s_Changes;
    s_Changes.clear();
    const QObject life;
    const auto keep = [](const OlvexShowEventStatusChangeEvent& change) {
        s_Changes.emplace_back(change.EventId, change.Status);
    };
    EventHub<OlvexShowEventStatusChangeEvent>::Subscribe({&life, keep});

    PlanEvents({{10, 2, Running}, {7, 2, End}, {9, 1, Running}});
    EventHub<ResyncUserStateEvent>::Publish({});
    WaitUntil([] { return !s_Changes.empty(); });
    // Contest 7 is listed as ended. Contest 8 is missing from the new list, which counts as
    // Result. The new contest 10 and the unchanged 9 announce nothing.
    EXPECT_THAT(s_Changes, ElementsAre(Pair(7, End), Pair(8, Result)));
    EXPECT_EQ(Model()->Events[1], before[0]) << "Screens have this record.";
    EXPECT_EQ(before[1]->Status, Result);

    Rest();
    Server.Reset();
    Server.Plan({.Path = Active, .Body = R"({"events": null})"});
    EventHub<ResyncUserStateEvent>::Publish({});
    WaitUntil([this] { return !Calls().empty(); });
    // A null list tells nothing about the contests, so the three known ones stay.
    EXPECT_EQ(Model()->Events.size(), 3u);
}

TEST_F(OlvexShowEventViewModelTest, FollowsTheEndOfAWeekAndThePlayersName)
{
    SwitchOnBoth();
    const auto player = Login();
    /// Returns null when a contest has ended and the client doesn't know the next one yet.
    const auto running = []() -> OlvexShowEventViewModel::EventRecord {
        for (const auto& contest : Model()->Events)
            if (contest->EventType == EOlvexShowEventType::WorldCupWeekly && contest->Status == Running)
                return contest;
        return nullptr;
    };
    const auto last = running();
    // Rounded up, as rounding down could leave the clock up to a second short of the end.
    Server.MoveClock(std::chrono::ceil<std::chrono::seconds>(last->EndTime - player->ServerTime()));
    WaitUntil([&] { return last->Status == End && running(); });
    WaitUntil([&] { return Model()->Leaderboards.contains(running()->Id); });

    Server.Give({.UserId = player->Id(), .Actions = {EOlvexShowEventActions::CardRedeemed}});
    ResultOf(player->ChangeName("Sara"));
    EventHub<UsernameChangedEvent>::Publish({"Sara"});
    WaitUntil([&] { return Model()->Leaderboards[running()->Id]->UserEntry->Username == "Sara"; });
}

TEST_F(OlvexShowEventViewModelTest, AChoiceCountsOnceTheServerHasIt)
{
    SwitchOnBoth();
    Login();
    const auto side = [] { return Model()->FanSideState->SelectedSide; };
    const auto fansOfZorvik = [] { return Model()->FanSideState->GlobalStats->ZorvikFanCount; };
    const int fans = fansOfZorvik();
    EXPECT_EQ(side(), EFanSide::None);
    // Choosing no side is accepted and changes nothing: the side is still None and the count the
    // same below.
    ResultOf(Model()->ChooseFanSide(EFanSide::None));
    Server.Plan({.Path = "/api/v1/choose-your-side/choose", .Status = 500});
    // With the status failing too, no fresh answer can cover up a choice that was taken over too
    // early.
    Server.Plan({.Path = "/api/v1/choose-your-side/status", .Status = 500});
    EXPECT_THROW(ResultOf(Model()->ChooseFanSide(EFanSide::Zorvik)), Exception);
    Rest();
    ASSERT_TRUE(Model()->FanSideState) << "The poll goes on.";
    EXPECT_EQ(side(), EFanSide::None);
    EXPECT_EQ(fansOfZorvik(), fans);

    // The second tap on the same side must not count again: the fans rise by 1, not 2.
    for (int taps = 0; taps < 2; ++taps) ResultOf(Model()->ChooseFanSide(EFanSide::Zorvik));
    EXPECT_EQ(fansOfZorvik(), fans + 1);
    Login();
    EXPECT_EQ(side(), EFanSide::Zorvik);
    EXPECT_EQ(fansOfZorvik(), fans + 1);
}

}
