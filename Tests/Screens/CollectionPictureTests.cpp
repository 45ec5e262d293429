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

    // Somebody is missing, and somebody came just now.
    const auto deck = player->ActiveDeckPreset();
    const int last = deck->Cards.back();
    for (int i = 0; i < 4; ++i) ResultOf(deck->RemoveCard(deck->Cards[std::size_t(i)]));
    menu->AddCardToRecent(last);
    menu->OnActiveDeckChanged();
    Take("deck-incomplete");
    menu->DeckInfo()->MaximizeButton()->Press();
    Take("deck-page");
    ResultOf(menu->SelectDeck(1));
    Take("deck-page-empty");
}

}
