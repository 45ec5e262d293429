#pragma once

#include "Http/HttpReply.h"
#include "Http/HttpRequest.h"

#include <QAbstractHttpServer>

#include <functional>

namespace LocalServer {

/// Speaks HTTP on the loopback address, where only this machine reaches it.
class HttpServer : public QAbstractHttpServer
{
public:
    using Handler = std::function<void(const HttpRequest&, HttpReply)>;

    /// Port 0 takes a free one. Throws when the port is taken.
    HttpServer(quint16 port, Handler handler);

    quint16 Port() const { return m_Port; }

protected:
    bool handleRequest(const QHttpServerRequest& request, QTcpSocket* connection) override;
    void missingHandler(const QHttpServerRequest&, QTcpSocket*) override {}

private:
    quint16 m_Port;
    Handler m_Handler;
};

}
