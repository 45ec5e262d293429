/*
 * Measures the longest frame while the album is leafed through, once with the album's own pictures
 * and once with Qt's Image items placed in the same slots. OpenAlbum brings the game into the same
 * state for both, with an empty picture cache, and LeafThrough then presses the button and draws
 * the frames. The iteration time is set by hand to the worst frame, not to the sum of all.
 */
#include "ApplicationPaths.h"
#include "Collection/Album/GalleryMenu.h"
#include "PlayedGame.h"
#include "Scene.h"

#include <QDir>
#include <QQmlComponent>

using namespace OlvexApp;

static constexpr int PagesAtATime = 5;

/// A new player opens the album, and has all its cards or none. No picture of it is on the device.
static GalleryMenu* OpenAlbum(PlayedGame& game, bool ownsAll)
{
    OpenHomeOfANewcomer(game);
    const auto player = UserProfile::Current();
    if (ownsAll) {
        std::vector<QString> codes;
        // The codes are collected first, and given to the player on the server in one gift.
        for (const auto& [code, card] : player->Cards()) codes.push_back(code);
        game.Server.Give({.UserId = player->Id(), .PrintedCards = codes});
    }
    // The profile learns of the gift by this update, so the album must not open before it is done.
    const auto loading = player->UpdateAlbum();
    game.DrawUntil([&] { return loading.IsDone(); });
    for (const QString& file : QDir(ApplicationPaths::Data() + "/rs_cache").entryList(QDir::Files))
        QFile::remove(ApplicationPaths::Data() + "/rs_cache/" + file);
    auto* const menu = GalleryMenu::Open(false);
    // Lets the opening finish, so that its frames don't count as leafing.
    for (int i = 0; i < 180; ++i) game.DrawFrame();
    return menu;
}

/// The longest frame on the way through some pages.
static void LeafThrough(benchmark::State& state, PlayedGame& game, const GalleryMenu* menu)
{
    for (auto _ : state) {
        double longest = 0;
        for (int page = 0; page < PagesAtATime; ++page) {
            menu->property("navPageRight").value<BaseButton*>()->Press();
            // 75 frames for each page make 375 in an iteration, and its time is the longest of
            // them.
            for (int i = 0; i < 75; ++i) {
                const double begin = MainThreadTime();
                game.DrawFrame();
                longest = std::max(longest, MainThreadTime() - begin);
            }
        }
        state.SetIterationTime(longest);
    }
}

static void AlbumLeafing(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    LeafThrough(state, game, OpenAlbum(game, true));
}
BENCHMARK(AlbumLeafing)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(3);

/// The same pictures on the same pages, shown by Qt.
static void AlbumLeafingWithQtImages(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    GalleryMenu* const menu = OpenAlbum(game, false);
    QQmlComponent image(qmlEngine(menu));
    image.setData("import QtQuick\nImage { anchors.fill: parent; asynchronous: true; mipmap: true }", {});
    std::vector<std::pair<GalleryCardSlot*, QQuickItem*>> places;
    for (QQuickItem* const item : menu->property("cardSlotsRoot").value<QQuickItem*>()->childItems())
        if (auto* const place = qobject_cast<GalleryCardSlot*>(item))
            places.emplace_back(place, Instantiate(&image, place));
    const QString media = game.Server.Addresses().Media;
    // Runs at each change of page. A slot without a card gets an empty address, so that the
    // picture of the page before doesn't stay there.
    const auto show = [&] {
        for (const auto& [place, picture] : places)
            picture->setProperty("source", place->Card ? QUrl(media + place->Card->ThumbnailAddr()) : QUrl());
    };
    const auto connection = QObject::connect(menu, &GalleryMenu::pageChanged, show);
    LeafThrough(state, game, menu);
    // The function holds references to local variables, so it must be disconnected before they go.
    QObject::disconnect(connection);
}
BENCHMARK(AlbumLeafingWithQtImages)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(3);
