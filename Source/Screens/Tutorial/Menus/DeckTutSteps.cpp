/*
 * Leads the player through the deck builder and the popup with the enlarged card, with their usual
 * reactions switched off. The opening steps remove the handlers, and the waiting steps then add
 * their own, so OpenDeckBuilderMenuTutStep belongs before a wait for a card, and
 * OpenCardInspectMenuTutStep before a wait for the accept button or the closing. The steps hold no
 * pointers for each other: each one looks up the current menu or popup again.
 */
#include "Tutorial/Menus/DeckTutSteps.h"

#include "Collection/Deck/NewDeckBuilderMenu.h"
#include "Scene.h"
#include "Tutorial/Overlay/TutorialUI.h"
#include "Tutorial/TutorialGameContext.h"

namespace OlvexApp {

void PreloadDeckBuilderMenuTutStep::Play()
{
    UIManager::Instance()->PreloadMenu<NewDeckBuilderMenu>();
    Completed = true;
}

void OpenDeckBuilderMenuTutStep::Act()
{
    NewDeckBuilderMenu& menu = Need(NewDeckBuilderMenu::Open(IsAnimated()));
    // A new menu has no decks before its first update.
    if (!menu.Started()) menu.UpdateView();
    TutorialUI::ScaleHideUI(menu.SideBarMinimizeButton(), true);
    TutorialUI::ScaleHideUI(menu.DeckInfo()->MaximizeButton(), true);
    RecyclingDigitalCardCollectionView& library = *menu.LibraryGridView();
    for (BaseButton* const button : library.FilterSortBttButtons()) TutorialUI::ScaleHideUI(button, true);
    if (DisableScroll) {
        // Dragging and the scroll bar are two ways to scroll, so both have to go.
        library.DisableDrag(true);
        SetActive(FindByName(&library, u"ScrollBar"), false);
    }
    library.ClearItemClickListeners();
    RemoveHandlersWithin(menu.DeckOptionGroup());
}

void WaitForDeckCardClickMenuTutStep::Play()
{
    RecyclingDigitalCardCollectionView& library = *Need(NewDeckBuilderMenu::Instance()).LibraryGridView();
    library.ClearItemClickListeners();
    // The `|=` keeps the step completed if another card is clicked after the right one; a plain
    // assignment would undo it.
    const auto look = [this](const DigitalCardItemViewModel& card) { Completed |= card.CardID == CardId; };
    library.OnItemClicked.Add({this, look});
}

// The popup that shows a card enlarged

static DigitalCardInspectPopup* InspectedCardPopup()
{
    return UIManager::Instance()->GetPopup<DigitalCardInspectPopup>();
}

void OpenCardInspectMenuTutStep::Act()
{
    // A popup that is already open stays as it is, whichever card it shows.
    if (InspectedCardPopup()) return;
    using enum DigitalCardInspectPopup::ActionType;
    const NewDeckBuilderMenu& menu = Need(NewDeckBuilderMenu::Instance());
    const auto& library = *menu.LibraryGridView();
    std::vector<int> cards;
    for (const auto& card : library.Items()) cards.push_back(card->CardID);
    // Looks for the cell on the screen that shows the card. If the library view has no such card,
    // TappedCard is null.
    const auto tapped = library.Find([this](const auto& card) { return card.CardID == CardId; });
    DigitalCardInspectPopup& popup =
        Need(DigitalCardInspectPopup::Open({.Mode = Add,
                                            .Info = menu.ItemToInspectInfo(CatalogueCard(CardId)->Id),
                                            .List = menu.ItemToInspectInfo(cards),
                                            .TappedCard = tapped ? library.CellOf(*tapped) : nullptr}));
    TutorialUI* const overlay = Context().TutorialUI;
    SetParent(&popup, overlay->parentItem());
    // Qt stacks only siblings this way, so the popup has to get the overlay's parent first. It
    // then lies above the overlay, which would otherwise cover it.
    popup.stackAfter(overlay);

    RemoveHandlers(*popup.Backdrop());
    // These lose their handlers but stay interactable, unlike the navigation buttons, because
    // WaitForCardInspectAcceptMenuTutStep waits for a click on them.
    for (BaseButton* const button : popup.AcceptButtons()) RemoveHandlers(*button);
    for (BaseButton* const button : popup.NavButtons()) RemoveHandlers(*button).SetInteractable(false);
}

void WaitForCardInspectAcceptMenuTutStep::Play()
{
    for (BaseButton* const button : Need(InspectedCardPopup()).AcceptButtons()) WaitForClickOn(*button);
}

void CloseCardInspectMenuTutStep::Act() { Need(InspectedCardPopup()).Close(); }

// The deck

std::shared_ptr<DeckPreset> AddCardToDeckMenuTutStep::FindDeck() const
{
    auto deck = Copy().Clone->ActiveDeckPreset();
    if (deck->Fit(CatalogueCard(CardId)->Id) != DeckPreset::EFit::Fits)
        throw NothingThereException(QStringLiteral("The deck has no place for card %1.").arg(CardId));
    return deck;
}

void AddCardToDeckMenuTutStep::Play()
{
    // Called for its check: a card that doesn't fit throws here, before the menu or Act has
    // changed anything.
    const auto deck = FindDeck();
    NewDeckBuilderMenu* const menu = NewDeckBuilderMenu::Instance();
    // An active menu adds the card itself, and the step lasts until that task is over. Otherwise
    // the deck is changed without the menu.
    if (!menu || !menu->IsActive()) return Perform();
    CompleteAfter(menu->AddCard(CardId));
}

void AddCardToDeckMenuTutStep::Act()
{
    // The deck belongs to the copy, so there is no server to wait for.
    FireAndForget(FindDeck()->AddCard(CardId));
    NewDeckBuilderMenu* const menu = NewDeckBuilderMenu::Instance();
    // The menu may exist without being active. It is updated even then, so that it doesn't go on
    // showing the old deck.
    if (!menu) return;
    menu->AddCardToRecent(CardId);
    menu->OnActiveDeckChanged();
}

void HighlightDeckCardMenuTutStep::Play()
{
    FindElementArgs place;
    place.ElementType = FindElementArgs::FindElementType::MenuDeckCard;
    place.DeckCardId = CardId;
    // If the card has no strip in the deck, nothing is highlighted and the step completes all the
    // same.
    if (QQuickItem* const strip = place.Find()) {
        SetActive(FindDescendant(strip, u"@Highlight"), Highlight);
        if (Highlight) NewDeckBuilderMenu::Instance()->DeckInfo()->ScrollToNewCard(CardId);
    }
    Completed = true;
}

}
