#pragma once

#include "Component.h"
#include "Event.h"

namespace OlvexApp {

/// Published on the event hub by an `AnimationEventPublisher`.
struct AnimationEvent
{
    QString EventName;
};

/// Tells code that an animation has reached a certain moment:
///
///     ClipEvent { at: 1.2; onReached: publisher.OnEvent("Finished") }
///
/// A `MessageCallback` does the same for the owner of the animation. This one can also tell everyone, and
/// destroy an effect that is over.
class AnimationEventPublisher : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT
    /// Also publishes an `AnimationEvent`.
    Q_PROPERTY(bool publishOnEventHub MEMBER m_PublishOnEventHub)

public:
    Event<const QString&> OnAnimationEventRaised;

    Q_INVOKABLE void OnEvent(const QString& eventName);

    // For the end of an effect. `DestroySelf` destroys the parent.

    Q_INVOKABLE void DestroySelf();
    Q_INVOKABLE void DestroyObject(QQuickItem* object);

private:
    bool m_PublishOnEventHub = false;
};

}
