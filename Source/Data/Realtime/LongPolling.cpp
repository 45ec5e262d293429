#include "Realtime/LongPolling.h"

#include "Networking/HttpRequest.h"
#include "Networking/WebRequest.h"

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QPointer>

#include <utility>

namespace OlvexApp {

/// Hubs answer after 90 s at the latest. Texts that are on their way to an aborted poll would be lost.
static constexpr std::chrono::seconds LongestPoll(100);
/// No gateway gives up sooner on a hub that only has nothing to say.
static constexpr std::chrono::seconds ShortestPatience(2);

// Statuses of answers
static constexpr int NoContent = 204;
static constexpr int NotFound = 404;
static constexpr int FirstServerError = 500;

/// Owns the connections that take leave. Qt needs them to end before the application does. Its end logs the
/// player out, so some may come late.
static QObject* Owner()
{
    static QPointer<QObject> owner;
    if (!owner) {
        owner = new QObject;
        qAddPostRoutine([] { delete owner; });
    }
    return owner;
}

void LongPolling::Open(const QNetworkRequest& request)
{
    m_Hub = request;
    FireAndForget(Poll());
}

/// The first poll opens the connection, and is answered at once.
Task<> LongPolling::Poll()
{
    for (bool isOpen = false; !m_IsLeaving; isOpen = true) {
        const QDeadlineTimer patience(ShortestPatience);
        const WebAnswer answer = co_await WebRequest{"GET", m_Hub, {}}.Send(m_Network, LongestPoll);
        // Gateways give up sooner than hubs. If the hub has gone, the next poll fails at once.
        if (isOpen && answer.Status >= FirstServerError && patience.hasExpired()) continue;
        if (answer.Result != EWebRequestResult::Success) co_return emit closed(answer.Error);
        if (answer.Status == NoContent)
            co_return emit closed(QStringLiteral("The hub has ended the polling."));
        if (!isOpen) emit opened();
        emit received(answer.Body);
    }
}

void LongPolling::SendText(const QByteArray& text)
{
    m_Unsent += text;
    if (!m_IsDelivering) FireAndForget(Deliver());
}

void LongPolling::Leave()
{
    setParent(Owner());
    m_IsLeaving = true;
    if (!m_IsDelivering) FireAndForget(Deliver());
}

Task<> LongPolling::Deliver()
{
    const std::chrono::seconds timeout(HttpRequest::Timeout);
    m_IsDelivering = true;
    while (!m_Unsent.isEmpty()) {
        const WebRequest post{"POST", m_Hub, std::exchange(m_Unsent, {})};
        const WebAnswer answer = co_await post.Send(m_Network, timeout);
        if (answer.Result == EWebRequestResult::Success) {
            emit received({});
        } else {
            m_Unsent.clear();
            // After the connection's end, polls still bring the hub's last words.
            if (answer.Status != NotFound) emit closed(answer.Error);
        }
    }
    m_IsDelivering = false;
    if (!m_IsLeaving) co_return;
    co_await WebRequest{"DELETE", m_Hub, {}}.Send(m_Network, timeout);
    deleteLater();
}

}
