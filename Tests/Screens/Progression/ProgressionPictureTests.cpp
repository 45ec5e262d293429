/*
 * Walks the claim popups, the idle reward and the daily gifts through their states and gives a
 * name to Draw or Take for the moments worth a picture. The tests begin with OpenHome and then
 * open popups or change the current profile directly, with no taps involved. Popups pile up on the
 * stack of the UIManager, so it is cleared between one subject and the next. Where something
 * moves, a loop calls Draw in short steps and puts the number of the step into the name.
 */
#include "EventHub.h"
#include "Offers/ShopMenu.h"
#include "PictureTest.h"
#include "Progression/Claims/InstantRewardPopup.h"
#include "Progression/Claims/SeasonalResetPopup.h"
#include "Progression/Claims/SingleCardRewardPopup.h"
#include "Progression/Claims/WonPrizePopup.h"
#include "Progression/Gifts/DailyRewardClaimPopup.h"
#include "Progression/Gifts/DailyRewardRow.h"
#include "Progression/Gifts/DailyRewardView.h"
#include "Progression/Idle/IdleRewardPopup.h"
#include "SceneSearch.h"

using namespace std::chrono_literals;

namespace OlvexApp {

static void ClearPopups() { UIManager::Instance()->ClearPopupStack(); }

TEST_P(PictureTest, Claims)
{
    OpenHome();
    (void)InstantRewardPopup::Open(60, {{EResourceType::Gold, 63}, {EResourceType::TokenA, 1}});
    Draw("hours-come", 0.25);
    Take("hours");
    ClearPopups();
    (void)InstantRewardPopup::Open(480, {{EResourceType::Gold, 2208},
                                         {EResourceType::TokenA, 38},
                                         {EResourceType::TokenB, 38},
                                         {EResourceType::TokenC, 33},
                                         {EResourceType::Gem, 9}});
    Take("hours-of-a-legend");
    ClearPopups();
    for (const bool isNew : {true, false}) {
        (void)SingleCardRewardPopup::Open(isNew ? 96 : 1, isNew);
        for (const char* const moment : {"back", "edge", "front"})
            Draw(QStringLiteral("single-card-%1").arg(moment), 0.15);
        Take(isNew ? "single-card-new" : "single-card-owned");
        ClearPopups();
    }
    (void)SingleCardRewardPopup::Open(4711, true);
    Take("single-card-unknown");
    ClearPopups();
    (void)SeasonalResetPopup::Open(1350);
    Draw("season-comes", 0.35);
    Take("season");
    ClearPopups();
    // The Persian name of the prize is taken once and then nine times in a row, for a short text
    // and a very long one. The count also tells the pictures apart, prize-1 and prize-9.
    for (const int bicycles : {1, 9}) {
        WonPrizePopup::Open({.Prize = QStringLiteral("یک دوچرخهٔ کوهستان ").repeated(bicycles),
                             .RealName = "ساراسادات محمدزادهٔ اصفهانی"},
                            Translate("olvexshow_won_popup_desc"));
        Take(QStringLiteral("prize-%1").arg(bicycles));
        ClearPopups();
    }
}

TEST_P(PictureTest, Idle)
{
    OpenHome();
    // A reference into the current profile, so what show and the rates below change stays changed
    // for the rest of the test.
    IdleRewardDTO& reward = *UserProfile::Current()->Economy->IdleReward;
    const auto show = [&](TimeSpan elapsed, int gold) {
        // The reward keeps the time that is left, not the time that has passed, so the elapsed
        // time is taken off the whole cycle.
        reward.RemainingTicks = reward.CycleTotalTicks - elapsed;
        // This is an integer division: 220 gold come with 7 of TokenA, 440 with 14, 504 with 16,
        // and 0 with none.
        reward.ClaimableAmount = {{EResourceType::Gold, gold}, {EResourceType::TokenA, gold / 30}};
        // Published after both fields are set, so that a subscriber never finds the new time
        // beside the old amounts.
        EventHub<DataUpdatedEvent<std::shared_ptr<IdleRewardDTO>>>::Publish(
            UserProfile::Current()->Economy->IdleReward);
    };
    const struct
    {
        TimeSpan Elapsed;
        int Gold;
    } stages[]{{10min + 3s, 0}, {3h + 33min + 33s, 220}, {7h + 1s, 440}, {8h, 504}};
    for (int stage = 0; stage < 4; ++stage) {
        show(stages[stage].Elapsed, stages[stage].Gold);
        Take(QStringLiteral("home-chest-%1").arg(stage));
        IdleRewardPopup::Open();
        Take(QStringLiteral("idle-%1").arg(stage));
        ClearPopups();
    }
    // The cast isn't checked at run time, so the object named InfoButton has to be a BaseButton.
    // The same holds for InfoBackButton below.
    static_cast<BaseButton*>(FindByName(IdleRewardPopup::Open(), u"InfoButton"))->Press();
    Take("idle-info");
    ClearPopups();
    show(1h, 63);
    for (int moment = 0; moment < 6; ++moment) Draw(QStringLiteral("home-coin-%1").arg(moment), 0.1);

    // Both rates get the same list. The fractions are given as text, so they don't pass through a
    // double, which can't hold 4.6 exactly.
    reward.Rates.VipRate = reward.Rates.ArenaRate = {{EResourceType::Gold, Decimal("4.6")},
                                                     {EResourceType::TokenC, Decimal("0.07")},
                                                     {EResourceType::TokenB, Decimal("0.08")},
                                                     {EResourceType::TokenA, Decimal("0.08")},
                                                     {EResourceType::Gem, Decimal("0.02")}};
    IdleRewardPopup* const popup = IdleRewardPopup::Open();
    Take("idle-of-a-legend");
    popup->property("moreRatesButton").value<BaseButton*>()->Press();
    Take("idle-rates");
    static_cast<BaseButton*>(FindByName(popup, u"InfoBackButton"))->Press();
    Draw("idle-back");
    popup->ClaimButton()->Press();
    // Two digits with a leading zero, idle-pays-00 to idle-pays-11, keep the pictures in order
    // when they are sorted by name.
    for (int moment = 0; moment < 12; ++moment)
        Draw(QStringLiteral("idle-pays-%1").arg(moment, 2, 10, QChar('0')), 0.05);
}

/// Fills a screen with a reward in each of its states.
struct DailyRewardViewTest
{
    QList<DailyRewardView*> Items;

    // Needs at least six items. The first two are both Invalid and differ in their id, 0 and 2.
    // The other four, also with id 2, are Claimable, Claimed, Locked and Unlocked.
    void OnBeginTest() const
    {
        using enum ERewardStatus;
        const ERewardStatus states[]{Invalid, Invalid, Claimable, Claimed, Locked, Unlocked};
        for (int i = 0; i < 6; ++i)
            Items[i]->UpdateView({.Id = i ? 2 : 0,
                                  .UnlockLevel = 10,
                                  .Amount = 5,
                                  .Price = 100,
                                  .Type = ERewardType::TokenC,
                                  .PaymentType = EResourceType::Gold,
                                  .Status = states[i]});
    }
};

TEST_P(PictureTest, Gifts)
{
    OpenHome();
    auto* const states = UIManager::Instance()->SetMenu("DailyRewardsMenu", false);
    const DailyRewardViewTest preview{states->findChildren<DailyRewardView*>()};
    preview.OnBeginTest();
    // This is the seventh view, which OnBeginTest leaves alone, so the menu must hold at least
    // seven of them.
    preview.Items[6]->SetLoading();
    Take("gift-states");

    ShopMenu::Open(false);
    Take("shop-gifts");
    const auto& gifts = FindComponent<DailyRewardRow>(ShopMenu::Instance())->Items();
    gifts[0]->Press();
    for (int moment = 0; moment < 12; ++moment)
        Draw(QStringLiteral("gift-pays-%1").arg(moment, 2, 10, QChar('0')), 0.05);
    Draw("gift-paid", 2);
    for (const int gift : {0, 2, 3}) {
        gifts[std::size_t(gift)]->Press();
        Take(QStringLiteral("gift-%1").arg(gift));
        ClearPopups();
    }
    // Comes last, since the gold stays gone for whatever would follow in this test.
    UserProfile::Current()->Economy->Wallet->Gold = 0;
    gifts[2]->Press();
    Take("gift-too-expensive");
}

}
