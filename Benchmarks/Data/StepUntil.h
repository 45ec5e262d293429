#pragma once

#include "Frames.h"

#include <QCoreApplication>

#include <algorithm>
#include <ctime>

namespace OlvexApp {

/// The CPU time of this thread, in milliseconds. Other programs on the machine don't lengthen it.
inline double WorkTime()
{
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) * 1e-6;
}

/// Runs frames without a pause between them. Returns the CPU time of the longest, in milliseconds.
template <class Condition>
double StepUntil(Condition isDone)
{
    double longest = 0;
    while (!isDone()) {
        const double before = WorkTime();
        QCoreApplication::processEvents();
        Frames::Step(0.001);
        longest = std::max(longest, WorkTime() - before);
    }
    return longest;
}

}
