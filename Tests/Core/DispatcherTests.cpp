/*
 * Hands work to the Dispatcher from another thread or for an owner, steps frames and checks what
 * ran. Queued work runs in the next frame on the main thread, and debounced work once its owner
 * has been quiet long enough. Throttled work runs at once and then blocks its owner. Owners are
 * Mortal objects, so work can be dropped when they are gone.
 */
#include "AppTest.h"

#include "Dispatcher.h"
#include "FrameWait.h"
#include "LogLines.h"

#include <QThread>

#include <thread>

namespace OlvexApp {

using testing::ElementsAre;

class DispatcherTest : public AppTest
{
protected:
    Handler<> Note(int entry)
    {
        return [=, this] { Log.push_back(entry); };
    }

    std::vector<int> Log;
};

struct Owner : Mortal
{};

TEST_F(DispatcherTest, BringsWorkToTheMainThreadInOrder)
{
    const auto noteOnMainThread = [this](int entry) {
        // Records nothing on a wrong thread, so work that runs there shows as a gap in the log.
        if (QThread::currentThread() == qApp->thread()) Log.push_back(entry);
    };
    std::thread worker([&] {
        Dispatcher::MainThread("X", [&] {
            noteOnMainThread(1);
            // Queued while X runs, so it comes after Z, which was already waiting, but still in
            // the same frame.
            Dispatcher::MainThread("Y", [&] { noteOnMainThread(3); });
        });
        Dispatcher::MainThread("Z", [&] { noteOnMainThread(2); });
    });
    // Both pieces of work are queued once the worker has ended, and the log can be read without a
    // race.
    worker.join();
    EXPECT_THAT(Log, ElementsAre());
    Frames::Step(0.25);
    EXPECT_THAT(Log, ElementsAre(1, 2, 3));
}

TEST_F(DispatcherTest, SkipsTheWorkOfAGoneOwnerAndLogsAFailure)
{
    const LogLines lines;
    {
        Owner owner;
        Dispatcher::MainThread(&owner, "gone", Note(1));
    }
    // A null owner counts like one that is gone: its work is skipped and nothing is logged.
    Dispatcher::MainThread(static_cast<Owner*>(nullptr), "nobody's", Note(1));
    Dispatcher::Debounce(static_cast<Owner*>(nullptr), 0, Note(1));
    Dispatcher::MainThread("ReceiveCard", [] { throw std::runtime_error("no card"); });
    Dispatcher::MainThread("next", Note(2));
    Frames::Step(0.25);
    EXPECT_THAT(Log, ElementsAre(2));
    EXPECT_THAT(
        lines.Get(),
        ElementsAre("Exception occurred while executing action [ReceiveCard] on main thread\nno card"));
}

TEST_F(DispatcherTest, DebounceRunsTheLastCallOfABurst)
{
    Owner button, other;
    auto closed = std::make_unique<Owner>();
    Dispatcher::Debounce(&button, 0.5, Note(1));
    Dispatcher::Debounce(&other, 0.5, Note(2));
    Dispatcher::Debounce(closed.get(), 0.5, Note(3));
    Frames::Step(0.25);
    Dispatcher::Debounce(&button, 0.5, Note(4));
    closed.reset();
    Frames::Step(0.25);
    Frames::Step(0.25);
    // The second call for button moves its due time from 0.5 to 0.75 seconds and replaces note 1.
    // The timer of other runs on by itself and ends at 0.5, and closed is gone before its note 3
    // is due.
    EXPECT_THAT(Log, ElementsAre(2, 4));
}

TEST_F(DispatcherTest, ThrottleIgnoresCallsUntilItsTimeIsOver)
{
    Owner button;
    Dispatcher::Throttle(&button, 0.5, Note(1));
    EXPECT_THAT(Log, ElementsAre(1));
    Frames::Step(0.25);
    // Comes after 0.25 of the 0.5 seconds and is lost, not postponed. The call at 0.75 runs at
    // once again.
    Dispatcher::Throttle(&button, 0.5, Note(2));
    Frames::Step(0.25);
    Frames::Step(0.25);
    Dispatcher::Throttle(&button, 0.5, Note(3));
    EXPECT_THAT(Log, ElementsAre(1, 3));
}

TEST_F(DispatcherTest, ThrottledWorkFreesItsOwnerWhenItFails)
{
    // The counter is a parameter and not a capture, because a coroutine keeps its parameters in
    // its own frame but reaches captures through the lambda object.
    static const auto fail = [](int& calls) -> Task<> {
        ++calls;
        co_await NextFrame();
        throw std::runtime_error("refused");
    };
    Owner button;
    int calls = 0;
    // No time is given here: the owner stays blocked until the returned task ends, and an
    // exception ends it as well.
    const auto click = [&] { Dispatcher::Throttle(&button, [&] { return fail(calls); }); };
    click();
    click();
    EXPECT_EQ(calls, 1);
    Frames::Step(0.25);
    click();
    EXPECT_EQ(calls, 2);
}

}
