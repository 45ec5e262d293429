#pragma once

#include "Task.h"

#include <QCoreApplication>
#include <QThreadPool>

#include <future>

namespace OlvexApp {

/// Does work on another thread, so that the frames go on meanwhile:
///
///     const QImage image = co_await InBackground([bytes] { return QImage::fromData(bytes); });
///
/// The work may touch only what it brings along. The task ends on the main thread and throws what the work
/// threw.
template <class Work>
Task<std::invoke_result_t<Work&>> InBackground(Work work)
{
    const auto job = std::make_shared<std::packaged_task<std::invoke_result_t<Work&>()>>(std::move(work));
    const TaskSource<> done;
    QThreadPool::globalInstance()->start([job, done, application = QCoreApplication::instance()] {
        (*job)();
        QMetaObject::invokeMethod(
            application, [done] { done.SetResult(); }, Qt::QueuedConnection);
    });
    co_await done.GetTask();
    co_return job->get_future().get();
}

}
