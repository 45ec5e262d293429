#pragma once

#include "Exceptions.h"
#include "Log.h"
#include "Mortal.h"

#include <QExplicitlySharedDataPointer>
#include <QScopedValueRollback>

#include <coroutine>
#include <exception>
#include <memory>
#include <optional>
#include <type_traits>
#include <utility>

namespace OlvexApp {

/// Thrown inside a coroutine that resumes after the end of the object whose member it is. The frame unwinds
/// without touching the object. This isn't logged.
class OwnerGone : public std::exception
{
public:
    const char* what() const noexcept override { return "The owner of this task is gone."; }
};

/// True while the running code fetches data in the background: it holds up no other call, and the player sees
/// no failure. Each coroutine gets this from its caller, and keeps it to its end.
inline bool IsFetchingQuietly = false;

template <class T = void>
class Task;

namespace Detail {

/// Resumes a coroutine that has waited. Its `IsFetchingQuietly` doesn't reach the caller.
void Resume(std::coroutine_handle<> coroutine);

/// One coroutine waiting for a task. It lives in the waiting coroutine's own frame.
struct Waiter
{
    std::coroutine_handle<> Coroutine;
    Waiter* Next = nullptr;
};

/// What a task and its coroutine share, without the result.
class TaskStateBase : public QSharedData
{
public:
    using Pointer = QExplicitlySharedDataPointer<TaskStateBase>;

    virtual ~TaskStateBase();

    bool IsDone() const { return m_Done; }
    std::exception_ptr Error() const { return m_Error; }

    void Wait(Waiter& waiter);
    void SetError(std::exception_ptr error) { m_Error = std::move(error); }

    /// Resumes the waiting coroutines in the order in which they came. `state` is released before the last
    /// one runs, so that this one can move the result instead of copying it.
    static void Finish(Pointer state);

    /// Destroys the waiting coroutines, and those that begin to wait later.
    void Abandon();

protected:
    bool m_Done = false;
    bool m_IsAbandoned = false;
    std::exception_ptr m_Error;
    Waiter* m_Waiters = nullptr;
    Waiter** m_LastWaiter = &m_Waiters;
};

template <class T>
class TaskState : public TaskStateBase
{
public:
    template <class... V>
    void Store(V&&... value)
    {
        m_Value.emplace(std::forward<V>(value)...);
    }

    /// Returns the result, which several coroutines may read. The last one may move it.
    T Take(bool last)
    {
        if (m_Error) std::rethrow_exception(m_Error);
        if constexpr (std::is_copy_constructible_v<T>) {
            if (!last) return *m_Value;
        }
        return std::move(*m_Value);
    }

private:
    std::optional<T> m_Value;
};

template <>
class TaskState<void> : public TaskStateBase
{
public:
    void Take(bool) const
    {
        if (m_Error) std::rethrow_exception(m_Error);
    }
};

template <class T>
T ResultOf(const TaskStateBase::Pointer& state, bool last)
{
    return static_cast<TaskState<T>&>(*state).Take(last);
}

template <class Awaitable>
decltype(auto) AwaiterOf(Awaitable&& awaitable)
{
    if constexpr (requires { std::forward<Awaitable>(awaitable).operator co_await(); }) {
        return std::forward<Awaitable>(awaitable).operator co_await();
    } else if constexpr (requires { operator co_await(std::forward<Awaitable>(awaitable)); }) {
        return operator co_await(std::forward<Awaitable>(awaitable));
    } else {
        return std::forward<Awaitable>(awaitable);
    }
}

/// Wraps what a coroutine awaits. If the coroutine's owner is gone afterwards, this throws `OwnerGone`. An
/// awaiter with a function `SetOwner(const LifeGuard&)` receives the owner and can stop waiting early.
template <class Awaitable>
class Guarded
{
public:
    Guarded(Awaitable&& awaitable, const LifeGuard& owner)
        : m_Awaiter(AwaiterOf(std::forward<Awaitable>(awaitable))),
          m_Owner(owner)
    {
        if constexpr (requires { m_Awaiter.SetOwner(owner); }) m_Awaiter.SetOwner(owner);
    }

    bool await_ready() { return m_Awaiter.await_ready(); }

    /// Neither inlined nor compiled before its first use: otherwise clang may write to the coroutine's frame
    /// when the awaiter has already destroyed it. Version 16 did.
    template <class P>
    [[gnu::noinline]] auto await_suspend(std::coroutine_handle<P> coroutine)
    {
        return m_Awaiter.await_suspend(coroutine);
    }

    decltype(auto) await_resume()
    {
        IsFetchingQuietly = m_IsFetchingQuietly;
        if (m_Owner.IsGone()) throw OwnerGone();
        return m_Awaiter.await_resume();
    }

private:
    decltype(AwaiterOf(std::declval<Awaitable>())) m_Awaiter;
    const LifeGuard& m_Owner;
    const bool m_IsFetchingQuietly = IsFetchingQuietly;
};

/// What the promises of all coroutines have in common, whatever they return.
class AnyPromise
{
public:
    AnyPromise(const AnyPromise&) = delete;
    AnyPromise& operator=(const AnyPromise&) = delete;

    std::suspend_never initial_suspend() const noexcept { return {}; }

    /// Destroys the frame before the waiting coroutines run: once a task is done, its locals are gone.
    auto final_suspend() noexcept
    {
        struct End
        {
            bool await_ready() const noexcept { return false; }
            [[gnu::noinline]] void await_suspend(std::coroutine_handle<> frame) const noexcept
            {
                Promise->Finish(frame);
            }
            void await_resume() const noexcept {}
            AnyPromise* Promise;
        };
        return End{this};
    }

    void unhandled_exception() { m_State->SetError(std::current_exception()); }

    template <class Awaitable>
    auto await_transform(Awaitable&& awaitable)
    {
        return Guarded<Awaitable>(std::forward<Awaitable>(awaitable), m_Owner);
    }

protected:
    AnyPromise(TaskStateBase* state, LifeGuard owner);

    /// If a coroutine is destroyed before its end, so are all that await it.
    ~AnyPromise();

    TaskStateBase::Pointer m_State;

private:
    void Finish(std::coroutine_handle<> frame);

    LifeGuard m_Owner;
};

template <class T>
class PromiseBase : public AnyPromise
{
public:
    PromiseBase() : AnyPromise(new TaskState<T>, {}) {}

    /// `owner` is the object of a member coroutine, or else the first argument. The coroutine ends with it.
    template <class Owner, class... Args>
    explicit PromiseBase(Owner& owner, Args&...) : AnyPromise(new TaskState<T>, LifeGuard::Of(&owner))
    {}

    Task<T> get_return_object();
};

template <class T>
class Promise : public PromiseBase<T>
{
public:
    using PromiseBase<T>::PromiseBase;

    template <class V = T>
    void return_value(V&& value)
    {
        static_cast<TaskState<T>&>(*this->m_State).Store(std::forward<V>(value));
    }
};

template <>
class Promise<void> : public PromiseBase<void>
{
public:
    using PromiseBase<void>::PromiseBase;
    void return_void() const noexcept {}
};

/// One `co_await` of a task.
class TaskAwaiter
{
public:
    TaskAwaiter(TaskStateBase::Pointer source, bool mayTake) : m_Source(std::move(source)), m_MayTake(mayTake)
    {}

    bool await_ready() const { return m_Source->IsDone(); }
    void await_suspend(std::coroutine_handle<> coroutine)
    {
        m_Place.Coroutine = coroutine;
        m_Source->Wait(m_Place);
    }

protected:
    bool IsLast() const { return m_MayTake && m_Source->ref.loadRelaxed() == 1; }

    TaskStateBase::Pointer m_Source;

private:
    bool m_MayTake;
    Waiter m_Place;
};

/// Fails its task when it is destroyed before the task has ended.
struct TaskProducer
{
    explicit TaskProducer(TaskStateBase* state) : State(state) {}
    ~TaskProducer();

    void Fail(std::exception_ptr error);

    const TaskStateBase::Pointer State;
};

}

/// Work that ends later, on the main thread. It begins inside the call that makes the task, and goes on even
/// if the task is neither kept nor awaited. A task may be awaited more than once. A coroutine that is a
/// member function ends with its object, so after each `co_await` the object still exists. A free coroutine
/// ends with its first argument if that is a reference to a `Mortal` or a `QObject`, even if the coroutine
/// doesn't use it. Call this argument `owner`.
template <class T>
class [[nodiscard]] Task
{
public:
    using promise_type = Detail::Promise<T>;

    /// A task that is already done.
    Task() requires std::is_void_v<T> : m_State(new Detail::TaskState<T>)
    {
        Detail::TaskStateBase::Finish(m_State);
    }

    bool IsDone() const { return m_State->IsDone(); }
    bool IsFailed() const { return IsDone() && m_State->Error(); }
    std::exception_ptr Error() const { return m_State->Error(); }

    /// The result of a task that is done; throws what the task threw.
    T Result() const { return Detail::ResultOf<T>(m_State, false); }

    auto operator co_await() const& { return Awaiter(m_State, false); }

    auto operator co_await() && { return Awaiter(std::move(m_State), true); }

private:
    friend class Detail::PromiseBase<T>;
    template <class>
    friend class TaskSource;

    struct Awaiter : Detail::TaskAwaiter
    {
        using TaskAwaiter::TaskAwaiter;
        T await_resume() { return Detail::ResultOf<T>(m_Source, IsLast()); }
    };

    explicit Task(Detail::TaskStateBase::Pointer state) : m_State(std::move(state)) {}

    Detail::TaskStateBase::Pointer m_State;
};

template <class T>
Task<T> Detail::PromiseBase<T>::get_return_object()
{
    return Task<T>(m_State);
}

/// Makes a task that `SetResult` or `SetError` finishes. If the last copy of the source is destroyed before,
/// the task is cancelled.
template <class T = void>
class TaskSource
{
public:
    Task<T> GetTask() const { return Task<T>(m_Producer->State); }
    bool IsDone() const { return m_Producer->State->IsDone(); }

    template <class... V>
    void SetResult(V&&... value) const
    {
        if (IsDone()) return;
        const auto producer = m_Producer;
        if constexpr (!std::is_void_v<T>)
            static_cast<Detail::TaskState<T>&>(*producer->State).Store(std::forward<V>(value)...);
        Detail::TaskStateBase::Finish(producer->State);
    }

    void SetError(std::exception_ptr error) const { m_Producer->Fail(std::move(error)); }

    template <class E>
    requires std::is_base_of_v<std::exception, E>
    void SetError(E error) const { SetError(std::make_exception_ptr(std::move(error))); }

    void Cancel() const { SetError(OperationCancelledException()); }

private:
    std::shared_ptr<Detail::TaskProducer> m_Producer =
        std::make_shared<Detail::TaskProducer>(new Detail::TaskState<T>);
};

/// For tasks that aren't awaited: logs what the task throws.
template <class T>
void FireAndForget(Task<T> task)
{
    const auto logFailure = [](Task<T> work) -> Task<> {
        try {
            co_await std::move(work);
        } catch (...) {
            Log::CurrentException();
        }
    };
    (void)logFailure(std::move(task));
}

}
