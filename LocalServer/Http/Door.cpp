#include "Http/Door.h"

#include "Http/HttpReply.h"

#include <QTimer>

namespace LocalServer {

/// The client reads the refusal only when it has sent everything: what still comes is thrown away.
static void TurnAway(QTcpSocket* connection)
{
    using namespace std::chrono_literals;
    QObject::disconnect(connection, &QTcpSocket::readyRead, nullptr, nullptr);
    const auto throwAway = [connection] { connection->skip(connection->bytesAvailable()); };
    throwAway();
    connection->commitTransaction();
    QObject::connect(connection, &QTcpSocket::readyRead, connection, throwAway);
    QTimer::singleShot(10s, connection, [connection] { connection->abort(); });

    HttpAnswer answer =
        HttpRefusal(413, QStringLiteral("A request may have %1 bytes.").arg(Door::LargestRequest)).Answer();
    answer.Headers = {{"Connection", "close"}};
    HttpReply(connection, false).Send(answer);
}

void Door::incomingConnection(qintptr descriptor)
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
