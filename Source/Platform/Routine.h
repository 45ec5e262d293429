#pragma once

#include "Task.h"

#include <vector>

namespace OlvexApp {

/// Says whether a routine still runs, and stops it. A stopped routine never runs past the `co_await` at which
/// it stands.
class RoutineHandle
{
public:
    RoutineHandle() = default;
    bool IsRunning() const { return m_Run && !m_Run->Guard.IsGone(); }
    void Stop() const
    {
        if (m_Run) m_Run->End();
    }

private:
    friend class Routine;

    struct Run
    {
        void End();
        /// Guards the object whose member the routine is. Reads as gone once the routine has ended.
        LifeGuard Guard;
    };

    explicit RoutineHandle(std::shared_ptr<Run> run) : m_Run(std::move(run)) {}

    std::shared_ptr<Run> m_Run;
};

/// A coroutine that a component runs while it is active:
///
///     Routine Blink() { for (;;) { Toggle(); co_await FrameSeconds(0.5); } }
///     …
///     m_Blink = StartRoutine(Blink());
///
/// It begins inside `StartRoutine` and ends by itself, by its handle, when the component is disabled or
/// destroyed, or with the object whose member it is. What it throws is logged.
class [[nodiscard]] Routine
{
public:
    class promise_type
    {
    public:
        promise_type() = default;

        template <class Owner, class... Args>
        explicit promise_type(Owner& owner, Args&...)
        {
            m_Run->Guard = LifeGuard::Of(&owner);
        }

        promise_type(const promise_type&) = delete;
        promise_type& operator=(const promise_type&) = delete;
        ~promise_type() { m_Run->End(); }

        Routine get_return_object() { return Routine(*this); }
        std::suspend_always initial_suspend() const noexcept { return {}; }
        std::suspend_never final_suspend() const noexcept { return {}; }
        void return_void() const noexcept {}
        void unhandled_exception() const { Log::CurrentException(); }

        template <class Awaitable>
        auto await_transform(Awaitable&& awaitable)
        {
            return Detail::Guarded<Awaitable>(std::forward<Awaitable>(awaitable), m_Run->Guard);
        }

        RoutineHandle Handle() const { return RoutineHandle(m_Run); }

    private:
        std::shared_ptr<RoutineHandle::Run> m_Run = std::make_shared<RoutineHandle::Run>();
    };

    Routine(Routine&& other) noexcept : m_Coroutine(std::exchange(other.m_Coroutine, {})) {}
    Routine& operator=(Routine&&) = delete;
    ~Routine()
    {
        if (m_Coroutine) m_Coroutine.destroy();
    }

private:
    friend class RoutineHost;
    explicit Routine(promise_type& promise)
        : m_Coroutine(std::coroutine_handle<promise_type>::from_promise(promise))
    {}

    std::coroutine_handle<promise_type> m_Coroutine;
};

/// The routines of one component. The component stops them when it is disabled or destroyed.
class RoutineHost
{
public:
    RoutineHandle Start(Routine routine);
    void StopAll();

private:
    std::vector<RoutineHandle> m_Running;
};

}
