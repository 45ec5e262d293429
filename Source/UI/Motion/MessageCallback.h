#pragma once

#include "Component.h"
#include "Event.h"

namespace OlvexApp {

/// A child of an animated object, whose animations send messages with it. Code handles them by `OnMessage`:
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
