#pragma once

#include "Mortal.h"
#include "Task.h"

#include <functional>
#include <vector>

namespace OlvexApp {

class BaseButton;

/// Handlers that return a task: `OnClickThrottle.Add(this, &WelcomeMenu::Agree)`. While it runs, the button
/// doesn't call them again.
class ClickThrottleEvent
{
public:
    template <class T, class C>
    void Add(T* owner, Task<> (C::*work)(BaseButton*))
    {
        const auto start = [=](BaseButton* button) { return (owner->*work)(button); };
        m_Handlers.push_back({owner, LifeGuard::Of(owner), start});
    }
    void Remove(const void* owner)
    {
        std::erase_if(m_Handlers, [owner](const Handler& handler) { return handler.Owner == owner; });
    }
    void Clear() { m_Handlers.clear(); }
    bool IsEmpty() const { return m_Handlers.empty(); }

    /// Calls all handlers, and returns the task of the last one. The other tasks run on without being
    /// awaited.
    Task<> Start(BaseButton* button) const
    {
        Task<> last;
        for (const Handler& handler : std::vector(m_Handlers)) {
            if (!handler.Life.IsGone()) FireAndForget(std::exchange(last, handler.Start(button)));
        }
        return last;
    }

private:
    struct Handler
    {
        const void* Owner;
        LifeGuard Life;
        std::function<Task<>(BaseButton*)> Start;
    };

    std::vector<Handler> m_Handlers;
};

}
