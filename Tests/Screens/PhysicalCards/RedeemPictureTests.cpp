/*
 * Takes pictures of the redeem page in three states and of the reveals for single cards and packs.
 * The reveals follow one path: a popup is opened with its cards, drawn up to a moment near the end
 * of its look, pictured and cleared away.
 */
#include "Bundles/AssetBundleDownloadManager.h"
#include "Bundles/AssetBundleDownloadProgressReporter.h"
#include "Cards/RoleCards.h"
#include "PhysicalCards/Redeem/RedeemPopup.h"
#include "PictureTest.h"
#include "Progression/Vip/VipRoadMenu.h"

namespace OlvexApp {

TEST_P(PictureTest, Redeem)
{
    OpenHome();
    // The number is set before the menu opens, so that the page starts with the code field. The
    // sign-up page is turned to by hand later.
    UserProfile::Current()->UserInfo.PhoneNumber = "09120000000";
    auto* const menu = VipRoadMenu::Open(false);
    Take("redeem-empty");
    const auto* const page = menu->property("redeemUI").value<QQuickItem*>();
    // The widest letters.
    page->property("redeemField").value<InputField*>()->SetText(QString(25, 'W'));
    Take("redeem-code");
    page->property("registerationSelector").value<PageSelector*>()->SetPage("SignUp");
    Take("redeem-signup");
}

TEST_P(PictureTest, Reveals)
{
    OpenHome();
    AssetBundleDownloadProgressReporter reporter;
    // The bundle has to be there before its rules are asked for names and before a look is loaded.
    ResultOf(reporter.HandleDownload({}));
    const auto rules = AssetBundleDownloadManager::Instance()->GetRedeemAssetBundle();
    std::map<QString, std::shared_ptr<const Card>> cards;
    // Cards that share an animation overwrite each other here, which leaves one card for each
    // name.
    for (const auto& [code, card] : UserProfile::Current()->Cards())
        if (dynamic_cast<const PlayerCard*>(card.get()))
            cards[rules->GetSingleCardAnimationName(*card)] = card;
    EXPECT_EQ(cards.size(), 5u);

    // The card has just shown its face.
    const auto draw = [&](const QString& name) {
        // A look with a length of 6 would be drawn up to 5.3.
        Draw("reveal-" + name, RedeemFeedbackAssets::Load(name)->Look.Length - 0.7);
        Take("reveal-" + name + "-rests");
        UIManager::Instance()->ClearPopupStack();
    };
    for (const auto& [name, card] : cards) {
        (void)RedeemPopup::Open(SingleCardRedeem{card});
        draw(name);
    }
    std::vector<std::shared_ptr<const Card>> inner;
    for (const auto& [code, card] : UserProfile::Current()->Cards())
        if (inner.size() < 9 && card->Rarity() == ECardRarity::Premium) inner.push_back(card);
    // The counts go down from 9 to 5 to 2, so resize just drops cards. In rising order it would
    // fill the gap with null pointers.
    for (const auto& [type, count] : {std::pair(EMultiRedeemSubType::League, 9),
                                      {EMultiRedeemSubType::Club, 5},
                                      {EMultiRedeemSubType::MagicTwin, 2}}) {
        inner.resize(std::size_t(count));
        const QString code = "X25P3401";
        (void)RedeemPopup::Open(MultiPackRedeem{.PackCard = std::make_shared<MultiCard>(code),
                                                .PackId = code,
                                                .SubType = type,
                                                .InnerCards = inner});
        draw(rules->GetMultiCardAnimationName(type));
    }
}

}
