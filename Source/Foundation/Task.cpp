/*
 * Ends tasks and settles what becomes of the coroutines that wait for them. The waiters form a
 * linked list whose nodes lie in the waiting frames, so each node dies with its coroutine.
 * `Finish` resumes them, `Abandon` destroys them.
 */
#include "Task.h"

namespace OlvexApp::Detail {

void Resume(std::coroutine_handle<> coroutine)
{
    const QScopedValueRollback caller(IsFetchingQuietly);
    coroutine.resume();
}

TaskStateBase::~TaskStateBase() = default;

void TaskStateBase::Wait(Waiter& waiter)
{
    if (m_IsAbandoned) return waiter.Coroutine.destroy();
    *m_LastWaiter = &waiter;
    m_LastWaiter = &waiter.Next;
}

void TaskStateBase::Finish(Pointer state)
{
    state->m_Done = true;
    Waiter* waiter = std::exchange(state->m_Waiters, nullptr);
    while (waiter) {
        // Resuming destroys the waiter.
        Waiter* next = waiter->Next;
        if (!next) state.reset();
        Resume(waiter->Coroutine);
        waiter = next;
    }
}

void TaskStateBase::Abandon()
{
    m_IsAbandoned = true;
    // The exchange steps to the next node before the frame that holds the current one is
    // destroyed.
    Waiter* waiter = std::exchange(m_Waiters, nullptr);
    while (waiter) std::exchange(waiter, waiter->Next)->Coroutine.destroy();
}

AnyPromise::AnyPromise(TaskStateBase* state, LifeGuard owner) : m_State(state), m_Owner(std::move(owner)) {}

AnyPromise::~AnyPromise()
{
    if (m_State) m_State->Abandon();
}

void AnyPromise::Finish(std::coroutine_handle<> frame)
{
    // Once moved, `m_State` is null, so the destructor that `destroy` runs doesn't abandon a
    // finished task.
    TaskStateBase::Pointer state = std::move(m_State);
    // Destroys this promise, too.
    frame.destroy();
    TaskStateBase::Finish(std::move(state));
}

TaskProducer::~TaskProducer() { Fail(std::make_exception_ptr(OperationCancelledException())); }

void TaskProducer::Fail(std::exception_ptr error)
{
    // The destructor calls this even after success; the first outcome stays.
    if (State->IsDone()) return;
    State->SetError(std::move(error));
    TaskStateBase::Finish(State);
}

}
