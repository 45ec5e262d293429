#include "Realtime/HubSocket.h"

#include "Frames.h"
#include "Json.h"
#include "Networking/HttpRequest.h"
#include "Realtime/HubRecords.h"
#include "Realtime/LongPolling.h"
#include "Realtime/WebSocket.h"

#include <QTimer>

#include <map>

namespace OlvexApp {

static constexpr auto GreetingTimeout = std::chrono::seconds(10);
/// Some proxies swallow the request for a WebSocket. Where polling is offered, it must begin before a match
/// is lost: after 10 s without a connection.
static constexpr auto WebSocketAnswerTime = std::chrono::seconds(5);
/// Where the last WebSocket failed, the next one has less time: it delays each new connection, also during a
/// match.
static constexpr auto RetryAnswerTime = std::chrono::seconds(2);
/// In seconds. Where a WebSocket failed, none is tried for so long. But it may have failed by chance: a hub
/// that restarts refuses it, and when the line has a gap, no answer comes.
static constexpr double RefusalTime = 300;

void HubSocket::Leave::operator()(HubTransport* transport) const { transport->Leave(); }

Task<> HubSocket::Open(QString address, HttpHeaders headers)
{
    // Only for hosts where the last WebSocket failed: until when no other is tried, in `Frames::RealTime()`.
    static std::map<QString, double> refusals;
    const HubOffer hub = co_await NegotiateHub(address, headers);
    const QString host = hub.Request.url().authority();
    const auto lastRefusal = refusals.find(host);
    const bool wasRefused = lastRefusal != refusals.end();
    const bool isRefused = wasRefused && Frames::RealTime() < lastRefusal->second;
    if (hub.HasPolling && (!hub.HasWebSocket || isRefused))
        co_return co_await Greet(new LongPolling, hub.Request);
    try {
        const auto answerTime = !hub.HasPolling ? GreetingTimeout
                                : wasRefused    ? RetryAnswerTime
                                                : WebSocketAnswerTime;
        co_await Greet(new WebSocket(answerTime), hub.Request);
        refusals.erase(host);
        co_return;
    } catch (const Exception& refusal) {
        if (m_HasAnswered || !hub.HasPolling) throw;
        Log::Trace(QStringLiteral("%1: No WebSocket gets through. %2").arg(address, refusal.Message()));
    }
    // The network may have changed. Then all connections are dead.
    HttpRequest::RenewConnections();
    const HubOffer next = co_await NegotiateHub(address, headers);
    co_await Greet(new LongPolling, next.Request);
    refusals[host] = Frames::RealTime() + RefusalTime;
}

Task<> HubSocket::Greet(HubTransport* transport, QNetworkRequest hub)
{
    m_Transport.reset(transport);
    m_Greeting = {};
    QObject::connect(transport, &HubTransport::opened, &m_Receiver,
                     [this] { Send(ToJson(OurHandshake, HubRecordJson)); });
    QObject::connect(transport, &HubTransport::received, &m_Receiver,
                     [this](const QByteArray& content) { Receive(content); });
    QObject::connect(transport, &HubTransport::closed, &m_Receiver,
                     [this](const QString& reason) { Close(reason); });
    QTimer::singleShot(GreetingTimeout, &m_Receiver, [this, greeting = m_Greeting.GetTask()] {
        if (!greeting.IsDone()) Close(QStringLiteral("The hub doesn't greet us."));
    });
    transport->Open(hub);
    co_await m_Greeting.GetTask();
}

void HubSocket::Send(const QByteArray& record) { m_Transport->SendText(record + RecordEnd); }

void HubSocket::Receive(const QByteArray& content)
{
    m_HasAnswered = true;
    OnSignOfLife.Raise();
    const LifeGuard self = LifeGuard::Of(this);
    // A record may come in very many pieces. Each piece is copied and searched only once.
    qsizetype unread = m_Rest.size();
    QByteArray records = std::exchange(m_Rest, {});
    records += content;
    qsizetype start = 0;
    for (qsizetype end; (end = records.indexOf(RecordEnd, unread)) >= 0; start = unread = end + 1) {
        const QByteArray record = records.sliced(start, end - start);
        if (m_Greeting.IsDone())
            OnRecord.Raise(record);
        else
            TakeGreeting(record);
        if (self.IsGone()) return;
    }
    m_Rest = start == 0 ? std::move(records) : records.sliced(start);
}

void HubSocket::TakeGreeting(const QByteArray& record)
{
    QString error;
    try {
        error = FromJson<HandshakeAnswer>(record, HubRecordJson).Error;
    } catch (const JsonException& exception) {
        error = exception.Message();
    }
    if (error.isEmpty())
        m_Greeting.SetResult();
    else
        Close(error);
}

void HubSocket::Close(const QString& reason)
{
    m_Transport->disconnect(&m_Receiver);
    if (m_Greeting.IsDone())
        OnClosed.Raise(reason);
    else
        m_Greeting.SetError(Exception(reason));
}

}
