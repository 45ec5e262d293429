/*
 * Keeps an event's handlers in a list that is never modified once published. Each change copies
 * the current list under the lock, edits the copy and swaps it in, while callers of `Snapshot` go
 * on using the list they hold.
 */
#include "HandlerList.h"

#include <algorithm>
#include <iterator>
#include <utility>

namespace OlvexApp {

HandlerList::HandlerList() = default;
HandlerList::~HandlerList() = default;

void HandlerList::Add(AnyHandler handler)
{
    Change([&](List& list) { list.push_back(std::move(handler)); });
}

void HandlerList::AddOnce(AnyHandler handler)
{
    Change([&](List& list) {
        if (std::find(list.begin(), list.end(), handler) == list.end()) list.push_back(std::move(handler));
    });
}

void HandlerList::Remove(const AnyHandler& handler)
{
    Change([&](List& list) {
        const auto found = std::find(list.begin(), list.end(), handler);
        if (found != list.end()) list.erase(found);
    });
}

void HandlerList::Clear()
{
    Change([](List& list) { list.clear(); });
}

std::shared_ptr<const HandlerList::List> HandlerList::Snapshot() const
{
    // Held only while the pointer is copied, so handlers run without the lock and may change the
    // list themselves.
    const std::lock_guard lock(m_Lock);
    return m_List;
}

template <class F>
void HandlerList::Change(F change)
{
    // Destroyed after the lock is released: what a removed handler holds may change this event in its
    // destructor.
    std::shared_ptr<const List> old;
    const std::lock_guard lock(m_Lock);
    auto list = std::make_shared<List>();
    if (m_List) {
        list->reserve(m_List->size() + 1);
        // Handlers whose object is gone are dropped here, at the next change of any kind.
        std::copy_if(m_List->begin(), m_List->end(), std::back_inserter(*list),
                     [](const AnyHandler& handler) { return !handler.IsGone(); });
    }
    change(*list);
    old = std::exchange(m_List, std::move(list));
}

}
