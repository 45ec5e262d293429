#pragma once

#include "Http/HttpAnswer.h"
#include "Http/HttpRequest.h"

#include <QTcpSocket>
#include <QTimer>

#include <optional>

namespace LocalServer {

class HttpServer;

/// Reads the requests of one client, each after the answer to the one before. So the answers keep the order
/// of the requests.
class HttpConnection : public QObject
{
public:
    HttpConnection(QTcpSocket* socket, HttpServer& server);

    /// Sends the answer, or the beginning of it, to the request that was read last.
    void Answer(const QByteArray& bytes, bool isLast);
    /// Ends the connection once everything is sent.
    void HangUp() { m_Socket->disconnectFromHost(); }
    /// Whether the client may send more, by what the network knows at this moment. If not, hangs up.
    bool IsOpen();

private:
    void ReadNext();
    void Read();
    void OnWritten();
    /// False while a part of the request is missing. Throws an HttpRefusal if it can't be read.
    bool TryReadRequest();
    void Refuse(const HttpRefusal& refusal);
    void BecomeWebSocket();

    QTcpSocket* m_Socket;
    HttpServer& m_Server;
    QByteArray m_Head;
    /// Set when the whole head has come.
    std::optional<HttpRequest> m_Request;
    QTimer m_Silence;
};

}
