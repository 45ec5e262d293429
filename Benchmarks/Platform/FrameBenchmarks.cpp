/*
 * Compares the cost of 1,000 waiting tasks in a frame of this framework with that of 1,000 queued
 * Qt calls. IdleFrame steps the frames by hand and also counts heap allocations, through a malloc
 * that replaces the C library's own. The comparison needs no frames: it posts the calls and
 * delivers them at once.
 */
#include "Frames.h"
#include "Scene.h"

#include <QGuiApplication>

#include <benchmark/benchmark.h>

#include <cstdlib>

static std::int64_t s_Allocations = 0;

extern "C" void* __libc_malloc(std::size_t size);
// Takes the place of glibc's malloc in the whole program, and passes each request on to it. Calls
// to calloc and realloc aren't counted.
extern "C" void* malloc(std::size_t size)
{
    ++s_Allocations;
    return __libc_malloc(size);
}

using namespace OlvexApp;

static constexpr int WaitingTasks = 1000;
static constexpr int IdleComponents = 200;

class Sleeper : public Component
{
public:
    using Component::Component;
    // So many seconds that the wait can't end during the benchmark.
    Task<> WaitForTime() { co_await FrameSeconds(1e9); }
    Task<> WaitForWord()
    {
        co_await FrameUntil([this] { return m_IsAwake; });
    }

private:
    bool m_IsAwake = false;
};

/// A frame in which nothing happens, with many waiting tasks and idle components.
static void IdleFrame(benchmark::State& state)
{
    const HandClock clock;
    QQuickItem root;
    Sleeper* sleeper = nullptr;
    for (int i = 0; i < IdleComponents; ++i) sleeper = AddComponent<Sleeper>(&root);
    for (int i = 0; i < WaitingTasks / 2; ++i) {
        FireAndForget(sleeper->WaitForTime());
        FireAndForget(sleeper->WaitForWord());
    }
    // The first step is left out, so that its one-time work doesn't count.
    Frames::Step(0.016);

    const std::int64_t before = s_Allocations;
    for (auto _ : state) Frames::Step(0.016);
    // The sum over all measured frames, not a mean.
    state.counters["allocations"] = double(s_Allocations - before);
}
BENCHMARK(IdleFrame)->Unit(benchmark::kMicrosecond);

/// For comparison: as many waits, each of which looks again in a queued call.
static void IdleFrameOfQueuedCalls(benchmark::State& state)
{
    QObject sleeper;
    bool isAwake = false;
    for (auto _ : state) {
        for (int i = 0; i < WaitingTasks; ++i) {
            QMetaObject::invokeMethod(
                &sleeper, [&] { benchmark::DoNotOptimize(isAwake); }, Qt::QueuedConnection);
        }
        QCoreApplication::sendPostedEvents(&sleeper);
    }
}
BENCHMARK(IdleFrameOfQueuedCalls)->Unit(benchmark::kMicrosecond);

int main(int argc, char** argv)
{
    // Qt chooses its platform when the application is constructed, so this must come first.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication application(argc, argv);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
