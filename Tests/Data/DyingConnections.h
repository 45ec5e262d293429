#pragma once

#include <QTcpServer>
#include <QTcpSocket>

namespace OlvexApp {

/// A web server that answers only the first request of each connection. Then the connection is dead, but
/// stays open: the client learns nothing of it.
class DyingConnections : public QTcpServer
{
public:
    DyingConnections()
    {
        listen(QHostAddress::LocalHost);
        connect(this, &QTcpServer::newConnection, [this] {
            QTcpSocket* const socket = nextPendingConnection();
            connect(socket, &QTcpSocket::readyRead, [this, socket] {
                ++m_Requests;
                if (socket->property("isDead").toBool()) return;
                socket->setProperty("isDead", true);
                socket->write("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nOK");
            });
        });
    }

    QString Address() const { return QStringLiteral("http://127.0.0.1:%1/").arg(serverPort()); }
    /// Each request is so short that it comes in one piece.
    int Requests() const { return m_Requests; }

private:
    int m_Requests = 0;
};

}
