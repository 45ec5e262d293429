/*
 * Checks the daily gifts in the shop, from the first claim to the change of day, on the real
 * screens and against a test server. A slot number, counted from 0, picks both the view in the
 * shop's row and the offer in the player's data, so the shop must be open before a view is used.
 * Time doesn't pass by itself up to midnight: the fixture moves the server's clock and the
 * player's together. Planned answers make the server slow, wrong or repetitive, and the requests
 * it has received show how often the game has asked or claimed.
 */
#include "App.h"
#include "LogLines.h"
#include "Offers/ShopMenu.h"
#include "Progression/Claims/InstantRewardPopup.h"
#include "Progression/Gifts/DailyRewardClaimPopup.h"
#include "Progression/Gifts/DailyRewardRow.h"
#include "Progression/Idle/IdleRewardIndicator.h"
#include "Progression/Idle/IdleRewardPopup.h"
#include "ScreenTexts.h"
#include "ThumbTest.h"
#include "Widgets/NavigationBar.h"

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

class GiftTest : public ThumbTest
{
protected:
    // The offset is static and would otherwise carry over into the next test.
    ~GiftTest() override { UserSession::ServerTimeOffset = {}; }

    static const std::vector<DailyRewardView*>& Gifts()
    {
        return FindComponent<DailyRewardRow>(ShopMenu::Instance())->Items();
    }
    // Looks the offer up at each call, so after a reload it gives the new day's offer and not
    // yesterday's.
    DailyRewardOfferDTO& Offer(int slot)
    {
        return *m_Player->Economy->DailyRewards->Offers[std::size_t(slot)];
    }
    // The ids tell one day's gifts from another's, so tests wait for them to change.
    std::vector<int> Ids() const
    {
        std::vector<int> ids;
        for (const auto& offer : m_Player->Economy->DailyRewards->Offers) ids.push_back(offer->Id);
        return ids;
    }
    // A gift with a price asks in a popup first, while a free one is claimed by the tap itself. So
    // the popup is optional here.
    void BuyOrTake(int slot)
    {
        Tap(Gifts()[std::size_t(slot)]);
        if (auto* const popup = Popup<DailyRewardClaimPopup>()) Tap(Part(popup, "ClaimButton"));
    }
    /// Moves all clocks to this time before the next day's gifts, which come at midnight in Tehran.
    void GoToMidnight(std::chrono::seconds before)
    {
        // Rounded up to a full second, so that the jump never ends short of its goal. With 5 h and
        // 0.4 s left and 30 s asked for, the clocks move by 4 h 59 min 31 s.
        const auto left = std::chrono::ceil<std::chrono::seconds>(*m_Player->Economy->DailyRewardsEnd -
                                                                  m_Player->ServerTime()) -
                          before;
        Server.MoveClock(left);
        // Added to the earlier jumps, as a test may end several days. Both clocks must move by the
        // same amount, or the game and the server would disagree about the day.
        UserSession::ServerTimeOffset += left;
        // Whatever works once a second runs right now, so tests can check the effect without
        // waiting.
        App::OnEachSecond.RaiseEach(1);
    }
    // A negative lead goes past midnight, here by one second.
    void EndTheDay() { GoToMidnight(-1s); }
    /// From now on, the server offers these gifts, and doesn't say when the next ones come.
    void PlanWithoutTime(DailyRewardsDTO gifts)
    {
        gifts.RemainingTime = {};
        // Earlier plans go first, so that none of them answers in place of this one.
        Server.ForgetPlans();
        Server.Plan({.Path = Info, .Times = 100, .Body = JsonHelper::Serialize(gifts)});
    }

    const QString Info = "/api/v1/dailyrewards/info";
    const QString Claims = "/api/v1/dailyrewards/claim";
};

TEST_F(GiftTest, LetsANewcomerCollectEverything)
{
    StepFor(1);
    const auto gold = [this] { return m_Player->Economy->Wallet->Gold; };
    int before = gold();
    Tap(FindComponent<IdleRewardIndicator>(UIManager::Instance()->CurrentMenu()));
    Tap(Popup<IdleRewardPopup>()->ClaimButton());
    ExpectEqualWallets();
    EXPECT_GT(gold(), before);

    const auto& tabs = FindComponent<NavigationBar>(UIManager::Instance()->NavigationBar)->Buttons();
    Tap(*std::ranges::find(tabs, QStringLiteral("ShopMenu"), &QObject::objectName));
    // Read again, since the idle reward has changed the balance.
    before = gold();
    BuyOrTake(0);
    ExpectEqualWallets();
    EXPECT_EQ(gold(), before + Offer(0).Amount);
    // This gift shows what it brings in a second popup, and the claim is made from there.
    BuyOrTake(1);
    Tap(Part(Popup<InstantRewardPopup>(), "ClaimButton"));
    ExpectEqualWallets();
    const int flags = *m_Player->Economy->Wallet->TokenA;
    before = gold();
    BuyOrTake(2);
    ExpectEqualWallets();
    EXPECT_EQ(gold(), before - Offer(2).Price);
    EXPECT_EQ(*m_Player->Economy->Wallet->TokenA, flags + Offer(2).Amount);

    // Three gifts are taken by now and the others are out of reach, so each slot must still
    // explain itself in a popup, but without a button to claim.
    for (int slot = 0; slot < 6; ++slot) {
        Gifts()[std::size_t(slot)]->Press();
        ASSERT_TRUE(Popup<DailyRewardClaimPopup>());
        EXPECT_FALSE(Part(Popup<DailyRewardClaimPopup>(), "ClaimButton")->isVisible());
        UIManager::Instance()->ClearPopupStack();
    }
    // One request for each gift taken, so the six presses above have sent none.
    EXPECT_EQ(Server.Requests(Claims).size(), 3u);
    EXPECT_TRUE(IsReported("Menu:Shop:Daily Reward:1:Claimed Reward"));
    // The reports count slots from 1, so slot 2 appears as 3. A gift with a price is reported as a
    // purchase, a free one as claimed.
    EXPECT_TRUE(IsReported("Menu:Shop:Daily Reward:3:Purchase"));
}

TEST_F(GiftTest, AsksForWhatThePlayerHas)
{
    WalletDTO& wallet = *m_Player->Economy->Wallet;
    wallet.Gem = 29;
    wallet.Gold = 5;
    // The wallet then has no entry at all for this resource, which is different from an amount of
    // 0.
    wallet.TokenB.reset();
    // A balance equal to the price is enough: 29 gems pay for 29 but not for 30. A resource
    // missing from the wallet can't pay even a price of 0, while a gift without a payment type is
    // affordable only if it costs nothing.
    const struct
    {
        EResourceType PaymentType;
        int Price;
        bool IsAffordable;
    } cases[]{{EResourceType::Gem, 30, false},   {EResourceType::Gem, 29, true},
              {EResourceType::Gold, 5, true},    {EResourceType::TokenB, 1, false},
              {EResourceType::TokenB, 0, false}, {EResourceType::NotSet, 1, false},
              {EResourceType::NotSet, 0, true}};
    for (const auto& [type, price, isAffordable] : cases) {
        const DailyRewardOfferDTO gift{.Id = 1,
                                       .Amount = 1,
                                       .Price = price,
                                       .Type = ERewardType::Gold,
                                       .PaymentType = type,
                                       .Status = ERewardStatus::Claimable};
        DailyRewardClaimPopup::Open(std::make_shared<DailyRewardOfferDTO>(gift), {});
        auto* const button = qobject_cast<BaseButton*>(Part(Popup<DailyRewardClaimPopup>(), "ClaimButton"));
        EXPECT_EQ(button->IsInteractable(), isAffordable) << int(type) << ' ' << price;
        UIManager::Instance()->ClearPopupStack();
    }
}

TEST_F(GiftTest, TellsWhatALockedOneCostsAndWhenItOpens)
{
    ShopMenu::Open(false);
    StepFor(0.5);
    DailyRewardOfferDTO gift{.Id = 1,
                             .UnlockLevel = 12,
                             .Amount = 1,
                             .Type = ERewardType::Gold,
                             .PaymentType = EResourceType::Gem,
                             .Status = ERewardStatus::Locked};
    // A price is written in Persian digits, and a price of 0 as the word for free. The unlock
    // level 12 must be readable in both cases.
    for (const auto& [price, words] : {std::pair(73, QString("۷۳")), {0, Translate("lbl_free")}}) {
        gift.Price = price;
        Gifts()[0]->UpdateView(gift);
        const QString texts = ScreenTexts({}).Of(Gifts()[0]).join('\n');
        EXPECT_TRUE(texts.contains(words) && texts.contains("۱۲")) << texts.toStdString();
    }
}

TEST_F(GiftTest, IsPaidWhateverHappensToItsPopup)
{
    // Gives the means and the level for the later slot. The level road is fetched afterwards, so
    // that the game learns of the new score.
    Server.Give({.UserId = m_Player->Id(),
                 .Resources = {{EResourceType::TokenA, 100}},
                 .Scores = {{ERoadType::Level, 1000}}});
    ResultOf(m_Player->Economy->FetchLevelRoad());
    ShopMenu::Open(false);
    StepFor(0.5);
    std::size_t claims = 0;
    for (const int slot : {1, 5}) {
        ASSERT_EQ(Offer(slot).Type, ERewardType::Instant);
        Gifts()[std::size_t(slot)]->Press();
        StepFor(0.1);
        if (Offer(slot).Price) Press(Popup<DailyRewardClaimPopup>(), "ClaimButton");
        ASSERT_TRUE(Popup<InstantRewardPopup>());
        // The claim isn't sent while the popup is open. Clearing the popup away sends it, so the
        // player gets the gift however the popup ends.
        EXPECT_EQ(Server.Requests(Claims).size(), claims) << "the player still looks at it";
        UIManager::Instance()->ClearPopupStack();
        ExpectEqualWallets();
        EXPECT_EQ(Server.Requests(Claims).size(), ++claims);
    }
}

TEST_F(GiftTest, StaysPaidWhileThePlayerLooksAtIt)
{
    Server.Give({.UserId = m_Player->Id(),
                 .Resources = {{EResourceType::TokenA, 100}},
                 .Scores = {{ERoadType::Level, 1000}}});
    ResultOf(m_Player->Economy->FetchLevelRoad());
    ShopMenu::Open(false);
    StepFor(0.5);
    const DailyRewardOfferDTO& gift = Offer(5);
    ASSERT_EQ(gift.Type, ERewardType::Instant);
    // Reads the resource that the gift is paid with, from the local wallet.
    const auto balance = [&] { return m_Player->Economy->Wallet->GetAmount(gift.PaymentType); };
    const int before = balance();
    Gifts()[5]->Press();
    StepFor(0.1);
    Press(Popup<DailyRewardClaimPopup>(), "ClaimButton");
    ASSERT_TRUE(Popup<InstantRewardPopup>());
    // The price is taken from the local wallet at once, although the server hears of the claim
    // only when the popup goes.
    EXPECT_EQ(balance(), before - gift.Price);

    // Other actions compare the local wallet with the server's, or load the server's.
    m_Player->Economy->ClaimIdleReward({});
    // Read after the idle claim, which may itself have changed the balance.
    const int paid = balance();
    StepFor(8);
    EXPECT_EQ(balance(), paid);
    // The server doesn't know of the purchase yet, so its wallet still contains the price. Loading
    // it must not give the price back to the player.
    ResultOf(m_Player->Economy->ResetWallet());
    EXPECT_EQ(balance(), paid);
    // A full resync is the harder case: it must keep the price deducted and leave the popup open.
    EventHub<ResyncUserStateEvent>::Publish({});
    WaitUntil([this] { return m_Player->IsQuiet(); });
    EXPECT_EQ(balance(), paid);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 1);
    UIManager::Instance()->ClearPopupStack();
    ExpectEqualWallets();
    // Now the claim has reached the server, so a fresh wallet shows whether the price was taken
    // once and not twice.
    ResultOf(m_Player->Economy->ResetWallet());
    ExpectEqualWallets();
}

TEST_F(GiftTest, MakesRoomForTheNextDay)
{
    ShopMenu::Open(false);
    StepFor(0.5);
    const auto yesterday = Ids();
    const int before = m_Player->Economy->Wallet->Gold;
    Server.Plan({.Path = "/api/v1/economy/wallet", .DelayMilliseconds = 2000});
    Server.Plan({.Path = Info, .DelayMilliseconds = 1000});
    // This call is still under way when the first gift is pressed. The claim has therefore not
    // reached the server when the day ends, as the empty request list below confirms.
    const auto slowCall = RestAPI::Economy::Wallet();
    Gifts()[0]->Press();
    // This one has a price, so its popup is open when midnight comes, and it must close then.
    Gifts()[2]->Press();
    ASSERT_TRUE(Popup<DailyRewardClaimPopup>());

    const auto* const row = FindComponent<DailyRewardRow>(ShopMenu::Instance());
    const auto nextGifts = [row] { return row->property("nextGifts").toString(); };
    // The countdown leaves out the seconds: 1 h 2 min 30 s reads as 1 hour and 2 minutes.
    GoToMidnight(1h + 2min + 30s);
    EXPECT_EQ(nextGifts(), "جایزه‌های بعدی: 1 ساعت و 2 دقیقه دیگه");

    EndTheDay();
    EXPECT_FALSE(Popup<DailyRewardClaimPopup>());
    EXPECT_FALSE(Gifts()[1]->IsInteractable());
    EXPECT_EQ(nextGifts(), "");
    // Much shorter than the planned delay of one second, so the old gifts are still there, but
    // locked.
    StepFor(0.2);
    EXPECT_EQ(Ids(), yesterday) << "the next ones are on their way";
    EXPECT_THAT(Server.Requests(Claims), IsEmpty());
    WaitUntil([&] { return Ids() != yesterday; });
    StepFor(0.1);
    EXPECT_TRUE(Gifts()[1]->IsInteractable());
    EXPECT_NE(nextGifts(), "");
    EXPECT_EQ(Offer(0).Status, ERewardStatus::Claimable);
    ExpectEqualWallets();
    // The press from before midnight leads to exactly one claim. It is paid, and yet the new day's
    // first gift can still be claimed.
    EXPECT_EQ(Server.Requests(Claims).size(), 1u);
    EXPECT_EQ(m_Player->Economy->Wallet->Gold, before + Offer(0).Amount);

    UIManager::Instance()->SetMenu("HomeMenu", false);
    const auto today = Ids();
    // With the shop closed, the end of the day loads nothing. Opening the shop starts the loading,
    // and the old gifts stay locked until it is done.
    EndTheDay();
    StepFor(2);
    EXPECT_EQ(Ids(), today) << "nobody looks";
    ShopMenu::Open(false);
    EXPECT_FALSE(Gifts()[0]->IsInteractable());
    WaitUntil([&] { return Ids() != today; });
    StepFor(0.1);
    EXPECT_TRUE(Gifts()[0]->IsInteractable());
}

TEST_F(GiftTest, AsksAgainForADayThatIsNotThereYet)
{
    ShopMenu::Open(false);
    StepFor(0.5);
    // Three ways to get no new day: offers that can't be parsed, a readable answer with no gifts
    // in it, and a server error.
    const PlannedAnswer unreadable{.Path = Info, .Body = R"({"offers": 7})"},
        tooEarly{.Path = Info, .Body = R"({"offers": [], "ticksUntilCycleReset": 0})"},
        failure{.Path = Info, .Status = 500};
    for (const PlannedAnswer& answer : {unreadable, tooEarly, failure}) {
        const auto yesterday = Ids();
        const std::size_t before = Server.Requests(Info).size();
        Server.Plan(answer);
        EndTheDay();
        WaitUntil([&] { return Server.Requests(Info).size() > before; });
        // One second after the bad answer there must be no second request. The next try comes
        // within the longer wait below.
        StepFor(1);
        EXPECT_EQ(Server.Requests(Info).size(), before + 1) << "there is no hurry";
        StepFor(4);
        // The answer without gifts leaves an empty list, which also differs from yesterday's. So
        // the list must be filled as well.
        WaitUntil([&] { return !Ids().empty() && Ids() != yesterday; });
        StepFor(0.1);
        EXPECT_TRUE(Gifts()[0]->IsInteractable());
        EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    }
}

TEST_F(GiftTest, AsksLessAndLessOftenForADayThatNeverComes)
{
    ShopMenu::Open(false);
    StepFor(0.5);
    PlanWithoutTime(*m_Player->Economy->DailyRewards);
    const std::size_t before = Server.Requests(Info).size();
    EndTheDay();
    // The end of the day asks once right away, and that is the first try.
    std::size_t tries = 1;
    // Compares for equality, so that one request too many fails as well as one too few.
    const auto hasAsked = [&] { return Server.Requests(Info).size() == before + tries; };
    WaitUntil(hasAsked);
    // The pause doubles after each try. For the first one, nothing may happen in 2 seconds, and
    // the request must come after the third.
    for (const int wait : {3, 6, 12, 24}) {
        StepFor(wait - 1);
        EXPECT_TRUE(hasAsked()) << "there is no hurry";
        StepFor(1);
        ++tries;
        WaitUntil(hasAsked);
    }

    // Whoever comes back doesn't wait for the next try.
    UIManager::Instance()->SetMenu("HomeMenu", false);
    StepFor(0.5);
    ShopMenu::Open(false);
    ++tries;
    WaitUntil(hasAsked);
    StepFor(0.5);
    EXPECT_FALSE(Gifts()[0]->IsInteractable()) << "it is yesterday's";
}

TEST_F(GiftTest, IsThereAlsoIfNobodySaysWhenTheNextOneComes)
{
    // Planned before the login, so that the gifts arrive without a time from the start. A missing
    // time must not be taken for a day that has ended.
    PlanWithoutTime(*m_Player->Economy->DailyRewards);
    LogIn();
    ShopMenu::Open(false);
    StepFor(0.5);
    EXPECT_TRUE(Gifts()[0]->IsInteractable());

    // The next day's may be there at each visit.
    UIManager::Instance()->SetMenu("HomeMenu", false);
    // The offers are held by pointer, so a clone is changed here and the player's own record keeps
    // its id.
    DailyRewardsDTO next = JsonHelper::Clone(*m_Player->Economy->DailyRewards);
    next.Offers[0]->Id = 77;
    PlanWithoutTime(next);
    ShopMenu::Open(false);
    WaitUntil([this] { return Offer(0).Id == 77; });
    StepFor(0.1);
    EXPECT_TRUE(Gifts()[0]->Data());
}

TEST_F(GiftTest, ClosesItsPopupWhenItIsNoLongerOffered)
{
    ShopMenu::Open(false);
    StepFor(0.5);
    Gifts()[2]->Press();
    ASSERT_TRUE(Popup<DailyRewardClaimPopup>());
    // The open popup belongs to slot 2. A new gift in slot 0 must leave it open, and only a new
    // one in its own slot closes it.
    for (const int slot : {0, 2}) {
        DailyRewardsDTO next = JsonHelper::Clone(*m_Player->Economy->DailyRewards);
        next.Offers[std::size_t(slot)]->Id = 77 + slot;
        // Each round starts from the player's present record, so the second answer changes only
        // slot 2 and keeps the 77 of slot 0.
        PlanWithoutTime(next);
        EventHub<DataStaleEvent>::Publish({ESyncedEntry::DailyRewards});
        WaitUntil([&] { return Offer(slot).Id == 77 + slot && m_Player->IsQuiet(); });
        EXPECT_EQ(Popup<DailyRewardClaimPopup>() != nullptr, slot == 0);
    }
}

TEST_F(GiftTest, HasItsStampAlsoIfAMatchBeginsMeanwhile)
{
    ShopMenu::Open(false);
    StepFor(0.5);
    ASSERT_EQ(Offer(1).Type, ERewardType::Instant);
    Gifts()[1]->Press();
    ASSERT_TRUE(Popup<InstantRewardPopup>());
    // The menu changes while the popup is open, so the claim is made with the shop out of sight.
    // When the shop is back, its view must show the finished claim and not a payment under way.
    UIManager::Instance()->SetMenu("HomeMenu", false);
    UIManager::Instance()->ClearPopupStack();
    StepFor(1);
    ShopMenu::Open(false);
    StepFor(1);
    EXPECT_TRUE(Gifts()[1]->property("isClaimed").toBool());
    EXPECT_FALSE(Gifts()[1]->property("isPaying").toBool());
}

TEST_F(GiftTest, LeavesOutWhatNobodyCanPayOut)
{
    ShopMenu::Open(false);
    // An offer with nothing but an unlock level stands for an empty slot. It keeps its place in
    // the row, while the card pack below is dropped, which leaves 5 of 6 views.
    Offer(0) = {.UnlockLevel = 9};
    Offer(1).Type = ERewardType::CardPack;
    const LogLines log;
    // Makes the row build itself again from the changed offers, without asking the server. The log
    // must already be recording by then.
    EventHub<UIResourcesUpdateStartedEvent>::Publish({});
    EXPECT_EQ(Gifts().size(), 5u);
    EXPECT_TRUE(log.Get().join('\n').contains("CardPack"));

    // An empty slot tells when it will be filled.
    const DailyRewardView* const empty = Gifts()[0];
    EXPECT_EQ(empty->property("lockSelector").value<PageSelector*>()->CurrentPageName(), "Unavailable");
    EXPECT_FALSE(empty->property("isWithinReach").toBool());
}

}
