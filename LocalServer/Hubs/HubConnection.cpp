/*
 * Speaks the hub protocol with one client over a WebSocket. Frames are split into records: the
 * first must be the handshake, and later calls go through Answer, Act and Complete, which write
 * the result back. Messages from the hub take another way, through SendRaw, and wait for the
 * database. Both ways end in Write, which drops everything once the connection is silent or
 * ending. A timer checks each second whether the client is still there and reads what it gets.
 */
#include "Hubs/HubConnection.h"

#include "Hubs/Hub.h"
#include "Log.h"

#include <QPointer>

using namespace OlvexApp;

namespace LocalServer {

static constexpr int LargestFrame = 256 * 1024;
/// They are kept in memory, so beyond this the connection is closed.
static constexpr qint64 MostUnreadBytes = 4 * 1024 * 1024;
static constexpr int MostRecordsASecond = 1000;
/// Clients ping much more often.
static constexpr int LongestSilenceSeconds = 30;

HubConnection::HubConnection(std::unique_ptr<QWebSocket> socket, Hub& hub, HubCaller caller)
    : m_Socket(socket.release()),
      m_Hub(hub),
      m_Caller(std::move(caller))
{
    // As a child, the socket is deleted together with this connection, which in turn deletes
    // itself once the socket has disconnected.
    m_Socket->setParent(this);
    m_Socket->setMaxAllowedIncomingFrameSize(LargestFrame);
    m_Socket->setMaxAllowedIncomingMessageSize(LargestFrame);
    connect(m_Socket, &QWebSocket::textMessageReceived, this, &HubConnection::Receive);
    connect(m_Socket, &QWebSocket::disconnected, this, &QObject::deleteLater);
    connect(&m_EachSecond, &QTimer::timeout, this, &HubConnection::OnEachSecond);
    m_EachSecond.start(1000);
}

void HubConnection::OnEachSecond()
{
    m_RecordsThisSecond = 0;
    // Receive sets the count back to 0 with each frame. Without one, the 30th tick still passes
    // and the 31st drops the connection.
    const bool isLost = ++m_SecondsWithoutRecord > LongestSilenceSeconds;
    if (isLost || m_Socket->bytesToWrite() > MostUnreadBytes)
        Drop();
    else if (m_HasShakenHands)
        Write(HubRecord{.Type = HubRecordType::Ping});
}

// What the client says

void HubConnection::Receive(const QString& frame)
{
    m_SecondsWithoutRecord = 0;
    // Each record ends with the separator, so the split leaves an empty piece at the end, which is
    // skipped.
    for (const QByteArray& record : frame.toUtf8().split(RecordEnd)) {
        if (record.isEmpty()) continue;
        // Checked for each record, because the one before it in the same frame may have ended the
        // connection.
        if (m_IsEnding || !m_Socket->isValid()) return;
        if (++m_RecordsThisSecond > MostRecordsASecond) return CloseForGood("Too many records.");
        try {
            ReceiveRecord(record);
        } catch (const JsonException& error) {
            // Only a record that can't be read gets here. What a called method throws is caught in
            // Act and goes back as the error of that call.
            return CloseForGood(error.Message());
        }
    }
}

void HubConnection::ReceiveRecord(const QByteArray& record)
{
    if (!m_HasShakenHands) return ShakeHands(record);
    const auto call = FromJson<HubRecord>(record, HubRecordJson);
    // Other types, such as a ping, need no reaction: their arrival has already reset the silence
    // count.
    if (call.Type == HubRecordType::Call) Answer(call);
    if (call.Type == HubRecordType::Close) m_Socket->close();
}

void HubConnection::ShakeHands(const QByteArray& record)
{
    if (FromJson<Handshake>(record, HubRecordJson) != OurHandshake) {
        Write(HandshakeAnswer{"This hub speaks json, version 1."});
        m_Socket->close();
        return;
    }
    m_HasShakenHands = true;
    // Goes out before the hub learns of the client, since joining can send messages at once, and
    // the client expects this answer first.
    Write(HandshakeAnswer());
    m_Hub.Join(*this);
}

void HubConnection::Answer(const HubRecord& call)
{
    const auto plan = m_Hub.TakePlanFor(call.Target);
    if (!plan) return Complete(Act(call, {}));
    const std::chrono::milliseconds delay(plan->DelayMilliseconds);
    // The capture runs Act right here, and only its completion waits. In the other branch the call
    // itself waits, too. Both timers belong to this connection, so nothing runs if it is deleted
    // in the meantime.
    if (plan->ActsAtOnce)
        QTimer::singleShot(delay, this, [this, completion = Act(call, plan)] { Complete(completion); });
    else
        QTimer::singleShot(delay, this, [=, this] { Complete(Act(call, plan)); });
}

HubRecord HubConnection::Act(const HubRecord& call, const std::optional<PlannedCompletion>& plan)
{
    HubRecord completion{.Type = HubRecordType::Completion, .InvocationId = call.InvocationId};
    try {
        // A planned error is thrown, so it takes the same way as a real one, and the hub's method
        // isn't called. It also goes before a planned result.
        if (plan && !plan->Error.isNull()) throw Exception(plan->Error);
        const RawJson result = plan && plan->Result
                                   ? *plan->Result
                                   : m_Hub.Call(*this, call.Target, call.Arguments.value_or(HubArguments()));
        if (!result.IsNull()) completion.Result = result;
    } catch (...) {
        completion.Error = Log::CurrentExceptionText();
        Log::Warning(QStringLiteral("[Hub] %1 by player %2: %3")
                         .arg(call.Target.left(50))
                         .arg(PlayerId())
                         .arg(completion.Error));
    }
    return completion;
}

void HubConnection::Complete(const HubRecord& completion)
{
    // A call without an id is carried out all the same, but its result or error isn't sent.
    if (!completion.InvocationId.isNull()) Write(completion);
}

// What the hub says

void HubConnection::SendRaw(const QString& message, HubArguments arguments)
{
    arguments = m_Hub.FuzzAsPlanned(std::move(arguments));
    const HubRecord call{.Type = HubRecordType::Call, .Target = message, .Arguments = std::move(arguments)};
    // The connection may be gone by the time the data is saved, so the callback holds a weak
    // pointer.
    m_Hub.Store().WhenSaved([connection = QPointer(this), call] {
        if (connection) connection->Write(call);
    });
}

template <class T>
void HubConnection::Write(const T& record)
{
    if (!m_IsSilent && !m_IsEnding)
        m_Socket->sendTextMessage(QString::fromUtf8(ToJson(record, HubRecordJson)) + RecordEnd);
}

void HubConnection::CloseForGood(const QString& reason)
{
    Log::Warning(QStringLiteral("[Hub] Player %1 has to go: %2").arg(PlayerId()).arg(reason));
    // Stops further frames from reaching Receive. It also cuts the link that deletes this object,
    // which is why the next line makes that one again.
    m_Socket->disconnect(this);
    connect(m_Socket, &QWebSocket::disconnected, this, &QObject::deleteLater);
    // Must be written before the flag is set, because Write sends nothing for a connection that is
    // ending.
    Write(HubRecord{.Type = HubRecordType::Close, .Error = reason, .AllowReconnect = false});
    m_IsEnding = true;
    // The socket is still in the middle of a frame.
    QTimer::singleShot(0, m_Socket, [socket = m_Socket] { socket->close(); });
}

}
