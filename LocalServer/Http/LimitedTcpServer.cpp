#include "Http/LimitedTcpServer.h"

#include "Http/HttpReply.h"

#include <QTimer>

namespace LocalServer {

/// Many clients read the refusal only after they have sent everything. So this discards what still arrives,
/// and closes the connection when nothing has come for 300 ms.
static void TurnAway(QTcpSocket* connection)
{
    QObject::disconnect(connection, &QTcpSocket::readyRead, nullptr, nullptr);
    connection->commitTransaction();

    auto* silence = new QTimer(connection);
    silence->setSingleShot(true);
    QObject::connect(silence, &QTimer::timeout, connection, &QTcpSocket::disconnectFromHost);
    const auto throwAway = [connection, silence] {
        connection->skip(connection->bytesAvailable());
        silence->start(300);
    };
    QObject::connect(connection, &QTcpSocket::readyRead, connection, throwAway);
    throwAway();

    HttpAnswer answer =
        HttpRefusal(413, QStringLiteral("A request may have %1 bytes.").arg(LimitedTcpServer::LargestRequest))
            .Answer();
    answer.Headers = {{"Connection", "close"}};
    HttpReply(connection, false).Send(answer);
}

void LimitedTcpServer::incomingConnection(qintptr descriptor)
{
    auto* connection = new QTcpSocket(this);
    connection->setSocketDescriptor(descriptor);
    // Runs before the HTTP server reads, which keeps a transaction open from a request's first byte to its
    // last.
    connect(connection, &QTcpSocket::readyRead, connection, [connection, received = qint64(0)]() mutable {
        if (!connection->isTransactionStarted()) received = 0;
        received += connection->bytesAvailable();
        if (received > LargestRequest) TurnAway(connection);
    });
    addPendingConnection(connection);
}

}
