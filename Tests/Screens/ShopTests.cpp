/*
 * Checks the shop menu with offers that the tests put straight into the player's economy. AddShop
 * has to run before the menu is opened, as it registers the template. The shop takes up new offers
 * when it is opened, so tests reopen it after adding some; while it stays open, the tick of each
 * second removes those that have ended.
 */
#include "App.h"
#include "Offers/OfferItemView.h"
#include "Offers/ShopMenu.h"
#include "PictureTest.h"
#include "PlayerTest.h"

using namespace testing;
using namespace std::chrono_literals;

namespace OlvexApp {

/// With plain tiles.
static void AddShop()
{
    GlobalData& data = GlobalData::Get();
    data.OfferSettings = "OfferSettings.json";
    data.Templates.MenuTemplates.push_back("qrc:/qt/qml/Olvex/Screens/ShopMenuTemplate.qml");
}

// The offer ends `left` after the server's present time, so a negative value makes one that is
// already over. The returned pointer shares the offer with the economy, and a test can still
// change its end.
static std::shared_ptr<OfferModel> AddOffer(int id, TimeSpan left)
{
    const auto player = UserProfile::Current();
    auto offer = std::make_shared<OfferModel>();
    offer->Id = id;
    offer->Name = QStringLiteral("پیشنهاد %1").arg(id);
    offer->Type = EOfferType::SpecialOffer;
    offer->OfferUiId = 1;
    offer->LastChanceEndTime = player->ServerTime() + left;
    player->Economy->Offers.push_back(offer);
    return offer;
}

class ShopTest : public PlayerTest
{
protected:
    ShopTest() { AddShop(); }

    /// From the top.
    static std::vector<int> Shown()
    {
        std::vector<int> ids;
        // The cast is unchecked and relies on offersRoot having nothing but offer tiles as
        // children.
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
        // Two changes give three texts: welcome, again, again without an offer, and welcome,
        // offer, again with one.
        for (int i = 0; i < 2; ++i) {
            shop->OnBannerAnimationEvent("BannerTextExited");
            texts << shop->property("bannerText").toString();
        }
        return texts;
    };
    const QString welcome = Translate("shop_banner_welcome"), again = Translate("shop_banner_again");
    EXPECT_THAT(texts(), ElementsAre(welcome, again, again));
    AddOffer(1, 1h);
    Reopen();
    EXPECT_THAT(texts(), ElementsAre(welcome, Translate("shop_banner_offer"), again));
}

TEST_F(ShopTest, ShowsTheOffersOfEachVisit)
{
    ShopMenu* const shop = ShopMenu::Open(false);
    EXPECT_FALSE(IsShown("offersHeader"));
    const auto first = AddOffer(1, 2h);
    EXPECT_FALSE(IsShown("offersHeader")) << "nothing changes while the player looks at it";
    Reopen();
    EXPECT_TRUE(IsShown("offersHeader"));

    const auto second = AddOffer(2, 1h), third = AddOffer(3, 3h);
    // Neither of these two may appear: offer 4 ended a second ago, and offer 5 has another
    // OfferUiId than the rest.
    AddOffer(4, -1s);
    AddOffer(5, 1h)->OfferUiId = 2;
    // The tiles are ordered by the time left: 1, 2 and 3 hours give 2, 1, 3. The second visit
    // shows that tiles aren't added twice.
    for (int visit = 0; visit < 2; ++visit) {
        Reopen();
        EXPECT_THAT(Shown(), ElementsAre(2, 1, 3));
    }

    ScrollView* const list = shop->GetScrollView();
    Frames::Step(0);
    StartedGame::Window().grabWindow();
    // 0 is the end of the content, so a position below it must be held there.
    list->SetVerticalPosition(-0.3);
    EXPECT_EQ(list->VerticalPosition(), 0) << "the list ends where its content ends";
    shop->ScrollToGemPacks();
    for (int i = 0; i < 5; ++i) Frames::Step(0.25);
    EXPECT_EQ(list->VerticalPosition(), 1);

    // Ends the offers one by one from the top. The header must stay until the last is gone.
    for (const auto& offer : {second, first, third}) {
        EXPECT_TRUE(IsShown("offersHeader"));
        offer->LastChanceEndTime = m_Player->ServerTime();
        App::OnEachSecond.RaiseEach(1);
    }
    EXPECT_FALSE(IsShown("offersHeader"));
    EXPECT_THAT(Shown(), IsEmpty());
}

TEST_P(PictureTest, Shop)
{
    AddShop();
    OpenHome();
    AddOffer(1, 1h);
    AddOffer(2, 2h);
    AddOffer(3, 3h);
    const ShopMenu* const shop = ShopMenu::Open(false);
    Take("shop");
    shop->GetScrollView()->SetVerticalPosition(0);
    Take("shop-end");
}

}
