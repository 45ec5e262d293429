#pragma once

#include "DateTime.h"
#include "Handler.h"

#include <memory>
#include <vector>

namespace OlvexApp {

/// Calls back after some real time, once or repeatedly. After time in the background, a repeating timer fires
/// once for each interval that has passed. What a callback throws is logged.
class Timer
{
public:
    static std::shared_ptr<Timer> Create(TimeSpan interval, bool repeatable, Handler<> action);

    /// Ends the timer with the running `Update`, or with the next one if none is running. Until then it may
    /// still fire.
    void Dispose() { m_Disposed = true; }

    bool Repeatable;
    /// In seconds, like the time until the next call.
    double Interval;
    double TimeLeft;
    bool Paused = false;

    static void Update(double seconds);

private:
    Timer(double interval, bool repeatable, Handler<> action);
    void Pass(double seconds);
    void Advance(double seconds);

    Handler<> m_Action;
    bool m_Disposed = false;
    static inline std::vector<std::shared_ptr<Timer>> s_Timers;
};

}
