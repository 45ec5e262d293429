#include "Http/HttpServer.h"

#include "Http/LimitedTcpServer.h"

#include <QHttpServerRequest>
#include <QMetaEnum>

namespace LocalServer {

HttpServer::HttpServer(quint16 port, Handler handler) : m_Handler(std::move(handler))
{
    auto* tcpServer = new LimitedTcpServer(this);
    if (!tcpServer->listen(QHostAddress::LocalHost, port))
        throw OlvexApp::Exception(QStringLiteral("Port %1: %2").arg(port).arg(tcpServer->errorString()));
    m_Port = tcpServer->serverPort();
    bind(tcpServer);
}

bool HttpServer::handleRequest(const QHttpServerRequest& request, QTcpSocket* connection)
{
    // Qt itself answers requests to switch to a WebSocket.
    if (request.value("Upgrade").compare("websocket", Qt::CaseInsensitive) == 0) return true;
    if (connection->bytesToWrite() > LimitedTcpServer::MostUnreadBytes) {
        // Otherwise Qt would still handle the client's next requests, which have arrived already.
        disconnect(connection, &QTcpSocket::readyRead, nullptr, nullptr);
        connection->abort();
        return true;
    }

    const auto methods = QMetaEnum::fromType<QHttpServerRequest::Method>();
    const QList headers = request.headers();
    HttpRequest asked{.Method = QByteArray(methods.valueToKey(int(request.method()))).toUpper(),
                      .Url = request.url(),
                      .Headers = {headers.begin(), headers.end()},
                      .Body = request.body()};
    const bool isLast = asked.Header("Connection").compare("close", Qt::CaseInsensitive) == 0;
    m_Handler(asked, HttpReply(connection, isLast));
    return true;
}

}
