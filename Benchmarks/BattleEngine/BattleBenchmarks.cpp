#include "../../Tests/BattleEngine/RecordedMatch.h"

#include <benchmark/benchmark.h>

#include <chrono>

using namespace BattleEngine;

static const auto Sink = std::make_shared<ScriptModerator::NoSink>();

/// The last deploy of a match, with the states before and after it that the screen gets.
static void AcceptedDeploy(benchmark::State& state)
{
    const RecordedMatch match = ScriptModerator(1).Play(10);
    Battle rehearsal(match.Start, Sink);
    auto deploy = match.Steps.begin();
    for (auto step = match.Steps.begin(); step != match.Steps.end(); ++step)
        if (Apply(rehearsal, *step) && std::holds_alternative<DeployCardRequestDto>(*step)) deploy = step;

    for (auto _ : state) {
        Battle battle(match.Start, Sink);
        std::for_each(match.Steps.begin(), deploy, [&](const MatchStep& step) { Apply(battle, step); });
        const auto start = std::chrono::steady_clock::now();
        Apply(battle, *deploy);
        const std::chrono::duration<double> elapsed = std::chrono::steady_clock::now() - start;
        state.SetIterationTime(elapsed.count());
    }
}
BENCHMARK(AcceptedDeploy)->UseManualTime()->Iterations(5000)->Unit(benchmark::kMicrosecond);

static void MatchOfTenRounds(benchmark::State& state)
{
    const RecordedMatch match = ScriptModerator(1).Play(10);
    for (auto _ : state) {
        Battle battle(match.Start, Sink);
        for (const MatchStep& step : match.Steps) Apply(battle, step);
    }
    state.counters["steps"] = static_cast<double>(match.Steps.size());
}
BENCHMARK(MatchOfTenRounds)->Unit(benchmark::kMicrosecond);

BENCHMARK_MAIN();
