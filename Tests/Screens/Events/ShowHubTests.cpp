/*
 * Checks the show's hub, the button that leads to it from home, the poll of fan sides and the
 * tiles of contests and campaigns. A test changes the contest model, the player's link or the
 * clock, or plans an answer of the server, and then reads what the screens show. Screens follow
 * such changes with a delay, so expectations wait for frames or open the menu again. A plan has to
 * stand before the press that sends its request. Other tests walk back through the menus and check
 * where that ends.
 */
#include "Browser.h"
#include "EventHub.h"
#include "Events/ContestTest.h"
#include "Events/Draft/DraftEventMenu.h"
#include "Events/DraftEventViewModel.h"
#include "Events/Home/OlvexShowHomeButton.h"
#include "Events/Hubs/OlvexShowHubMenu.h"
#include "Events/Hubs/PromotionHubMenu.h"
#include "Events/Lottery/LotteryMenu.h"
#include "Events/Partners/LinkFilimoPopup.h"
#include "Home/Landing/LandingChain.h"
#include "Iso8601.h"
#include "Layout/MiscHelper.h"
#include "Layout/TransformHelper.h"
#include "Offers/ShopMenu.h"
#include "Touches.h"
#include "Widgets/MenuBackButton.h"

using namespace testing;

namespace OlvexApp {

using ShowHubTest = ContestTest;

// Home

TEST_F(ShowHubTest, TheButtonAtHomeTellsTheMostImportantNews)
{
    Server.Plan({.Path = "/api/v1/server/config",
                 .Body = R"({"items": {"feature.olvexshow": "1", "feature.promotion": "1",
                                       "feature.draft": "1", "feature.lottery": "1"}})"});
    ResultOf(RemoteConfig::Load());
    LotteryManager& lotteries = *LotteryManager::Instance();
    // Replaces the list, so the lottery with this id is the only one: begin(42) also takes lottery
    // 41 away.
    const auto begin = [&](int id) {
        const auto info = std::make_shared<LotteryModel::InfoModel>(LotteryModel::InfoModel{.Id = id});
        lotteries.LotteryItems = {
            std::make_shared<LotteryModel>(LotteryModel{LotteryModel::EStatus::Active, info})};
    };
    // Adds to the archive and keeps what was drawn before. The present server time makes the
    // result a fresh one.
    const auto draw = [&](int id) {
        const auto item = std::make_shared<LotteryManager::ArchiveItem>();
        item->Content.Id = id;
        item->Content.ArchiveTime = ToIso8601(m_Player->ServerTime());
        lotteries.ArchiveItems.push_back(item);
    };
    const auto news = [] {
        return FindComponent<OlvexShowHomeButton>(Find("olvexShowButton"))->property("notification");
    };
    begin(41);
    EXPECT_EQ(news(), "") << "There is much else to see at first.";
    // Lottery 41 runs already, and still the draft's beginning is told first: it outranks the
    // start of a lottery.
    StepFor(4);
    EXPECT_EQ(news(), Translate("olvexshow_button_notif_draft_start"));

    const auto leave = [] {
        UIManager::Instance()->SetMenu("TrophyRoadMenu", false);
        StepFor(0.1);
    };
    // Expects the home menu to be open and ends outside it, so that the next expect opens it anew.
    // The visit makes the present news known.
    const auto visitShow = [&] {
        GameTest::Press("olvexShowButton");
        StepFor(1);
        EXPECT_EQ(Menu(), "OlvexShowHubMenu");
        HomeMenu::Open(false);
        StepFor(0.5);
        EXPECT_EQ(news(), "") << "One visit is enough for all.";
        leave();
    };
    const auto expect = [&](const char* text) {
        HomeMenu::Open(false);
        StepFor(0.1);
        EXPECT_EQ(news(), Translate(text));
    };
    visitShow();
    begin(42);
    expect("olvexshow_button_notif_lottery_start");
    visitShow();
    // Two pieces of news compete, the draw of 41 and the start of 43. The result wins.
    draw(41);
    begin(43);
    expect("olvexshow_button_notif_lottery_result");
    visitShow();
    draw(44);
    lotteries.ArchiveItems.back()->Content.IsSeen = true;
    HomeMenu::Open(false);
    EXPECT_EQ(news(), "") << "The player knows its winners.";
    leave();
    // The draw of 42 is unseen too, but a result of the show goes before one of a lottery.
    for (const int contest : {9, 5}) Model().Winners[contest] = WinnersWith({-2});
    draw(42);
    expect("olvexshow_button_notif_oshow_result");
    visitShow();
    // The same cup, whose beginning the player knows.
    UserSession::ServerTimeOffset +=
        m_Player->Economy->DraftEventViewModel->EventData->SummaryStartTime - m_Player->ServerTime() + 1min;
    // The offset has put the clock at one minute after the start of the summary: start minus now,
    // plus 1 min.
    expect("olvexshow_button_notif_draft_result");
}

TEST_F(ShowHubTest, TheButtonAtHomeComesWithTheFirstContests)
{
    m_Player->Economy->OlvexShowEventViewModel = nullptr;
    HomeMenu::Instance()->UpdateView();
    EXPECT_FALSE(IsShown("olvexShowButton"));
    // Marking the show's entry as stale must be enough to fetch the contests and bring the button
    // back, without opening home again.
    EventHub<DataStaleEvent>::Publish({ESyncedEntry::Show});
    WaitUntil([] { return IsShown("olvexShowButton"); });
}

// The show

TEST_F(ShowHubTest, OneGoldenButtonIsTheNextStep)
{
    // With a side chosen the poll doesn't open by itself and can't cover the steps before it is
    // wanted.
    Model().FanSideState->SelectedSide = EFanSide::Zorvik;
    auto* const hub = OlvexShowHubMenu::Open(false);
    StepFor(1);
    const auto step = [] { return static_cast<PageSelector*>(Find("userState"))->CurrentPageName(); };
    const auto cheers = [] { return Find("notRegisterGroup")->property("shown").toDouble() > 0; };
    EXPECT_EQ(step(), "Register");
    EXPECT_FALSE(IsShown("digiKalaItemView"));

    hub->OpenFanSideScreen();
    EventHub<UserAuthValueUpdatedEvent>::Publish({"09120000000"});
    WaitUntil([&] { return step() == "Link"; });
    StepFor(1);
    EXPECT_FALSE(cheers()) << "The poll lies over it.";
    hub->findChild<FanSidePollScreen*>("Poll")->Close();
    StepFor(1);
    EXPECT_TRUE(cheers());

    // 55 hours are 2 days and 7 hours. A day that has begun counts in full, so the caption says 3.
    m_Player->UpdateFilimoLink(m_Player->ServerTime() + 55h);
    WaitUntil([&] { return step() == "Linked"; });
    EXPECT_EQ(hub->property("caption"), Translate("olvexshow_menu_user_state_active").replace("{NUM}", "3"));
    // An ended link stays on the page Linked, but with another caption, and its button asks for a
    // new link.
    m_Player->UpdateFilimoLink(m_Player->ServerTime() - 1h);
    WaitUntil([=] { return hub->property("caption") == Translate("olvexshow_menu_user_state_sub"); });
    EXPECT_TRUE(IsShown("digiKalaItemView"));
    PlayerTest::Press(Find("Linked"), "NextStep");
    EXPECT_TRUE(Popup<LinkFilimoPopup>()) << "Only a new link opens the show again.";
}

TEST_F(ShowHubTest, ATileSaysWhatBringsPoints)
{
    // The plain assignment of a status tells nobody, so the link event makes the tile look again.
    // An inactive selector counts as an empty name, which is how a finished contest without a
    // score line is expected.
    const auto expect = [this](EOlvexShowEventStatus status, const QString& scoreState) {
        const auto contest = Contest(EOlvexShowEventType::Weekly);
        contest->Status = status;
        EventHub<FilimoLinkUpdatedEvent>::Publish({});
        const auto* const scores = TileOf("Weekly")->property("scorePages").value<PageSelector*>();
        EXPECT_EQ(scores->IsActive() ? scores->CurrentPageName() : QString(), scoreState);
    };
    OlvexShowHubMenu::Open(false);
    StepFor(1);
    expect(EOlvexShowEventStatus::Running, "FilimoNoLink");
    m_Player->UpdateFilimoLink(m_Player->ServerTime() - 1h);
    expect(EOlvexShowEventStatus::Running, "FilimoNoSub");
    m_Player->UpdateFilimoLink(m_Player->ServerTime() + 1h);
    expect(EOlvexShowEventStatus::Running, "Active");
    expect(EOlvexShowEventStatus::InQueue, "FilimoActive");
    expect(EOlvexShowEventStatus::Result, "");
}

TEST_F(ShowHubTest, APlayerChoosesOneSide)
{
    auto* const hub = OlvexShowHubMenu::Open(false);
    auto* const poll = hub->findChild<FanSidePollScreen*>("Poll");
    StepFor(0.1);
    EXPECT_FALSE(poll->IsActive()) << "Whoever isn't registered has something else to do first.";
    // Registration would open the poll now. The switched-off event holds it back until the flag
    // changes, which needs no event of its own.
    Model().FanSideState->IsEventEnabled = false;
    EventHub<UserAuthValueUpdatedEvent>::Publish({"09120000000"});
    WaitUntil([] { return static_cast<PageSelector*>(Find("userState"))->CurrentPageName() == "Link"; });
    EXPECT_FALSE(poll->IsActive());
    Model().FanSideState->IsEventEnabled = true;
    WaitUntil([&] { return poll->IsActive(); });
    EXPECT_FALSE(poll->property("closable").toBool());
    const int fans = Model().FanSideState->GlobalStats->ZorvikFanCount;
    const QString path = QStringLiteral("/api/v1/choose-your-side/choose");

    Server.Plan({.Path = path, .Status = 500});
    EXPECT_TRUE(Part(poll, "hallenq")->isVisible());
    PlayerTest::Press(poll, "hallenq");
    WaitUntil([&] { return Server.Requests(path).size() == 1; });
    StepFor(0.5);
    // The second press comes while the vote for zorvik is under way and must be ignored. With the
    // failed vote that makes two requests, not three.
    PlayerTest::Press(poll, "zorvik");
    PlayerTest::Press(poll, "hallenq");
    WaitUntil([&] { return poll->property("closable").toBool(); });
    StepFor(0.5);
    EXPECT_EQ(Server.Requests(path).size(), 2u);
    EXPECT_EQ(Model().FanSideState->SelectedSide, EFanSide::Zorvik);
    EXPECT_EQ(Model().FanSideState->GlobalStats->ZorvikFanCount, fans + 1);
    EXPECT_EQ(poll->property("hallenqState").value<PageSelector*>()->CurrentPage, 0);
    EXPECT_EQ(poll->property("zorvikState").value<PageSelector*>()->CurrentPage, 1);
    const QQuickItem* const tile = Part(hub, "PollTile");
    EXPECT_EQ(tile->property("sideSelector").value<PageSelector*>()->CurrentPageName(), "Zorvik");
    EXPECT_EQ(tile->property("zorvikFans"),
              Translate("olvexshow_fan_zorvik_count").replace("{NUM}", QString::number(fans + 1)));
    // After a vote, back closes the poll and leaves the hub open; before a vote it leaves the hub
    // as well.
    hub->BackPressed();
    StepFor(2.5);
    EXPECT_FALSE(poll->IsActive());
    EXPECT_EQ(Menu(), "OlvexShowHubMenu");
}

TEST_F(ShowHubTest, AVoteWhoseAnswerIsLostOpensTheWayOutOfThePoll)
{
    EventHub<UserAuthValueUpdatedEvent>::Publish({"09120000000"});
    auto* const poll = OlvexShowHubMenu::Open(false)->findChild<FanSidePollScreen*>("Poll");
    WaitUntil([=] { return poll->IsActive(); });
    OlvexShowHubMenu::Instance()->BackPressed();
    StepFor(1);
    EXPECT_EQ(Menu(), "HomeMenu") << "the player may vote another time";
    OlvexShowHubMenu::Open(false);
    WaitUntil([=] { return poll->IsActive(); });
    StepFor(1);
    // The answer breaks off, so nobody can tell whether the vote has counted. The poll must still
    // become closable, or it would hold the player.
    Server.Plan({.Path = "/api/v1/choose-your-side/choose", .BreakAfter = 5});
    PlayerTest::Press(poll, "zorvik");
    WaitUntil([=] { return poll->property("closable").toBool(); });
}

TEST_F(ShowHubTest, ARefusedVoteOpensTheWayOutOfThePoll)
{
    EventHub<UserAuthValueUpdatedEvent>::Publish({"09120000000"});
    auto* const poll = OlvexShowHubMenu::Open(false)->findChild<FanSidePollScreen*>("Poll");
    const struct
    {
        const char* Reason;
        // Belongs to the answer about the poll's state. The vote itself gets 400 in each case.
        int Status;
        const char* Poll;
    } cases[]{
        {"The poll has ended.", 200, R"({"isEventEnabled": false})"},
        {"The player has voted on another phone.", 200, R"({"isEventEnabled": true, "selectedSide": 1})"},
        {"The server has forgotten the poll.", 200, "null"},
        {"The server refuses to speak of a poll that is over.", 400, "null"},
        {"The server has removed the poll.", 404, "null"},
    };
    for (const auto& [reason, status, state] : cases) {
        SCOPED_TRACE(reason);
        // The hub stays open over the cases, so a fresh state without a choice has to bring the
        // poll back.
        Model().FanSideState =
            std::make_shared<FanSideState>(FanSideState{.SelectedSide = EFanSide::None,
                                                        .IsEventEnabled = true,
                                                        .GlobalStats = std::make_shared<FanSideStats>()});
        WaitUntil([=] { return poll->IsActive(); });
        // The state is planned for ten answers, and those left over would reach into the next
        // case.
        Server.ForgetPlans();
        Server.Plan({.Path = "/api/v1/choose-your-side/choose", .Status = 400});
        Server.Plan(
            {.Path = "/api/v1/choose-your-side/status", .Times = 10, .Status = status, .Body = state});
        PlayerTest::Press(poll, "zorvik");
        const auto* const close = static_cast<BaseButton*>(Part(poll, "CloseButton"));
        WaitUntil([=] { return close->IsInteractable(); });
        PlayerTest::Press(poll, "CloseButton");
        StepFor(1.5);
        EXPECT_FALSE(poll->IsActive());
    }
}

TEST_F(ShowHubTest, WhoeverLeavesAtOnceFindsAllTilesAtTheNextVisit)
{
    auto* const hub = OlvexShowHubMenu::Open(false);
    StepFor(0.1);
    hub->BackPressed();
    StepFor(1);
    // The hub is the same object at both visits, so a reveal cut off after 0.1 s could leave its
    // tile half transparent.
    ASSERT_EQ(OlvexShowHubMenu::Open(false), hub);
    StepFor(3);
    MiscHelper::ForeachComponent<UiDelayedVisualReveal>(
        hub, [](const auto* tile) { EXPECT_EQ(tile->VisualRoot->opacity(), 1) << tile->Delay; });
}

TEST_F(ShowHubTest, TheWayBackFromTheDraftEndsAtHome)
{
    // As after a match that went on when the game was started again.
    MatchResultData result{.IsPlayerA = true, .MatchType = BattleStreamState::ELobbyRoom::Draft};
    LandingChain::ReturnFromBattle(false, result);
    StepFor(1);
    // Looks at the menu first and goes back afterwards; nothing is expected of the last step back
    // from home.
    for (const char* const screen : {"DraftEventMenu", "OlvexShowHubMenu", "HomeMenu"}) {
        EXPECT_EQ(Menu(), screen);
        UIManager::Instance()->CurrentMenu()->BackPressed();
        StepFor(1);
    }
}

/// The second tap comes while the cup is still closing.
TEST_F(ShowHubTest, ASecondTapOnTheCupsBackButtonLeadsNoFurther)
{
    Touches finger(StartedGame::Window());
    // The pause between the taps grows by one frame and stays below 0.39 s: up to 23 frames at 60
    // per second, up to 3 frames of 0.1 s.
    for (const double frame : {1. / 60, 0.1}) {
        for (int frames = 1; frames * frame < 0.39; ++frames) {
            OlvexShowHubMenu::Open(false);
            DraftEventMenu::Open(false);
            StepFor(1);
            UIManager::Instance()->ClearPopupStack();
            const auto* const back = FindComponent<MenuBackButton>(DraftEventMenu::Instance())->Host();
            // Kept as a point of the scene, since the second tap must hit the same spot even when
            // the button has gone.
            const QPointF place = back->mapToScene(back->boundingRect().center());
            finger.Tap(0, place);
            for (int i = 0; i < frames; ++i) Frames::Step(frame);
            finger.Press(0, place);
            Frames::Step(frame);
            finger.Lift(0, place);
            StepFor(1);
            EXPECT_EQ(Menu(), "OlvexShowHubMenu") << frames << " frames of " << frame << " s";
        }
    }
}

TEST_F(ShowHubTest, TheWayBackFromTheLotteriesLeadsToTheShow)
{
    LotteryMenu::Open(LotteryMenu::OnlyHistory, true);
    StepFor(1);
    LotteryMenu::Instance()->OnReturnButtonClick();
    EXPECT_EQ(Menu(), "OlvexShowHubMenu");
}

// The world cup

TEST_F(ShowHubTest, RunningContestsComeFirstAndThenTheNewest)
{
    const int running = Contest(EOlvexShowEventType::WorldCupWeekly)->Id;
    // Neither rising nor falling, so the order on the screen must come from sorting. The running
    // contest leads although id +4 is higher, and the ended ones follow by falling id.
    for (const int later : {-8, 4, -4}) {
        const auto other = Model().Events.emplace_back(
            std::make_shared<OlvexShowEventDto>(*Contest(EOlvexShowEventType::WorldCupWeekly)));
        other->Id = running + later;
        other->Title = QString::number(later);
        other->Status = EOlvexShowEventStatus::Result;
    }
    Contest(EOlvexShowEventType::WorldCupWeekly)->Title = "0";
    PromotionHubMenu::Open(false);
    StepFor(0.1);
    QStringList titles;
    std::set<QObject*> colors;
    for (int place = 0; place < 4; ++place) {
        const OlvexShowItemUI* const tile = TileOf("Weekly", place);
        titles << tile->property("title").toString();
        colors.insert(tile->property("colors").value<QObject*>());
        EXPECT_EQ(tile->property("picture"), "Rewards/WorldCupWeeklyScore");
    }
    EXPECT_THAT(titles, ElementsAre("0", "4", "-4", "-8"));
    // The set keeps a palette once, so three colours on four tiles mean that one pair looks alike.
    EXPECT_THAT(colors, SizeIs(3)) << "Contests look different.";
}

TEST_F(ShowHubTest, ShowsTheCampaignsOfTheNextWeekInTime)
{
    using StringHelper::TranslateTimeSpanWithNames;
    EventHub<DataStaleEvent>::Publish({ESyncedEntry::Campaigns});
    WaitUntil([this] { return m_Player->IsQuiet(); });
    const auto* const tile = FindComponent<PromotionItemUI>(PromotionHubMenu::Open(false));
    const auto showsTime = [tile](TimeSpan time) {
        return tile->property("time") == TranslateTimeSpanWithNames(time, 2);
    };
    const auto end = Contest(EOlvexShowEventType::WorldCupWeekly)->EndTime;
    // A moment passes after the jump, so less than two hours are left: 1 h 59 min. At the end the
    // tile turns to the next week and shows almost seven days, 6 days and 23 hours.
    GoTo(end - 2h);
    WaitUntil([&] { return showsTime(1h + 59min); });
    GoTo(end);
    WaitUntil([&] { return showsTime(6 * 24h + 23h); });
}

TEST_F(ShowHubTest, EachCampaignHasItsPlace)
{
    using enum ECrossPromotionVariation;
    // true becomes status 1 and false status 0. The pointer shares its object with the model, so
    // the link set below counts for the hub.
    const auto add = [this](const char* title, ECrossPromotionVariation place, int order, bool isActive) {
        return Model().PromotionEvents.emplace_back(std::make_shared<PromotionEventDto>(PromotionEventDto{
            .Title = title, .Status = ECrossPromotionStatus(isActive), .Variation = place, .Order = order}));
    };
    Model().PromotionEvents.clear();
    // By slot, third would stand second, and by insertion first; sorting by Order gives the
    // expected row. The campaign that is over has order 0 and would lead if it were shown.
    add("third", Slot2, 3, true);
    const auto first = add("first", Slot1, 1, true);
    first->Link = "https://partners.example/";
    // No end is given, so the default one holds, which has passed; the time is then a dash.
    first->HasEndTime = true;
    add("over", Slot4, 0, false);
    add("second", Slot3, 2, true);
    auto* const hub = PromotionHubMenu::Open(false);
    StepFor(1);
    TransformHelper::ForceRebuildAllLayoutsImmediate(hub);
    // Sorted by height, from the top tile to the bottom one. The layouts must be settled before,
    // or y would be stale.
    std::map<double, PromotionItemUI*> tiles;
    QStringList titles;
    for (QQuickItem* const tile : Find("weeklyItemsRoot")->childItems())
        if (auto* const campaign = qobject_cast<PromotionItemUI*>(tile); campaign && campaign->isVisible())
            tiles[tile->y()] = campaign;
    for (const auto& [y, tile] : tiles) titles << tile->property("title").toString();
    EXPECT_THAT(titles, ElementsAre("first", "second", "third"));
    EXPECT_FALSE(tiles.rbegin()->second->IsInteractable()) << "It leads nowhere.";
    Browser browser;
    tiles.begin()->second->Press();
    EXPECT_THAT(browser.Shown, ElementsAre(first->Link));
    EXPECT_EQ(tiles.begin()->second->property("time"), "-") << "Its end has passed.";

    EXPECT_TRUE(IsShown("tabGroup"));
    ShopMenu::Open(false);
    std::erase(Model().Events, Contest(EOlvexShowEventType::WorldCupSeasonal));
    StepFor(0.5);
    PromotionHubMenu::Open(false);
    EXPECT_FALSE(IsShown("tabGroup")) << "No season runs now.";
}

/// Its dark face lies on a golden plate.
TEST_F(ShowHubTest, ACampaignFadesAsOnePicture)
{
    QQmlComponent tileTemplate(&StartedGame::Engine());
    tileTemplate.setData("import Olvex.Screens\nCampaignTile { width: 1080 }", {});
    auto* const tile = Instantiate(&tileTemplate, StartedGame::Window().contentItem());
    // 0.09 s in all, so the tile is still fading when the picture is taken.
    for (int frame = 0; frame < 3; ++frame) Frames::Step(0.03);
    const QImage screen = StartedGame::Window().grabWindow();
    // Half of the width of 1080, and 90 above the lower edge. Were the face and the plate to fade
    // apart, gold would shine through and raise the red.
    EXPECT_LT(screen.pixelColor(540, int(tile->height()) - 90).red(), 40);
    Destroy(tile);
}

}
