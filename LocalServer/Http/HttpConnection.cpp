#include "Http/HttpConnection.h"

#include "Http/HttpServer.h"

#include <sys/socket.h>

#include <cerrno>

namespace LocalServer {

static constexpr qint64 LargestRequest = 1024 * 1024;

HttpConnection::HttpConnection(QTcpSocket* socket, HttpServer& server)
    : QObject(socket),
      m_Socket(socket),
      m_Server(server)
{
    m_Silence.setSingleShot(true);
    m_Silence.callOnTimeout(
        this, [this] { Refuse(HttpRefusal(408, QStringLiteral("The rest of the request hasn't come."))); });
    connect(socket, &QTcpSocket::readyRead, this, &HttpConnection::Read);
    connect(socket, &QTcpSocket::disconnected, this, [socket] { socket->deleteLater(); });
    ReadNext();
}

bool HttpConnection::IsOpen()
{
    char next = 0;
    const auto received = recv(int(m_Socket->socketDescriptor()), &next, 1, MSG_PEEK | MSG_DONTWAIT);
    const bool isOpen = received > 0 || (received < 0 && errno == EAGAIN);
    if (!isOpen) HangUp();
    return isOpen;
}

void HttpConnection::ReadNext()
{
    m_Socket->setReadBufferSize(LargestRequest);
    m_Socket->startTransaction();
    m_Head.clear();
    m_Request.reset();
    Read();
}

void HttpConnection::Read()
{
    m_Silence.stop();
    try {
        if (!TryReadRequest()) {
            const bool hasBegun = !m_Head.isEmpty() || m_Socket->bytesAvailable() > 0;
            if (IsOpen() && hasBegun) m_Silence.start(5000);
            return;
        }
    } catch (const HttpRefusal& refusal) {
        return Refuse(refusal);
    }
    if (m_Request->Header("Upgrade").compare("websocket", Qt::CaseInsensitive) == 0) return BecomeWebSocket();
    if (m_Socket->bytesToWrite() > HttpServer::MostUnreadBytes) return m_Socket->abort();
    // The request stays in the buffer until it is answered. So the buffer is full, and Qt reads no further:
    // if the client has closed its sending side, Qt would close the socket and lose the answer.
    m_Socket->setReadBufferSize(1);
    m_Server.Handle(*m_Request, HttpReply(this));
}

bool HttpConnection::TryReadRequest()
{
    while (!m_Request && m_Socket->canReadLine()) {
        const QByteArray line = m_Socket->readLine();
        m_Head += line;
        if (line.trimmed().isEmpty()) m_Request = HttpRequest::FromHead(m_Head);
    }
    // A head without an end needs at least one more byte.
    const qint64 needed = m_Request ? m_Request->BodySize() : m_Socket->bytesAvailable() + 1;
    if (needed > LargestRequest - m_Head.size())
        throw HttpRefusal(413, QStringLiteral("A request may have %1 bytes.").arg(LargestRequest));
    if (m_Socket->bytesAvailable() < needed) return false;
    m_Request->Body = m_Socket->read(needed);
    return true;
}

void HttpConnection::Answer(const QByteArray& bytes, bool isLast)
{
    Write(bytes);
    if (isLast || m_Request->Header("Connection").compare("close", Qt::CaseInsensitive) == 0) return HangUp();
    const auto readNext = [this] {
        m_Socket->commitTransaction();
        ReadNext();
    };
    QMetaObject::invokeMethod(this, readNext, Qt::QueuedConnection);
}

void HttpConnection::Write(const QByteArray& bytes)
{
    m_Socket->write(bytes);
    // If the client closes its sending side later, Qt closes the socket, and would lose what isn't sent yet.
    m_Socket->flush();
}

/// Many clients read the refusal only after they have sent everything. So this discards what still arrives,
/// and closes the connection when nothing has come for 300 ms.
void HttpConnection::Refuse(const HttpRefusal& refusal)
{
    HttpAnswer answer = refusal.Answer();
    answer.Headers = {{"Connection", "close"}};
    Write(answer.Bytes());

    disconnect(m_Socket, &QTcpSocket::readyRead, this, nullptr);
    m_Silence.disconnect(this);
    m_Silence.callOnTimeout(this, &HttpConnection::HangUp);
    const auto discard = [this] {
        m_Socket->skip(m_Socket->bytesAvailable());
        m_Silence.start(300);
    };
    connect(m_Socket, &QTcpSocket::readyRead, this, discard);
    m_Socket->commitTransaction();
    discard();
}

void HttpConnection::BecomeWebSocket()
{
    m_Socket->disconnect(this);
    // If a header is missing, Qt hangs up without a word.
    connect(m_Socket, &QTcpSocket::aboutToClose, this, [this] {
        if (m_Socket->bytesToWrite() == 0)
            Write(HttpRefusal(400, QStringLiteral("This is no handshake of a WebSocket.")).Answer().Bytes());
    });
    // Qt reads the request again, in a call that `readyRead` puts into the queue. It may read more than that.
    m_Socket->rollbackTransaction();
    m_Socket->startTransaction();
    m_Server.WebSockets().handleConnection(m_Socket);
    emit m_Socket->readyRead();
    QMetaObject::invokeMethod(this, &HttpConnection::ReturnFrames, Qt::QueuedConnection);
}

/// Gives the WebSocket what came right behind the handshake.
void HttpConnection::ReturnFrames()
{
    if (!m_Socket->isTransactionStarted()) return;
    m_Socket->rollbackTransaction();
    m_Socket->skip(m_Head.size());
    emit m_Socket->readyRead();
    delete this;
}

}
