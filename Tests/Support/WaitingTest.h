#pragma once

#include "Frames.h"
#include "Task.h"

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QTimer>

#include <gmock/gmock.h>

namespace OlvexApp {

/// Waits for what takes real time. Frames pass meanwhile.
class WaitingTest : public testing::Test
{
protected:
    /// Throws what the task threw.
    template <class T>
    static T ResultOf(Task<T> task)
    {
        WaitUntil([&] { return task.IsDone(); });
        return task.Result();
    }

    /// What a task failed with.
    template <class Failure, class T>
    static Failure FailureOf(Task<T> task)
    {
        try {
            ResultOf(std::move(task));
        } catch (const Failure& failure) {
            return failure;
        }
        throw Exception("The task succeeded.");
    }

    template <class Condition>
    static void WaitUntil(Condition condition)
    {
        constexpr int Frame = 5;
        QTimer frames;
        frames.callOnTimeout([] { Frames::Step(Frame / 1000.); });
        frames.start(Frame);
        const QDeadlineTimer patience(30'000);
        while (!condition()) {
            if (patience.hasExpired()) throw Exception("This takes too long.");
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        }
    }
};

}
