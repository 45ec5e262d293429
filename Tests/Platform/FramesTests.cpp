/*
 * Checks the order of work within a frame, game time against real time, and how coroutines end
 * that wait for frames. Ticks and coroutines write into one log, whose order is compared after
 * Frames::Step, or after Begin and End where the drawing between them matters.
 */
#include "Frames.h"

#include "Task.h"

#include <gmock/gmock.h>

namespace OlvexApp {

using testing::ElementsAre;

class FramesTest : public testing::Test
{
protected:
    Handler<> Note(const char* entry)
    {
        return [=, this] { Log.emplace_back(entry); };
    }

    HandClock Clock;
    std::vector<std::string> Log;
};

static Task<> NoteFrame(std::vector<std::string>& log)
{
    co_await NextFrame();
    log.emplace_back("wait");
    co_await EndOfFrame();
    log.emplace_back("end");
}

TEST_F(FramesTest, RunsItsPhasesInOrder)
{
    FrameTick late(FramePhase::Late, Note("late"));
    FrameTick animate(FramePhase::Animate, Note("animate"));
    FrameTick update(FramePhase::Update, Note("update"));
    FrameTick start(FramePhase::Start, Note("start"));
    FrameTick input(FramePhase::Input, Note("input"));
    // Made and turned on in an order unlike that of the phases, so the phases alone decide.
    for (FrameTick* tick : {&late, &animate, &update, &start, &input}) tick->TurnOn();
    FireAndForget(NoteFrame(Log));

    Frames::Begin(0.25);
    Log.emplace_back("draw");
    Frames::End();
    EXPECT_THAT(Log, ElementsAre("input", "start", "update", "wait", "animate", "late", "draw", "end"));

    Log.clear();
    Frames::Step(0.25);
    // The start tick has had its one run, and the coroutine is done.
    EXPECT_THAT(Log, ElementsAre("input", "update", "animate", "late"));
}

TEST_F(FramesTest, TicksComeAndGoWhileTheirPhaseRuns)
{
    std::optional<FrameTick> first, second, third;
    first.emplace(FramePhase::Update, [&] {
        Log.emplace_back("first");
        second.reset();
        third->TurnOn();
        // Comes last, as the handler and what it captured may go with the tick.
        first.reset();
    });
    second.emplace(FramePhase::Update, Note("second"));
    third.emplace(FramePhase::Update, Note("third"));
    first->TurnOn();
    second->TurnOn();

    Frames::Step(0.25);
    // second is gone before its turn, and third, turned on while the phase runs, waits for the
    // next frame.
    EXPECT_THAT(Log, ElementsAre("first"));
    Frames::Step(0.25);
    EXPECT_THAT(Log, ElementsAre("first", "third"));
}

TEST_F(FramesTest, WhatAStartCreatesStartsBeforeTheFirstUpdate)
{
    FrameTick childUpdate(FramePhase::Update, Note("child updates"));
    FrameTick child(FramePhase::Start, [&] {
        Log.emplace_back("child starts");
        childUpdate.TurnOn();
    });
    FrameTick parent(FramePhase::Start, [&] {
        // Unlike an update, a start that is turned on during its phase still runs in the same
        // frame, even though this handler then throws.
        child.TurnOn();
        throw std::runtime_error("a failing hook holds up nobody");
    });
    parent.TurnOn();

    Frames::Step(0.25);
    EXPECT_THAT(Log, ElementsAre("child starts", "child updates"));
}

TEST_F(FramesTest, GameTimeStandsStillInTheBackground)
{
    Frames::Step(0.5);
    const double gameTime = Frames::Time();
    const double realTime = Frames::RealTime();
    // 90 s pass outside any frame. Real time counts them, while game time grows by the step's 0.25
    // s.
    Clock.Pass(90);
    Frames::Step(0.25);

    EXPECT_EQ(Frames::Time() - gameTime, 0.25);
    EXPECT_EQ(Frames::DeltaTime(), 0.25);
    EXPECT_EQ(Frames::UnscaledDeltaTime(), 90.25);
    EXPECT_EQ(Frames::RealTime() - realTime, 90.25);
}

struct Watcher : Mortal
{
    explicit Watcher(std::vector<std::string>& log) : Log(log) {}
    void Die() { EndLife(); }

    Task<> WaitForever()
    {
        // A shared_ptr calls its deleter even for a null pointer, so this logs the moment when the
        // coroutine's locals are destroyed. It captures the log and not `this`, which may be gone
        // by then.
        const std::shared_ptr<void> local(nullptr, [&log = Log](void*) { log.emplace_back("unwound"); });
        co_await FrameUntil([this] {
            ++Questions;
            return false;
        });
        Log.emplace_back("went on");
    }

    std::vector<std::string>& Log;
    int Questions = 0;
};

TEST_F(FramesTest, AWaitingCoroutineEndsWithItsObject)
{
    Watcher watcher(Log);
    const Task<> task = watcher.WaitForever();
    Frames::Step(0.25);
    // Asked once at the call and once in the frame.
    EXPECT_EQ(watcher.Questions, 2);

    watcher.Die();
    Frames::Step(0.25);
    EXPECT_EQ(watcher.Questions, 2);
    EXPECT_THAT(Log, ElementsAre("unwound"));
    EXPECT_THROW(task.Result(), OwnerGone);
}

TEST_F(FramesTest, AbandonedWaitsTakeTheirAwaitersAlong)
{
    // Captures nothing: a coroutine keeps its parameters, but not the captures of its lambda.
    static const auto await = [](Task<> task, std::vector<std::string>& log) -> Task<> {
        const std::shared_ptr<void> local(nullptr, [&log](void*) { log.emplace_back("awaiter unwound"); });
        co_await std::move(task);
        log.emplace_back("went on");
    };
    Watcher watcher(Log);
    const Task<> abandoned = watcher.WaitForever();
    const Task<> task = await(abandoned, Log);

    // Unlike the end of an owner, this leaves the task without a result or an exception, so it is
    // never done. The locals are still destroyed, from the inner coroutine outwards.
    Frames::AbandonWaits();
    EXPECT_THAT(Log, ElementsAre("unwound", "awaiter unwound"));
    EXPECT_FALSE(task.IsDone());

    FireAndForget(await(abandoned, Log));
    EXPECT_THAT(Log, ElementsAre("unwound", "awaiter unwound", "awaiter unwound")) << "who comes later, too";
}

}
