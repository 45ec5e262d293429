/*
 * Starts coroutines for a component and stops them through shared handles, whose guard reads as
 * gone afterwards.
 */
#include "Routine.h"

namespace OlvexApp {

void RoutineHandle::Run::End()
{
    static const LifeGuard gone = [] {
        struct Past : Mortal
        {};
        const Past past;
        return LifeGuard::Of(&past);
    }();
    Guard = gone;
}

RoutineHandle RoutineHost::Start(Routine routine)
{
    std::erase_if(m_Running, [](const RoutineHandle& running) { return !running.IsRunning(); });
    const auto coroutine = std::exchange(routine.m_Coroutine, {});
    // Taken before resuming, since a routine that ends without waiting frees its own frame,
    // promise included, inside `resume`.
    const RoutineHandle handle = coroutine.promise().Handle();
    // Its first steps may already stop it.
    m_Running.push_back(handle);
    coroutine.resume();
    return handle;
}

void RoutineHost::StopAll()
{
    for (const RoutineHandle& routine : std::exchange(m_Running, {})) routine.Stop();
}

}
