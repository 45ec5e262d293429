#pragma once

#include "Handler.h"
#include "Task.h"

#include <algorithm>
#include <functional>
#include <vector>

namespace OlvexApp {

class BaseButton;

/// Work that a click starts: `{this, &WelcomeMenu::Agree}`, of which `Agree` returns a `Task<>`.
class ClickThrottleHandler
{
public:
    template <class T, class C>
    ClickThrottleHandler(T* owner, Task<> (C::*work)(BaseButton*))
        : m_Target(owner, work),
          m_Work([=](BaseButton* button) { return (owner->*work)(button); })
    {}

    Task<> operator()(BaseButton* button) const { return m_Target.IsGone() ? Task<>() : m_Work(button); }
    bool operator==(const ClickThrottleHandler& other) const { return m_Target == other.m_Target; }

private:
    Handler<BaseButton*> m_Target;
    std::function<Task<>(BaseButton*)> m_Work;
};

class ClickThrottleEvent
{
public:
    void Add(ClickThrottleHandler handler) { m_Handlers.push_back(std::move(handler)); }
    void Remove(const ClickThrottleHandler& handler)
    {
        const auto found = std::find(m_Handlers.begin(), m_Handlers.end(), handler);
        if (found != m_Handlers.end()) m_Handlers.erase(found);
    }
    void Clear() { m_Handlers.clear(); }
    bool IsEmpty() const { return m_Handlers.empty(); }

    /// Starts the work of all handlers and returns the last one's.
    Task<> Start(BaseButton* button) const
    {
        Task<> last;
        for (const ClickThrottleHandler& handler : std::vector(m_Handlers)) {
            FireAndForget(std::exchange(last, handler(button)));
        }
        return last;
    }

private:
    std::vector<ClickThrottleHandler> m_Handlers;
};

}
