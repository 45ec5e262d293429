/*
 * Measures two popups over the home screen: single frames of the idle reward popup, and the
 * slowest frame while a rewards page opens. Both run with two arguments, so that the difference
 * between the results shows what new numbers or ten rewards cost. The popups are fed with data
 * objects changed or built here, not with an answer from the server.
 */
#include "PlayedGame.h"
#include "Progression/Idle/IdleRewardPopup.h"
#include "Progression/Pages/RewardsPagePopup.h"
#include "Timer.h"

using namespace OlvexApp;

/// A frame while the popup of the chest is open. With `second`, a second has just passed, and the popup shows
/// new numbers.
static void IdlePopupFrame(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    OpenHome(game);
    const auto economy = UserProfile::Current()->Economy;
    // Paused so that the timer doesn't add updates of its own to the measured frames. The economy
    // object outlives this run, hence the reset at the end.
    economy->IdleRewardTimer()->Paused = true;
    IdleRewardPopup::Open();
    for (int i = 0; i < 60; ++i) game.DrawFrame();
    for (auto _ : state) {
        const double begin = MainThreadTime();
        if (state.range(0)) {
            // Lowers the shared object itself, so 300 iterations take five minutes off it.
            economy->IdleReward->RemainingTicks -= std::chrono::seconds(1);
            EventHub<DataUpdatedEvent<std::shared_ptr<IdleRewardDTO>>>::Publish(economy->IdleReward);
        }
        game.DrawFrame();
        state.SetIterationTime(MainThreadTime() - begin);
    }
    game.Manager->ClearPopupStack();
    economy->IdleRewardTimer()->Paused = false;
}
BENCHMARK(IdlePopupFrame)
    ->ArgName("second")
    ->Arg(0)
    ->Arg(1)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime()
    ->Iterations(300);

/// The longest frame while a page with `state.range(0)` rewards opens over the home screen.
static void RewardPageOpening(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    OpenHome(game);
    using enum ERewardType;
    // The argument indexes this array, so it can't exceed the ten entries.
    const ERewardType types[]{Gold, Instant, TokenA, Gem, TokenB, CardPack, TokenC, Gold, Gem, SingleCard};
    const auto page = std::make_shared<RewardsPageDTO>();
    for (int i = 0; i < state.range(0); ++i) {
        const auto item = page->Items.emplace_back(std::make_shared<RewardsPageDTO::RewardItem>());
        item->Type = types[i];
        item->Amount = 60;
        item->Payload = RawJson(item->Type == CardPack ? R"({"cardSetId":"4"})" : R"({"cardId":"96"})");
    }
    for (auto _ : state) {
        double longest = 0;
        for (int frame = 0; frame < 40; ++frame) {
            const double begin = MainThreadTime();
            // Opening happens inside frame 0, so its cost counts towards that frame.
            if (frame == 0) (void)RewardsPagePopup::Open(page);
            game.DrawFrame();
            longest = std::max(longest, MainThreadTime() - begin);
        }
        state.SetIterationTime(longest);
        game.Manager->ClearPopupStack();
        for (int frame = 0; frame < 20; ++frame) game.DrawFrame();
    }
}
BENCHMARK(RewardPageOpening)
    ->ArgName("rewards")
    ->Arg(0)
    ->Arg(10)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime()
    ->Iterations(20);
