/*
 * Leads the pack windows and the opening of a pack through chosen states and takes a named picture
 * of each. The popup stack is cleared between unrelated windows, so that none shows up in the next
 * picture. The order matters, since later pictures build on the popups and the profile that
 * earlier steps left.
 */
#include "Collection/Packs/CardSetInspectPopup.h"
#include "Collection/Packs/CardSetLockedPopup.h"
#include "Collection/Packs/CardSetOpeningPopup.h"
#include "Collection/Packs/CardSetPurchasePopup.h"
#include "PictureTest.h"
#include "Progression/LevelUpPopup.h"
#include "SceneSearch.h"

namespace OlvexApp {

TEST_P(PictureTest, CardPacks)
{
    OpenHome();
    const auto& packs = UserProfile::Current()->Economy->CardSets;
    CardSetLockedPopup::Open(4, false);
    Take("pack-locked");
    UIManager::Instance()->ClearPopupStack();
    CardSetInspectPopup::Open(2);
    Take("pack-cards");
    UIManager::Instance()->ClearPopupStack();
    auto* const purchase = CardSetPurchasePopup::Open(3, false);
    Take("pack-for-gold");
    // The information opens from the purchase window, so the stack isn't cleared before it.
    static_cast<BaseButton*>(FindByName(purchase, u"InfoButton"))->Press();
    Take("pack-info");
    UIManager::Instance()->ClearPopupStack();
    CardSetPurchasePopup::Open(3, true);
    Take("pack-for-gems");
    UIManager::Instance()->ClearPopupStack();
    (void)LevelUpPopup::Open(packs[3]->UnlockLevel);
    Draw("level-up");
    Take("level-up-packs");
    UIManager::Instance()->ClearPopupStack();
    (void)LevelUpPopup::Open(2);
    Take("level-up-without-packs");
    UIManager::Instance()->ClearPopupStack();
    // Index 1 is level 2, which was just drawn without packs. Filling it changes the profile, so
    // this has to come after that picture.
    for (int pack = 0; pack < 5; ++pack)
        UserProfile::Current()->Economy->LevelRoad->Levels[1]->CardSets.push_back(packs[pack]->Id);
    (void)LevelUpPopup::Open(2);
    Draw("level-up-many-packs", 4);
    Take("level-up-many-packs");
}

TEST_P(PictureTest, PackOpening)
{
    OpenHome();
    CardPacksClaimDTO result{.RefundedGold = 40,
                             .RefundedToken = 1,
                             .Experience = 80,
                             .CardsPerPack = 4,
                             .TokenType = EResourceType::TokenA};
    for (const int card : {2, 9, 19, 8}) result.Cards.push_back({card, card == 9, {}});
    // The answer is taken by reference and stays with the caller, who can still set its result
    // after the popup has opened.
    const auto open = [](const TaskSource<CardPacksClaimDTO>& answer) {
        UIManager::Instance()->ClearPopupStack();
        (void)CardSetOpeningPopup::OpenAsync(*UserProfile::Current()->Economy->CardSets[2], answer.GetTask());
        return UIManager::Instance()->GetPopup<CardSetOpeningPopup>();
    };
    // Loads the drawings, which would otherwise be missing in the first pictures.
    const TaskSource<CardPacksClaimDTO> known;
    // This answer is known before the popup opens, so the warm-up doesn't have to wait for it.
    known.SetResult(result);
    open(known);
    Draw("opening-falls");

    // Without a result the popup stays in its waiting state, which can then be drawn. The result
    // is set only after that picture.
    const TaskSource<CardPacksClaimDTO> answer;
    auto* const popup = open(answer);
    Draw("opening-falls", 0.25);
    Draw("opening-lands", 0.2);
    Draw("opening-tears", 0.35);
    Draw("opening-waits", 2);
    answer.SetResult(result);
    WaitUntil([=] { return popup->SkipButton()->isVisible(); });
    auto* const next = popup->property("nextCardButton").value<BaseButton*>();
    for (int card = 0; card < 4; ++card) {
        // The third and fourth cards get more time to rise and turn than the first two.
        Draw(QStringLiteral("opening-%1-rises").arg(card), card < 2 ? 0.15 : card < 3 ? 0.5 : 0.9);
        Draw(QStringLiteral("opening-%1-turns").arg(card), card < 2 ? 0.1 : 0.25);
        Draw(QStringLiteral("opening-%1").arg(card), 1.5);
        // The press after the fourth card leads on to the page with all cards.
        next->Press();
        Draw(QStringLiteral("opening-%1-leaves").arg(card), 0.1);
    }
    Take("opening-collection");
    popup->property("continueButton").value<BaseButton*>()->Press();
    Draw("opening-collection-leaves", 0.1);
}

}
