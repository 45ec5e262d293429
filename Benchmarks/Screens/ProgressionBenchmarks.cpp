#include "PlayedGame.h"
#include "Progression/Idle/IdleRewardPopup.h"
#include "Timer.h"

using namespace OlvexApp;

/// The open chest, in frames in which a second has passed and in others.
static void IdlePopupFrame(benchmark::State& state)
{
    PlayedGame& game = PlayedGame::Get();
    OpenHome(game);
    const auto economy = UserProfile::Current()->Economy;
    economy->IdleRewardTimer()->Paused = true;
    IdleRewardPopup::Open();
    for (int i = 0; i < 60; ++i) game.DrawFrame();
    for (auto _ : state) {
        const double begin = MainThreadTime();
        if (state.range(0)) {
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
