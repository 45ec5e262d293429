/*
 * Plays 200 matches at once in one Battles object until it has nothing left to advance, and
 * reports their time, their rate and their peak of heap memory.
 */
#include "Battle/Battles.h"
#include "Catalogue/Catalogue.h"

#include <benchmark/benchmark.h>

#include <QCoreApplication>

#include <malloc.h>

using namespace LocalServer;

static std::size_t UsedMemory() { return mallinfo2().uordblks; }

/// Simple opponents play all matches to the end, step by step in turns.
static void MatchesAtOnce(benchmark::State& state)
{
    const int matches = int(state.range(0));
    std::size_t most = 0;
    for (auto _ : state) {
        // Taken before the clock and the battles exist, so their memory counts as part of the
        // matches.
        const std::size_t before = UsedMemory();
        const ServerClock clock;
        Battles battles(clock);
        battles.Options = BattleOptions::WithoutWaits();
        // Match i takes decks 2i and 2i + 1: match 3 takes 6 and 7.
        for (int i = 0; i < matches; ++i)
            battles.Begin({.PlayerId = -1, .Deck = Catalogue::StarterDeck(2 * i)},
                          {.PlayerId = -2, .Deck = Catalogue::StarterDeck(2 * i + 1)});
        while (battles.Advance()) most = std::max(most, UsedMemory() - before);
    }
    // The library multiplies this by the iterations and divides by the time, which gives matches
    // per second.
    state.counters["matches"] =
        benchmark::Counter(double(matches), benchmark::Counter::kIsIterationInvariantRate);
    state.counters["bytes per match"] = double(most) / matches;
}
BENCHMARK(MatchesAtOnce)->Arg(200)->Unit(benchmark::kMillisecond);

int main(int argc, char** argv)
{
    const QCoreApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
