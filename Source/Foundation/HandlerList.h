#pragma once

#include "Handler.h"

#include <memory>
#include <mutex>
#include <vector>

namespace OlvexApp {

/// The handlers of an event. Each change replaces the list as a whole.
class HandlerList
{
public:
    using List = std::vector<AnyHandler>;

    HandlerList();
    ~HandlerList();

    void Add(AnyHandler handler);
    void AddOnce(AnyHandler handler);
    void Remove(const AnyHandler& handler);
    void Clear();

    /// The handlers of this moment, or null if none was ever added.
    std::shared_ptr<const List> Snapshot() const;

private:
    template <class F>
    void Change(F change);

    mutable std::mutex m_Lock;
    std::shared_ptr<const List> m_List;
};

}
