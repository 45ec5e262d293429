/*
 * Takes the pictures of the shop, of the home screen with offers and of the offer popup. The
 * offers are pushed as messages of the server and so keep the picture paths that AddOffer would
 * clear. Popup and shop are then pictured twice, first while the offers run and then in their last
 * chance.
 */
#include "Offers/OfferHelper.h"
#include "Offers/OfferPopup.h"
#include "Offers/ShopMenu.h"
#include "PictureTest.h"
#include "SampleOffers.h"

using namespace std::chrono_literals;

namespace OlvexApp {

TEST_P(PictureTest, Shop)
{
    OpenHome();
    const ShopMenu* const shop = ShopMenu::Open(false);
    Take("shop");
    shop->GetScrollView()->SetVerticalPosition(0);
    Take("shop-end");
}

TEST_P(PictureTest, Offers)
{
    OpenHome();
    using enum EOfferType;
    const std::pair<EOfferType, TimeSpan> offers[]{
        {StarterPack, 3h + 33min + 33s}, {ArenaOffer, 50h}, {SpecialOffer, 24h}};
    for (int id = 0; const auto& [type, left] : offers) {
        OfferModel offer = SampleOffer(++id, type, left);
        if (type == ArenaOffer) offer.Name = LongTitle;
        Server.Push("/ws", "Offer_NewOfferAssigned",
                    "[{\"AssignedOffer\":" + JsonHelper::SerializeUTF8(offer) + "}]");
    }
    // The messages arrive later, so all three offers have to be there before the tick and the
    // first picture.
    WaitUntil([] { return OfferHelper::GetSortedOffers(true).size() == 3; });
    PassASecond();
    // With the buttons of both contests, the home screen's column of buttons is at its longest.
    for (const char* const button : {"olvexShowButton", "promotionButton"}) SetActive(Find(button), true);
    Take("home-offer");
    for (const char* const phase : {"", "-last-chance"}) {
        OfferPopup* const popup = OfferPopup::Open();
        Draw(QStringLiteral("offer-comes%1").arg(phase), 0.2);
        // Follows the time left, 3.5, 24 and 50 hours, and not the order in which the offers were
        // pushed.
        for (const char* const kind : {"starter", "special", "arena"}) {
            Take(QStringLiteral("offer-%1%2").arg(kind, phase));
            popup->property("nextButton").value<BaseButton*>()->Press();
        }
        UIManager::Instance()->ClearPopupStack();

        const ShopMenu* const shop = ShopMenu::Open(false);
        Draw("shop-with-offers");
        for (const double place : {0.3, 0.0}) {
            shop->GetScrollView()->SetVerticalPosition(place);
            Take(QStringLiteral("shop-offers-%1%2").arg(place).arg(phase));
        }
        UIManager::Instance()->SetMenu("HomeMenu", false);
        // Only the first end is moved to now. The last chance still ends two hours after the old
        // end, so the starter offer has about five and a half hours left in the second round.
        for (const auto& offer : UserProfile::Current()->Economy->Offers)
            offer->OfferEndTime = UserSession::Current()->ServerTime();
    }
}

}
