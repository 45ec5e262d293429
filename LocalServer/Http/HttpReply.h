#pragma once

#include "Http/HttpAnswer.h"

#include <QPointer>
#include <QTcpSocket>

namespace LocalServer {

/// Answers one request, at once or later. When the client has hung up meanwhile, nothing happens.
class HttpReply
{
public:
    /// If `isLast`, the connection ends after this answer.
    HttpReply(QTcpSocket* connection, bool isLast) : m_Connection(connection), m_IsLast(isLast) {}

    /// Whether the client is still there, by what the network knows at this moment.
    bool IsAwaited() const;

    void Send(const HttpAnswer& answer) const;
    /// Breaks the connection after this many bytes of the answer's body.
    void SendPart(const HttpAnswer& answer, qsizetype bytes) const;
    void HangUp() const;

private:
    QPointer<QTcpSocket> m_Connection;
    bool m_IsLast;
};

}
