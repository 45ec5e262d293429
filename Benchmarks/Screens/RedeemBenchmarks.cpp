/*
 * Finds the slowest frame while a redeemed card is revealed, and the same for an empty popup as
 * the baseline. Both go through one measuring loop, so they differ just in what `open` does.
 * Downloading and loading come before that loop and stay out of the result.
 */
#include "Bundles/AssetBundleDownloadProgressReporter.h"
#include "Frames.h"
#include "PhysicalCards/Redeem/RedeemPopup.h"
#include "PlayedGame.h"

using namespace OlvexApp;

/// The longest frame from the server's answer to the end of what is shown.
template <class Open>
static void MeasureLongestFrame(benchmark::State& state, PlayedGame& game, Open open)
{
    for (auto _ : state) {
        double longest = 0;
        double begin = MainThreadTime();
        open();
        // The first pass keeps the `begin` from before `open()`, so it includes the opening. Later
        // passes renew it after the body and cover one frame each. The end is set once `open()`
        // has returned.
        for (double end = Frames::Time() + 5; Frames::Time() < end; begin = MainThreadTime()) {
            game.DrawFrame();
            longest = std::max(longest, MainThreadTime() - begin);
        }
        state.SetIterationTime(longest);
        game.Manager->ClearPopupStack();
        for (int i = 0; i < 30; ++i) game.DrawFrame();
    }
}

static void LongestFrameOfAReveal(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    OpenHome(game);
    AssetBundleDownloadProgressReporter reporter;
    const Task<> download = reporter.HandleDownload({});
    game.DrawUntil([&] { return download.IsDone(); });
    // Takes the first card in the collection, so the player must own at least one.
    const auto& card = UserProfile::Current()->Cards().begin()->second;
    const auto show = RedeemFeedbackAssets::Load("VanillaPremium");
    MeasureLongestFrame(state, game,
                        [&] { (void)RedeemPopup::Open(SingleCardRedeem{card}, "VanillaPremium"); });
}
BENCHMARK(LongestFrameOfAReveal)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(4);

static void LongestFrameOfABarePopup(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    OpenHome(game);
    AddBarePopup();
    MeasureLongestFrame(state, game, [&] { game.Manager->OpenPopup("BarePopup"); });
}
BENCHMARK(LongestFrameOfABarePopup)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(4);
