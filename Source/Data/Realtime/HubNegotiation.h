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

/// How to open one connection to a hub.
struct HubOffer
{
    QNetworkRequest Request;
    bool HasWebSocket = false;
    bool HasPolling = false;
};

/// Negotiates a connection with a hub, or with the server to which it redirects.
Task<HubOffer> NegotiateHub(QString address, HttpHeaders headers);

}
