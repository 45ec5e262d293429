#pragma once

#include "DateTime.h"
#include "Handler.h"

#include <memory>
#include <vector>

namespace OlvexApp {

/// A callback after some real time, or again and again. A repeating timer makes up for an absence: the first
/// frame after it fires once for each interval that has passed. What a callback throws is logged.
class Timer
{
public:
    static std::shared_ptr<Timer> Create(TimeSpan interval, bool repeatable, Handler<> action);

    /// The timer runs on until the end of the frame's update, the next one's when none is under way.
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
