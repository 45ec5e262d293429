/*
 * Runs work on Qt's global thread pool and completes its task through the application's event
 * loop.
 */
#include "InBackground.h"

#include <QCoreApplication>
#include <QThreadPool>

namespace OlvexApp {

Task<> Detail::RunInBackground(std::function<void()> work)
{
    const TaskSource<> done;
    QThreadPool::globalInstance()->start([=, application = QCoreApplication::instance()] {
        work();
        // Queued, so whoever awaits the task doesn't resume on the pool's thread.
        QMetaObject::invokeMethod(
            application, [done] { done.SetResult(); }, Qt::QueuedConnection);
    });
    return done.GetTask();
}

}
