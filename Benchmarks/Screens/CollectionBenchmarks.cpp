/*
 * Measures frames of the deck builder's library: fast scrolling in the game's own grid, the same
 * cells in Qt's TableView, and the change to another deck. OpenLibrary prepares the menu for all
 * three and fills the grid with a chosen number of cards. In the two scrolling benchmarks a
 * FrameTick moves the content by the clock while MeasureFrames draws, so a slow frame is followed
 * by a longer jump and the speed stays equal.
 */
#include "Collection/Deck/NewDeckBuilderMenu.h"
#include "FrameTick.h"
#include "PlayedGame.h"
#include "Scene.h"

#include <QStandardItemModel>

using namespace OlvexApp;

// In pixels a second.
static constexpr double ScrollSpeed = 3000;

/// The player owns that many cards. The catalogue has fewer, so some come more than once.
static NewDeckBuilderMenu* OpenLibrary(PlayedGame& game, std::size_t count)
{
    OpenHome(game);
    auto* const menu = NewDeckBuilderMenu::Open(false);
    game.DrawFrame();
    std::vector<int> cards;
    // Goes round the player's cards until there are enough. The player needs at least one, or this
    // would not end.
    while (cards.size() < count) {
        for (const auto& [id, card] : UserProfile::Current()->DigitalCards())
            if (cards.size() < count) cards.push_back(id);
    }
    menu->LibraryGridView()->Clear();
    menu->LibraryGridView()->Add(cards);
    // Called after the grid has its new cards, so that the menu brings itself up to date with
    // them.
    menu->OnActiveDeckChanged();
    for (int i = 0; i < 120; ++i) game.DrawFrame();
    return menu;
}

/// A frame while a library of 1,000 cards scrolls fast.
static void LibraryFrame(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    auto* const library = OpenLibrary(game, 1000)->LibraryGridView();
    // The distance that can be scrolled: the content without the part that is visible.
    const double length = library->Content()->height() - library->height();
    QElapsedTimer clock;
    clock.start();
    FrameTick mover(FramePhase::Animate, [&] {
        // The position begins at 1 and falls. With 30,000 pixels to scroll, two seconds make 6,000
        // pixels, and the position is 0.8.
        library->SetVerticalPosition(1 - ScrollSpeed * double(clock.elapsed()) / 1000 / length);
    });
    mover.TurnOn();
    MeasureFrames(state, game);
}
BENCHMARK(LibraryFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(300);

/// The same cells in Qt's table, which reuses them.
static void TableFrame(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    auto* const library = OpenLibrary(game, 1000)->LibraryGridView();
    const auto cards = library->Items();
    QQmlComponent tableTemplate(qmlEngine(library));
    // Three columns leave two gaps of 12, hence the 24. A cell's number counts along the rows: row
    // 2, column 1 is card 7.
    tableTemplate.setData(R"(
        import QtQuick
        import Olvex.Screens
        TableView {
            clip: true
            reuseItems: true
            rowSpacing: 12
            columnSpacing: 12
            delegate: LibraryCard {
                property int card: 3 * row + column
                implicitWidth: (TableView.view.width - 24) / 3
                implicitHeight: 1.4 * implicitWidth
            }
        })",
                          {});
    // 334 rows of 3 make 1,002 places for 1,000 cards. The last two are left out below by the test
    // against the size.
    QStandardItemModel model(334, 3);
    QQuickItem* const table = Instantiate(&tableTemplate, library->parentItem());
    table->setPosition(library->position());
    table->setSize(library->size());
    table->setProperty("model", QVariant::fromValue<QObject*>(&model));
    // The table lies in the library's place, so the library must be off, or its frames would be
    // measured too.
    SetActive(library, false);

    QElapsedTimer clock;
    clock.start();
    FrameTick mover(FramePhase::Animate, [&] {
        table->setProperty("contentY", ScrollSpeed * double(clock.elapsed()) / 1000);
        // A reused cell gets another number without being made anew, so the visible cells are
        // bound again in each frame.
        for (QQuickItem* const place : table->property("contentItem").value<QQuickItem*>()->childItems()) {
            const auto card = std::size_t(place->property("card").toInt());
            auto* const cell = FindComponent<DigitalCardItem>(place);
            if (cell && card < cards.size()) cell->Bind(cards[card], true);
        }
    });
    mover.TurnOn();
    MeasureFrames(state, game);
    // The mover uses the table, so it stops before the table is destroyed.
    mover.TurnOff();
    Destroy(table);
    SetActive(library, true);
}
BENCHMARK(TableFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(300);

/// The longest frame after the player has chosen another deck, the full one or an empty one.
static void DeckChoice(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    auto* const menu = OpenLibrary(game, std::size_t(state.range(0)));
    int deck = 0;
    for (auto _ : state) {
        // Alternates between 1 and 0, so each iteration really changes the deck.
        deck = 1 - deck;
        double begin = MainThreadTime(), longest = 0;
        FireAndForget(menu->SelectDeck(deck));
        for (int i = 0; i < 10; ++i) {
            game.DrawFrame();
            const double end = MainThreadTime();
            // The exchange returns the end of the frame before and stores this one. The first
            // frame also includes the call that selects the deck.
            longest = std::max(longest, end - std::exchange(begin, end));
        }
        state.SetIterationTime(longest);
    }
}
BENCHMARK(DeckChoice)->Arg(20)->Arg(1000)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(40);
