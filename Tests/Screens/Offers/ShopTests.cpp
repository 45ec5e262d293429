/*
 * Checks the texts of the shop's banner, the titles over its lists and its offers. New offers
 * appear with the next visit, so the tests change the player's data and then call Reopen before
 * they look. Offers that end, however, leave the open shop on the tick of PassASecond.
 */
#include "Offers/OfferItemView.h"
#include "Offers/ShopMenu.h"
#include "PlayerTest.h"
#include "SampleOffers.h"
#include "Texts/RtlText.h"

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

class ShopTest : public PlayerTest
{
protected:
    static std::shared_ptr<OfferModel> Add(int id, TimeSpan left)
    {
        OfferModel offer = SampleOffer(id, EOfferType::SpecialOffer, left);
        // Leaves no last chance, so an offer with a negative time left is already over.
        offer.LastChanceEndTime = offer.OfferEndTime;
        return AddOffer(offer);
    }

    /// The ids of the offers on the screen, from the top.
    static std::vector<int> Shown()
    {
        std::vector<int> ids;
        // The cast is unchecked, so offersRoot may hold nothing but offer views.
        for (const QQuickItem* const tile : Find("offersRoot")->childItems())
            ids.push_back(static_cast<const OfferItemView*>(tile)->Data()->Id);
        return ids;
    }
    static void Reopen()
    {
        UIManager::Instance()->SetMenu("HomeMenu", false);
        ShopMenu::Open(false);
    }
};

TEST_F(ShopTest, LetsTheTextsOfItsBannerTakeTurns)
{
    ShopMenu* const shop = ShopMenu::Open(false);
    const auto texts = [shop] {
        QStringList texts(shop->property("bannerText").toString());
        // Sends the event that ends a text by hand instead of waiting for the animation. Two
        // events make three texts with the one at the start.
        for (int i = 0; i < 2; ++i) {
            shop->OnBannerAnimationEvent("BannerTextExited");
            texts << shop->property("bannerText").toString();
        }
        return texts;
    };
    const QString welcome = Translate("shop_banner_welcome"), again = Translate("shop_banner_again");
    // Without an offer the second text is already the one that then stays. With an offer, the
    // offer's text comes in between.
    EXPECT_THAT(texts(), ElementsAre(welcome, again, again));
    Add(1, 1h);
    Reopen();
    EXPECT_THAT(texts(), ElementsAre(welcome, Translate("shop_banner_offer"), again));
}

TEST_F(ShopTest, HasNoTitlesOverNothing)
{
    const auto isThere = [](const char* title) {
        const auto texts = ShopMenu::Instance()->findChildren<RtlText*>();
        return std::ranges::any_of(texts, [=](const RtlText* text) {
            return text->isVisible() && text->OriginalText() == Translate(title);
        });
    };
    ShopMenu::Open(false);
    for (const bool isStocked : {true, false}) {
        StepFor(0.5);
        // Lays out the lists.
        StartedGame::Window().grabWindow();
        for (const char* const title : {"lbl_gem_packs", "lbl_daily_gifts"})
            EXPECT_EQ(isThere(title), isStocked) << title;
        // Empties the lists for the second round, which expects both titles to be gone.
        m_Player->Economy->CardSets.clear();
        m_Player->Economy->DailyRewards->Offers.clear();
        Reopen();
    }
}

TEST_F(ShopTest, ShowsTheOffersOfEachVisit)
{
    ShopMenu* const shop = ShopMenu::Open(false);
    EXPECT_FALSE(IsShown("offersHeader"));
    const auto first = Add(1, 2h);
    EXPECT_FALSE(IsShown("offersHeader")) << "nothing changes while the player looks at it";
    Reopen();
    EXPECT_TRUE(IsShown("offersHeader"));

    // With 1, 2 and 3 hours left the order is 2, 1, 3. Offer 4 ended a second ago and is left out.
    const auto second = Add(2, 1h), third = Add(3, 3h);
    Add(4, -1s);
    // None of the sample offers has this look, and the offer has to be shown all the same.
    third->OfferUiId = 99;
    // The second visit would reveal tiles left over from the first.
    for (int visit = 0; visit < 2; ++visit) {
        Reopen();
        EXPECT_THAT(Shown(), ElementsAre(2, 1, 3));
    }

    ScrollView* const list = shop->GetScrollView();
    Frames::Step(0);
    StartedGame::Window().grabWindow();
    list->SetVerticalPosition(-0.3);
    EXPECT_EQ(list->VerticalPosition(), 0) << "the list ends where its content ends";
    shop->ScrollToGemPacks();
    // The list scrolls over time, and these steps give it 1.25 seconds to reach the top, which is
    // position 1.
    for (int i = 0; i < 5; ++i) Frames::Step(0.25);
    EXPECT_EQ(list->VerticalPosition(), 1);

    // The header has to stay until the last of the three has ended, without a new visit.
    for (const auto& offer : {second, first, third}) {
        EXPECT_TRUE(IsShown("offersHeader"));
        offer->LastChanceEndTime = m_Player->ServerTime();
        PassASecond();
    }
    EXPECT_FALSE(IsShown("offersHeader"));
    EXPECT_THAT(Shown(), IsEmpty());
}

}
