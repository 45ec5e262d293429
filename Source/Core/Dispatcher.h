#pragma once

#include "Handler.h"
#include "Task.h"

#include <QString>

#include <functional>
#include <vector>

namespace OlvexApp {

/// Runs work on the main thread, and limits repeated calls there. Exceptions from the work are logged.
class Dispatcher
{
public:
    /// Runs the action in this frame or the next, unless its owner is gone by then. An action must not queue
    /// itself: that would never end. Any thread may call this, but a handler that has an owner must be made
    /// on the main thread. The hint names the work in the log.
    static void MainThread(QString hint, Handler<> action);
    /// Does nothing if `owner` is null.
    template <class T, std::invocable F>
    static void MainThread(T* owner, QString hint, F action)
    {
        if (owner) MainThread(std::move(hint), Handler<>(owner, std::move(action)));
    }

    /// Of a burst of calls for one owner only the last runs, `delay` seconds of game time after it.
    template <class T>
    static void Debounce(const T* owner, double delay, Handler<> action)
    {
        if (owner) Debounce(Owner{owner, LifeGuard::Of(owner)}, delay, std::move(action));
    }

    /// Runs the action at once, and ignores the owner's further calls for `delay` seconds of game time.
    template <class T>
    static void Throttle(const T* owner, double delay, Handler<> action)
    {
        Throttle(owner, [=] { return RunAndRest(action, delay); });
    }

    /// Starts the work, and ignores the owner's further calls until it has ended.
    template <class T>
    static void Throttle(const T* owner, std::function<Task<>()> work)
    {
        Throttle(Owner{owner, LifeGuard::Of(owner)}, std::move(work));
    }
    /// The same with work that has been started already.
    template <class T>
    static void Throttle(const T* owner, Task<> work)
    {
        Throttle(owner, [work = std::move(work)] { return work; });
    }

    /// Called in each frame. Runs all queued actions, and those that are queued meanwhile.
    static void Drain(double);

private:
    struct Owner
    {
        /// A later object at the same address is another owner.
        bool IsStill(const Owner& other) const { return Address == other.Address && !Life.IsGone(); }

        const void* Address;
        LifeGuard Life;
    };

    /// The latest call of a burst, or throttled work under way.
    struct Call
    {
        Owner Of;
        int Ticket;
    };
    using Calls = std::vector<Call>;

    static void Debounce(Owner owner, double delay, Handler<> action);
    static void Throttle(Owner owner, std::function<Task<>()> work);
    static Task<> RunIfLast(int ticket, LifeGuard owner, double delay, Handler<> action);
    static Task<> RunAlone(int ticket, std::function<Task<>()> work);
    static Task<> RunAndRest(Handler<> action, double delay);

    static Call* Find(Calls& calls, const Owner& owner);
    static bool Remove(Calls& calls, int ticket);

    static inline Calls s_Debounced;
    static inline Calls s_Throttled;
    static inline int s_LastTicket = 0;
};

}
