/*
 * Checks the idle reward: the chest on the home screen, its popup, and the claim that starts the
 * next cycle. The tests mostly write straight into the player's record and then publish it, as if
 * it had just arrived, so that the chest and an open popup read it again. Where the time between a
 * claim and the next record matters, the server's answer is delayed and the tests act in that gap.
 */
#include "EventHub.h"
#include "Progression/Idle/IdleProgress.h"
#include "Progression/Idle/IdleRewardIndicator.h"
#include "Progression/Idle/IdleRewardPopup.h"
#include "ThumbTest.h"

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

class IdleTest : public ThumbTest
{
protected:
    // Runs after the base class has set the flag and opened the home screen. From here on, a full
    // chest may open its popup by itself, which one of the tests needs.
    IdleTest() { IdleRewardPopup::HadForceOpen = false; }

    // Looked up at each call, because a claim brings a new record.
    IdleRewardDTO& Reward() { return *m_Player->Economy->IdleReward; }
    // A change to the record alone reaches no view that is already open. This event does.
    void TellAll() const
    {
        EventHub<DataUpdatedEvent<std::shared_ptr<IdleRewardDTO>>>::Publish(m_Player->Economy->IdleReward);
    }
    static IdleRewardIndicator* Chest()
    {
        return FindComponent<IdleRewardIndicator>(UIManager::Instance()->CurrentMenu());
    }

    const QString Claims = "/api/v1/idlerewards/claim";
};

TEST_F(IdleTest, ShowsHowFarTheCycleHasCome)
{
    // The popup shows the time that has passed: 8 h less 54 min 51 s is 07 : 05 : 09.
    Reward().CycleTotalTicks = 8h;
    Reward().RemainingTicks = 54min + 51s;
    // Amounts are cut to whole units: 12.9 gold shows as x12, and 0.4 gems are less than one and
    // don't show at all.
    Reward().ClaimableAmount = {{EResourceType::Gold, Decimal("12.9")}, {EResourceType::Gem, Decimal("0.4")}};
    // The popup shows the sum of both rates, 0.35 + 0.1 = 0.45.
    Reward().Rates = {.ArenaRate = {{EResourceType::Gold, Decimal("0.35")}},
                      .VipRate = {{EResourceType::Gold, Decimal("0.1")}}};
    auto* const popup = IdleRewardPopup::Open();
    EXPECT_EQ(popup->property("time").toString(), "07 : 05 : 09");
    EXPECT_EQ(popup->property("coinRate").value<IdleRewardRateItem*>()->Rate, "0.45");
    EXPECT_FALSE(popup->property("tokenRate").value<QQuickItem*>()->isVisible());
    EXPECT_FALSE(popup->property("moreRatesButton").value<QQuickItem*>()->isVisible());
    const auto* const rewards = popup->property("rewards").value<ResourceRewards*>();
    EXPECT_EQ(rewards->property("count").toInt(), 1);
    EXPECT_EQ(rewards->Items()[0]->Amount(), "x12");

    // The chest changes its look at 10, 50 and 90 percent of the cycle. Of 8 hours these are 48
    // min, 4 h and 7 h 12 min, and each limit belongs to the higher stage.
    const struct
    {
        TimeSpan Elapsed;
        int Stage;
    } cases[]{{47min + 59s, 0}, {48min, 1}, {4h - 1s, 1}, {4h, 2}, {7h + 11min + 59s, 2}, {7h + 12min, 3}};
    for (const auto& [elapsed, stage] : cases) {
        Reward().RemainingTicks = 8h - elapsed;
        TellAll();
        EXPECT_EQ(Chest()->property("stage").toInt(), stage) << TotalSeconds(elapsed);
    }
    // A cycle without any length counts as full, so the share must not come from a plain division.
    Reward().CycleTotalTicks = Reward().RemainingTicks = {};
    TellAll();
    EXPECT_EQ(Chest()->property("stage").toInt(), 3);
    EXPECT_EQ(Chest()->property("time").toString(), "00 : 00");
}

TEST_F(IdleTest, ExplainsEachRate)
{
    // Gold has both rates, the second resource only the normal one, and gems only the VIP one.
    // Each gets a row of its own, with the missing side left blank.
    Reward().Rates.ArenaRate = {{EResourceType::Gold, 1}, {EResourceType::TokenA, Decimal("0.05")}};
    Reward().Rates.VipRate = {{EResourceType::Gold, Decimal("0.2")}, {EResourceType::Gem, Decimal("0.01")}};
    auto* const popup = IdleRewardPopup::Open();
    // The search also finds rows that are switched off, so only the active ones are collected.
    QStringList shown;
    for (IdleRewardRateInfoItem* const item :
         popup->findChildren<IdleRewardRateInfoItem*>(QString(), Qt::FindChildrenRecursively))
        if (IsActiveSelf(item)) shown << item->NormalRate + " | " + item->VipRate;
    EXPECT_THAT(
        shown,
        ElementsAre("زمین خاکی:   1 در دقیقه | وی‌آی‌پی 0:   0.2 در دقیقه",
                    "زمین خاکی:   0.05 در دقیقه | ", " | وی‌آی‌پی 0:   0.01 در دقیقه"));
    EXPECT_EQ(popup->property("tokenRate").value<IdleRewardRateItem*>()->Rate, "0.05");
    StepFor(0.5);
    Tap(popup->property("moreRatesButton").value<QQuickItem*>());
    EXPECT_TRUE(Part(popup, "InfoBackButton")->isVisible());
    EXPECT_FALSE(IsReported("Menu:Home:Idle Reward:Info"));
}

TEST_F(IdleTest, IsClaimedOnce)
{
    StepFor(1);
    Tap(Chest());
    ASSERT_TRUE(Popup<IdleRewardPopup>());
    // The next record is held back.
    Server.Plan({.Path = "/api/v1/idlerewards/info", .DelayMilliseconds = 1500});
    BaseButton* button = Popup<IdleRewardPopup>()->ClaimButton();
    button->Press();
    // The old record is announced again between the two presses. It still has its reward, but must
    // not make the button work a second time.
    TellAll();
    button->Press();
    StepFor(0.6);
    EXPECT_FALSE(Popup<IdleRewardPopup>());
    // Opened again before the next record is there, the popup has nothing to give, and its button
    // ignores the press.
    button = IdleRewardPopup::Open()->ClaimButton();
    EXPECT_FALSE(button->IsInteractable());
    button->Press();
    UIManager::Instance()->ClearPopupStack();

    // A claim empties the amounts, so gold in them means that the next record has come.
    const auto isThere = [this] { return Reward().ClaimableAmount.contains(EResourceType::Gold); };
    WaitUntil(isThere);
    EXPECT_FALSE(IdleRewardPopup::Open()->ClaimButton()->IsInteractable()) << "less than a coin is left";
    UIManager::Instance()->ClearPopupStack();
    EXPECT_EQ(Server.Requests(Claims).size(), 1u);
    EXPECT_TRUE(IsReported("Menu:Home:Idle Reward:Claimed"));
    ExpectEqualWallets();
}

/// The next cycle begins only with the claim.
TEST_F(IdleTest, CanBeEmptiedWhenFullHoweverLittleItHolds)
{
    // Less than one coin can't be claimed while the cycle runs. Once no time remains, the same 0.6
    // can, as the chest would otherwise stay full and stand still.
    Reward().ClaimableAmount = {{EResourceType::Gold, Decimal("0.6")}};
    const BaseButton* const button = IdleRewardPopup::Open()->ClaimButton();
    EXPECT_FALSE(button->IsInteractable());
    Reward().RemainingTicks = {};
    TellAll();
    EXPECT_TRUE(button->IsInteractable());
}

TEST_F(IdleTest, LooksEmptyToPlayersWithoutIdleIncome)
{
    // The server has no idle record for this player. It is planned before the new login, which
    // loads it.
    Server.Plan({.Path = "/api/v1/idlerewards/info", .Times = 100, .Body = "null"});
    // Closes the game's screens first, or the game would sign in, too.
    Open("");
    LogIn();
    Open("HomeMenu");
    StepFor(1);
    // Unlike a cycle of length zero, which looks full, a missing record looks empty, and a press
    // on the chest opens nothing.
    EXPECT_EQ(Chest()->property("stage").toInt(), 0);
    EXPECT_EQ(Chest()->property("time").toString(), "00 : 00");
    Chest()->Press();
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    EXPECT_THAT(m_Player->Economy->CalculateInstantRewards(60), IsEmpty());
}

TEST_F(IdleTest, StaysShutOnceEmptied)
{
    StepFor(1);
    Server.Plan({.Path = "/api/v1/idlerewards/info", .DelayMilliseconds = 1500});
    Reward().RemainingTicks = {};
    IdleRewardPopup::Open()->ClaimButton()->Press();
    UIManager::Instance()->ClearPopupStack();
    // Coming back to the home screen is when a full chest would open by itself. It has just been
    // emptied, so it must stay shut.
    UIManager::Instance()->SetMenu("ShopMenu", false);
    UIManager::Instance()->SetMenu("HomeMenu", false);
    StepFor(1);
    // Makes sure that the test really looked within the gap, before the delayed record arrived.
    EXPECT_TRUE(Reward().ClaimableAmount.empty()) << "the next record hasn't come yet";
    EXPECT_FALSE(Popup<IdleRewardPopup>());
}

TEST_F(IdleTest, GoesOnAlsoWhenItsPopupIsClearedAway)
{
    // Counted first, as the login has already loaded the record.
    const std::size_t loads = Server.Requests("/api/v1/idlerewards/info").size();
    IdleRewardPopup::Open()->ClaimButton()->Press();
    // The popup goes right after the press, before the claim can be answered. The next record must
    // still be loaded, and only once.
    UIManager::Instance()->ClearPopupStack();
    WaitUntil([this] { return Reward().ClaimableAmount.contains(EResourceType::Gold); });
    EXPECT_EQ(Server.Requests("/api/v1/idlerewards/info").size(), loads + 1);
}

}
