/*
 * Takes pictures of the deck builder in one state after another, each under its own name. The
 * first test stays in one menu from start to end, so its steps build on what the earlier ones left
 * there, and moving a step changes the pictures after it. The second opens the popup of single
 * cards and clears it after each picture.
 */
#include "Collection/Deck/NewDeckBuilderMenu.h"
#include "PictureTest.h"

namespace OlvexApp {

TEST_P(PictureTest, DeckBuilder)
{
    OpenHome();
    const auto player = UserProfile::Current();
    auto* const menu = NewDeckBuilderMenu::Open(false);
    Take("deck-library");
    const auto press = [menu](const char* button) { menu->property(button).value<BaseButton*>()->Press(); };
    press("sideBarMinimizeButton");
    Take("deck-library-alone");
    press("sideBarReopenButton");

    // With few cards, with none, and scrolled to the end.
    auto* const library = menu->LibraryGridView();
    DigitalCardFilter filter = DigitalCardFilter::Default;
    filter.RarityMask = 0b100;
    library->SetFilter(filter);
    Take("deck-library-filtered");
    filter.RarityMask = 0;
    library->SetFilter(filter);
    Take("deck-library-no-hit");
    library->SetFilter(DigitalCardFilter::Default);
    // Position 0 is the end of the list and 1 its top.
    library->SetVerticalPosition(0);
    Take("deck-library-end");
    library->SetVerticalPosition(1);

    // Some cards are missing, and one is new in the deck.
    const auto deck = player->ActiveDeckPreset();
    const int last = deck->Cards.back();
    // Each removal moves the rest up, so these four turns take the cards that were at places 0, 2,
    // 4 and 6. The last card stays and can be shown as new.
    for (int i = 0; i < 4; ++i) ResultOf(deck->RemoveCard(deck->Cards[std::size_t(i)]));
    menu->AddCardToRecent(last);
    menu->OnActiveDeckChanged();
    Take("deck-incomplete");
    menu->DeckInfo()->MaximizeButton()->Press();
    Take("deck-page");
    ResultOf(menu->SelectDeck(1));
    Take("deck-page-empty");
    FindComponent<DeckPage>(menu)->BackButton()->Press();
    Take("deck-empty");
}

/// Cards of the library that only come with a message.
TEST_P(PictureTest, FullDeck)
{
    OpenHome();
    const auto player = UserProfile::Current();
    constexpr int star = 96;
    Server.Give({.UserId = player->Id(), .Cards = {star}});
    ResultOf(player->UpdateLibrary());
    const auto* const library = NewDeckBuilderMenu::Open(false)->LibraryGridView();
    StepFor(0.5);
    for (const auto& [picture, card] :
         {std::pair("deck-full", star), {"deck-own-card", player->ActiveDeckPreset()->Cards.front()}}) {
        // The click is raised directly, so the card needn't be in sight.
        library->OnItemClicked.Raise(*library->GetItem(card));
        Take(picture);
        UIManager::Instance()->ClearPopupStack();
    }
}

}
