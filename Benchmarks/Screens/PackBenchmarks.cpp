/*
 * Measures the main thread's CPU time when a pack is bought and while its cards are turned over,
 * with an empty popup as a baseline for the first. Each benchmark goes to the home screen of the
 * shared game, then per iteration opens a popup, draws, reports seconds through SetIterationTime,
 * clears the popup stack and draws idle frames. In that order the closing stays out of the
 * reported time, and the next iteration starts from rest.
 */
#include "Collection/Packs/CardSetOpeningPopup.h"
#include "Collection/Packs/CardSetPurchasePopup.h"
#include "PlayedGame.h"
#include "Settings/GlobalData.h"

using namespace OlvexApp;

namespace {

// Adds nothing to Popup but a meta-object of its own. Q_OBJECT in a .cpp file is why the .moc is
// included at the end.
class BarePopup : public Popup
{
    Q_OBJECT
};

}

void OlvexApp::AddBarePopup()
{
    // Has to run before the template is loaded, or its `import Benchmarks` wouldn't resolve.
    qmlRegisterType<BarePopup>("Benchmarks", 1, 0, "BarePopup");
    GlobalData::Get().Templates.PopupTemplates.push_back(PlayedGame::Get().WriteTemplate(
        "BarePopupTemplate.qml", "import Benchmarks\nBarePopup { anchors.fill: parent }"));
}

/// What the main thread does until the popup that `open` opens has been drawn.
static void MeasureFirstFrame(benchmark::State& state, PlayedGame& game, const std::function<void()>& open)
{
    // Taken before `open`, so creating the popup counts as well as drawing it. Time asleep in the
    // event loop doesn't count.
    const double begin = MainThreadTime();
    open();
    game.DrawFrame();
    state.SetIterationTime(MainThreadTime() - begin);
    game.Manager->ClearPopupStack();
    for (int i = 0; i < 60; ++i) game.DrawFrame();
}

/// The player taps the price of a pack, and the pack opens.
static void PackFirstFrame(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    OpenHome(game);
    const auto player = UserProfile::Current();
    for (auto _ : state) {
        // The player owns this card already, so it brings no experience and no new level.
        game.Server.Give({.UserId = player->Id(),
                          .Resources = {{EResourceType::Gold, 500}, {EResourceType::TokenA, 10}},
                          .NextCards = {player->Library().front()->Id}});
        // The gift changes the server's data. Waiting for this task keeps the client's update out
        // of the measured part.
        const auto wallet = player->Economy->ResetWallet();
        game.DrawUntil([&] { return wallet.IsDone(); });
        auto* const purchase = CardSetPurchasePopup::Open(1, false);
        for (int i = 0; i < 30; ++i) game.DrawFrame();
        MeasureFirstFrame(state, game, [=] { purchase->PurchaseByTokenButton()->Press(); });
    }
}
BENCHMARK(PackFirstFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(10);

static void BarePopupFirstFrame(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    OpenHome(game);
    AddBarePopup();
    for (auto _ : state) MeasureFirstFrame(state, game, [&] { game.Manager->OpenPopup("BarePopup"); });
}
BENCHMARK(BarePopupFirstFrame)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(10);

/// The longest frame from the closed pack until all of its `state.range(0)` cards lie there.
static void OpenPack(benchmark::State& state, bool skips)
{
    PlayedGame& game = PlayedGame::Get();
    OpenHome(game);
    CardPacksClaimDTO result;
    // 20 cards come with 4 per pack, a single card with 1.
    result.CardsPerPack = std::min(int(state.range(0)), 4);
    for (int card = 1; card <= state.range(0); ++card) result.Cards.push_back({card, false, {}});
    for (auto _ : state) {
        // The answer is set before the popup gets its task, so no wait for a server mixes into the
        // frames.
        const TaskSource<CardPacksClaimDTO> answer;
        answer.SetResult(result);
        (void)CardSetOpeningPopup::OpenAsync(*UserProfile::Current()->Economy->CardSets.front(),
                                             answer.GetTask());
        game.DrawFrame();
        const auto* const popup = game.Manager->GetPopup<CardSetOpeningPopup>();
        auto* const next = popup->property("nextCardButton").value<BaseButton*>();
        const auto* const collection = popup->property("collectionViewRoot").value<QQuickItem*>();
        double longest = 0;
        // `isVisible()` subtracts 1 or 0: the countdown stands still until the collection shows,
        // then takes 60 frames with it visible.
        for (int rest = 60; rest > 0; rest -= collection->isVisible()) {
            const double begin = MainThreadTime();
            // At most one press per frame, and none until the next button is interactable.
            // Skipping goes first once its button is visible.
            if (skips && popup->SkipButton()->isVisible() && next->IsInteractable()) {
                popup->SkipButton()->Press();
            } else if (next->IsInteractable()) {
                next->Press();
            }
            game.DrawFrame();
            longest = std::max(longest, MainThreadTime() - begin);
        }
        state.SetIterationTime(longest);
        game.Manager->ClearPopupStack();
        for (int i = 0; i < 30; ++i) game.DrawFrame();
    }
}

/// The player turns over one card and skips the rest.
static void PackOpening(benchmark::State& state) { OpenPack(state, true); }
BENCHMARK(PackOpening)->Arg(1)->Arg(20)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(5);

static void PackCardsOneByOne(benchmark::State& state) { OpenPack(state, false); }
BENCHMARK(PackCardsOneByOne)->Arg(20)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(1);

#include "PackBenchmarks.moc"
