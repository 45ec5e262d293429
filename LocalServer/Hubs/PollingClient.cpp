#include "Hubs/PollingClient.h"

#include "Json.h"
#include "Realtime/HubRecords.h"

#include <utility>

using namespace OlvexApp;

namespace LocalServer {

/// They are kept in memory, so beyond this the connection is closed.
static constexpr qsizetype MostUnreadBytes = 4 * 1024 * 1024;
/// Many proxies give up after a minute.
static constexpr int LongestPollSeconds = 50;
static constexpr int LongestAbsenceSeconds = 5;

PollingClient::PollingClient(const QUrl& hub)
    : m_Hub(new QWebSocket(QString(), QWebSocketProtocol::VersionLatest, this))
{
    connect(m_Hub, &QWebSocket::connected, this, &PollingClient::AnswerPoll);
    connect(m_Hub, &QWebSocket::textMessageReceived, this, &PollingClient::Receive);
    connect(m_Hub, &QWebSocket::disconnected, this, &PollingClient::End);
    connect(&m_EachSecond, &QTimer::timeout, this, &PollingClient::OnEachSecond);
    m_EachSecond.start(1000);
    m_Hub->open(hub);
}

void PollingClient::Poll(const HttpReply& reply)
{
    AnswerPoll();
    m_Poll = reply;
    m_Seconds = 0;
    if (m_HasEnded || !m_Unread.isEmpty()) AnswerPoll();
}

void PollingClient::Send(const QByteArray& records)
{
    if (m_HasEnded) throw HttpRefusal(404, QStringLiteral("The hub has ended this connection."));
    m_Hub->sendTextMessage(QString::fromUtf8(records));
}

void PollingClient::Receive(const QString& record)
{
    // Every answer shows that the server is there, so a poll needn't end for a ping.
    static const QString ping =
        QString::fromUtf8(ToJson(HubRecord{.Type = HubRecordType::Ping}, HubRecordJson)) + RecordEnd;
    if (record == ping) return;
    m_Unread += record.toUtf8();
    if (m_Unread.size() > MostUnreadBytes) m_Hub->abort();
    // Records that come together share an answer.
    QMetaObject::invokeMethod(this, &PollingClient::AnswerPoll, Qt::QueuedConnection);
}

void PollingClient::End()
{
    m_HasEnded = true;
    AnswerPoll();
}

void PollingClient::AnswerPoll()
{
    if (!m_Poll) return;
    const bool isLast = m_HasEnded && m_Unread.isEmpty();
    const HttpReply poll = *std::exchange(m_Poll, {});
    m_Seconds = 0;
    // If a gateway has given up on this poll, what is unread waits for the next one.
    if (!poll.IsAwaited()) return;
    poll.Send(
        {.Status = isLast ? 204 : 200, .Body = std::exchange(m_Unread, {}), .ContentType = "text/plain"});
    if (isLast) deleteLater();
}

void PollingClient::OnEachSecond()
{
    ++m_Seconds;
    if (!m_Poll && m_Seconds > LongestAbsenceSeconds) return deleteLater();
    if (m_Seconds > LongestPollSeconds || (m_Poll && !m_Poll->IsAwaited())) AnswerPoll();
    // The hub drops clients that say nothing for long. Those that poll needn't.
    m_Hub->sendTextMessage({});
}

}
