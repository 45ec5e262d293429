/*
 * Starts coroutines, leaves them waiting on a TaskSource and then completes, fails or drops the
 * source to see what the waiting side gets. A Task runs at once up to its first pending co_await,
 * and SetResult resumes the waiting coroutines before it returns, so the tests can check logs and
 * counts right after the call without an event loop.
 */
#include "Event.h"
#include "Task.h"

#include <gmock/gmock.h>

namespace OlvexApp {

using testing::ElementsAre;

struct Worker : Mortal
{
    explicit Worker(std::vector<int>& log) : Log(log) {}
    void Die() { EndLife(); }

    Task<int> AddOne(Task<int> input)
    {
        Log.push_back(0);
        const int value = co_await std::move(input);
        Log.push_back(value);
        co_return value + 1;
    }

    std::vector<int>& Log;
};

TEST(Task, RunsAtOnceAndResumesWhoeverAwaitsIt)
{
    std::vector<int> log;
    Worker worker(log);
    TaskSource<int> source;

    const Task<int> first = worker.AddOne(source.GetTask());
    // The second call waits for the first one's result, so a single SetResult(5) runs through
    // both: first logs 5 and returns 6, second logs 6 and returns 7.
    const Task<int> second = worker.AddOne(first);
    EXPECT_THAT(log, ElementsAre(0, 0));
    EXPECT_FALSE(second.IsDone());

    source.SetResult(5);
    EXPECT_THAT(log, ElementsAre(0, 0, 5, 6));
    EXPECT_EQ(first.Result(), 6);
    EXPECT_EQ(second.Result(), 7);
}

TEST(Task, KeepsToItsEndWhetherItFetchesQuietly)
{
    std::vector<bool> log;
    const TaskSource<> first, second;
    const auto work = [&](Task<> one, Task<> two) -> Task<> {
        co_await one;
        log.push_back(IsFetchingQuietly);
        co_await two;
        log.push_back(IsFetchingQuietly);
    };
    // The flag is taken when a coroutine starts and put back each time it goes on: background logs
    // true at both steps although the flag is false by then.
    IsFetchingQuietly = true;
    const Task<> background = work(first.GetTask(), second.GetTask());
    IsFetchingQuietly = false;
    const Task<> foreground = work(first.GetTask(), second.GetTask());
    for (const TaskSource<>& source : {first, second}) {
        source.SetResult();
        EXPECT_FALSE(IsFetchingQuietly);
    }
    EXPECT_THAT(log, ElementsAre(true, false, true, false));
}

TEST(Task, EndsWithItsObjectWithoutTouchingIt)
{
    std::vector<int> log;
    auto worker = std::make_unique<Worker>(log);
    TaskSource<int> source;

    const Task<int> task = worker->AddOne(source.GetTask());
    worker->Die();
    // The worker's memory is gone before the result comes, so going on in AddOne would touch a
    // dead object; the log lives outside and keeps its single 0.
    worker.reset();
    source.SetResult(5);

    EXPECT_THAT(log, ElementsAre(0));
    EXPECT_THROW(task.Result(), OwnerGone);
}

TEST(Task, FailureReachesTheAwaiter)
{
    std::vector<int> log;
    Worker worker(log);
    TaskSource<int> source;
    const Task<int> task = worker.AddOne(source.GetTask());
    source.SetError(InvalidOperationException(QStringLiteral("no")));
    EXPECT_THROW(task.Result(), InvalidOperationException);
}

TEST(Task, AnAbandonedSourceCancelsWhoeverAwaitsIt)
{
    std::vector<int> log;
    Worker worker(log);
    auto source = std::make_unique<TaskSource<int>>();
    const Task<int> task = worker.AddOne(source->GetTask());
    source.reset();
    EXPECT_THROW(task.Result(), OperationCancelledException);
}

TEST(Task, AResultWithoutOtherReadersIsMovedNotCopied)
{
    const auto make = [](Task<> gate) -> Task<std::unique_ptr<int>> {
        co_await std::move(gate);
        co_return std::make_unique<int>(3);
    };
    const auto read = [](Task<std::unique_ptr<int>> task) -> Task<int> {
        // A unique_ptr cannot be copied, so this needs the task to give its value away to its one
        // reader.
        co_return *co_await std::move(task);
    };
    TaskSource<> gate;
    const Task<int> task = read(make(gate.GetTask()));
    gate.SetResult();
    EXPECT_EQ(task.Result(), 3);
}

/// Counts how many objects of its kind live.
struct Counted
{
    Counted() { ++Count; }
    Counted(const Counted&) { ++Count; }
    ~Counted() { --Count; }
    static inline int Count = 0;
};

struct Record
{
    Counted Member;
};

TEST(Task, DestroysEverythingInACoAwaitOnce)
{
    static const auto keep = [](auto, Task<> gate) -> Task<bool> {
        co_await std::move(gate);
        co_return true;
    };
    const auto work = [](bool isNew, Task<> gate) -> Task<> {
        const Counted known;
        // The awaited expressions hold temporaries in several forms: an aggregate, a lambda with a
        // capture and a conditional. The first await waits for the gate, the later ones find it
        // open.
        co_await keep(Record{known}, gate);
        co_await keep([known] {}, gate);
        co_await keep(isNew ? Counted() : known, gate);
        if (!co_await keep(Counted(), gate)) co_return;
        // Here known alone is left; a temporary destroyed twice would make the count smaller, a
        // forgotten one larger.
        EXPECT_EQ(Counted::Count, 1);
    };
    TaskSource<> gate;
    const Task<> task = work(true, gate.GetTask());
    gate.SetResult();
    EXPECT_TRUE(task.IsDone());
    EXPECT_EQ(Counted::Count, 0);
}

/// Keeps the coroutine that awaits it, so that a test can destroy it.
struct Trap
{
    bool await_ready() const { return false; }
    void await_suspend(std::coroutine_handle<> coroutine) const { Caught = coroutine; }
    void await_resume() const {}
    std::coroutine_handle<>& Caught;
};

TEST(Task, AwaitingADestroyedCoroutineEndsTheAwaiter)
{
    const auto fallInto = [](Trap trap) -> Task<bool> {
        co_await trap;
        co_return true;
    };
    const auto join = [](bool isReady, Task<bool> task, Counted) -> Task<bool> {
        const bool answer = isReady && co_await task;
        co_return answer;
    };
    std::coroutine_handle<> caught;
    const Task<bool> task = fallInto({caught});
    caught.destroy();
    // Nobody can answer task any more, so join must give up its own frame too: its Counted
    // argument is gone, yet its task is not done.
    EXPECT_FALSE(join(true, task, {}).IsDone());
    EXPECT_EQ(Counted::Count, 0);
}

}
