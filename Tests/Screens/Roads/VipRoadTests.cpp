/*
 * Drives the VIP road menu in a started game and checks what a player sees there: the badge for
 * waiting gifts, the page that opens first, the fade on leaving and the celebration of a level.
 * Tests bring the server and the player's cached roads to a known state, open the menu, step time
 * by hand and then read QML properties of the menu's instance. The fixture listens to the event of
 * a visit closed with redeems for as long as a test lives, and counts it in a static field.
 */
#include "Browser.h"
#include "EventHub.h"
#include "LoudnessMeter.h"
#include "Networking/RemoteConfig.h"
#include "Networking/RestAPI/Roads.h"
#include "Offers/ShopMenu.h"
#include "Progression/Vip/VipLevelUpPopup.h"
#include "Progression/Vip/VipRoadMenu.h"
#include "Roads/RoadTest.h"

using namespace testing;

namespace OlvexApp {

class VipRoadMenuTest : public RoadTest
{
protected:
    VipRoadMenuTest()
    {
        EventHub<VipRoadMenuClosedWithRedeem>::Subscribe(&VipRoadMenuTest::OnClosed);
        // The handler is static, so its count is shared by all tests of the fixture and must start
        // again from zero.
        s_Closings = 0;
    }
    ~VipRoadMenuTest() override
    {
        // Has to name the same handler as the constructor, or closings in later tests would still
        // be counted here.
        EventHub<VipRoadMenuClosedWithRedeem>::Unsubscribe(&VipRoadMenuTest::OnClosed);
    }

    static VipRoadView* Road()
    {
        return VipRoadMenu::Instance()->property("vipRoadView").value<VipRoadView*>();
    }
    static bool HasBadge() { return FindByName(VipRoadMenu::Instance(), u"rewardBadge")->isVisible(); }

    static inline int s_Closings = 0;

private:
    static void OnClosed(const VipRoadMenuClosedWithRedeem&) { ++s_Closings; }
};

TEST_F(VipRoadMenuTest, ShowsWhatANewLevelHasUnlockedMeanwhile)
{
    Return({.Scores = {{ERoadType::Vip, 300}}});
    const auto& rewards = m_Player->Economy->VipRoad->Rewards;
    // Taken by value, because the road is fetched twice more before this reward is tapped.
    const auto tokens = *std::ranges::find(rewards, ERewardType::TokenB, &RewardDTO::Type);
    ASSERT_EQ(tokens->Status, ERewardStatus::Locked);
    // Clears away each gift that can be claimed now, so that no badge is expected until something
    // new unlocks.
    for (const auto& reward : rewards)
        if (reward->Status == ERewardStatus::Claimable)
            ResultOf(RestAPI::Roads::ClaimReward(ERoadType::Vip, reward->Id));
    ResultOf(m_Player->Economy->FetchVipRoad());
    VipRoadMenu::Open(false);
    StepFor(0.5);
    EXPECT_FALSE(HasBadge());
    VipRoadMenu::Instance()->OpenRoadPage();
    WaitUntil([] { return !VipRoadMenu::Instance()->IsRedeemPage(); });
    StepFor(2.5);

    // Leaves the road, so that the next Open is a new visit that must notice the change.
    UIManager::Instance()->SetMenu<ShopMenu>(false);
    StepFor(0.5);
    const int level = m_Player->Economy->Settings->TokenBUnlockLevel;
    // Levels counts from zero: for an unlock level of 5, Levels[4] holds the score at which level
    // 5 starts. Give changes the server's side, so both roads are fetched afterwards.
    Server.Give({.UserId = m_Player->Id(),
                 .Scores = {{ERoadType::Level,
                             m_Player->Economy->LevelRoad->Levels[std::size_t(level) - 1]->StartScore}}});
    ResultOf(m_Player->Economy->FetchLevelRoad());
    ResultOf(m_Player->Economy->FetchVipRoad());
    VipRoadMenu::Open(false);
    StepFor(0.5);
    EXPECT_TRUE(HasBadge());
    TapOn(Road(), *tokens);
    StepFor(5);
    EXPECT_FALSE(HasBadge()) << "nothing is left";
    ExpectEqualWallets();
}

TEST_F(VipRoadMenuTest, IsMarkedAtHomeWhileAGiftWaits)
{
    StepFor(1);
    EXPECT_TRUE(IsShown("VipBadge")) << "the first gift costs no points";
    GameTest::Press("NewCardButton");
    StepFor(0.5);
    VipRoadMenu::Instance()->OpenRoadPage();
    StepFor(2.5);
    TapOn(Road(), *m_Player->Economy->VipRoad->Rewards.front());
    StepFor(5);
    VipRoadMenu::Instance()->BackPressed();
    WaitUntil([] { return Menu() == "HomeMenu"; });
    EXPECT_FALSE(IsShown("VipBadge"));
}

TEST_F(VipRoadMenuTest, OpensWhereCodesAreRedeemedAfterAWayThroughTheShop)
{
    // Each pair names the menu before the road and the one after the shop. The first round goes
    // Home, road, shop, Gallery and presses RedeemButton; the second goes Home, Shop, road, shop,
    // Home and presses NewCardButton. Both left the menu on its road page and must still come back
    // to the redeem page.
    for (const auto& [first, next] :
         {std::pair("HomeMenu", "GalleryMenu"), std::pair("ShopMenu", "HomeMenu")}) {
        SCOPED_TRACE(next);
        for (const char* const menu : {"HomeMenu", first}) UIManager::Instance()->SetMenu(menu, false);
        VipRoadMenu::Open(false)->OpenRoadPage();
        WaitUntil([] { return !VipRoadMenu::Instance()->IsRedeemPage(); });
        EconomyBar::Instance()->OpenShop();
        StepFor(1);
        UIManager::Instance()->SetMenu(next, false);
        StepFor(1);
        GameTest::Press(Menu() == "HomeMenu" ? "NewCardButton" : "RedeemButton");
        EXPECT_EQ(Menu(), "VipRoadMenu");
        WaitUntil([] { return VipRoadMenu::Instance()->IsRedeemPage(); });
    }
}

TEST_F(VipRoadMenuTest, OpensWithTheRoadIfThePlayerTapsTheCrown)
{
    EconomyBar::Instance()->OpenVipRoad();
    // One short step and no waiting: the card must not flash up first, and the road must have its
    // items at once.
    Frames::Step(0.02);
    const QQuickItem* const card = VipRoadMenu::Instance()->property("card3DView").value<Card3DPopup*>();
    EXPECT_FALSE(card->isVisible());
    EXPECT_TRUE(Road()->isVisible());
    EXPECT_FALSE(Road()->VisibleItems().empty());
}

TEST_F(VipRoadMenuTest, ShowsItsCardAlsoIfAnotherScreenHasCoveredItAtOnce)
{
    VipRoadMenu::Open(false);
    // So short a step cuts the first opening off before it can finish; the second one must still
    // end with a card.
    Frames::Step(0.02);
    UIManager::Instance()->SetMenu<ShopMenu>(false);
    StepFor(0.5);
    VipRoadMenu::Open(false);
    StepFor(0.5);
    EXPECT_TRUE(VipRoadMenu::Instance()->property("card3DView").value<Card3DPopup*>()->Card3D());
}

TEST_F(VipRoadMenuTest, FadesAsAWholeWhenThePlayerLeaves)
{
    EconomyBar::Instance()->OpenVipRoad();
    StepFor(1);
    VipRoadMenu::Instance()->BackPressed();
    StepFor(0.3);
    // Looks at the direct children only. Those that are hidden or have no width can't be seen and
    // may keep their opacity; the others must be below one half after 0.3 seconds.
    for (const QQuickItem* const part : VipRoadMenu::Instance()->childItems()) {
        const bool canBeSeen = part->isVisible() && part->width() > 0;
        EXPECT_TRUE(!canBeSeen || part->opacity() < 0.5) << part->metaObject()->className();
    }
    StepFor(0.1);
    EXPECT_EQ(Menu(), "HomeMenu");
    EXPECT_LT(UIManager::Instance()->CurrentMenu()->opacity(), 1);
}

TEST_F(VipRoadMenuTest, TellsOnceOfAVisitWithRedeems)
{
    VipRoadMenu::Open(false);
    StepFor(0.5);
    // The count isn't reset between the rounds. It is 0 after the visit without redeems and 1
    // after the one with two, so it shows both that the first visit told nothing and that two
    // redeems are told once.
    for (const int times : {0, 2}) {
        for (int i = 0; i < times; ++i) EventHub<RedeemSucceedEvent>::Publish({});
        VipRoadMenu::Instance()->BackPressed();
        StepFor(1);
        EXPECT_EQ(Menu(), "HomeMenu");
        EXPECT_EQ(s_Closings, times > 0);
        VipRoadMenu::Open(false);
        StepFor(0.5);
    }
}

TEST_F(VipRoadMenuTest, LeavesPlayersTimeInTheShop)
{
    // With a threshold of 0, even the pause of 0.05 seconds below is longer than allowed, and yet
    // the player must stay logged in.
    Server.Plan(
        {.Path = "/api/v1/server/config",
         .Body = R"({"items":{"app-pause-threshold":"0","link-olvexshop":"https://shop.example/"}})"});
    ResultOf(RemoteConfig::Load());
    const Browser browser;
    VipRoadMenu::Open(false);
    VipRoadMenu::Instance()->OpenOlvexShop();
    EXPECT_THAT(browser.Shown, ElementsAre("https://shop.example/"));

    StartedGame::Window().OnPause.Raise();
    StepFor(0.05);
    StartedGame::Window().OnResume.Raise();
    EXPECT_TRUE(UserSession::Current()) << "The player was logged out.";
}

TEST_F(VipRoadMenuTest, CelebratesALevelAsPlayersCountThem)
{
    SoundProbe probe;
    // The road's level, then the number shown before and after. Level 3 turns a 1 into a 2, while
    // level 2 is celebrated with the 1 unchanged.
    for (const auto& [roadLevel, before, after] : {std::tuple{3, 1, 2}, {2, 1, 1}}) {
        const Task<bool> celebration = VipLevelUpPopup::Open(roadLevel);
        auto* const popup = Popup<VipLevelUpPopup>();
        EXPECT_EQ(popup->property("mainLevel").toInt(), before);
        // The moment is recognised by the light and not by a fixed time, so the sound is tied to
        // what is seen.
        EXPECT_GE(probe.RiseWhen([=] { return popup->property("light").toDouble() > 0; }), 6);
        probe.Watch(2);
        EXPECT_EQ(popup->property("mainLevel").toInt(), after);
        popup->Close();
        EXPECT_TRUE(ResultOf(celebration));
    }
}

}
