/*
 * Plays contests against a test server and checks what the player sees: points that fly up after a
 * match or a redeemed card, menus and tiles that move from running to finished to decided, prizes,
 * banners and the ways to earn. Some tests go through the server and the client's own requests;
 * where a state is needed at once, they write into the shared view model and then raise an update
 * or open the menu. As answers arrive late, the tests wait for a condition before they check.
 */
#include "Battle/End/BattleEndPopup.h"
#include "EnumNames.h"
#include "EventHub.h"
#include "Events/ContestTest.h"
#include "Events/Contests/OlvexShowEventMenuBase.h"
#include "Events/Hubs/OlvexShowHubMenu.h"
#include "Events/Hubs/PromotionHubMenu.h"
#include "Home/Landing/LandingChain.h"
#include "LatinDigits.h"
#include "Layout/TransformHelper.h"
#include "Networking/RestAPI/RewardsPage.h"
#include "Offers/ShopMenu.h"
#include "PhysicalCards/Redeem/RedeemUI.h"
#include "Progression/Claims/WonPrizePopup.h"
#include "Progression/Vip/VipRoadMenu.h"

#include <QBuffer>
#include <QImage>
#include <QRegularExpression>
#include <QUuid>

using namespace testing;

namespace OlvexApp {

TEST_F(ContestTest, EveryMatchWithGoalsLiftsThePlayer)
{
    // The first round compares with these: any rank up to 99 passes, and the score must equal the
    // promised points alone.
    int rank = 99, score = 0;
    for (int match = 0; match < 2; ++match) {
        Server.PlayWithoutWaits({.Seed = 7, .AreOpponentsIdle = true});
        PlayUntil([] { return Menu() == "HomeMenu"; });
        Settle();
        TapOn(Find("battleButton"));
        PlayUntil([] { return BattleMenu::Instance() && Board().TurnTimeout(); });
        PlayTurns(true);
        Settle();
        const auto* const end = Popup<BattleEndPopup>();
        const QString promised = end->property("rewards").toList().at(1).toMap()["amount"].toString();

        QString flown;
        const QObject life;
        EventHub<OlvexShowScoreGainEvent>::Subscribe({&life, [&](const OlvexShowScoreGainEvent& gain) {
                                                          EXPECT_EQ(gain.EventType,
                                                                    EOlvexShowEventType::WorldCupWeekly);
                                                          flown = QStringLiteral("+%1").arg(gain.Amount);
                                                      }});
        TapOn(end->property("continueButton").value<BaseButton*>());
        PlayUntil([&] { return !flown.isEmpty(); });
        EXPECT_EQ(flown, promised);

        const auto contest = Contest(EOlvexShowEventType::WorldCupWeekly);
        const auto own = (*Model().Leaderboards.Find(contest->Id))->UserEntry;
        // exchange hands back the score of the round before and stores the new one. If 0 is
        // followed by 30 and 60, the second round checks 60 against 30 + 30.
        EXPECT_EQ(own->Score, std::exchange(score, own->Score) + promised.toInt());
        EXPECT_LE(own->Rank, std::exchange(rank, own->Rank));
        Settle();
        // A reward of the trophy road waits after a win.
        if (Menu() == "TrophyRoadMenu") UIManager::Instance()->CurrentMenu()->BackPressed();
    }
}

TEST_F(ContestTest, LatePointsCoverNoBattleAndNoScreenThatOpensAfterOne)
{
    const auto isPointSign = [](const QQuickItem* item) { return item->property("type") == "WorldCup"; };
    // Each row names where the points come from, the screen the player has reached when they
    // arrive, and whether the flying sign may appear there. Of these screens, just the home screen
    // is expected to show it.
    const struct
    {
        bool AreOfMatch;
        const char* Screen;
        bool AreShown;
    } rows[] = {{true, "TrophyRoadMenu", false},
                {true, "HomeMenu", true},
                {false, "BattleMenu", false},
                {false, "HomeMenu", true}};
    for (const auto& row : rows) {
        SCOPED_TRACE(std::string(row.AreOfMatch ? "of a match, " : "of a reward, ") + row.Screen);
        // The player may go on before the result of the match has been shown.
        const TaskSource<> stats;
        UIManager::Instance()->SetMenu("BattleMenu", false);
        LandingChain::ReturnFromBattle(false, MatchResultData{.FetchProfileStats = stats.GetTask()});
        StepFor(1);
        GainPoints();
        const auto contest = Contest(EOlvexShowEventType::WorldCupWeekly);
        // The delay lets the screen change before the new table arrives. Without it the points
        // could be there while the old screen still stands, and the case wouldn't be tested.
        Server.Plan({.Path = QStringLiteral("/api/v1/olvex-show/%1/leaderboard").arg(contest->Id),
                     .DelayMilliseconds = 200});
        const int before = Model().Leaderboards[contest->Id]->UserEntry->Score;
        // Points of a reward are announced by this event, points of a match by the finished
        // statistics below.
        if (!row.AreOfMatch) EventHub<OlvexShowScoreUpdatedEvent>::Publish({contest->EventType});
        UIManager::Instance()->SetMenu(row.Screen, false);
        if (row.AreOfMatch) stats.SetResult();
        // That no sign appears can be checked only once the points have arrived; the extra second
        // after it gives a sign time to show up.
        WaitUntil([&] { return Model().Leaderboards[contest->Id]->UserEntry->Score > before; });
        StepFor(1);
        EXPECT_EQ(std::ranges::any_of(UIManager::Instance()->OverlayRoot->childItems(), isPointSign),
                  row.AreShown);
    }
}

TEST_F(ContestTest, ShowsWhatARedeemedCardHasBroughtWhenThePlayerLeaves)
{
    const QString codes = QString::fromUtf8(Server.Send("GET", "/codes").Body);
    VipRoadMenu* const screen = VipRoadMenu::Open(false);
    auto* const page = screen->property("redeemUI").value<RedeemUI*>();
    // Types the first word of exactly ten capital letters on the server's code page.
    page->property("redeemField")
        .value<InputField*>()
        ->SetText(QRegularExpression("\\b[A-Z]{10}\\b").match(codes).captured());
    const Task<> redeem = page->Redeem({});
    // Clears popups on each poll, because the redeeming may wait for one to be closed and would
    // then never be done.
    const auto isSeen = [&] {
        if (UIManager::Instance()->PopupCount() > 0) UIManager::Instance()->ClearPopupStack();
        return redeem.IsDone();
    };
    WaitUntil(isSeen);
    screen->BackPressed();

    const auto mark = [] {
        for (const QQuickItem* const item : UIManager::Instance()->OverlayRoot->childItems())
            if (item->property("type") == "WorldCup") return item->property("text").toString();
        return QString();
    };
    WaitUntil([=] { return !mark().isEmpty(); });
    const int score =
        Model().Leaderboards[Contest(EOlvexShowEventType::WorldCupWeekly)->Id]->UserEntry->Score;
    EXPECT_GT(score, 0);
    // The player had no points before, so the sign and the whole score must agree. Its digits may
    // not be Latin, hence the conversion.
    EXPECT_EQ(LatinDigits(mark()), QStringLiteral("+%1").arg(score));
}

// 750 points put the player first, so the result is a win. One contest is followed through its
// three pages without closing the menu: one minute after its end it's finished, 61 minutes after
// it the winners are known.
TEST_F(ContestTest, AnOpenMenuSeesTheContestToItsEnd)
{
    GainPoints();
    const auto contest = Contest(EOlvexShowEventType::WorldCupWeekly);
    ResultOf(Model().UpdateLeaderboard(contest->Id));
    auto* const menu = PromotionEventMenu::Open(contest, false);
    auto* const table = menu->findChild<LeaderboardView*>("Table");
    auto* const winners = menu->findChild<WinnersView*>("Winners");
    StepFor(0.5);
    EXPECT_EQ(StateOf(menu), "Running");
    EXPECT_EQ(menu->property("score").toString(), "750");
    EXPECT_TRUE(table->IsActive());

    GoTo(contest->EndTime + 1min);
    WaitUntil([&] { return StateOf(menu) == "Finished"; });
    EXPECT_TRUE(menu->property("time").toString().isEmpty());
    GoTo(contest->EndTime + 61min);
    WaitUntil([&] { return StateOf(menu) == "Winner"; });
    EXPECT_FALSE(table->IsActive());
    EXPECT_TRUE(winners->IsActive());
    const QString prize = menu->property("prize").toString();
    EXPECT_FALSE(prize.isEmpty());

    // The prize is announced once, and paid once.
    const auto pages = [] {
        // Counts the reward pages on the server whose title has this word, so a prize paid twice
        // would give 2.
        const auto all = ResultOf(RestAPI::RewardsPage::Info());
        return std::ranges::count_if(all, [](const auto& page) { return page->Title.contains("شدی"); });
    };
    Server.ForgetPlans();
    EXPECT_EQ(pages(), 1);
    PromotionHubMenu::Open(false);
    WaitUntil([] { return Popup<WonPrizePopup>() != nullptr; });
    EXPECT_EQ(Popup<WonPrizePopup>()->property("prize").toString(), prize);
    LogIn();
    EXPECT_EQ(pages(), 1);
    PromotionHubMenu::Open(false);
    // What newcomers get would come first.
    UIManager::Instance()->ClearPopupStack();
    StepFor(1);
    EXPECT_FALSE(Popup<WonPrizePopup>());

    Model().Winners[contest->Id + 1000] = WinnersWith({m_Player->Id()});
    OlvexShowHubMenu::Open(false);
    WaitUntil([] { return Popup<WonPrizePopup>() != nullptr; });
}

TEST_F(ContestTest, TilesGoOnAfterTheLineWasAway)
{
    GainPoints();
    const auto first = Contest(EOlvexShowEventType::WorldCupWeekly);
    PromotionHubMenu::Open(false);
    StepFor(1);
    OlvexShowItemUI* const tile = TileOf("Weekly");
    EXPECT_EQ(StateOf(tile), "Active");

    // The contest ends while the client can't hear of it. The clock moves during the cut, so the
    // tile has to catch up after the connections return.
    Server.CutConnections();
    GoTo(first->EndTime + 1min);
    StepFor(0.2);
    Server.RestoreConnections();
    WaitUntil([&] { return StateOf(tile) == "Finished"; });
    WaitUntil([&] { return tile->property("score") == 750; });
    // The pointer stays with the old contest while the next one takes its place at the front of
    // the list, so the two tiles are checked separately from here on.
    WaitUntil([&] { return TileOf("Weekly") != tile; });
    EXPECT_EQ(StateOf(TileOf("Weekly")), "Active") << "The next one has begun.";
    GoTo(first->EndTime + 61min);
    WaitUntil([&] { return StateOf(tile) == "Result"; });

    ShopMenu::Open(false);
    StepFor(0.5);
    PromotionHubMenu::Open(false);
    StepFor(1);
    TileOf("Weekly")->BaseButton::Press();
    StepFor(1);
    EXPECT_EQ(Menu(), "PromotionEventMenu");
    EXPECT_EQ(StateOf(PromotionEventMenu::Instance()), "Running");
    WaitUntil([] { return PromotionEventMenu::Instance()->property("score").toString() == "0"; });
}

TEST_F(ContestTest, LostAnswersKeepNobodyAway)
{
    const int contest = Contest(EOlvexShowEventType::WorldCupWeekly)->Id;
    const QString path = QStringLiteral("/api/v1/olvex-show/%1/leaderboard").arg(contest);
    Server.Plan({.Path = path, .Times = 99, .Status = 404});
    LogIn();
    EXPECT_EQ(Menu(), "HomeMenu");
    auto* const menu = PromotionEventMenu::Open(Contest(EOlvexShowEventType::WorldCupWeekly), false);
    EXPECT_EQ(menu->property("score").toString(), "-");
    Server.Reset();
    Server.HoldBackRewardPages();
    ShopMenu::Open(false);
    PromotionEventMenu::Open(Contest(EOlvexShowEventType::WorldCupWeekly), false);
    WaitUntil([&] { return menu->property("score").toString() == "0"; });
    const auto decided = Contest(EOlvexShowEventType::WorldCupSeasonal);
    // With a result but no winners in the model the page would be Finished, so the wait below
    // lasts until the list of winners has come.
    decided->Status = EOlvexShowEventStatus::Result;
    ShopMenu::Open(false);
    PromotionEventMenu::Open(decided, false);
    WaitUntil([&] { return StateOf(menu) == "NotWinner"; });

    Server.Plan({.Path = "/api/v1/olvex-show/active", .Times = 2, .Body = R"({"events": null})"});
    LogIn();
    EXPECT_FALSE(IsShown("olvexShowButton"));
    EXPECT_FALSE(ResultOf(OlvexShowHubMenu::TryOpenEventWinner(HomeMenu::Instance())));
    bool hasEnded = false;
    const auto end = [&] { hasEnded = true; };
    // The callback is the sign that the chain has run through: without contests it must go on to
    // its end rather than stop at the missing step.
    ResultOf(LandingChain::Current()->OpenLandingMenuFeedbacks(HomeMenu::Instance(), {}, {end}));
    EXPECT_TRUE(hasEnded);
}

TEST_F(ContestTest, TheMenuSaysWhereThePlayerStands)
{
    using enum EOlvexShowEventStatus;
    const auto contest = Contest(EOlvexShowEventType::Weekly);
    auto* const menu = OlvexShowEventMenu::Open(contest, false);
    constexpr int somebody = -5;
    const int player = m_Player->Id();
    // InQueue shows the same page as Running. A result without a list of winners still counts as
    // finished, and a rank of -1 after the end has a page of its own.
    const struct
    {
        EOlvexShowEventStatus Status;
        int Rank, Score;
        std::vector<int> Winners;
        const char* State;
    } cases[]{
        {InQueue, 0, 0, {}, "Running"},
        {Running, 2, 12, {}, "Running"},
        {End, 4, 3, {}, "Finished"},
        {End, -1, 0, {}, "FinishedNoScore"},
        {Result, 4, 3, {}, "Finished"},
        {Result, 4, 3, {somebody}, "NotWinner"},
        {Result, 2, 9, {somebody, player}, "Winner"},
    };
    for (const auto& [status, rank, score, winners, state] : cases) {
        SCOPED_TRACE(state);
        menu->OpenTab(1);
        contest->Status = status;
        Model().Leaderboards[contest->Id] = std::make_shared<LeaderboardDto>(
            LeaderboardDto{{},
                           std::make_shared<LeaderboardEntryDto>(
                               LeaderboardEntryDto{.UserId = player, .Rank = rank, .Score = score})});
        // Lists from earlier rows stay in the model, so the rows with winners have to come last in
        // the table.
        if (!winners.empty()) Model().Winners[contest->Id] = WinnersWith(winners);
        // The model was changed without the menu's knowledge; without this signal it would keep
        // the page of the row before.
        Model().OnUpdated.Raise(contest->Id);
        EXPECT_EQ(StateOf(menu), state);
        EXPECT_EQ(menu->property("score"), QString::number(score));
        EXPECT_EQ(
            menu->property("rank"),
            Translate("olvexshow_event_user_rank").replace("{NUM}", rank > 0 ? QString::number(rank) : "-"));
        EXPECT_EQ(Find("scoreGlow")->isVisible(), status == Running);
        EXPECT_EQ(menu->property("tabState").value<BooleanObjectGroup*>()->ActiveIndex(),
                  state == QByteArray("Running") ? 1 : 0)
            << "What brings points counts no more.";
    }
    // The last row has the player in second place, so this also tells the player's own prize from
    // the first winner's.
    EXPECT_EQ(menu->property("prize"), PrizeOf(player));
}

TEST_F(ContestTest, ABannerFadesInOnlyAfterItsDownload)
{
    const auto contest = Contest(EOlvexShowEventType::Weekly);
    QBuffer picture;
    QImage(160, 90, QImage::Format_RGB32).save(&picture, "PNG");
    // Each run of the test needs one that isn't on the device.
    contest->BannerImage = QUuid::createUuid().toString(QUuid::WithoutBraces) + ".png";
    Server.PutMedia(contest->BannerImage, picture.data());
    Server.Plan({.Path = "/media/" + contest->BannerImage, .DelayMilliseconds = 200});
    // Only the first visit has to download it.
    for (const double faintest : {0, 1}) {
        auto* const menu = OlvexShowEventMenu::Open(contest, false);
        const QQuickItem* const banner = FindBreadthFirst(
            menu, [&](const QQuickItem* item) { return item->property("address") == contest->BannerImage; });
        double opacity = 1;
        // Grabbing the window renders a frame, and the lowest opacity of all polls is kept. A
        // banner that fades in has been at 0; one that is shown at once never falls below 1.
        const auto isThere = [&] {
            StartedGame::Window().grabWindow();
            opacity = std::min(opacity, banner->opacity());
            return banner->property("isThere").toBool();
        };
        WaitUntil(isThere);
        // Five more frames after the picture is there, so that a fade which starts late is noticed
        // too.
        for (int frame = 0; frame < 5; ++frame, Frames::Step(0.02)) isThere();
        EXPECT_EQ(opacity, faintest);
        HomeMenu::Open(false);
        StepFor(1);
    }
}

TEST_F(ContestTest, AllWaysToPointsCanBeReached)
{
    Server.Plan({.Path = "/api/v1/server/config",
                 .Body = R"({"items": {"olvexshow-watch-video": "https://show.example/"}})"});
    ResultOf(RemoteConfig::Load());
    m_Player->UpdateFilimoLink(m_Player->ServerTime() + 24h);
    // Goes through the enumerators at compile time, so a new way gets points here by itself and
    // may change the number of rows expected below.
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<EOlvexShowEventActions>>([&](auto way) {
        Model().ScoreSetting[way.value] = std::make_shared<OlvexShowScore>(OlvexShowScore{5, 5, 5, 5});
    });
    auto* const menu = OlvexShowEventMenu::Open(Contest(EOlvexShowEventType::Weekly), false);
    menu->OpenTab(1);
    StepFor(0.5);
    TransformHelper::ForceRebuildAllLayoutsImmediate(UIManager::Instance()->UIRoot);
    EXPECT_EQ(menu->property("actions").toList().size(), 15);
    const QQuickItem* const button = Part(menu, "WatchButton");
    // Measured in scene coordinates, where a larger value lies lower: above 1920 the button is
    // still out of view, and after the drags it must have come up past that edge.
    const auto bottom = [button] { return button->mapRectToScene(button->boundingRect()).bottom(); };
    EXPECT_GT(bottom(), 1920);
    for (int i = 0; i < 5; ++i) {
        Drag({500, 1600}, {500, 900});
        StepFor(0.5);
    }
    EXPECT_LT(bottom(), 1920);
}

TEST_F(ContestTest, OnlyWhatBringsPointsIsListed)
{
    using enum EOlvexShowEventActions;
    // The first two numbers serve the show's contests, the last two the cup's. That's why
    // DigikalaCardRedeemed gives 30 in one menu and 40 in the other.
    const auto score = [](int show, int worldCup) {
        return std::make_shared<OlvexShowScore>(OlvexShowScore{show, show, worldCup, worldCup});
    };
    Model().ScoreSetting[BattleRewarded] = score(10, 20);
    Model().ScoreSetting[CardRedeemed] = score(0, 0);
    Model().ScoreSetting[DigikalaCardRedeemed] = score(30, 40);
    const auto pointsFor = [](const QObject* menu, EOlvexShowEventActions action) {
        for (const QVariant& row : menu->property("actions").toList())
            if (row.toMap()["action"] == EnumName(action)) return row.toMap()["points"].toInt();
        return 0;
    };
    const auto* const show = OlvexShowEventMenu::Open(Contest(EOlvexShowEventType::Weekly), false);
    EXPECT_EQ(pointsFor(show, BattleRewarded), 10);
    EXPECT_EQ(pointsFor(show, CardRedeemed), 0);
    EXPECT_EQ(pointsFor(show, DigikalaCardRedeemed), 0) << "The player isn't linked.";
    // This link ended an hour ago, yet it still counts as linked. The menu stays open and has to
    // give the new list.
    m_Player->UpdateFilimoLink(m_Player->ServerTime() - 1h);
    EXPECT_EQ(pointsFor(show, DigikalaCardRedeemed), 30);
    // With no link at all the show would give nothing for this card, while the cup's points don't
    // depend on one.
    m_Player->UpdateFilimoLink({});
    const auto* const cup = PromotionEventMenu::Open(Contest(EOlvexShowEventType::WorldCupSeasonal), false);
    EXPECT_EQ(pointsFor(cup, DigikalaCardRedeemed), 40);
}

}
