/*
 * Wraps a task in the intro and outro of an overlay. The intro ends before the task is awaited,
 * and the outro starts only after the task and the rest of the minimum delay. Animation events
 * from the clips drive the ball separately.
 */
#include "Motion/InProgressAnimationHandler.h"

#include "DeferredCall.h"
#include "FrameWait.h"
#include "Frames.h"
#include "Scene.h"

namespace OlvexApp {

Task<> InProgressAnimationHandler::WaitForTaskWithAnimation(Task<> task)
{
    const LifeGuard life = LifeGuard::Of(this);
    co_await Show(m_IntroAnimation);
    const double start = Frames::RealTime();
    std::exception_ptr failure;
    try {
        co_await std::move(task);
    } catch (...) {
        // With this object gone there is no overlay left to play an outro, so the exception goes
        // on at once.
        if (life.IsGone()) throw;
        // A handler can't contain co_await, so the exception is kept here and thrown again after
        // the outro.
        failure = std::current_exception();
    }
    // The time spent on the task counts towards the delay: with a minimum of 2 seconds and a task
    // of 0.5, 1.5 remain.
    co_await FrameSeconds(m_MinDelay - (Frames::RealTime() - start), FrameClock::Real);
    co_await Show(m_OutroAnimation);
    if (failure) std::rethrow_exception(failure);
}

Task<> InProgressAnimationHandler::Show(QString state)
{
    if (!isVisible()) co_return;
    try {
        co_await WaitForAnimation(std::move(state));
    } catch (const OperationCancelledException&) {
        // The overlay was hidden meanwhile.
    }
}

Task<> InProgressAnimationHandler::WaitForAnimation(QString state)
{
    const TaskSource<> played;
    // The callback holds its own copy of the source, since this function returns before the
    // animation is over.
    DeferredCall::WaitForAnimation(
        this, m_MainAnimator, [played] { played.SetResult(); }, std::move(state));
    return played.GetTask();
}

void InProgressAnimationHandler::OnAnimEvent(const QString& eventName)
{
    if (eventName == QStringLiteral("EnterBall")) {
        SetActive(m_BallAnimator->Host(), true);
        m_BallAnimator->Play(QStringLiteral("LoadingBall_Intro"));
    } else if (eventName == QStringLiteral("ExitBall")) {
        m_BallAnimator->Play(QStringLiteral("LoadingBall_Outro"));
    }
}

}
