#pragma once

#include "Event.h"
#include "OrderedMap.h"
#include "Task.h"

#include <QString>

namespace OlvexApp {

/// The service through which the server reaches a device while the game is closed. A platform that has one
/// sets `Current` before the services start.
class IPushMessaging
{
public:
    static inline IPushMessaging* Current = nullptr;

    virtual ~IPushMessaging() = default;
    virtual Task<QString> GetToken() = 0;

    Event<const QString&> TokenReceived;
    Event<const OrderedMap<QString, QString>&> MessageReceived;
};

}
