#pragma once

#include "OrderedMap.h"
#include "Task.h"

#include <QNetworkRequest>

namespace OlvexApp {

using HubHeaders = OrderedMap<QString, QString>;

/// Asks a hub, or whoever it sends us on to, for a place. The answer is ready for a WebSocket.
Task<QNetworkRequest> NegotiateHub(QString address, HubHeaders headers);

}
