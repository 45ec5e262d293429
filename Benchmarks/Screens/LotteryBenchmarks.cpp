/*
 * Measures the longest frame of the lottery list with 30 lotteries, either as it opens or as all
 * of them change at once. The lotteries are put straight into the manager, while the feature
 * itself is switched on through a planned answer of the server. Each iteration lists them anew,
 * measures, and clears the popup again.
 */
#include "EventHub.h"
#include "Events/Lottery/LotteryListPopup.h"
#include "Networking/RemoteConfig.h"
#include "PlayedGame.h"

using namespace OlvexApp;

static constexpr int LotteryCount = 30;

static void ListLotteries()
{
    auto& lotteries = LotteryManager::Instance()->LotteryItems;
    lotteries.clear();
    for (int id = 1; id <= LotteryCount; ++id) {
        const auto info = std::make_shared<LotteryModel::InfoModel>();
        info->Id = id;
        info->Title = "قرعه‌کشی " + QString::number(id);
        // Each lottery gets its own figures: number 30 has a Next of 1800 and a progress of 30 out
        // of 100.
        info->Next = 60 * id;
        info->ProgressCurrent = info->Chance = id;
        info->ProgressTotal = 100;
        lotteries.push_back(
            std::make_shared<LotteryModel>(LotteryModel{LotteryModel::EStatus::Active, info}));
    }
}

/// The longest frame when the list opens, and when the connection returns while it is open: then each lottery
/// is reported as changed, all of them at once.
static void LotteryList(benchmark::State& state)
{
    const bool isOpen = state.range(0);
    PlayedGame& game = PlayedGame::Get();
    OpenHome(game);
    // The answer must be planned before the configuration is loaded.
    game.Server.Plan({.Path = "/api/v1/server/config", .Body = R"({"items": {"feature.lottery": "1"}})"});
    const auto loading = RemoteConfig::Load();
    game.DrawUntil([&] { return loading.IsDone(); });

    for (auto _ : state) {
        // New objects each time, so no state is left from the last iteration.
        ListLotteries();
        if (isOpen) LotteryListPopup::Open();
        for (int i = 0; i < 30; ++i) game.DrawFrame();
        double longest = 0;
        // Times the work together with the frame after it, since that frame carries what the work
        // has caused.
        const auto measure = [&](const auto& work) {
            const double begin = MainThreadTime();
            work();
            game.DrawFrame();
            longest = std::max(longest, MainThreadTime() - begin);
        };
        if (isOpen)
            measure([] {
                // Goes through a copy, so a receiver may change the manager's list meanwhile.
                const auto lotteries = LotteryManager::Instance()->LotteryItems;
                for (const auto& lottery : lotteries) EventHub<LotteryStateUpdatedEvent>::Publish({lottery});
            });
        else
            measure([] { LotteryListPopup::Open(); });
        // Work that was put off to later frames counts too.
        for (int i = 0; i < 10; ++i) measure([] {});
        state.SetIterationTime(longest);
        game.Manager->ClearPopupStack();
    }
}
BENCHMARK(LotteryList)
    ->ArgName("reconnection")
    ->Arg(0)
    ->Arg(1)
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime()
    ->Iterations(10);
