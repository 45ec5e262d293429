#pragma once

#include "Component.h"
#include "Event.h"

namespace OlvexApp {

/// Tells code that an animation has reached a certain moment. The code adds a handler to `OnMessage`:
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
