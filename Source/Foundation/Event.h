#pragma once

#include "HandlerList.h"
#include "Log.h"

#include <utility>

namespace OlvexApp {

/// A list of handlers, called in the order in which they were added. Adding and removing replace the list as
/// a whole: they may happen on any thread and from inside a handler, and a running call keeps the list it
/// began with.
template <class... Args>
class Event
{
public:
    using Handler = OlvexApp::Handler<Args...>;

    void Add(Handler handler) { m_Handlers.Add(std::move(handler)); }
    /// Adds the handler unless an equal one is there.
    void AddOnce(Handler handler) { m_Handlers.AddOnce(std::move(handler)); }
    /// Removes the first equal handler, if there is one.
    void Remove(const Handler& handler) { m_Handlers.Remove(handler); }
    void Clear() { m_Handlers.Clear(); }

    bool IsEmpty() const
    {
        const auto list = m_Handlers.Snapshot();
        return !list || list->empty();
    }

    /// If a handler throws, the handlers after it don't run, and the caller gets the exception.
    void Raise(Args... args) const
    {
        const auto list = m_Handlers.Snapshot();
        if (!list) return;
        for (const AnyHandler& handler : *list) Handler::Call(handler, args...);
    }

    /// A handler that throws is logged, and the others still run.
    void RaiseEach(Args... args) const
    {
        const auto list = m_Handlers.Snapshot();
        if (!list) return;
        for (const AnyHandler& handler : *list) {
            try {
                Handler::Call(handler, args...);
            } catch (...) {
                Log::CurrentException();
            }
        }
    }

private:
    HandlerList m_Handlers;
};

}
