#include "Http/HttpReply.h"

#include <QCoreApplication>
#include <QHttpServerResponder>
#include <QMetaEnum>
#include <QThreadPool>

#include <sys/socket.h>

#include <cerrno>

namespace LocalServer {

static QByteArray HeadOf(const HttpAnswer& answer)
{
    const auto reasons = QMetaEnum::fromType<QHttpServerResponder::StatusCode>();
    QByteArray head =
        "HTTP/1.1 " + QByteArray::number(answer.Status) + ' ' + reasons.valueToKey(answer.Status);
    head += "\r\nContent-Type: " + answer.ContentType;
    head += "\r\nContent-Length: " + QByteArray::number(answer.Body.size());
    for (const auto& [name, value] : answer.Headers) head += "\r\n" + name + ": " + value;
    return head + "\r\n\r\n";
}

bool HttpReply::IsAwaited() const
{
    if (!m_Connection) return false;
    char next = 0;
    const auto received = recv(int(m_Connection->socketDescriptor()), &next, 1, MSG_PEEK | MSG_DONTWAIT);
    return received > 0 || (received < 0 && errno == EAGAIN);
}

template <class Next>
static void MakeBody(HttpAnswer answer, Next next)
{
    QThreadPool::globalInstance()->start([answer = std::move(answer), next]() mutable {
        answer.Body = std::exchange(answer.BodyMaker, {})();
        QMetaObject::invokeMethod(qApp, [answer = std::move(answer), next] { next(answer); });
    });
}

void HttpReply::Send(const HttpAnswer& answer) const
{
    if (!m_Connection) return;
    if (answer.BodyMaker) return MakeBody(answer, std::bind_front(&HttpReply::Send, *this));
    m_Connection->write(HeadOf(answer) + answer.Body);
    // If the client has closed its sending side, Qt closes the socket soon, and would lose what isn't sent
    // yet.
    m_Connection->flush();
    if (m_IsLast) HangUp();
}

void HttpReply::SendPart(const HttpAnswer& answer, qsizetype bytes) const
{
    if (!m_Connection) return;
    if (answer.BodyMaker)
        return MakeBody(answer, [*this, bytes](const HttpAnswer& whole) { SendPart(whole, bytes); });
    m_Connection->write(HeadOf(answer) + answer.Body.first(std::min(bytes, answer.Body.size())));
    HangUp();
}

void HttpReply::HangUp() const
{
    if (m_Connection) m_Connection->disconnectFromHost();
}

}
