/*
 * Steps of a tween that wait, call back or run other steps. Begin sets up a step's state, and each
 * Execute then reports whether it is still running. Complete ends a parallel or callback step
 * ahead of its time, without running a callback or finished child again.
 */
#include "Motion/TweenNodes.h"

#include "Helpers/LogHelper.h"
#include "Log.h"
#include "Motion/TweenTiming.h"

#include <cmath>

namespace OlvexApp {

void TweenParallelNode::Begin()
{
    for (Child& child : m_Nodes) {
        child.IsFinished = false;
        child.Node->Begin();
    }
}

ETweenStatus TweenParallelNode::Execute()
{
    // Without children, or with all of them finished, this stays Completed.
    ETweenStatus status = ETweenStatus::Completed;
    for (Child& child : m_Nodes) {
        if (child.IsFinished) continue;
        child.IsFinished = child.Node->Execute() == ETweenStatus::Completed;
        if (!child.IsFinished) status = ETweenStatus::Running;
    }
    return status;
}

void TweenParallelNode::Complete()
{
    for (Child& child : m_Nodes) {
        // Marked before the call, so a child that completes this step again from within isn't
        // completed twice.
        if (!std::exchange(child.IsFinished, true)) child.Node->Complete();
    }
}

void TweenCallbackNode::Begin()
{
    m_Passed = 0;
    m_IsCalled = false;
}

ETweenStatus TweenCallbackNode::Execute()
{
    // With a delay of 0.1 and frames of 0.04, three calls wait, and the fourth calls back. With a
    // delay of 0, the first one does.
    if (m_Passed < m_Delay) {
        m_Passed += TweenDeltaTime(m_UnscaledTime);
        return ETweenStatus::Running;
    }
    Complete();
    return ETweenStatus::Completed;
}

void TweenCallbackNode::Complete()
{
    // The callback itself may complete the tween.
    if (std::exchange(m_IsCalled, true)) return;
    try {
        m_Callback();
    } catch (...) {
        Log::Error(LogHelper::Place(m_Caller) + u'\n' + Log::CurrentExceptionText());
    }
}

void TweenPlayAnimatorNode::Begin()
{
    m_SkipFrame = true;
    m_StartingLoop.reset();
    if (m_Animator && m_Start) m_Start(*m_Animator);
}

ETweenStatus TweenPlayAnimatorNode::Execute()
{
    // Leave the animator one frame to change its state.
    if (std::exchange(m_SkipFrame, false)) return ETweenStatus::Running;
    if (!m_Animator || m_Animator->IsGone()) return ETweenStatus::Completed;
    const double played = m_Animator->NormalizedTime();
    // An animator first seen at 2.3 is in loop 2, and the wait ends above 2.99.
    if (!m_StartingLoop) m_StartingLoop = std::floor(played);
    return played - *m_StartingLoop > 0.99 ? ETweenStatus::Completed : ETweenStatus::Running;
}

void TweenRoutineNode::Begin()
{
    if (!m_Routine) return;
    m_Running = m_Host.Start(std::move(*m_Routine));
    // A moved-from optional still holds a value, so without this a second Begin would start an
    // emptied routine.
    m_Routine.reset();
}

ETweenStatus TweenRoutineNode::Execute()
{
    return m_Running.IsRunning() ? ETweenStatus::Running : ETweenStatus::Completed;
}

ETweenStatus TweenWaitFrameNode::Execute()
{
    return m_Current++ > m_Total ? ETweenStatus::Completed : ETweenStatus::Running;
}

}
