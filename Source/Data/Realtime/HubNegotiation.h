#pragma once

#include "Networking/HttpRequestException.h"
#include "Task.h"

#include <QNetworkRequest>

namespace OlvexApp {

/// Asks a hub, or whoever it sends us on to, for a place. The answer is ready for a WebSocket.
Task<QNetworkRequest> NegotiateHub(QString address, HttpHeaders headers);

}
