/*
 * Runs timers on frame lengths that the tests pass in, so no real time goes by. The timers are
 * advanced by a static update, which is why the fixture disposes of its own ones after each test.
 */
#include "Timer.h"

#include <gmock/gmock.h>

#include <stdexcept>

namespace OlvexApp {

using namespace std::chrono_literals;

class TimerTest : public testing::Test
{
protected:
    ~TimerTest() override
    {
        for (const auto& timer : m_Timers) timer->Dispose();
        Timer::Update(0);
    }

    std::shared_ptr<Timer> Start(TimeSpan interval, bool repeatable)
    {
        return m_Timers.emplace_back(Timer::Create(interval, repeatable, [this] { ++Calls; }));
    }

    int Calls = 0;

private:
    std::vector<std::shared_ptr<Timer>> m_Timers;
};

TEST_F(TimerTest, ARepeatingTimerMakesUpForALongFrame)
{
    struct Case
    {
        TimeSpan Interval;
        double Frame;
        int Calls;
        double TimeLeft;
    };
    // A frame of 3.4 seconds holds three whole intervals of 1 second, and 0.4 of the fourth has
    // passed, which leaves 0.6. An interval of zero fires once in each update, however long the
    // frame, since it would otherwise never come to an end.
    for (const Case& c : {Case{1s, 3.4, 3, 0.6}, {250ms, 0.6, 2, 0.15}, {0s, 0, 1, 0}, {0s, 5, 1, 0}}) {
        Calls = 0;
        const auto timer = Start(c.Interval, true);
        Timer::Update(c.Frame);
        EXPECT_EQ(Calls, c.Calls);
        EXPECT_NEAR(timer->TimeLeft, c.TimeLeft, 1e-9);
        timer->Dispose();
        Timer::Update(0);
    }
}

TEST_F(TimerTest, AOneShotTimerFiresOnceAndAPausedOneNever)
{
    Start(2s, false);
    const auto paused = Start(1s, false);
    paused->Paused = true;
    for (int i = 0; i < 8; ++i) {
        // The check comes before the update: at i = 4, four steps of 0.5 have made the 2 seconds
        // full.
        EXPECT_EQ(Calls, i < 4 ? 0 : 1);
        Timer::Update(0.5);
    }
    EXPECT_EQ(paused->TimeLeft, 1);
}

TEST_F(TimerTest, AFailingCallbackStopsNoTimer)
{
    int failures = 0;
    const auto fail = [&] {
        ++failures;
        throw std::runtime_error("a failing callback holds up nobody");
    };
    Start(1s, true);
    const auto once = Timer::Create(1s, false, fail);
    const auto again = Timer::Create(1s, true, fail);
    Timer::Update(1);
    Timer::Update(1);
    EXPECT_EQ(Calls, 2);
    // The one-shot timer fails once and the repeating one twice, so an exception neither repeats
    // the first nor ends the second.
    EXPECT_EQ(failures, 3);
    again->Dispose();
}

TEST_F(TimerTest, GoesWithItsOwner)
{
    std::optional<QObject> owner(std::in_place);
    const std::weak_ptr<Timer> timer = Timer::Create(1s, true, {&*owner, [this] { ++Calls; }});
    Timer::Update(1);
    // The test holds only a weak pointer, so the timer stays alive without its creator keeping it.
    EXPECT_FALSE(timer.expired());
    owner.reset();
    Timer::Update(1);
    EXPECT_TRUE(timer.expired());
    EXPECT_EQ(Calls, 1);
}

}
