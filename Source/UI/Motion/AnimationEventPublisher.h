#pragma once

#include "Component.h"
#include "Event.h"

namespace OlvexApp {

/// Published on the event hub when an animation has come to a point with a name.
struct AnimationEvent
{
    QString EventName;
};

/// Stands in an animated object, and raises an event when a clip has reached a point with a name:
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
