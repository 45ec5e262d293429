/*
 * Takes pictures of the rewards page: as it opens by itself after the start, while it pays its
 * first reward, with a long list and with a single claimed pack. It also measures that the wallet
 * looks equally bright with the page and without it. The later pages are made by hand in MakePage
 * and opened directly.
 */
#include "Economy/EconomyBar.h"
#include "PictureTest.h"
#include "Progression/Pages/RewardsPagePopup.h"
#include "SceneSearch.h"

namespace OlvexApp {

/// Rewards of these types, the first ones claimed.
static std::shared_ptr<RewardsPageDTO> MakePage(const std::vector<ERewardType>& types, int claimed)
{
    const auto page = std::make_shared<RewardsPageDTO>();
    page->Title = LongTitle;
    for (const ERewardType type : types) {
        const auto item = page->Items.emplace_back(std::make_shared<RewardsPageDTO::RewardItem>());
        item->Id = int(page->Items.size());
        item->Type = type;
        item->Amount = type == ERewardType::SingleCard ? 1 : 300;
        item->Payload =
            RawJson(type == ERewardType::CardPack ? R"({"cardSetId":"4"})" : R"({"cardId":"96"})");
        // Ids start at 1, because the size is read after the item was added. With 7 claimed out of
        // ten, ids 1 to 7 are claimed and 8 to 10 are open.
        item->Claimed = item->Id <= claimed;
    }
    return page;
}

/// From 0 to 255.
static int BrightnessOfWallet()
{
    const EconomyBar* const bar = EconomyBar::Instance();
    const QRect place = bar->mapRectToScene(bar->boundingRect()).toRect();
    const QImage picture = StartedGame::Window().grabWindow().copy(place);
    // Shrinking the bar to a single pixel averages its colours. The value is the largest of that
    // pixel's red, green and blue.
    return picture.scaled(1, 1, Qt::IgnoreAspectRatio, Qt::SmoothTransformation).pixelColor(0, 0).value();
}

TEST_P(PictureTest, RewardPages)
{
    using enum ERewardType;
    Server.ForgetPlans();
    OpenHome();
    WaitUntil([] { return UIManager::Instance()->IsPopupOpen<RewardsPagePopup>(); });
    Draw("page-comes", 0.2);
    Take("page");
    auto* const popup = UIManager::Instance()->GetPopup<RewardsPagePopup>();
    FindComponent<RewardView>(popup)->property("button").value<BaseButton*>()->Press();
    for (int moment = 0; moment < 12; ++moment)
        Draw(QStringLiteral("page-pays-%1").arg(moment, 2, 10, QChar('0')), 0.05);
    Draw("page-paid", 3);
    // Measured before the popups are cleared and compared with the bare bar afterwards. A page
    // that dims the wallet by more than 2 of 255 fails the test.
    const int brightness = BrightnessOfWallet();
    UIManager::Instance()->ClearPopupStack();
    StepFor(0.5);
    EXPECT_NEAR(BrightnessOfWallet(), brightness, 2) << "gold flies there";

    (void)RewardsPagePopup::Open(
        MakePage({Gold, Gem, TokenA, Instant, CardPack, TokenB, TokenC, SingleCard, Gold, CardPack}, 7));
    Take("page-long");
    UIManager::Instance()->ClearPopupStack();
    (void)RewardsPagePopup::Open(MakePage({CardPack}, 1));
    Take("page-empty");
}

}
