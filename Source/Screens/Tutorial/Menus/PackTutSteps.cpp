/*
 * Takes the player through buying and opening the tutorial's pack, and sets up the shop for it.
 * Each step gets its own pack from `TutorialPack`, so nothing bought here is passed on from one
 * step to the next. The claim step needs the purchase popup to be open already.
 */
#include "Tutorial/Menus/PackTutSteps.h"

#include "Collection/Packs/CardSetOpeningPopup.h"
#include "Collection/Packs/CardSetPurchasePopup.h"
#include "Collection/Packs/CardSetView.h"
#include "DeferredCall.h"
#include "FrameWait.h"
#include "Manager/UIManager.h"
#include "Offers/ShopMenu.h"
#include "SceneSearch.h"
#include "Tutorial/Overlay/TutorialUI.h"
#include "Tutorial/TutorialManager.h"

namespace OlvexApp {

void OpenCardPackPurchaseMenuTutStep::Play()
{
    // Overwrites whatever the scenario has set, since neither property has a choice to offer here.
    CardSetIndex = 0;
    PayByGem = false;
    CardSetDtoExtended pack = TutorialPack();
    // 0 is a real count and is shown as such; the default of -1 leaves the pack's field as it is.
    if (OwnedCards >= 0) pack.TutorialOverride->OwnedCards = OwnedCards;
    if (TotalCards >= 0) pack.TutorialOverride->TotalCards = TotalCards;
    RemoveHandlersWithin(
        &Need(CardSetPurchasePopup::Open(std::make_shared<CardSetDtoExtended>(pack), PayByGem)));
    Completed = true;
}

void WaitForCardPackPurchaseClaimTutStep::Play()
{
    PayByGem = false;
    CardSetPurchasePopup* const popup = &Need(UIManager::Instance()->GetPopup<CardSetPurchasePopup>());
    BaseButton& button = RemoveHandlers(*popup->PurchaseByTokenButton());
    constexpr double farewell = 2;
    const auto close = [popup] { popup->Close(); };
    // The tap itself completes the step, so the next step can begin while the popup stays open for
    // 2 more seconds.
    const auto closeSoon = [=](BaseButton*) { DeferredCall::Delayed(popup, farewell, {popup, close}); };
    if (CloseOnClick) button.OnClick.Add({popup, closeSoon});
    WaitForClickOn(button);
}

/// An answer that is there already.
static Task<CardPacksClaimDTO> Known(CardPacksClaimDTO result) { co_return result; }

Task<> OpenCardPackClaimResultTutStep::OpenPack()
{
    CardSetDtoExtended pack = TutorialPack();
    CardPacksClaimDTO result;
    result.Experience = Experience;
    result.CardsPerPack = int(Cards.size());
    for (const int card : Cards) {
        pack.CardsOwnershipStatus[CatalogueCard(card)->Id] = false;
        result.Cards.emplace_back().CardId = card;
    }
    // The popup is fetched right after this call, so `OpenAsync` must have put it up before it
    // first waits. Its task is kept and awaited further down, once the highlight is cleared.
    const Task<> end = CardSetOpeningPopup::OpenAsync(std::move(pack), Known(std::move(result)));
    const auto& popup = Need(UIManager::Instance()->GetPopup<CardSetOpeningPopup>());
    if (DisableSkipButton) popup.SkipButton()->setScale(0);
    // The coach's darkness stays until the pack's night has fallen. Otherwise the screen would flash up.
    co_await FrameSeconds(0.15);
    Context().TutorialUI->Highlighter->ClearAll();
    co_await end;
    BlockAllInteraction();
}

// The shop

void OpenShopMenuTutStep::Act()
{
    ShopMenu& shop = Need(ShopMenu::Open(IsAnimated()));
    shop.GetScrollView()->SetVertical(false);
    CardSetView& shelf = Need(FindComponent<CardSetView>(&shop));
    shelf.DisableScroll = true;
    shelf.SetHorizontal(false);
}

void WaitForShopCardPackClickTutStep::Play()
{
    const CardSetView& shelf = Need(FindComponent<CardSetView>(&ShopMenuInstance()));
    // Places count on across tiers: 4 is the middle place of the second tier. An index beyond the
    // shelf gives null and throws.
    WaitForClickOn(RemoveHandlers(Need(shelf.CardSetItemViews().value(CardSetIndex))));
}

}
