#pragma once

#include "Networking/HttpRequestException.h"
#include "Task.h"

#include <QNetworkRequest>

namespace OlvexApp {

/// The hub refuses the player's token.
class TokenRefusedException : public HttpRequestException
{
public:
    explicit TokenRefusedException(HttpRequestException refusal) : HttpRequestException(std::move(refusal)) {}
};

/// Negotiates a connection with a hub, or with the server to which it redirects. Returns the request with
/// which to open the WebSocket.
Task<QNetworkRequest> NegotiateHub(QString address, HttpHeaders headers);

}
