#include "Http/HttpServer.h"

#include "Http/HttpConnection.h"

namespace LocalServer {

HttpServer::HttpServer(quint16 port, Handler handler) : m_Handler(std::move(handler))
{
    connect(&m_Listener, &QTcpServer::newConnection, this, [this] {
        while (QTcpSocket* const socket = m_Listener.nextPendingConnection())
            new HttpConnection(socket, *this);
    });
    if (!m_Listener.listen(QHostAddress::LocalHost, port))
        throw OlvexApp::Exception(QStringLiteral("Port %1: %2").arg(port).arg(m_Listener.errorString()));
}

}
