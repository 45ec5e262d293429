#pragma once

#include "Networking/HttpRequestException.h"
#include "Task.h"

#include <QNetworkRequest>

namespace OlvexApp {

/// The first hub doesn't know the player's token.
class TokenRefusedException : public HttpRequestException
{
public:
    explicit TokenRefusedException(HttpRequestException refusal) : HttpRequestException(std::move(refusal)) {}
};

/// Asks a hub, or whoever it sends us on to, for a place. The answer is ready for a WebSocket.
Task<QNetworkRequest> NegotiateHub(QString address, HttpHeaders headers);

}
