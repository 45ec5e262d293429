#pragma once

#include "Handler.h"
#include "Log.h"

#include <algorithm>
#include <memory>
#include <mutex>
#include <utility>
#include <vector>

namespace OlvexApp {

/// A list of handlers, called in the order in which they were added. Adding and removing replace the list as
/// a whole: they may happen on any thread and from inside a handler, and a running call keeps the list it
/// began with.
template <class... Args>
class Event
{
public:
    using Handler = OlvexApp::Handler<Args...>;

    void Add(Handler handler)
    {
        Change([&](List& list) { list.push_back(std::move(handler)); });
    }

    /// Adds the handler unless an equal one is there.
    void AddOnce(Handler handler)
    {
        Change([&](List& list) {
            if (std::find(list.begin(), list.end(), handler) == list.end())
                list.push_back(std::move(handler));
        });
    }

    /// Removes the first equal handler, if there is one.
    void Remove(const Handler& handler)
    {
        Change([&](List& list) {
            const auto found = std::find(list.begin(), list.end(), handler);
            if (found != list.end()) list.erase(found);
        });
    }

    void Clear()
    {
        Change([](List& list) { list.clear(); });
    }

    bool IsEmpty() const
    {
        const auto list = Snapshot();
        return !list || list->empty();
    }

    /// If a handler throws, the handlers after it don't run, and the caller gets the exception.
    void Raise(Args... args) const
    {
        const auto list = Snapshot();
        if (!list) return;
        for (const Handler& handler : *list) handler(args...);
    }

    /// A handler that throws is logged, and the others still run.
    void RaiseEach(Args... args) const
    {
        const auto list = Snapshot();
        if (!list) return;
        for (const Handler& handler : *list) {
            try {
                handler(args...);
            } catch (...) {
                Log::CurrentException();
            }
        }
    }

private:
    using List = std::vector<Handler>;

    std::shared_ptr<const List> Snapshot() const
    {
        const std::lock_guard lock(m_Lock);
        return m_List;
    }

    template <class F>
    void Change(F change)
    {
        // Destroyed after the lock is released: what a removed handler holds may change this event in its
        // destructor.
        std::shared_ptr<const List> old;
        const std::lock_guard lock(m_Lock);
        auto list = std::make_shared<List>();
        if (m_List) {
            list->reserve(m_List->size() + 1);
            std::copy_if(m_List->begin(), m_List->end(), std::back_inserter(*list),
                         [](const Handler& handler) { return !handler.IsGone(); });
        }
        change(*list);
        old = std::exchange(m_List, std::move(list));
    }

    mutable std::mutex m_Lock;
    std::shared_ptr<const List> m_List;
};

}
