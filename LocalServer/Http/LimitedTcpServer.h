#pragma once

#include <QTcpServer>

namespace LocalServer {

/// A TCP server that refuses requests of more than `LargestRequest` bytes. The HTTP server behind it would
/// keep them in memory.
class LimitedTcpServer : public QTcpServer
{
public:
    using QTcpServer::QTcpServer;

    static constexpr qint64 LargestRequest = 1024 * 1024;
    /// The most bytes that wait for a client that doesn't read its answers. They are kept in memory, so
    /// beyond this the connection is closed.
    static constexpr qint64 MostUnreadBytes = 4 * 1024 * 1024;

protected:
    void incomingConnection(qintptr descriptor) override;
};

}
