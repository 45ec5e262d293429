#include "Motion/TweenPropertyNode.h"

#include "IdleDetector.h"
#include "Log.h"
#include "Settings/AnimationCurve.h"

namespace OlvexApp {

void TweenPropertyNode::Begin()
{
    m_Passed = 0;
    if (!m_Object.IsGone()) ReadStart();
}

ETweenStatus TweenPropertyNode::Execute()
{
    const double duration = *m_Timing.Duration;
    if (m_Passed >= duration) {
        Show(1);
        return ETweenStatus::Completed;
    }
    m_Passed += TweenDeltaTime(*m_Timing.UnscaledTime);
    Show(GetAnimationCurve(*m_Timing.Transition).Evaluate(float(m_Passed / duration)));
    return ETweenStatus::Running;
}

// If writing fails or the object is gone, the step still takes its time, and later steps run.
void TweenPropertyNode::Show(float progress)
{
    if (m_Object.IsGone()) return;
    IdleDetector::ReportMotion();
    try {
        Write(progress);
    } catch (...) {
        Log::CurrentException();
    }
}

}
