#include "Http/HttpServer.h"

#include "Http/HttpConnection.h"

namespace LocalServer {

/// Phones remember pictures by their address, and would load all again if the port changed with each start.
static constexpr quint16 UsualPort = 5000;

HttpServer::HttpServer(std::optional<quint16> port, Handler handler) : m_Handler(std::move(handler))
{
    connect(&m_Listener, &QTcpServer::newConnection, this, [this] {
        while (QTcpSocket* const socket = m_Listener.nextPendingConnection())
            new HttpConnection(socket, *this);
    });
    const auto listen = [this](quint16 at) { return m_Listener.listen(QHostAddress::LocalHost, at); };
    if (!listen(port.value_or(UsualPort)) && (port || !listen(0)))
        throw OlvexApp::Exception(
            QStringLiteral("Port %1: %2").arg(port.value_or(0)).arg(m_Listener.errorString()));
}

}
