#pragma once

#include "Animator.h"
#include "DateTime.h"

#include <functional>

namespace OlvexApp {

/// Runs actions later, on behalf of a component: if it is disabled or destroyed first, they never run. The
/// returned handle can cancel them, too.
class DeferredCall
{
public:
    /// After the running frame has been drawn.
    static RoutineHandle EndOfFrame(Component* host, Handler<> action);

    /// The delay is in game time; a plain number means seconds. With a delay of 0, the action runs inside the
    /// call.
    static RoutineHandle Delayed(Component* host, TimeSpan delay, Handler<> action);
    static RoutineHandle Delayed(Component* host, double delay, Handler<> action);

    /// 0 runs the action inside the call.
    static RoutineHandle SkipFrames(Component* host, int count, Handler<> action);

    /// The condition is asked inside the call and then once a frame.
    static RoutineHandle WaitUntil(Component* host, std::function<bool()> until, Handler<> action);

    /// A press that is already under way doesn't count.
    static RoutineHandle WaitForClick(Component* host, Handler<> action);

    /// Plays the given state, unless it is playing already, and sets the given trigger. The action runs when
    /// the animation's current loop has reached `targetNormTime` (1 is its end), the state has changed, or
    /// the animator is gone.
    static RoutineHandle WaitForAnimation(Component* host, Animator* animator, Handler<> action,
                                          QString stateNameToPlay = {}, QString triggerToActivate = {},
                                          double targetNormTime = 0.99);
};

}
