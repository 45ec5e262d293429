/*
 * Speaks the client's side of the WebSocket protocol over a plain or TLS socket. `Open` sends an
 * HTTP request once the connection stands; after that, `readyRead` runs `Read`, which first checks
 * the server's answer and then takes whole frames from the socket's buffer. Content goes out by
 * `received`, pings are answered here, and `closed` reports an error, a refusal, a missing answer
 * or the server's end frame. `m_IsOpen` separates the two phases and tells `Close` whether an end
 * frame is still owed.
 */
#include "Realtime/WebSocket.h"

#include <QCryptographicHash>
#include <QRandomGenerator>
#include <QRegularExpression>
#include <QUuid>
#include <QtEndian>

#include <array>
#include <utility>

namespace OlvexApp {

// The kinds of frames. All others are parts of messages.
static constexpr int TextFrame = 1;
static constexpr int EndFrame = 8;
static constexpr int PingFrame = 9;
static constexpr int PongFrame = 10;

/// The status 1000, in 2 bytes.
static constexpr char NormalEnd[] = "\x03\xE8";

// A length that doesn't fit into 7 bits follows in 2 or 8 bytes.
static constexpr int LengthIn2Bytes = 126;
static constexpr int LengthIn8Bytes = 127;

static constexpr auto ConnectTimeout = std::chrono::seconds(3);

WebSocket::WebSocket(std::chrono::milliseconds answerTime) : m_Key(QUuid::createUuid().toRfc4122().toBase64())
{
    m_AnswerTimer.setSingleShot(true);
    m_AnswerTimer.setInterval(answerTime);
    connect(&m_AnswerTimer, &QTimer::timeout, this,
            [this] { emit closed(QStringLiteral("The server gives no answer.")); });
    connect(&m_Socket, &QSslSocket::readyRead, this, &WebSocket::Read);
    // `m_IsOpen` is cleared before the signal, so a handler that calls `Leave` writes no end frame
    // to a broken connection.
    connect(&m_Socket, &QSslSocket::errorOccurred, this, [this] {
        m_IsOpen = false;
        emit closed(m_Socket.errorString());
    });
}

void WebSocket::Open(const QNetworkRequest& request)
{
    const QUrl url = request.url().adjusted(QUrl::RemoveUserInfo | QUrl::RemoveFragment);
    QByteArray path = url.toEncoded(QUrl::RemoveScheme | QUrl::RemoveAuthority);
    if (!path.startsWith('/')) path.prepend('/');
    QByteArray head = "GET " + path + " HTTP/1.1\r\nHost: " + url.authority(QUrl::FullyEncoded).toLatin1() +
                      "\r\nConnection: Upgrade\r\nUpgrade: websocket\r\nSec-WebSocket-Version: 13" +
                      "\r\nSec-WebSocket-Key: " + m_Key + "\r\n";
    for (const QByteArray& name : request.rawHeaderList())
        head += name + ": " + request.rawHeader(name) + "\r\n";
    const auto ask = [this, head] {
        // Otherwise, a message that follows a ping would wait until the ping has arrived.
        m_Socket.setSocketOption(QAbstractSocket::LowDelayOption, 1);
        m_Socket.write(head + "\r\n");
        // Runs on after the handshake: only the first content in `TakeFrame` stops it.
        m_AnswerTimer.start();
    };

    const bool isSafe = url.scheme() == "https";
    // With TLS, `connected` comes before the encryption stands, so the request waits for
    // `encrypted`.
    connect(&m_Socket, isSafe ? &QSslSocket::encrypted : &QSslSocket::connected, this, ask);
    const auto connectBy = [=, this](QAbstractSocket::NetworkLayerProtocol protocol) {
        if (isSafe)
            m_Socket.connectToHostEncrypted(url.host(), quint16(url.port(443)), QIODevice::ReadWrite,
                                            protocol);
        else
            m_Socket.connectToHost(url.host(), quint16(url.port(80)), QIODevice::ReadWrite, protocol);
    };
    connectBy(QAbstractSocket::AnyIPProtocol);
    // Usually it is the IPv6 address that leads nowhere. Qt would wait for it for half a minute.
    QTimer::singleShot(ConnectTimeout, this, [=, this] {
        if (m_Socket.state() != QAbstractSocket::ConnectingState) return;
        m_Socket.abort();
        connectBy(QAbstractSocket::IPv4Protocol);
    });
}

void WebSocket::SendText(const QByteArray& text) { SendFrame(TextFrame, text); }

/// The socket may be emitting a signal now, so it is deleted later.
void WebSocket::Leave()
{
    Close();
    deleteLater();
}

void WebSocket::Close()
{
    // From here on the socket's signals reach nobody here, so the end of the connection isn't
    // reported as an error.
    m_Socket.disconnect(this);
    // A second call, such as `Leave` after the server's end frame, sends no second end frame.
    if (std::exchange(m_IsOpen, false)) {
        SendFrame(EndFrame, NormalEnd);
        m_Socket.flush();
    }
    m_Socket.disconnectFromHost();
}

void WebSocket::Read()
{
    if (!m_IsOpen && !TakeAnswer()) return;
    // Several frames may have come at once, even right behind the answer, and `readyRead` doesn't
    // repeat for them. A handler may close the socket in between, which ends the loop.
    while (m_IsOpen)
        if (!TakeFrame()) return;
}

/// Returns false until the server has agreed.
bool WebSocket::TakeAnswer()
{
    constexpr qint64 longest = 64 * 1024;
    const QByteArray answer = m_Socket.peek(longest);
    const qsizetype end = answer.indexOf("\r\n\r\n");
    // A head that hasn't ended after 64 KiB goes on with `end` at -1: `head` is then empty,
    // matches nothing and is refused.
    if (end < 0 && answer.size() < longest) return false;

    static const QRegularExpression form(R"(\AHTTP/1\.1 101\b.*\r\nSec-WebSocket-Accept:\s*(\S+))",
                                         QRegularExpression::CaseInsensitiveOption |
                                             QRegularExpression::DotMatchesEverythingOption);
    const QByteArray expected =
        QCryptographicHash::hash(m_Key + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11", QCryptographicHash::Sha1)
            .toBase64();
    const QString head = QString::fromLatin1(answer.left(end));
    // Without a match the capture is empty, so this one comparison covers a wrong status as well
    // as a wrong hash.
    if (form.match(head).captured(1) != QLatin1String(expected)) {
        emit closed(QStringLiteral("The server opens no WebSocket: %1").arg(head.section(u'\r', 0, 0)));
        return false;
    }
    m_Socket.skip(end + 4);
    m_IsOpen = true;
    emit opened();
    return true;
}

/// Returns false when no whole frame has come.
bool WebSocket::TakeFrame()
{
    const QByteArray head = m_Socket.peek(10);
    if (head.size() < 2) return false;
    qint64 length = head[1] & 0x7F;
    const int lengthSize = length == LengthIn8Bytes ? 8 : length == LengthIn2Bytes ? 2 : 0;
    if (head.size() < 2 + lengthSize) return false;
    // A second byte of 126 followed by 01 2C gives a length of 300.
    if (lengthSize == 2) length = qFromBigEndian<quint16>(head.constData() + 2);
    if (lengthSize == 8) length = qFromBigEndian<qint64>(head.constData() + 2);
    // A wrong length, such as a negative one, counts as one that never comes.
    if (quint64(m_Socket.bytesAvailable() - 2 - lengthSize) < quint64(length)) return false;

    // Nothing is consumed before this, so a frame that is still incomplete can be tried again from
    // its first byte.
    m_Socket.skip(2 + lengthSize);
    const QByteArray content = m_Socket.read(length);
    switch (head[0] & 0x0F) {
    case PingFrame: SendFrame(PongFrame, content); break;
    case PongFrame: break;
    case EndFrame:
        // `Close` answers with an end frame, as `m_IsOpen` is still set, and cuts off the socket's
        // signals, so the disconnection doesn't raise `closed` again.
        Close();
        // A number comes before the reason.
        emit closed(QString::fromUtf8(content.mid(2)));
        return false;
    default: m_AnswerTimer.stop(); emit received(content);
    }
    return true;
}

/// Clients mask what they send.
void WebSocket::SendFrame(int kind, const QByteArray& content)
{
    constexpr char isLast = char(0x80), isMasked = char(0x80);
    QByteArray frame(1, char(isLast | kind));
    if (content.size() < LengthIn2Bytes) {
        frame += char(isMasked | content.size());
    } else {
        // For 300 bytes the array ends in 01 2C. These last 2 bytes, from index 6, follow 126;
        // from 65536 bytes on, all 8 follow 127.
        std::array<char, 8> length;
        qToBigEndian<quint64>(content.size(), length.data());
        const bool isShort = content.size() <= 0xFFFF;
        frame += char(isMasked | (isShort ? LengthIn2Bytes : LengthIn8Bytes));
        frame.append(length.data() + (isShort ? 6 : 0), isShort ? 2 : 8);
    }
    std::array<char, 4> mask;
    qToBigEndian(QRandomGenerator::system()->generate(), mask.data());
    frame.append(mask.data(), mask.size());
    for (qsizetype i = 0; i < content.size(); ++i) frame += char(content[i] ^ mask[i % mask.size()]);
    m_Socket.write(frame);
}

}
