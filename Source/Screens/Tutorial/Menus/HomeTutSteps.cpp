/*
 * Runs the tutorial's steps on the home screen, its popups and the navigation bar. Steps that
 * finish at once work in `Act`; the others override `Play`, attach a callback to a button, popup
 * or delay, and end when it sets `Completed`. Most look up their objects through
 * `HomeMenuInstance` or `Nav`, which throw if the object isn't there, so the home menu must be the
 * current one by then. Setup adds the tutorial's pack, and a later step looks for that pack by
 * name.
 */
#include "Tutorial/Menus/HomeTutSteps.h"

#include "AppFlow/NewUserPopup.h"
#include "Badges/Badge.h"
#include "Badges/FriendlyMatchBadge.h"
#include "Cards/PackFace.h"
#include "DeferredCall.h"
#include "Home/BurgerMenuButton.h"
#include "Home/HomeMenu.h"
#include "Matchmaking/MatchMakingMenu.h"
#include "Offers/OfferHomeButton.h"
#include "Progression/Idle/IdleRewardIndicator.h"
#include "Progression/Idle/IdleRewardPopup.h"
#include "Scene.h"
#include "SceneSearch.h"
#include "Tutorial/Overlay/TutorialUI.h"
#include "Tutorial/TutorialManager.h"
#include "Widgets/NavigationBar.h"

namespace OlvexApp {

// The animation can be turned off by the step itself or by a scenario that is skipping to a
// checkpoint.
void OpenHomeMenuTutStep::Act() { HomeMenu::Open(!SkipAnimation && IsAnimated()); }

void SetupMenuForTutorialMenuTutStep::Act()
{
    HomeMenu& home = HomeMenuInstance();
    ShowTutorialCardSet(home);
    Nav().InTutorial = true;

    // The draft button is touched for beginners alone, while the lottery button gets a value
    // either way. Without `Beginner`, the draft button keeps the state it had.
    if (Beginner) TutorialUI::ScaleHideUI(home.DraftEventButton(), true);
    TutorialUI::ScaleHideUI(FindComponent<OfferHomeButton>(&home), true);
    TutorialUI::ScaleHideUI(home.LotteryButton(), Beginner);

    using enum WaitForButtonClickMenuTutStep::NavButtonType;
    // The enum's numeric values are the positions in the bar, for example `Gallery` is 3.
    // Reordering the enum would pick other tabs.
    const auto tab = [](auto type) { return &Need(Nav().Buttons().value(int(type))); };
    // The casts give all entries the type `QQuickItem*`, without which the braced list has no
    // single element type.
    for (QQuickItem* const object :
         {FindByName(&home, u"ProgressGroup"), FindByName(&home, u"Feedback"),
          FindByName(&home, u"LevelBadge"), FindByName(&home, u"VipBadge"),
          FindByName(home.AgeButton(), u"Badge"), FindComponent<BurgerMenuButton>(&home)->Badge(),
          static_cast<QQuickItem*>(FindComponent<Badge>(tab(Deck))),
          static_cast<QQuickItem*>(FindComponent<Badge>(tab(Gallery))),
          static_cast<QQuickItem*>(FindComponent<FriendlyMatchBadge>(tab(Home)))})
        TutorialUI::AlphaHideUI(object, Beginner);
}

void SetupMenuForTutorialMenuTutStep::ShowTutorialCardSet(HomeMenu& home)
{
    QQuickItem* const shelf = &Need(FindByName(&home, u"CardSetShelf"));
    // The pack becomes a sibling of the shelf, not its child, so that it doesn't vanish when the
    // shelf is switched off below.
    QQuickItem* const pack =
        Instantiate(QUrl("qrc:/qt/qml/Olvex/Screens/TutorialCardSet.qml"), shelf->parentItem());
    const CardSetDtoExtended data = TutorialPack();
    // These names must match properties in the QML file. `setProperty` doesn't throw on an unknown
    // name, it merely adds a dynamic property.
    pack->setProperty("shelf", QVariant::fromValue(shelf));
    pack->setProperty("pack", QVariant::fromValue(PackFace::Of(data)));
    pack->setProperty("price", data.TutorialOverride->GoldCost);
    SetActive(shelf, false);
}

void RestoreNormalNavBarMenuTutStep::Act() { TutorialUI::RestoreNavigationBar(); }

void CloseMenusExceptCurrentMenuTutStep::Act() { UIManager::Instance()->DestroyMenusExceptCurrent(); }

// Taps

void WaitForHomeCardPackClickTutStep::Play()
{
    QQuickItem* const pack = FindByName(&HomeMenuInstance(), u"TutorialCardSet");
    // A missing pack and a pack without a button both end in `Need`. The old handlers go first,
    // because removing them later would also remove the step's own.
    WaitForClickOn(RemoveHandlers(Need(pack ? FindComponent<BaseButton>(pack) : nullptr)));
}

void WaitForBattleButtonMenuTutStep::Play()
{
    WaitForClickOn(RemoveHandlers(*HomeMenuInstance().BattleButton()));
}

// `value` gives null for an index outside the bar, so a wrong `NavButtonIndex` throws here instead
// of waiting forever.
void WaitForDeckNavButtonMenuTutStep::Play() { WaitForClickOn(Need(Nav().Buttons().value(NavButtonIndex))); }

void WaitForButtonClickMenuTutStep::Play()
{
    BaseButton& button = FindButton();
    WaitForClickOn(Type == ButtonType::NavButton ? button : RemoveHandlers(button));
}

void WaitForMatchOrClickMenuTutStep::Play()
{
    CompleteAfter(WaitForClick());
    WaitForClickOn(*HomeMenuInstance().BattleButton());
}

BaseButton& WaitForButtonClickMenuTutStep::FindButton() const
{
    switch (Type) {
    case ButtonType::BattleButton: return *HomeMenuInstance().BattleButton();
    case ButtonType::NavButton: return Need(Nav().Buttons().value(int(NavType)));
    case ButtonType::HomeIdleReward: return Need(FindComponent<IdleRewardIndicator>(&HomeMenuInstance()));
    case ButtonType::IdleRewardClaim:
        return *Need(UIManager::Instance()->GetPopup<IdleRewardPopup>()).ClaimButton();
    }
    // Reached only if `Type` holds a number outside the enum.
    throw ArgumentOutOfRangeException(QStringLiteral("type"));
}

// What the home screen opens

void OpenIdleRewardPopupMenuTutStep::Play()
{
    // Closing needs an open popup and throws without one. Opening accepts one that is already
    // there and leaves its handlers alone.
    auto* const popup = UIManager::Instance()->GetPopup<IdleRewardPopup>();
    if (Close) {
        Need(popup).Close();
    } else if (!popup) {
        RemoveHandlers(*IdleRewardPopup::Open()->ClaimButton());
    }
    Completed = true;
}

void OpenNewUserPopupMenuTutStep::Play()
{
    const auto complete = [this] {
        // The block comes before `Completed`, so that the scenario can't move on while input is
        // still open.
        BlockAllInteraction();
        Completed = true;
    };
    // The popup may also be cleared away. Then the next login asks again.
    Need(NewUserPopup::Open()).OnSaved.Add({this, complete});
}

void OpenMatchMakeMenuTutStep::Play()
{
    MatchMakingMenu* const menu = &Need(MatchMakingMenu::Open({}, MatchMakingMenu::ELobbyRoom::Mmr));
    TutorialUI::ScaleHideUI(menu->CancelButton(), true);
    const auto complete = [this] { Completed = true; };
    // Three stages follow each other: the delay, 2 seconds by default, then the exit animation,
    // then `Completed`.
    const auto leave = [=, this] { menu->CallAfterExitToMatchAnimation({this, complete}); };
    DeferredCall::Delayed(menu, TriggerOutroDelay, {this, leave});
}

void ShowSkipOfferDialogueMenuTutStep::Play()
{
    // `Act` is empty here, so `Perform` just completes the step.
    if (!TutorialManager::Instance()->ShowSkipOffers) return Perform();
    // The answer is ignored: the step ends with either.
    const auto complete = [this](bool) { Completed = true; };
    Context().TutorialUI->ShowSkipOfferDialogue(MessageStringId, {this, complete});
}

}
