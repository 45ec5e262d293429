#pragma once

#include "FrameWait.h"
#include "Task.h"

namespace OlvexApp {

/// Waits for coroutines on the main thread. They end at a frame. Each begins when it is awaited, and is
/// cancelled when the object whose coroutine awaits it is destroyed.
class TaskHelper
{
public:
    /// Waits until the lengths of the frames, from the running one on, add up to `seconds`. With 0 or less,
    /// the coroutine goes on at once. Nothing uses it yet.
    static FrameSeconds Delay(double seconds, bool unscaledTime = false, std::stop_token ct = {})
    {
        return FrameSeconds(seconds, unscaledTime ? FrameClock::Real : FrameClock::Game, std::move(ct));
    }

    /// Nothing uses it yet.
    static NextFrame Yield(int numFrames = 1) { return NextFrame(numFrames); }

    /// The condition is asked at once and then once a frame. Nothing uses it yet.
    template <class Condition>
    static FrameUntil<Condition> Until(Condition condition)
    {
        return FrameUntil<Condition>(std::move(condition));
    }

    /// Returns at once. When the work is done, the callback gets its result. What either of them throws is
    /// logged.
    template <class Awaitable, class Callback>
    static void FireAndForget(Awaitable work, Callback callback)
    {
        OlvexApp::FireAndForget(Finish(std::move(work), std::move(callback)));
    }

    template <class Awaitable>
    static void FireAndForget(Awaitable work)
    {
        FireAndForget(std::move(work), [](const auto&...) {});
    }

private:
    template <class Awaitable, class Callback>
    static Task<> Finish(Awaitable work, Callback callback)
    {
        using Result = decltype(Detail::AwaiterOf(std::move(work)).await_resume());
        if constexpr (std::is_void_v<Result>) {
            co_await std::move(work);
            callback();
        } else {
            callback(co_await std::move(work));
        }
    }
};

}
