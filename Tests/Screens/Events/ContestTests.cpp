#include "Battle/BattleTest.h"
#include "Battle/End/BattleEndPopup.h"
#include "EventHub.h"
#include "Events/Contests/OlvexShowEventMenuBase.h"
#include "Events/Contests/OlvexShowItemUI.h"
#include "Events/Draft/DraftEventMenu.h"
#include "Events/Hubs/OlvexShowHubMenu.h"
#include "Events/Hubs/PromotionHubMenu.h"
#include "Home/HomeMenu.h"
#include "Home/Landing/LandingChain.h"
#include "LatinDigits.h"
#include "Networking/RemoteConfig.h"
#include "Networking/RestAPI/RewardsPage.h"
#include "PhysicalCards/Redeem/RedeemUI.h"
#include "Progression/Claims/WonPrizePopup.h"
#include "Progression/Vip/VipRoadMenu.h"

#include <QQmlListReference>
#include <QRegularExpression>

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

/// A player at home, in the first days of a season.
class ContestTest : public BattleTest
{
protected:
    ContestTest()
    {
        constexpr TimeSpan season = 4 * 168h, firstBeginning = 4 * 24h + 20h + 30min;
        const DateTime now = UtcClock::now();
        const auto sinceBeginning = (now.time_since_epoch() - firstBeginning) % season;
        Server.MoveClock(std::chrono::ceil<std::chrono::seconds>(season - sinceBeginning + 24h));
        LogIn();
    }

    ~ContestTest() override { UserSession::ServerTimeOffset = {}; }

    void LogIn()
    {
        Open("");
        UserSession::ServerTimeOffset = {};
        UserSession::SetCurrent(nullptr);
        Server.Plan({.Path = "/api/v1/server/config",
                     .Body = R"({"items": {"feature.olvexshow": "1", "feature.promotion": "1",
                                           "feature.draft": "1"}})"});
        Server.Plan({.Path = "/api/v1/cross-promotion/active", .Body = R"({"events": [{"id": 1}]})"});
        ResultOf(RemoteConfig::Load());
        m_Player = ResultOf(UserProfile::LoginAndLoadUser());
        Open("HomeMenu");
        StepFor(1);
    }

    OlvexShowEventViewModel& Model() const { return *m_Player->Economy->OlvexShowEventViewModel; }
    std::shared_ptr<OlvexShowEventDto> Contest(EOlvexShowEventType type) const
    {
        return *std::ranges::find(Model().Events, type, &OlvexShowEventDto::EventType);
    }
    /// More than any rival has.
    void GainPoints()
    {
        Server.Give(
            {.UserId = m_Player->Id(), .Actions = std::vector(7, EOlvexShowEventActions::CardRedeemed)});
    }
    /// The server's clock and the client's.
    void GoTo(DateTime time)
    {
        const auto by = std::chrono::ceil<std::chrono::seconds>(time - m_Player->ServerTime());
        Server.MoveClock(by);
        UserSession::ServerTimeOffset += by;
    }

    template <class Menu>
    static QString StateOf(const Menu* menu)
    {
        return menu->property("menuState").template value<PageSelector*>()->CurrentPageName();
    }
    static OlvexShowItemUI* TileOf(const char* list, int place = 0)
    {
        const auto tiles = QQmlListReference(UIManager::Instance()->CurrentMenu(), "contests");
        for (int i = 0; i < tiles.count(); ++i) {
            auto* const root = tiles.at(i)->property("itemsRoot").value<QQuickItem*>();
            if (tiles.at(i)->objectName() == list)
                return qobject_cast<OlvexShowItemUI*>(root->childItems().at(place));
        }
        throw Exception("There is no such list.");
    }
    static QString StateOf(const OlvexShowItemUI* tile)
    {
        return tile->property("statePages").value<PageSelector*>()->CurrentPageName();
    }
};

TEST_F(ContestTest, EveryMatchWithGoalsLiftsThePlayer)
{
    int rank = 99, score = 0;
    for (int match = 0; match < 2; ++match) {
        Server.PlayWithoutWaits({.Seed = 7, .AreOpponentsIdle = true});
        PlayUntil([] { return Menu() == "HomeMenu"; });
        Settle();
        // The chest has been full for days.
        UIManager::Instance()->ClearPopupStack();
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
        EXPECT_EQ(own->Score, std::exchange(score, own->Score) + promised.toInt());
        EXPECT_LT(own->Rank, std::exchange(rank, own->Rank));
        Settle();
        // A reward of the trophy road waits after a win.
        if (Menu() == "TrophyRoadMenu") UIManager::Instance()->CurrentMenu()->BackPressed();
    }
}

TEST_F(ContestTest, ShowsWhatARedeemedCardHasBroughtWhenThePlayerLeaves)
{
    const QString codes = QString::fromUtf8(Server.Send("GET", "/codes").Body);
    VipRoadMenu* const screen = VipRoadMenu::Open(false);
    auto* const page = screen->property("redeemUI").value<RedeemUI*>();
    page->property("redeemField")
        .value<InputField*>()
        ->SetText(QRegularExpression("\\b[A-Z]{10}\\b").match(codes).captured());
    const Task<> redeem = page->Redeem({});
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
    EXPECT_EQ(LatinDigits(mark()), QStringLiteral("+%1").arg(score));
}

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
    EXPECT_EQ(menu->property("score").toString(), "210");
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

    // It is told once, and paid once.
    const auto pages = [] {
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
    StepFor(1);
    EXPECT_FALSE(Popup<WonPrizePopup>());
}

TEST_F(ContestTest, TilesGoOnAfterTheLineWasAway)
{
    GainPoints();
    const auto first = Contest(EOlvexShowEventType::WorldCupWeekly);
    PromotionHubMenu::Open(false);
    StepFor(1);
    OlvexShowItemUI* const tile = TileOf("Weekly");
    EXPECT_EQ(StateOf(tile), "Active");

    Server.CutLine();
    GoTo(first->EndTime + 1min);
    StepFor(0.2);
    Server.MendLine();
    WaitUntil([&] { return StateOf(tile) == "Finished"; });
    GoTo(first->EndTime + 61min);
    WaitUntil([&] { return StateOf(tile) == "Result"; });

    HomeMenu::Open(false);
    StepFor(0.5);
    PromotionHubMenu::Open(false);
    StepFor(1);
    TileOf("Weekly")->BaseButton::Press();
    StepFor(1);
    EXPECT_EQ(Menu(), "PromotionEventMenu");
    EXPECT_EQ(StateOf(PromotionEventMenu::Instance()), "Running");
    WaitUntil([] { return PromotionEventMenu::Instance()->property("score").toString() == "0"; });
}

TEST_F(ContestTest, OneLostAnswerKeepsNobodyAway)
{
    const int contest = Contest(EOlvexShowEventType::WorldCupWeekly)->Id;
    const QString path = QStringLiteral("/api/v1/olvex-show/%1/leaderboard").arg(contest);
    Server.Plan({.Path = path, .Status = 500});
    LogIn();
    EXPECT_EQ(Menu(), "HomeMenu");
    auto* const menu = PromotionEventMenu::Open(Contest(EOlvexShowEventType::WorldCupWeekly), false);
    EXPECT_EQ(menu->property("score").toString(), "-");
    WaitUntil([&] { return menu->property("score").toString() == "0"; });

    Server.Plan({.Path = "/api/v1/olvex-show/active", .Body = R"({"events": null})"});
    LogIn();
    EXPECT_FALSE(IsShown("olvexShowButton"));
    EXPECT_FALSE(OlvexShowHubMenu::TryOpenEventWinner());
    bool hasEnded = false;
    const auto end = [&] { hasEnded = true; };
    ResultOf(LandingChain::Current()->OpenLandingMenuFeedbacks(HomeMenu::Instance(), {}, {end}));
    EXPECT_TRUE(hasEnded);
}

TEST_F(ContestTest, TheWayBackFromTheDraftEndsAtHome)
{
    // As after a match that went on when the game was started again.
    MatchResultData result{.IsPlayerA = true, .MatchType = BattleStreamState::ELobbyRoom::Draft};
    LandingChain::ReturnFromBattle(false, result);
    StepFor(1);
    for (const char* const screen : {"DraftEventMenu", "OlvexShowHubMenu", "HomeMenu"}) {
        EXPECT_EQ(Menu(), screen);
        UIManager::Instance()->CurrentMenu()->BackPressed();
        StepFor(1);
    }
}

TEST_F(ContestTest, APlayerChoosesOneSide)
{
    m_Player->UserInfo.PhoneNumber = "09120000000";
    m_Player->UserInfo.Email = "fan@olvex.example";
    auto* const hub = OlvexShowHubMenu::Open(false);
    auto* const poll = hub->findChild<FanSidePollScreen*>("Poll");
    WaitUntil([&] { return poll->IsActive(); });
    EXPECT_FALSE(poll->property("closable").toBool());
    const int fans = Model().FanSideState->GlobalStats->ZorvikFanCount;
    const QString path = QStringLiteral("/api/v1/choose-your-side/choose");

    Server.Plan({.Path = path, .Status = 500});
    EXPECT_TRUE(Part(poll, "hallenq")->isVisible());
    PlayerTest::Press(poll, "hallenq");
    WaitUntil([&] { return Server.Requests(path).size() == 1; });
    StepFor(0.5);
    PlayerTest::Press(poll, "zorvik");
    PlayerTest::Press(poll, "hallenq");
    WaitUntil([&] { return poll->property("closable").toBool(); });
    StepFor(0.5);
    EXPECT_EQ(Server.Requests(path).size(), 2u);
    EXPECT_EQ(Model().FanSideState->SelectedSide, EFanSide::Zorvik);
    EXPECT_EQ(Model().FanSideState->GlobalStats->ZorvikFanCount, fans + 1);
    poll->Close();
    StepFor(2.5);
    EXPECT_FALSE(poll->IsActive());
}

}
