#pragma once

#include "Animator.h"
#include "Task.h"

namespace OlvexApp {

/// A child of a loading overlay. It plays the overlay's intro, waits until a task is done, but at least for
/// `minDelay` seconds, and plays the outro.
///
///     const Handler<bool> onSignedIn(this, &SignInPopup::OnSignedIn);
///     co_await m_Progress->WaitForTaskWithAnimation(SignIn(name), onSignedIn);
///
/// If the task fails, its exception reaches the caller after the outro. While the overlay is hidden, it plays
/// no animations, but waits all the same.
class InProgressAnimationHandler : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(OlvexApp::Animator* mainAnimator MEMBER m_MainAnimator)
    Q_PROPERTY(QString introAnimation MEMBER m_IntroAnimation)
    Q_PROPERTY(QString outroAnimation MEMBER m_OutroAnimation)
    Q_PROPERTY(OlvexApp::Animator* ballAnimator MEMBER m_BallAnimator)
    Q_PROPERTY(double minDelay MEMBER m_MinDelay)

public:
    Task<> WaitForTaskWithAnimation(Task<> task);

    /// Hands over the result as soon as it is there.
    template <class T>
    requires(!std::is_void_v<T>) Task<> WaitForTaskWithAnimation(
        Task<T> task, std::type_identity_t<Handler<T>> onTaskComplete = {})
    {
        return WaitForTaskWithAnimation(HandOver(std::move(task), std::move(onTaskComplete)));
    }

    /// For the clips of the overlay: the ball comes with "EnterBall" and goes with "ExitBall".
    Q_INVOKABLE void OnAnimEvent(const QString& eventName);

private:
    template <class T>
    static Task<> HandOver(Task<T> task, Handler<T> onTaskComplete)
    {
        onTaskComplete(co_await std::move(task));
    }

    Task<> Show(QString state);
    Task<> WaitForAnimation(QString state);

    Animator* m_MainAnimator = nullptr;
    QString m_IntroAnimation;
    QString m_OutroAnimation;
    Animator* m_BallAnimator = nullptr;
    double m_MinDelay = 0;
};

}
