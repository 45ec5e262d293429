#pragma once

#include "Exceptions.h"
#include "Frames.h"
#include "Patience.h"
#include "Task.h"

#include <QCoreApplication>
#include <QTimer>

#include <gmock/gmock.h>

namespace OlvexApp {

/// Runs frames as fast as possible until the condition holds. So game time is faster than the server's.
template <class Condition>
void PlayUntil(Condition condition, const std::source_location& caller = std::source_location::current())
{
    const Patience patience(caller);
    while (!condition()) {
        patience.Check();
        Frames::Step(0.05);
        QCoreApplication::processEvents(QEventLoop::AllEvents, 1);
    }
}

/// Base of tests that wait for real time to pass, such as for a server. Frames run meanwhile.
class WaitingTest : public testing::Test
{
protected:
    /// Throws what the task threw.
    template <class T>
    static T ResultOf(Task<T> task, const std::source_location& caller = std::source_location::current())
    {
        WaitUntil([&] { return task.IsDone(); }, caller);
        return task.Result();
    }

    /// The exception that a task threw.
    template <class Failure, class T>
    static Failure FailureOf(Task<T> task,
                             const std::source_location& caller = std::source_location::current())
    {
        try {
            ResultOf(std::move(task), caller);
        } catch (const Failure& failure) {
            return failure;
        }
        throw Exception("The task succeeded.");
    }

    template <class Condition>
    static void WaitUntil(Condition condition,
                          const std::source_location& caller = std::source_location::current())
    {
        constexpr int Frame = 5;
        QTimer frames;
        frames.callOnTimeout([] { Frames::Step(Frame / 1000.); });
        frames.start(Frame);
        const Patience patience(caller);
        while (!condition()) {
            patience.Check();
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        }
    }

    /// Handles events while game time stands still. False when the condition doesn't hold in time.
    template <class Condition>
    static bool RestUntil(Condition condition, int milliseconds)
    {
        QTimer nextLook;
        nextLook.start(5);
        const QDeadlineTimer end(milliseconds);
        while (!condition()) {
            if (end.hasExpired()) return false;
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        }
        return true;
    }
};

}
