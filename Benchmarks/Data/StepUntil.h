#pragma once

#include "Frames.h"

#include <QCoreApplication>
#include <QElapsedTimer>

#include <algorithm>

namespace OlvexApp {

/// Frames follow one another without a pause. Answers the longest of them, in milliseconds.
template <class Condition>
double StepUntil(Condition isDone)
{
    double longest = 0;
    while (!isDone()) {
        QElapsedTimer frame;
        frame.start();
        QCoreApplication::processEvents();
        Frames::Step(0.001);
        longest = std::max(longest, double(frame.nsecsElapsed()) * 1e-6);
    }
    return longest;
}

}
