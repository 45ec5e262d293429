/*
 * Brings the album, the card popup, the 3D viewer and the grid of thumbnails into chosen states
 * and takes pictures of them, also at moments in the middle of an animation. Tests that need owned
 * cards first hand them out on the server with GiveCards and then wait for UpdateAlbum, through
 * which the player's album learns of them. The popup stack is cleared between cards, so that no
 * earlier popup gets into the next picture.
 */
#include "Collection/Album/GalleryCardDetailsPopup.h"
#include "Collection/Album/GalleryMenu.h"
#include "PictureTest.h"
#include "SceneSearch.h"

#include <ranges>

namespace OlvexApp {

/// Every third card, and both kinds of premium cards.
static void GiveCards(TestServer& server, const UserProfile& player)
{
    std::vector<QString> codes;
    // The number is raised before it is tested, so the 3rd, 6th and 9th card are given and the
    // first two are not.
    int number = 0;
    for (const auto& [code, card] : player.Cards())
        if (++number % 3 == 0) codes.push_back(code);
    server.Give({.UserId = player.Id(), .PrintedCards = codes});
}

TEST_P(PictureTest, Album)
{
    OpenHome();
    const auto player = UserProfile::Current();
    GiveCards(Server, *player);
    ResultOf(player->UpdateAlbum());

    auto* const menu = UIManager::Instance()->GetOrCreateMenu<GalleryMenu>();
    auto* const book = menu->property("book").value<AlbumBook*>();
    // The long delay keeps the book shut for the picture of the closed album. Afterwards the delay
    // goes back to 0 and the book is opened by hand.
    book->setProperty("openDelay", 1000);
    GalleryMenu::Open(false);
    const auto press = [menu](const char* button) { menu->property(button).value<BaseButton*>()->Press(); };
    // The page buttons are properties of the menu, whereas the tabs have to be found by their item
    // names.
    const auto goTo = [menu](const char* tab) {
        static_cast<BaseButton*>(FindByName(menu, QString::fromLatin1(tab)))->Press();
    };
    Draw("album-closed");
    book->setProperty("openDelay", 0);
    book->Open();
    Draw("album-opens", 0.45);
    Take("album-all-cards");
    press("navPageRight");
    Draw("album-turns", 0.05);
    Draw("album-turns", 0.2);
    Draw("album-turned");
    press("navPageLeft");
    Draw("album-turns-back", 0.05);
    Draw("album-turns-back", 0.35);
    for (const char* const tab : {"2025", "2024", "2023", "WorldCup"}) {
        goTo(tab);
        Draw("album-leaps", 0.05);
        Draw("album-leaps", 0.25);
        // The thumbnails come with the page.
        Draw("album-leapt", 0.8);
        Take(QStringLiteral("album-") + tab);
    }
}

TEST_P(PictureTest, AlbumCards)
{
    OpenHome();
    const auto player = UserProfile::Current();
    const auto& cards = player->Cards();
    const auto show = [&](const char* code, bool isOwned) {
        UIManager::Instance()->ClearPopupStack();
        auto* const popup = UIManager::Instance()->OpenPopup<GalleryCardDetailsPopup>();
        (void)popup->Init(*cards.Find(QString::fromLatin1(code)), isOwned, isOwned);
        return popup;
    };
    show("X24A0105", false);
    Take("album-card-unknown");
    const std::pair<const char*, const char*> kinds[]{
        {"player", "X24P0108"}, {"coach", "X24A0111"}, {"staff", "X24B0112"}, {"stadium", "X24B0113"}};
    for (const auto& [kind, code] : kinds) {
        show(code, true);
        Take(QStringLiteral("album-card-") + kind);
    }
    // Opened once more, to catch the card while it still comes in.
    auto* const popup = show("X24P0108", true);
    Draw("album-card-comes", 0.3);
    popup->property("descriptionOpenButton").value<BaseButton*>()->Press();
    Take("album-card-story");

    UIManager::Instance()->ClearPopupStack();
    // Two cards are wanted here: X25A0205 and one premium card of year 23. The loop ends at the
    // latter, so X25A0205 has to come before it in the catalogue to get its pictures.
    for (const auto& [code, card] : cards) {
        const bool isLegacy = card->Year() == 23 && card->Rarity() == ECardRarity::Premium;
        if (!isLegacy && code != "X25A0205") continue;
        Card3DPopup::Open(card);
        auto* const viewer = UIManager::Instance()->GetPopup<Card3DPopup>();
        const QString name = isLegacy ? "viewer-legacy" : "viewer";
        Take(name);
        // The second angle stays at 12 while the first goes half way round, with 88 just short of
        // a right angle.
        for (const int spin : {30, 60, 88, 120, 180}) {
            viewer->Card3D()->SetOrientation({float(spin), 12});
            Draw(name + QStringLiteral("-%1").arg(spin), 0.05);
        }
        UIManager::Instance()->ClearPopupStack();
        if (isLegacy) break;
    }
}

TEST_P(PictureTest, Thumbnails)
{
    // SetMenu asks for this menu by name below, so its template has to be listed first.
    GlobalData::Get().Templates.MenuTemplates.push_back("qrc:/ThumbnailsMenuTemplate.qml");
    OpenHome();
    const auto player = UserProfile::Current();
    GiveCards(Server, *player);
    ResultOf(player->UpdateAlbum());
    UIManager::Instance()->SetMenu("ThumbnailsMenu", false);
    Take("album-grid");
}

}
