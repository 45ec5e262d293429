#pragma once

#include "Http/HttpAnswer.h"
#include "Http/HttpConnection.h"

#include <QPointer>

namespace LocalServer {

/// Answers one request, at once or later. When the client has hung up meanwhile, nothing happens.
class HttpReply
{
public:
    explicit HttpReply(HttpConnection* connection) : m_Connection(connection) {}

    /// Whether the client is still there, by what the network knows at this moment. If it isn't, the
    /// connection ends.
    bool IsAwaited() const;

    void Send(const HttpAnswer& answer) const;
    /// Breaks the connection after this many bytes of the answer's body.
    void SendPart(const HttpAnswer& answer, qsizetype bytes) const;
    void HangUp() const;

private:
    QPointer<HttpConnection> m_Connection;
};

}
