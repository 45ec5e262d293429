#include "Http/HttpConnection.h"

#include "Http/HttpServer.h"

#include <QHostAddress>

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
    connect(socket, &QTcpSocket::bytesWritten, this, &HttpConnection::OnWritten);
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
            if (hasBegun) m_Silence.start(LongestSilence);
            return;
        }
    } catch (const HttpRefusal& refusal) {
        return Refuse(refusal);
    }
    if (m_Request->Header("Upgrade").compare("websocket", Qt::CaseInsensitive) == 0) return BecomeWebSocket();
    // The request stays in the buffer until its answer is sent. So the buffer is full, and Qt reads no
    // further, not even that the client has closed its sending side: it would lose the rest of the answer.
    m_Socket->setReadBufferSize(1);
    m_Server.Handle(*m_Request, HttpReply(this));
}

/// Any page in a browser on this machine can send requests here. The browser tells that they come from
/// another site, unless that site's own domain name leads to this machine.
static void RefuseOtherSites(const HttpRequest& request)
{
    const QString host = request.Header("Host").split(':').front();
    const bool isDomain = host.contains('.') && QHostAddress(host).isNull();
    if (isDomain || request.Header("Sec-Fetch-Site") == "cross-site")
        throw HttpRefusal(
            403, QStringLiteral("Call this server by its IP address, and not from a page of another site."));
}

bool HttpConnection::TryReadRequest()
{
    while (!m_Request && m_Socket->canReadLine()) {
        const QByteArray line = m_Socket->readLine();
        m_Head += line;
        // Some clients send an empty line before a request.
        if (line.trimmed().isEmpty() && m_Head != line) {
            m_Request = HttpRequest::FromHead(m_Head);
            RefuseOtherSites(*m_Request);
        }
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
    m_Socket->write(bytes);
    if (isLast || m_Request->Header("Connection").compare("close", Qt::CaseInsensitive) == 0) HangUp();
}

/// A client that asks on and reads nothing gets no further answer, which would be kept in memory.
void HttpConnection::OnWritten()
{
    if (m_Socket->bytesToWrite() > 0 || m_Socket->state() != QTcpSocket::ConnectedState) return;
    m_Socket->commitTransaction();
    ReadNext();
}

/// Many clients read the refusal only after they have sent everything. So this discards what still arrives,
/// and closes the connection when nothing has come for 300 ms.
void HttpConnection::Refuse(const HttpRefusal& refusal)
{
    HttpAnswer answer = refusal.Answer();
    answer.Headers = {{"Connection", "close"}};
    disconnect(m_Socket, &QTcpSocket::readyRead, this, nullptr);
    disconnect(m_Socket, &QTcpSocket::bytesWritten, this, nullptr);
    m_Socket->write(answer.Bytes());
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
    // Qt hangs up without a word on a handshake that it doesn't like, or waits for its end. So it gets a new
    // one.
    QByteArray handshake = "GET " + m_Request->Target().toUtf8() + " HTTP/1.1\r\n";
    handshake += "Host: localhost\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n";
    for (const QByteArray header : {"Sec-WebSocket-Key", "Sec-WebSocket-Version"}) {
        const QByteArray value = m_Request->Header(header);
        if (value.isEmpty())
            return Refuse(HttpRefusal(400, QStringLiteral("A WebSocket needs the header %1.").arg(header)));
        handshake += header + ": " + value + "\r\n";
    }

    // Qt reads the handshake in its next event, and would lose what has come right behind it.
    m_Socket->disconnect(this);
    m_Socket->commitTransaction();
    const QByteArray frames = m_Socket->readAll();
    PutBack(*m_Socket, handshake + "\r\n");
    m_Server.WebSockets().handleConnection(m_Socket);
    const auto returnFrames = [this, frames] {
        deleteLater();
        if (!m_Socket->isOpen()) return;
        PutBack(*m_Socket, frames);
        emit m_Socket->readyRead();
    };
    QMetaObject::invokeMethod(this, returnFrames, Qt::QueuedConnection);
}

}
