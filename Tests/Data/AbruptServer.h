/*
 * Answers whatever a client sends and then closes the connection, with the answer either fixed or
 * worked out from the request.
 */
#pragma once

#include <QTcpServer>
#include <QTcpSocket>

#include <functional>

namespace OlvexApp {

/// A web server that ends each connection right after its answer.
class AbruptServer : public QTcpServer
{
public:
    explicit AbruptServer(std::function<QByteArray(const QByteArray& request)> answer)
    {
        // Without a port number the system picks a free one, which Address then reads back.
        listen(QHostAddress::LocalHost);
        connect(this, &QTcpServer::newConnection, [this, answer] {
            QTcpSocket* const client = nextPendingConnection();
            connect(client, &QTcpSocket::readyRead, [client, answer] {
                client->write(answer(client->readAll()));
                // Qt first sends what is still waiting to be written, so the answer isn't cut off.
                client->disconnectFromHost();
            });
        });
    }
    explicit AbruptServer(const QByteArray& answer) : AbruptServer([=](const QByteArray&) { return answer; })
    {}

    QString Address() const { return QStringLiteral("http://127.0.0.1:%1/").arg(serverPort()); }
};

}
