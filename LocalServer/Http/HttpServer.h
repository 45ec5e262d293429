#pragma once

#include "Http/HttpReply.h"
#include "Http/HttpRequest.h"

#include <QTcpServer>
#include <QWebSocketServer>

#include <functional>
#include <optional>

namespace LocalServer {

/// Speaks HTTP on the loopback address, where only this machine reaches it.
class HttpServer : public QObject
{
public:
    using Handler = std::function<void(const HttpRequest&, HttpReply)>;

    /// Port 0 takes a free one. Without a port, takes the usual one, or a free one if that is taken. Throws
    /// when the given port is taken.
    HttpServer(std::optional<quint16> port, Handler handler);

    quint16 Port() const { return m_Listener.serverPort(); }
    void Handle(const HttpRequest& request, HttpReply reply) const { m_Handler(request, reply); }
    /// Gets the connections whose clients ask for a WebSocket.
    QWebSocketServer& WebSockets() { return m_WebSockets; }

private:
    Handler m_Handler;
    QWebSocketServer m_WebSockets{{}, QWebSocketServer::NonSecureMode};
    QTcpServer m_Listener;
};

}
