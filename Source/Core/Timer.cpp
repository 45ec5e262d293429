/*
 * Keeps all timers in one shared list and counts them down by the seconds given to `Update`, which
 * also runs their callbacks. Ended timers leave the list only after the loop, so the indices stay
 * valid during it.
 */
#include "Timer.h"

#include "Log.h"

namespace OlvexApp {

Timer::Timer(double interval, bool repeatable, Handler<> action)
    : Repeatable(repeatable),
      Interval(interval),
      TimeLeft(interval),
      m_Action(std::move(action))
{}

std::shared_ptr<Timer> Timer::Create(TimeSpan interval, bool repeatable, Handler<> action)
{
    const std::shared_ptr<Timer> timer(new Timer(TotalSeconds(interval), repeatable, std::move(action)));
    s_Timers.push_back(timer);
    return timer;
}

void Timer::Update(double seconds)
{
    // The newest first. Callbacks may add timers, which wait for the next frame.
    for (std::size_t i = s_Timers.size(); i-- > 0;) {
        // This copy keeps the timer alive even if its callback adds others and the vector moves
        // its elements.
        const std::shared_ptr<Timer> timer = s_Timers[i];
        if (!timer->Paused) timer->Pass(seconds);
    }
    std::erase_if(s_Timers, [](const auto& timer) { return timer->m_Disposed || timer->m_Action.IsGone(); });
}

void Timer::Pass(double seconds)
{
    const double interval = Interval;
    if (Repeatable && interval > 0) {
        // With an interval of 1 and 2.5 seconds passed, a timer with 1 left fires twice and keeps
        // 0.5.
        for (; seconds >= interval; seconds -= interval) Advance(interval);
    }
    Advance(seconds);
}

void Timer::Advance(double seconds)
{
    TimeLeft -= seconds;
    if (TimeLeft > 0) return;
    try {
        m_Action();
    } catch (...) {
        Log::CurrentException();
    }
    if (Repeatable) {
        TimeLeft = Interval;
    } else {
        Dispose();
    }
}

}
