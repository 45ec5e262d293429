/*
 * Checks that work handed to another thread gives its result, or its exception, back to a task
 * that goes on in the main thread.
 */
#include "InBackground.h"

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QThread>

#include <gmock/gmock.h>

using namespace testing;

namespace OlvexApp {

template <class T>
static void Finish(const Task<T>& task)
{
    const QDeadlineTimer end(10'000);
    // The loop must run here, because the coroutine is resumed through the main thread.
    while (!task.IsDone() && !end.hasExpired())
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents, 10);
}

TEST(InBackgroundTest, BringsTheResultToTheMainThread)
{
    QThread* resumedOn = nullptr;
    // The pointer is a parameter, since a coroutine keeps copies of its parameters but not of its
    // lambda's captures.
    const auto run = [](QThread** resumed) -> Task<QThread*> {
        QThread* const workedOn = co_await InBackground([] { return QThread::currentThread(); });
        *resumed = QThread::currentThread();
        co_return workedOn;
    };
    const Task<QThread*> task = run(&resumedOn);
    Finish(task);
    EXPECT_NE(task.Result(), QThread::currentThread());
    EXPECT_EQ(resumedOn, QThread::currentThread());
}

TEST(InBackgroundTest, ThrowsWhatTheWorkThrew)
{
    const Task<int> task = InBackground([]() -> int { throw Exception(QStringLiteral("no disk")); });
    Finish(task);
    EXPECT_THAT([&] { task.Result(); }, ThrowsMessage<Exception>("no disk"));
}

}
