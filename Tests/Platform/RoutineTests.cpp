/*
 * Checks the ways a coroutine on a RoutineHost ends: by its handle, by its host, or with the
 * object it belongs to. Start runs it up to its first co_await, and later calls of Frames::Step
 * resume it.
 */
#include "Routine.h"

#include "Frames.h"

#include <gmock/gmock.h>

namespace OlvexApp {

class RoutineTest : public testing::Test
{
protected:
    static Routine CountFrames(int& frames)
    {
        for (;;) {
            ++frames;
            co_await NextFrame();
        }
    }

    HandClock Clock;
    RoutineHost Host;
};

TEST_F(RoutineTest, EndsByItsHandleOrWithItsHost)
{
    int stopped = 0, hosted = 0;
    const RoutineHandle first = Host.Start(CountFrames(stopped));
    const RoutineHandle second = Host.Start(CountFrames(hosted));
    EXPECT_EQ(hosted, 1) << "the first steps run inside Start";
    Frames::Step(0.25);

    first.Stop();
    Frames::Step(0.25);
    EXPECT_FALSE(first.IsRunning());
    EXPECT_TRUE(second.IsRunning());

    Host.StopAll();
    Frames::Step(0.25);
    EXPECT_FALSE(second.IsRunning());
    // One count comes from Start and one from the first Step; Stop comes before the second.
    EXPECT_EQ(stopped, 2);
    EXPECT_EQ(hosted, 3);
}

TEST_F(RoutineTest, MayStopItsOwnHost)
{
    static const auto stopHost = [](RoutineHost& host, bool& wentOn) -> Routine {
        host.StopAll();
        // StopAll ran while this routine was still executing inside Start, so it gets no further
        // than this co_await.
        co_await NextFrame(0);
        wentOn = true;
    };
    bool wentOn = false;
    EXPECT_FALSE(Host.Start(stopHost(Host, wentOn)).IsRunning());
    EXPECT_FALSE(wentOn);
}

TEST_F(RoutineTest, EndsWithTheObjectWhoseMemberItIs)
{
    struct Fader : Mortal
    {
        Routine Fade()
        {
            for (;;) {
                Volume -= 1;
                co_await NextFrame();
            }
        }
        int Volume = 100;
    };
    auto fader = std::make_unique<Fader>();
    const RoutineHandle fade = Host.Start(fader->Fade());
    // Fade reaches Volume through this, so resuming it after the reset would touch freed memory.
    fader.reset();
    Frames::Step(0.25);
    EXPECT_FALSE(fade.IsRunning());
}

}
