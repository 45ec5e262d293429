#pragma once

#include "Task.h"

#include <functional>
#include <future>

namespace OlvexApp {

namespace Detail {
Task<> RunInBackground(std::function<void()> work);
}

/// Does work on another thread, so that the frames go on meanwhile:
///
///     const QImage image = co_await InBackground([bytes] { return QImage::fromData(bytes); });
///
/// The work may only use what it has captured. The task ends on the main thread and throws what the work
/// threw.
template <class Work>
Task<std::invoke_result_t<Work&>> InBackground(Work work)
{
    const auto job = std::make_shared<std::packaged_task<std::invoke_result_t<Work&>()>>(std::move(work));
    co_await Detail::RunInBackground([job] { (*job)(); });
    co_return job->get_future().get();
}

}
