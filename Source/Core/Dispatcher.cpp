/*
 * Holds a queue of work for the main thread and the bookkeeping for repeated calls. `MainThread`
 * fills the queue under a lock, and `Drain` empties it once a frame. `Debounce` and `Throttle`
 * identify their calls by increasing tickets; their lists have no lock and belong to the main
 * thread.
 */
#include "Dispatcher.h"

#include "FrameWait.h"

#include <QScopeGuard>

#include <algorithm>
#include <mutex>

namespace OlvexApp {

namespace {

struct MainThreadEntry
{
    void Run() const;

    QString Hint;
    Handler<> Action;
};

std::mutex s_MTLock;
std::vector<MainThreadEntry> s_MTQueue;

void MainThreadEntry::Run() const
{
    // Caught for each action separately, so one failure doesn't keep the rest of the queue from
    // running.
    try {
        Action();
    } catch (...) {
        Log::Error(QStringLiteral("Exception occurred while executing action [%1] on main thread\n%2")
                       .arg(Hint, Log::CurrentExceptionText()));
    }
}

}

void Dispatcher::MainThread(QString hint, Handler<> action)
{
    const std::lock_guard lock(s_MTLock);
    s_MTQueue.push_back({std::move(hint), std::move(action)});
}

void Dispatcher::Drain(double)
{
    for (;;) {
        std::vector<MainThreadEntry> entries;
        {
            const std::lock_guard lock(s_MTLock);
            // The entries are taken out under the lock but run without it. An action that calls
            // `MainThread` would otherwise block on the mutex that its own thread holds.
            entries.swap(s_MTQueue);
        }
        if (entries.empty()) return;
        for (const MainThreadEntry& entry : entries) entry.Run();
    }
}

void Dispatcher::Debounce(Owner owner, double delay, Handler<> action)
{
    const int ticket = ++s_LastTicket;
    if (Call* const earlier = Find(s_Debounced, owner)) {
        // The earlier routine keeps waiting, but its ticket is gone. With a delay of 0.5 and calls
        // at 0 and 0.3, the first wakes at 0.5 and finds nothing; the second runs its action at
        // 0.8.
        earlier->Ticket = ticket;
    } else {
        s_Debounced.push_back({owner, ticket});
    }
    FireAndForget(RunIfLast(ticket, owner.Life, delay, std::move(action)));
}

Task<> Dispatcher::RunIfLast(int ticket, LifeGuard owner, double delay, Handler<> action)
{
    co_await FrameSeconds(delay);
    // The entry is removed before the owner is checked, so it goes even if the owner is gone, and
    // the action can start a new burst.
    if (Remove(s_Debounced, ticket) && !owner.IsGone()) action();
}

void Dispatcher::Throttle(Owner owner, std::function<Task<>()> work)
{
    if (Find(s_Throttled, owner)) return;
    const int ticket = ++s_LastTicket;
    // Entered before the work starts, so a call from within the work is ignored too.
    s_Throttled.push_back({std::move(owner), ticket});
    FireAndForget(RunAlone(ticket, std::move(work)));
}

Task<> Dispatcher::RunAlone(int ticket, std::function<Task<>()> work)
{
    // Releases the owner even if the work throws.
    const auto release = qScopeGuard([ticket] { Remove(s_Throttled, ticket); });
    co_await work();
}

Task<> Dispatcher::RunAndRest(Handler<> action, double delay)
{
    // A failed action is logged here, so that the rest period still follows.
    try {
        action();
    } catch (...) {
        Log::CurrentException();
    }
    co_await FrameSeconds(delay);
}

// The pointer leads into the vector and is valid only until the list changes.
Dispatcher::Call* Dispatcher::Find(Calls& calls, const Owner& owner)
{
    const auto found =
        std::find_if(calls.begin(), calls.end(), [&](const Call& call) { return call.Of.IsStill(owner); });
    return found == calls.end() ? nullptr : &*found;
}

bool Dispatcher::Remove(Calls& calls, int ticket)
{
    return std::erase_if(calls, [=](const Call& call) { return call.Ticket == ticket; }) > 0;
}

}
