/*
 * Steps frames of a quarter second by hand, so that the tests can count how many frames a delay
 * takes, and checks what follows when a delay is cancelled or a forgotten task fails.
 */
#include "Frames.h"
#include "TaskHelper.h"

#include <gmock/gmock.h>

namespace OlvexApp {

class TaskHelperTest : public testing::Test
{
protected:
    TaskHelperTest() { Frames::Step(0.25); }

    static Task<> Wait(double seconds, std::stop_token stop)
    {
        co_await TaskHelper::Delay(seconds, false, std::move(stop));
    }

    HandClock Clock;
};

TEST_F(TaskHelperTest, DelayAddsUpFrameTimes)
{
    // A delay ends in the first frame whose sum reaches it: 1.1 seconds need five frames, because
    // four make only 1.0. Zero or less is done at once, without a frame.
    const std::pair<double, int> cases[] = {{-1, 0}, {0, 0}, {0.001, 1}, {0.25, 1}, {1, 4}, {1.1, 5}};
    for (const auto& [seconds, yields] : cases) {
        const Task<> wait = Wait(seconds, {});
        int frames = 0;
        for (; !wait.IsDone(); ++frames) Frames::Step(0.25);
        EXPECT_EQ(frames, yields) << seconds;
    }
}

TEST_F(TaskHelperTest, ACancelledDelayFailsInTheNextFrame)
{
    std::stop_source source;
    source.request_stop();
    // A delay of zero has nothing to wait for, so even a token that is already stopped doesn't
    // make it fail.
    EXPECT_FALSE(Wait(0, source.get_token()).IsFailed());

    const Task<> wait = Wait(10, source.get_token());
    EXPECT_FALSE(wait.IsDone());
    Frames::Step(0.25);
    EXPECT_THROW(wait.Result(), OperationCancelledException);
}

TEST_F(TaskHelperTest, FireAndForgetHandsOnTheResultOfASuccess)
{
    std::vector<int> results;
    const auto note = [&](int result) { results.push_back(result); };
    TaskSource<int> good, bad;
    TaskHelper::FireAndForget(good.GetTask(), note);
    TaskHelper::FireAndForget(bad.GetTask(), note);
    TaskHelper::FireAndForget(TaskHelper::Delay(0.5), [&] { results.push_back(0); });
    // The failure comes first, to show that it neither reaches the callback nor holds up the two
    // tasks that succeed.
    bad.SetError(std::runtime_error("nobody hears of it but the log"));
    good.SetResult(7);
    Frames::Step(0.25);
    Frames::Step(0.25);
    EXPECT_THAT(results, testing::ElementsAre(7, 0));
}

}
