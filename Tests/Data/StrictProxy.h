#pragma once

#include "JsonHelper.h"
#include "ServerAddresses.h"

#include <QTcpServer>
#include <QTcpSocket>
#include <QUrl>

namespace OlvexApp {

/// A proxy in front of a server, as some schools and offices have it: it lets no WebSocket through.
class StrictProxy : public QTcpServer
{
public:
    explicit StrictProxy(const LocalServer::ServerAddresses& server)
        : m_Server(server),
          m_Port(quint16(QUrl(server.Server).port()))
    {
        listen(QHostAddress::LocalHost);
        connect(this, &QTcpServer::newConnection, [this] {
            while (QTcpSocket* const client = nextPendingConnection()) Serve(client);
        });
    }

    /// The server's addresses, but here.
    LocalServer::ServerAddresses Addresses() const
    {
        return JsonHelper::DeserializeUTF8<LocalServer::ServerAddresses>(
            Redirect(JsonHelper::SerializeUTF8(m_Server)));
    }

    /// Then it ends them before the first text.
    bool LetsWebSocketsOpen = false;
    /// Then it doesn't answer requests for a WebSocket. The other connections of that moment fall silent,
    /// too, as when the network changes.
    bool SwallowsUpgrades = false;
    /// How many WebSockets were requested.
    int Upgrades = 0;

private:
    /// Both ports have five digits, so texts keep their lengths.
    QByteArray Redirect(QByteArray text) const
    {
        return text.replace("127.0.0.1:" + QByteArray::number(m_Port),
                            "127.0.0.1:" + QByteArray::number(serverPort()));
    }

    void FallSilent() const
    {
        for (QTcpSocket* const connection : findChildren<QTcpSocket*>()) connection->blockSignals(true);
    }

    void Serve(QTcpSocket* client)
    {
        auto* const server = new QTcpSocket(client);
        server->connectToHost(QHostAddress::LocalHost, m_Port);
        connect(client, &QTcpSocket::readyRead, [=, this] {
            const QByteArray text = client->readAll();
            const bool isUpgrade = text.contains("\r\nUpgrade:");
            Upgrades += isUpgrade;
            if (isUpgrade && SwallowsUpgrades) return FallSilent();
            if (isUpgrade && !LetsWebSocketsOpen)
                client->write("HTTP/1.1 400 Bad Request\r\nContent-Length: 0\r\n\r\n");
            else
                server->write(text);
        });
        connect(server, &QTcpSocket::readyRead, [=, this] {
            const QByteArray text = server->readAll();
            client->write(Redirect(text));
            if (text.startsWith("HTTP/1.1 101")) client->disconnectFromHost();
        });
        connect(server, &QTcpSocket::errorOccurred, [=] { client->disconnectFromHost(); });
        connect(client, &QTcpSocket::disconnected, client, &QObject::deleteLater);
    }

    const LocalServer::ServerAddresses m_Server;
    const quint16 m_Port;
};

}
