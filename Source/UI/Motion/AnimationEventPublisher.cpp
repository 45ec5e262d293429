/*
 * Forwards animation events to direct listeners first and then, if the flag is set, to the event
 * hub, and destroys finished effects on request.
 */
#include "Motion/AnimationEventPublisher.h"

#include "EventHub.h"
#include "Scene.h"

namespace OlvexApp {

void AnimationEventPublisher::OnEvent(const QString& eventName)
{
    OnAnimationEventRaised.RaiseEach(eventName);
    if (m_PublishOnEventHub) EventHub<AnimationEvent>::Publish({eventName});
}

void AnimationEventPublisher::DestroySelf() { Destroy(Host()); }

void AnimationEventPublisher::DestroyObject(QQuickItem* object) { Destroy(object); }

}
