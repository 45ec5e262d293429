#pragma once

#include <QTcpServer>

namespace LocalServer {

/// Lets connections in, and turns away whoever sends more in one request than any client does: the HTTP
/// server behind it would keep it all in memory.
class LimitedTcpServer : public QTcpServer
{
public:
    using QTcpServer::QTcpServer;

    static constexpr qint64 LargestRequest = 1024 * 1024;
    /// A client that doesn't read would have the server keep everything for it.
    static constexpr qint64 MostUnreadBytes = 4 * 1024 * 1024;

protected:
    void incomingConnection(qintptr descriptor) override;
};

}
