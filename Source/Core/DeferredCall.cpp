/*
 * Turns each kind of delay into a routine on the host, which waits and then calls the action.
 * `RunAfter` serves all but the animation case, and delays and clicks are expressed as conditions
 * for `WaitUntil`. Since the host owns the routine, no method here has to check whether the host
 * still exists.
 */
#include "DeferredCall.h"

#include "Frames.h"
#include "PrimaryPointer.h"

#include <cmath>

namespace OlvexApp {

// Both parameters are taken by value: the coroutine keeps them after the caller has returned.
template <class Wait>
static Routine RunAfter(Wait wait, Handler<> action)
{
    co_await wait;
    action();
}

RoutineHandle DeferredCall::EndOfFrame(Component* host, Handler<> action)
{
    return host->StartRoutine(RunAfter(OlvexApp::EndOfFrame(), std::move(action)));
}

RoutineHandle DeferredCall::Delayed(Component* host, TimeSpan delay, Handler<> action)
{
    return Delayed(host, TotalSeconds(delay), std::move(action));
}

RoutineHandle DeferredCall::Delayed(Component* host, double delay, Handler<> action)
{
    // The end is fixed at the call: at game time 10 with a delay of 2, the action runs in the
    // first frame at 12 or later.
    const double end = Frames::Time() + delay;
    return WaitUntil(
        host, [end] { return Frames::Time() >= end; }, std::move(action));
}

RoutineHandle DeferredCall::SkipFrames(Component* host, int count, Handler<> action)
{
    return host->StartRoutine(RunAfter(NextFrame(count), std::move(action)));
}

RoutineHandle DeferredCall::WaitUntil(Component* host, std::function<bool()> until, Handler<> action)
{
    return host->StartRoutine(RunAfter(FrameUntil(std::move(until)), std::move(action)));
}

RoutineHandle DeferredCall::WaitForClick(Component* host, Handler<> action)
{
    // With 5 presses and 4 releases, a press is under way. Its release makes 5, which isn't more
    // than 5, so only the release of the next click, the sixth, counts.
    const int presses = PrimaryPointer::PressCount();
    return WaitUntil(
        host, [presses] { return PrimaryPointer::ReleaseCount() > presses; }, std::move(action));
}

static Routine RunAfterAnimation(Animator* animator, Handler<> action, QString state, QString trigger,
                                 double targetNormTime)
{
    const LifeGuard life = LifeGuard::Of(animator);
    if (!state.isNull() && animator->CurrentState() != state) animator->Play(state);
    if (!trigger.isNull()) animator->SetTrigger(trigger);
    // Gives the animator two frames to take up the new state or trigger before its state and time
    // are read.
    if (!state.isNull() || !trigger.isNull()) co_await NextFrame(2);

    // The whole part of the time counts finished loops. At 3.4 the loop is 3, so a target of 0.99
    // is reached at 3.99.
    const double loop = life.IsGone() ? 0 : std::floor(animator->NormalizedTime());
    // `IsGone` must be asked first, because the other conditions use the animator. The references
    // stay valid, since they point to variables of this suspended coroutine.
    co_await FrameUntil([&] {
        return life.IsGone() || animator->NormalizedTime() - loop >= targetNormTime ||
               (!state.isNull() && animator->CurrentState() != state);
    });
    action();
}

RoutineHandle DeferredCall::WaitForAnimation(Component* host, Animator* animator, Handler<> action,
                                             QString stateNameToPlay, QString triggerToActivate,
                                             double targetNormTime)
{
    return host->StartRoutine(RunAfterAnimation(animator, std::move(action), std::move(stateNameToPlay),
                                                std::move(triggerToActivate), targetNormTime));
}

}
