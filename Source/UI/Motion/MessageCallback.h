#pragma once

#include "Component.h"
#include "Event.h"

namespace OlvexApp {

/// Stands in an animated object, and raises an event when one of its clips sends a message:
///
///     ClipEvent { at: 1.2; onReached: messages.TriggerMessage("Finished") }
class MessageCallback : public Behaviour
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<const QString&> OnMessage;

    Q_INVOKABLE void TriggerMessage(const QString& name) { OnMessage.RaiseEach(name); }
};

}
