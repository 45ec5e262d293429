#include "LotteryTest.h"
#include "Progression/Vip/VipRoadMenu.h"

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

class LotteryMenuTest : public LotteryTest
{
protected:
    LotteryChances* Chances() const { return LotteryMenu::Instance()->findChild<LotteryChances*>("Chances"); }
    QStringList Shown() const
    {
        return {Chances()->property("chance").toString(), Chances()->property("progressText").toString()};
    }
    /// How often a chance leaps while frames pass.
    int CountLeaps(double seconds) const
    {
        const auto* const animator = Chances()->property("chanceAnimator").value<Animator*>();
        int leaps = 0;
        bool hasLeapt = false;
        for (double time = 0; time < seconds; time += 0.05) {
            StepFor(0.05);
            const bool leapsNow = animator->CurrentState() == "Increase";
            const bool isKnown = std::exchange(hasLeapt, leapsNow);
            leaps += leapsNow && !isKnown;
        }
        return leaps;
    }
};

TEST_F(LotteryMenuTest, CountsUpWhatCameWhileThePlayerWasRedeemingCards)
{
    GlobalData::Get().Templates.MenuTemplates.push_back(
        "qrc:/qt/qml/Olvex/Screens/VipRoadMenuTemplate.qml");
    List({{.Id = 1, .Chance = 1, .Progress = 80}, {.Id = 2, .Progress = 30}});
    LotteryMenu::Open(1, true);
    EXPECT_EQ(CountLeaps(1), 0);
    EXPECT_THAT(Shown(), ElementsAre("1", "80 / 100"));

    LotteryMenu::Instance()->OpenRedeemMenu();
    StepFor(1);
    ASSERT_EQ(Menu(), "VipRoadMenu");
    Push({.Id = 1, .Chance = 2, .Progress = 30});
    UIManager::Instance()->PopMenu(UIManager::Instance()->CurrentMenu(), false);
    StepFor(0.2);
    EXPECT_THAT(Shown(), ElementsAre("1", "80 / 100"));
    EXPECT_EQ(CountLeaps(8), 1);
    EXPECT_THAT(Shown(), ElementsAre("2", "30 / 100"));

    // The menu is kept, and opened for another lottery.
    LotteryMenu::Instance()->OpenRedeemMenu();
    StepFor(0.5);
    HomeMenu::Open(false);
    LotteryMenu::Open(2, true);
    EXPECT_EQ(CountLeaps(0.5), 0);
    EXPECT_THAT(Shown(), ElementsAre("0", "30 / 100"));
}

TEST_F(LotteryMenuTest, ShowsWhatARunningSubscriptionWouldAdd)
{
    m_Player->UpdateFilimoLink(m_Player->ServerTime() - 1h);
    List({{.Id = 1,
           .Type = LotteryType::CrossPromotionFilimo,
           .Chance = 1,
           .Progress = 90,
           .Total = 120,
           .GhostChance = 1,
           .GhostProgress = 50}});
    LotteryMenu::Open(1, true);
    EXPECT_EQ(Chances()->property("ghostChance"), "+2");
    EXPECT_NEAR(Chances()->property("ghostProgress").toDouble(), 1. / 6, 1e-6);
    EXPECT_EQ(Page("bottomActionState"), "RenewButton");
}

TEST_F(LotteryMenuTest, NoticesThatASubscriptionEnds)
{
    m_Player->UpdateFilimoLink(m_Player->ServerTime() + 2s);
    List({{.Id = 1,
           .Status = LotteryModel::EStatus::InTheQueue,
           .Type = LotteryType::CrossPromotionFilimo}});
    LotteryMenu::Open(1, true);
    EXPECT_EQ(Page("bottomActionState"), "ActiveSubWaiting");
    WaitUntil([] { return Page("bottomActionState") == "RenewButton"; });
    EXPECT_EQ(LotteryMenu::Instance()->property("waiting"),
              Translate("lottery_wait_for_start_filimo_expired"));
}

/// From the countdown to the winners, as the server tells it.
TEST_F(LotteryMenuTest, FollowsADrawToItsWinners)
{
    const auto lottery = LotteryManager::Instance()->LotteryItems.at(0);
    const auto left = std::chrono::seconds(*lottery->Info->Next);
    LotteryMenu::Open(lottery->Info->Id, true);
    StepFor(1);
    EXPECT_EQ(Page("mainPageState"), "Active");
    Server.MoveClock(left + 1s);
    WaitUntil([] { return Page("mainPageState") == "Finished"; });
    Server.MoveClock(20s);
    WaitUntil([] { return Page("menuState") == "TopWinners"; });
    const auto* const first = LotteryMenu::Instance()->findChild<LotteryWinnerView*>("FirstWinner");
    EXPECT_NE(first->property("userName"), "");
    EXPECT_EQ(first->property("drawn").toDouble(), 0) << "The first prize comes last.";
    StepFor(3);
    EXPECT_EQ(first->property("drawn").toDouble(), 1);

    LotteryMenu::Instance()->BackPressed();
    WaitUntil([] { return Menu() == "HomeMenu"; });
    EXPECT_TRUE(UIManager::Instance()->IsPopupOpen<LotteryListPopup>());
}

TEST_F(LotteryMenuTest, AWonDrawIsShownOnceAtTheLanding)
{
    Server.GiveLotteryScore(m_Player->Id(), 100'000'000);
    const int won = LotteryManager::Instance()->LotteryItems.at(0)->Info->Id;
    Server.MoveClock(24h);
    WaitUntil([=] { return LotteryManager::Instance()->FindArchived(won) != nullptr; });
    LogIn();
    // The prize comes first.
    WaitUntil([] {
        if (UIManager::Instance()->PopupCount() > 0) UIManager::Instance()->ClearPopupStack();
        return Menu() == "LotteryMenu";
    });
    EXPECT_EQ(Page("menuState"), "Won");
    EXPECT_EQ(LotteryMenu::Instance()->property("ownWin").value<QObject*>()->property("userName"),
              m_Player->Name);
    int lottery = 0;
    EXPECT_FALSE(LotteryManager::Instance()->TryGetWonAnnouncementLottery(lottery));
    LotteryMenu::Instance()->ShowWinners();
    StepFor(0.5);
    EXPECT_EQ(Page("menuState"), "TopWinners");
}

TEST_F(LotteryMenuTest, ALotteryThatIsNowhereLeadsToTheList)
{
    LotteryMenu::Open(77, true);
    StepFor(0.5);
    EXPECT_EQ(Menu(), "HomeMenu");
    EXPECT_TRUE(UIManager::Instance()->IsPopupOpen<LotteryListPopup>());
}

}
