#include "Http/HttpConnection.h"

#include "Http/HttpServer.h"

#include <sys/socket.h>

#include <cerrno>
#include <ranges>

namespace LocalServer {

static constexpr qint64 LargestRequest = 1024 * 1024;
/// Between two parts of a request. Nothing limits the time between two requests.
static constexpr std::chrono::seconds LongestSilence(5);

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
            // When Qt reads that the client has closed its sending side, it loses the rest of the answers.
            if (m_Socket->bytesToWrite() > 0 && !IsOpen()) return;
            const bool hasBegun = !m_Head.isEmpty() || m_Socket->bytesAvailable() > 0;
            if (hasBegun) m_Silence.start(LongestSilence);
            return;
        }
    } catch (const HttpRefusal& refusal) {
        return Refuse(refusal);
    }
    if (m_Request->Header("Upgrade").compare("websocket", Qt::CaseInsensitive) == 0) return BecomeWebSocket();
    if (m_Socket->bytesToWrite() > HttpServer::MostUnreadBytes) return m_Socket->abort();
    // The request stays in the buffer until it is answered. So the buffer is full, and Qt reads no further,
    // not even that the client has closed its sending side.
    m_Socket->setReadBufferSize(1);
    // A copy, because the answer may begin the next request.
    m_Server.Handle(HttpRequest(*m_Request), HttpReply(this));
}

bool HttpConnection::TryReadRequest()
{
    while (!m_Request && m_Socket->canReadLine()) {
        const QByteArray line = m_Socket->readLine();
        m_Head += line;
        // Some clients send an empty line before a request.
        if (line.trimmed().isEmpty() && m_Head != line) m_Request = HttpRequest::FromHead(m_Head);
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
    // A client that has sent many requests at once must not keep the others waiting.
    if (m_Socket->bytesAvailable() > 0)
        QMetaObject::invokeMethod(this, readNext, Qt::QueuedConnection);
    else
        readNext();
}

void HttpConnection::Write(const QByteArray& bytes)
{
    m_Socket->write(bytes);
    // The sooner it is sent, the less is lost if the client closes its sending side.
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

static void PutBack(QTcpSocket& socket, const QByteArray& bytes)
{
    for (const char byte : bytes | std::views::reverse) socket.ungetChar(byte);
}

void HttpConnection::BecomeWebSocket()
{
    // Qt would hang up without a word.
    for (const char* const header : {"Host", "Connection", "Sec-WebSocket-Key", "Sec-WebSocket-Version"})
        if (m_Request->Header(header).isEmpty())
            return Refuse(HttpRefusal(400, QStringLiteral("A WebSocket needs the header %1.").arg(header)));

    // Qt reads the handshake in its next event, and would lose what has come right behind it.
    m_Socket->disconnect(this);
    m_Socket->commitTransaction();
    const QByteArray frames = m_Socket->readAll();
    PutBack(*m_Socket, m_Head);
    m_Server.WebSockets().handleConnection(m_Socket);
    emit m_Socket->readyRead();
    const auto returnFrames = [this, frames] {
        deleteLater();
        if (!m_Socket->isOpen()) return;
        PutBack(*m_Socket, frames);
        emit m_Socket->readyRead();
    };
    QMetaObject::invokeMethod(this, returnFrames, Qt::QueuedConnection);
}

}
