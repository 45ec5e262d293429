#pragma once

#include "Component.h"
#include "Event.h"

namespace OlvexApp {

/// Published on the event hub when an animation has called `AnimationEventPublisher::OnEvent`.
struct AnimationEvent
{
    QString EventName;
};

/// A child of an animated object, whose animations call `OnEvent` at a certain time. Code handles the event:
///
///     ClipEvent { at: 1.2; onReached: publisher.OnEvent("Finished") }
class AnimationEventPublisher : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool publishOnEventHub MEMBER m_PublishOnEventHub)

public:
    Event<const QString&> OnAnimationEventRaised;

    Q_INVOKABLE void OnEvent(const QString& eventName);

    // For effects that are over.
    Q_INVOKABLE void DestroySelf();
    Q_INVOKABLE void DestroyObject(QQuickItem* object);

private:
    bool m_PublishOnEventHub = false;
};

}
