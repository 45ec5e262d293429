/*
 * Follows offers from the server to the home button, the shop tile and the offer popup, and checks
 * how the popup turns its pages and what it does as offers run out. The tests keep pointers to the
 * player's own offers, move their end times relative to the server's clock and then call
 * PassASecond, the tick on which the views catch up. Drag moves the popup as a thumb would, while
 * ShownBy and ControlsOf read back where it came to rest.
 */
#include "Collection/Inspect/DigitalCardInspectPopup.h"
#include "Collection/Packs/CardSetInspectPopup.h"
#include "Home/HomeMenu.h"
#include "Home/Landing/LandingChain.h"
#include "Layout/TransformHelper.h"
#include "Networking/RemoteConfig.h"
#include "Offers/OfferHelper.h"
#include "Offers/OfferHomeButton.h"
#include "Offers/OfferPopup.h"
#include "Offers/OfferRewardView.h"
#include "Offers/ShopMenu.h"
#include "Progression/Idle/IdleRewardPopup.h"
#include "Progression/ThumbTest.h"
#include "SampleOffers.h"
#include "SceneSearch.h"
#include "Wheel.h"

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

class OfferTest : public ThumbTest
{
protected:
    using enum EOfferType;

    /// Three pages, in this order.
    void AddThree()
    {
        // Offer 1 has one hour left and offer 3 has three, so the order by time left is also the
        // order of the ids. End finds an offer by its place in m_Offers; after a second call it
        // would still reach the first three.
        for (int id = 1; id <= 3; ++id) m_Offers.push_back(AddOffer(SampleOffer(id, StarterPack, id * 1h)));
    }
    void End(int id) const
    {
        // An offer is over when its last chance is, even if OfferEndTime still lies ahead.
        m_Offers[std::size_t(id - 1)]->LastChanceEndTime = m_Player->ServerTime();
        PassASecond();
    }

    static std::vector<OfferItemView*> PagesOf(const OfferPopup* popup)
    {
        std::vector<OfferItemView*> pages;
        const auto* const view = popup->property("scrollView").value<ScrollView*>();
        for (QQuickItem* const child : view->Content()->childItems())
            if (auto* const page = qobject_cast<OfferItemView*>(child)) pages.push_back(page);
        return pages;
    }
    /// The id of the offer that fills the screen.
    static int ShownBy(const OfferPopup* popup)
    {
        // A page counts when its left edge is less than one unit away from that of the popup. In
        // the middle of a turn there is none, and the result is 0, which no sample offer has as
        // its id.
        for (const OfferItemView* const page : PagesOf(popup))
            if (std::abs(page->mapToItem(popup, QPointF()).x()) < 1) return page->Data()->Id;
        return 0;
    }
    /// The page indicators, with an "o" for the active one, and the visible buttons.
    static std::string ControlsOf(const OfferPopup* popup)
    {
        // The second of three pages gives ".o. back on", and a popup with nothing to turn gives an
        // empty string.
        std::string controls;
        const auto* const indicators = popup->property("pageIndicatorRoot").value<QQuickItem*>();
        if (indicators->isVisible()) {
            for (const QQuickItem* const dot : indicators->childItems())
                controls += qobject_cast<const PageSelector*>(dot)->CurrentPage ? 'o' : '.';
        }
        if (popup->property("prevButton").value<QQuickItem*>()->isVisible()) controls += " back";
        if (popup->property("nextButton").value<QQuickItem*>()->isVisible()) controls += " on";
        return controls;
    }

    void Drag(QPointF way, bool rests)
    {
        // The middle of the way lies at (540, 700): a way of -400 runs from x = 740 to 340, in
        // four moves of 100.
        const QPointF start = QPointF(540, 700) - way / 2;
        m_Thumb.Press(0, start);
        for (int part = 1; part <= 4; ++part) m_Thumb.Move(0, start + way * part / 4);
        const QDeadlineTimer rest(150);
        // Holding still in real time takes the speed out of the drag, so that only its length
        // counts. Without the rest it is a flick.
        if (rests) WaitUntil([&] { return rest.hasExpired(); });
        m_Thumb.Lift(0, start + way);
        // Gives the page time to settle before a test asks which one is shown.
        StepFor(0.5);
    }

    std::vector<std::shared_ptr<OfferModel>> m_Offers;

private:
    Touches m_Thumb{StartedGame::Window()};
};

TEST_F(OfferTest, ComesFromTheServerOntoATile)
{
    Server.Plan({.Path = "/api/v1/server/config", .Body = R"({"items": {"feature.offer": "1"}})"});
    ResultOf(RemoteConfig::Load());
    // Has to be made before the session is dropped below, because SampleOffer reads the server's
    // time from it.
    const OfferModel offer = SampleOffer(1, SpecialOffer, 5h);
    Server.Plan({.Path = "/api/v1/offers/active",
                 .Body = "{\"activeOffers\":[" + JsonHelper::Serialize(offer) + "]}"});
    UserSession::SetCurrent(nullptr);
    m_Player = ResultOf(UserProfile::LoginAndLoadUser());
    WaitUntil([] { return !OfferHelper::GetSortedOffers(false).empty(); });
    Open("HomeMenu");
    const ShopMenu* const shop = ShopMenu::Open(false);
    StepFor(1);
    TransformHelper::ForceRebuildAllLayoutsImmediate(UIManager::Instance()->UIRoot);
    shop->GetScrollView()->SetVerticalPosition(0);

    auto* const tile = FindComponent<OfferItemView>(ShopMenu::Instance());
    // The price of 119500.4 and the discount of 33.6 are shown rounded. Of the five sample rewards
    // three have cells, and the text counts the other two.
    EXPECT_EQ(tile->property("finalPrice"), "119,500 تومان");
    EXPECT_EQ(tile->property("discount"), "34٪ تخفیف");
    EXPECT_EQ(tile->property("remainingRewards"), "و 2 جایزهٔ دیگه");
    std::vector<OfferRewardView*> cells;
    for (QQuickItem* const cell : FindComponent<OfferRewardView>(tile)->parentItem()->childItems())
        cells.push_back(qobject_cast<OfferRewardView*>(cell));
    ASSERT_EQ(cells.size(), 3u);
    Tap(cells[1]);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0) << "there is nothing to see about gold";
    Tap(cells[0]);
    EXPECT_TRUE(Popup<DigitalCardInspectPopup>());
    UIManager::Instance()->ClearPopupStack();
    Tap(cells[2]);
    EXPECT_TRUE(Popup<CardSetInspectPopup>());
    UIManager::Instance()->ClearPopupStack();

    Tap(Part(tile, "Title"));
    ASSERT_TRUE(Popup<OfferPopup>());
    EXPECT_EQ(ControlsOf(Popup<OfferPopup>()), "");
    // With more pages this way would be long enough to turn, but a single page comes back.
    Drag({-400, 0}, false);
    EXPECT_EQ(ShownBy(Popup<OfferPopup>()), 1);
}

TEST_F(OfferTest, IsAnnouncedAtHomeWhileThereIsOne)
{
    const auto* const button = FindComponent<OfferHomeButton>(HomeMenu::Instance());
    EXPECT_FALSE(button->isVisible()) << "not for a single frame";
    const auto offer = AddOffer(SampleOffer(1, ArenaOffer, 24h));
    const struct
    {
        // From a day on there is no clock, below that it shows hours and minutes, and in the last
        // hour minutes and seconds. The extra half second keeps the time that passes before the
        // check from changing the text.
        TimeSpan Left;
        const char* Time;
    } cases[]{{24h + 500ms, ""}, {23h + 59min + 30s, "23:59"}, {59min + 30s + 500ms, "59:30"}};
    for (const auto& [left, time] : cases) {
        offer->OfferEndTime = m_Player->ServerTime() + left;
        PassASecond();
        EXPECT_TRUE(button->isVisible());
        EXPECT_EQ(button->property("time"), time);
    }
    offer->LastChanceEndTime = m_Player->ServerTime();
    PassASecond();
    EXPECT_FALSE(button->isVisible());
}

// The popup opens even without an offer, but then has neither indicators nor buttons.
TEST_F(OfferTest, LeadsNowhereWhenThereIsNone) { EXPECT_EQ(ControlsOf(OfferPopup::Open()), ""); }

TEST_F(OfferTest, TurnsWhenItsPageHasGoneFarEnough)
{
    AddThree();
    const OfferPopup* const popup = OfferPopup::Open();
    StepFor(0.5);
    EXPECT_EQ(ControlsOf(popup), "o.. on");
    // Each drag starts on the page where the one before it ended, so their order matters. After a
    // rest, going on takes more than 250 and going back more than 700, while a flick of 40 is
    // enough both ways.
    const struct
    {
        double Way;
        bool Rests;
        int Shown;
    } drags[]{{-250, true, 1}, {-400, true, 2}, {700, true, 2}, {800, true, 1},
              {-40, false, 2}, {40, false, 1},  {-40, false, 2}};
    for (const auto& [way, rests, shown] : drags) {
        Drag({way, 0}, rests);
        EXPECT_EQ(ShownBy(popup), shown) << way;
        EXPECT_EQ(popup->ActiveIndex(), shown - 1) << way;
    }
    Drag({-20, -300}, false);
    EXPECT_EQ(ShownBy(popup), 2) << "no page lies above or below";
    EXPECT_EQ(ControlsOf(popup), ".o. back on");
    Tap(popup->property("nextButton").value<QQuickItem*>());
    EXPECT_EQ(ShownBy(popup), 3);
    EXPECT_EQ(ControlsOf(popup), "..o back");
    Wheel wheel(StartedGame::Window());
    for (const auto& [angle, page] : {std::pair(120, 2), {-120, 3}}) {
        wheel.Turn({540, 700}, {0, angle});
        StepFor(0.5);
        EXPECT_EQ(ShownBy(popup), page);
    }
    // Pages were shown more than once, yet each id is listed once.
    EXPECT_THAT(OfferHelper::GetSeenOffers(), ElementsAre(1, 2, 3));
}

TEST_F(OfferTest, OpensOnceAfterTwoLosses)
{
    Server.Plan({.Path = "/api/v1/server/config", .Body = R"({"items": {"feature.offer": "1"}})"});
    ResultOf(RemoteConfig::Load());
    const auto lose = [] {
        ShopMenu::Open(false);
        MatchResultData match{.IsPlayerA = true};
        match.Result.BattleResultDto.ResultType = BattleEngine::BattleResultType::PlayerBWins;
        LandingChain::ReturnFromBattle(false, match);
        StepFor(1);
    };
    // There is no offer yet at the first loss, so nothing can open.
    lose();
    EXPECT_FALSE(Popup<OfferPopup>());
    AddThree();
    lose();
    ASSERT_TRUE(Popup<OfferPopup>());
    Popup<OfferPopup>()->Close();
    StepFor(1);
    EXPECT_FALSE(Popup<OfferPopup>());
}

TEST_F(OfferTest, StaysWhileOthersEndAndLeavesRoomForTheChest)
{
    AddThree();
    const OfferPopup* const popup = OfferPopup::Open();
    Drag({-400, 0}, true);
    End(1);
    // The page before the shown one is gone, which moves the others up. Every frame is checked,
    // the one before the first step included, so that not even a short jump goes unnoticed.
    for (int frame = 0; frame < 10; ++frame) {
        EXPECT_EQ(ShownBy(popup), 2) << frame;
        Frames::Step(0.05);
    }
    EXPECT_EQ(ControlsOf(popup), "o. on");

    const OfferItemView* const page = PagesOf(popup).front();
    // Puts offer 2 into its last chance. The same page has to change over in place, and the half
    // second keeps the clock at 07:00:00.
    m_Offers[1]->OfferEndTime = m_Player->ServerTime();
    m_Offers[1]->LastChanceEndTime = m_Player->ServerTime() + 7h + 500ms;
    PassASecond();
    EXPECT_TRUE(page->property("isLastChance").toBool());
    EXPECT_EQ(page->property("time"), "07:00:00");

    End(2);
    EXPECT_EQ(ShownBy(popup), 3);
    EXPECT_EQ(ControlsOf(popup), "");
    EXPECT_THAT(OfferHelper::GetSeenOffers(), ElementsAre(1, 2, 3));
    // With no time remaining the chest is full, and with HadForceOpen reset it may open by itself
    // once the last offer has closed the popup.
    m_Player->Economy->IdleReward->RemainingTicks = {};
    IdleRewardPopup::HadForceOpen = false;
    End(3);
    EXPECT_FALSE(Popup<OfferPopup>());
    EXPECT_TRUE(Popup<IdleRewardPopup>());
    UIManager::Instance()->ClearPopupStack();

    AddThree();
    OfferPopup::Open()->Close();
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0) << "the chest is full since then";
    // Allows the chest to open again, so that only the open shop can hold it back.
    IdleRewardPopup::HadForceOpen = false;
    ShopMenu::Open(false);
    OfferPopup::Open()->Close();
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0) << "it stands at home";
}

}
