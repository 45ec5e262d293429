/*
 * Plays through the rewards page as a player would, against a server whose pages each test
 * chooses. Return empties the old pages, gives the new ones and logs in again; opening the home
 * menu then brings up the page, which Page waits for. Reward finds a single entry to tap or to ask
 * for its state. The tests cover the order of pages, when a page closes or comes back, and that
 * claims reach the server even if the popups are gone.
 */
#include "LogLines.h"
#include "Networking/RestAPI/RewardsPage.h"
#include "Progression/Claims/InstantRewardPopup.h"
#include "Progression/Claims/SingleCardRewardPopup.h"
#include "Progression/Idle/IdleRewardPopup.h"
#include "Progression/Pages/RewardsPagePopup.h"
#include "ThumbTest.h"

using namespace testing;

namespace OlvexApp {

using RewardItem = RewardsPageDTO::RewardItem;

class RewardsPageTest : public ThumbTest
{
protected:
    static std::shared_ptr<RewardItem> Gold(bool isClaimed = false)
    {
        return std::make_shared<RewardItem>(
            RewardItem{.Type = ERewardType::Gold, .Amount = 10, .Claimed = isClaimed});
    }
    static std::shared_ptr<RewardItem> Card(int id)
    {
        return std::make_shared<RewardItem>(
            RewardItem{.Type = ERewardType::SingleCard,
                       .Amount = 1,
                       .Payload = RawJson("{\"cardId\":\"" + QByteArray::number(id) + "\"}")});
    }

    /// The player logs in again, and has only these pages.
    void Return(const std::vector<RewardsPageDTO>& pages)
    {
        Server.ForgetPlans();
        // Claims whatever the player still has, so that afterwards no old page stands beside the
        // given ones. The claims have to come before Give, or they would take the new rewards too.
        for (const auto& page : ResultOf(RestAPI::RewardsPage::Info()))
            for (const auto& item : page->Items) ResultOf(RestAPI::RewardsPage::Claim(page->Id, item->Id));
        Server.Give({.UserId = m_Player->Id(), .RewardPages = pages});
        Login();
    }
    void Login()
    {
        UserSession::SetCurrent(nullptr);
        LogIn();
    }

    // Fails to return before a page is open, so some tests call it just to wait. The extra half
    // second lets the page settle before it is tapped.
    static RewardsPagePopup* Page()
    {
        WaitUntil([] { return Popup<RewardsPagePopup>(); });
        StepFor(0.5);
        return Popup<RewardsPagePopup>();
    }
    // The index counts the children of rewardsRoot from 0 and must be in range. The result is null
    // if that child is no RewardView.
    static RewardView* Reward(const RewardsPagePopup* page, int index)
    {
        const auto* const root = page->property("rewardsRoot").value<QQuickItem*>();
        return qobject_cast<RewardView*>(root->childItems().at(index));
    }
    void TakeCard()
    {
        WaitUntil([] { return Popup<SingleCardRewardPopup>(); });
        StepFor(1);
        Tap(Popup<SingleCardRewardPopup>());
    }
};

TEST_F(RewardsPageTest, GivesANewcomerTheFirstPresents)
{
    Server.ForgetPlans();
    Login();
    Open("HomeMenu");
    RewardsPagePopup* const page = Page();
    const QQuickItem* const close = Part(page, "CloseButton");
    Tap(Reward(page, 0));
    // The argument is the number of popups that may still be open. Here it is 1, the page itself,
    // which stays until its last reward is claimed.
    ExpectEqualWallets(1);

    Tap(Reward(page, 1));
    Tap(Part(Popup<InstantRewardPopup>(), "ClaimButton"));
    ExpectEqualWallets(1);
    // Two of three rewards are paid, and the page can't be closed yet. The button appears after
    // the third.
    EXPECT_FALSE(close->isVisible());

    Tap(Reward(page, 2));
    TakeCard();
    WaitUntil([=] { return close->isVisible(); });
    ExpectEqualWallets();
    EXPECT_TRUE(std::ranges::count(m_Player->Library(), 96, &DigitalCard::Id));

    // A new login reads the pages from the server again, which proves that the claims were stored
    // there and not just shown.
    Login();
    EXPECT_THAT(m_Player->Economy->RewardsPages, IsEmpty());
}

TEST_F(RewardsPageTest, ShowsOnePageAfterTheOtherAndThenWhatElseIsNew)
{
    Return({{.Source = ERewardSource::TrophyRoad, .Title = "road", .Items = {Gold()}},
            {.Source = ERewardSource::Offer, .Title = "first offer", .Items = {Gold()}},
            {.Source = ERewardSource::Offer, .Title = "second offer", .Items = {Gold()}},
            {.Source = ERewardSource::Offer, .Title = "nothing left", .Items = {Gold(true)}}});
    // Turns the list around, so that its order alone can't give the expected one. If the pages
    // came as given, it now begins with the page that has nothing left, followed by the second
    // offer and the first.
    std::ranges::reverse(m_Player->Economy->RewardsPages);
    // Makes the idle reward due as well, so the loop can check that its popup holds back until the
    // last page is done. HadForceOpen is static and may still be set by an earlier test.
    m_Player->Economy->IdleReward->RemainingTicks = {};
    IdleRewardPopup::HadForceOpen = false;
    Open("HomeMenu");
    for (const char* const title : {"first offer", "second offer", "road"}) {
        const RewardsPagePopup* const page = Page();
        EXPECT_EQ(page->property("title"), title);
        EXPECT_FALSE(Popup<IdleRewardPopup>());
        Tap(Reward(page, 0));
        // Tap has already stepped 0.6, so the page must still be there about 1.9 seconds after the
        // touch and gone about 2.1 seconds after it. The check by pointer also accepts that the
        // next page is open by then.
        StepFor(1.3);
        EXPECT_EQ(Popup<RewardsPagePopup>(), page);
        StepFor(0.2);
        EXPECT_NE(Popup<RewardsPagePopup>(), page);
    }
    EXPECT_TRUE(Popup<IdleRewardPopup>());
}

TEST_F(RewardsPageTest, OpensWhereSomethingIsLeftAndPaysOneRewardAtATime)
{
    RewardsPageDTO given;
    // Entries 0 to 6 are claimed gold, 7 is the card, and 8 and 9 are open gold. The card is
    // therefore the first one left, and the page has to scroll to it.
    for (int i = 0; i < 10; ++i) given.Items.push_back(i == 7 ? Card(96) : Gold(i < 7));
    Return({given});
    Open("HomeMenu");
    const RewardsPagePopup* const page = Page();
    const auto* const list = page->property("rewardsScroll").value<ScrollView*>();
    RewardView* const card = Reward(page, 7);
    StepFor(0.7);
    // The card's rectangle is made one pixel smaller on each side, so that rounding while
    // scrolling doesn't fail the test.
    EXPECT_TRUE(list->mapRectToScene(list->boundingRect())
                    .contains(card->mapRectToScene(card->boundingRect()).adjusted(1, 1, -1, -1)));

    Tap(card);
    for (const int other : {8, 9}) {
        auto* const button = Reward(page, other)->property("button").value<BaseButton*>();
        // Pressed directly and not tapped, because the popup of the card lies above the page.
        button->Press();
        EXPECT_TRUE(Reward(page, other)->IsClaimable()) << "the card is still being looked at";
    }
    TakeCard();
    WaitUntil([=] { return card->IsClaiming(); });
    for (const int other : {8, 9}) Reward(page, other)->property("button").value<BaseButton*>()->Press();
    // Seven were claimed from the start, and the card and the two presses make ten. No time passes
    // after the presses, so the text must count them at once.
    EXPECT_EQ(page->property("claimCountText"), "10/10");
}

TEST_F(RewardsPageTest, OpensAsHighAsItStays)
{
    const auto given = std::make_shared<RewardsPageDTO>();
    given->Items = {Gold(), Gold(), Gold()};
    (void)RewardsPagePopup::Open(given);
    const auto* const list = Popup<RewardsPagePopup>()->property("rewardsScroll").value<ScrollView*>();
    // Collects the height in each of ten frames that shows the list. A size of 1 means that the
    // height never changed, and also that the list was visible at least once.
    std::set<double> heights;
    for (int frame = 0; frame < 10; ++frame) {
        Frames::Step(0.05);
        StartedGame::Window().grabWindow();
        if (list->isVisible()) heights.insert(list->height());
    }
    EXPECT_THAT(heights, SizeIs(1));
}

TEST_F(RewardsPageTest, PaysAlsoWhenItWasClearedAway)
{
    Return({{.Items = {Card(96), Gold()}}});
    Open("HomeMenu");
    Tap(Reward(Page(), 0));
    WaitUntil([] { return Popup<SingleCardRewardPopup>(); });
    UIManager::Instance()->ClearPopupStack();
    // The card popup was cleared and never tapped, yet the card must arrive, and exactly once.
    WaitUntil([&] { return std::ranges::count(m_Player->Library(), 96, &DigitalCard::Id) == 1; });
    StepFor(2);
    EXPECT_FALSE(Popup<RewardsPagePopup>());

    Login();
    Open("HomeMenu");
    // The server has stored the card as claimed and the gold as open, so the page returns with
    // just the gold left to take.
    EXPECT_TRUE(Reward(Page(), 0)->IsClaimed());
    EXPECT_TRUE(Reward(Page(), 1)->IsClaimable());
}

TEST_F(RewardsPageTest, WaitsForThePlayerWhoLooksAtTheShopFirst)
{
    Return({{.Items = {Gold()}}});
    Open("HomeMenu");
    Page();
    EconomyBar::Instance()->OpenShop();
    StepFor(1);
    EXPECT_FALSE(Popup<RewardsPagePopup>());
    // Going back to the home menu must bring the page up again, since its reward wasn't claimed.
    UIManager::Instance()->CurrentMenu()->BackPressed();
    Tap(Reward(Page(), 0));
    StepFor(3);
    EXPECT_FALSE(Popup<RewardsPagePopup>());
    UIManager::Instance()->SetMenu("ShopMenu", false);
    UIManager::Instance()->SetMenu("HomeMenu", false);
    StepFor(1);
    EXPECT_FALSE(Popup<RewardsPagePopup>()) << "nothing is left";
}

TEST_F(RewardsPageTest, OpensAtTheNextLandingThoughItWasGrantedWithoutALine)
{
    Return({});
    Open("HomeMenu");
    StepFor(1);
    // The order matters: the hub is silenced first, so that the grant isn't announced, and then
    // the clients are dropped. The pages must reach the profile all the same, which the wait below
    // checks.
    Server.SilenceHub("/ws");
    Server.Give({.UserId = m_Player->Id(), .RewardPages = {{.Items = {Gold()}}}});
    Server.DropClients("/ws");
    WaitUntil([this] { return !m_Player->Economy->RewardsPages.empty(); });
    // Leaves the home menu and comes back, because a page opens on arriving there.
    UIManager::Instance()->SetMenu("ShopMenu", false);
    UIManager::Instance()->SetMenu("HomeMenu", false);
    EXPECT_TRUE(Reward(Page(), 0)->IsClaimable());
}

TEST_F(RewardsPageTest, ClosesAlsoWhenNobodyCanReadIt)
{
    // Three rewards that can't be shown properly: a type outside the enumeration, a card without a
    // payload, and a card with the unknown id 4711. Tapping them must still let the page close,
    // and the log must mention the last one.
    const auto unknown = std::make_shared<RewardItem>(RewardItem{.Type = ERewardType(99), .Amount = 1});
    const auto nameless = std::make_shared<RewardItem>(RewardItem{.Type = ERewardType::SingleCard});
    Return({{.Items = {unknown, nameless, Card(4711)}}});
    Open("HomeMenu");
    const LogLines log;
    const RewardsPagePopup* const page = Page();
    for (const int reward : {0, 1, 2}) Tap(Reward(page, reward));
    StepFor(2);
    EXPECT_FALSE(Popup<RewardsPagePopup>());
    EXPECT_FALSE(log.Get().filter("4711").isEmpty());
}

}
