/*
 * Keeps one socket to a hub open and matches answers to calls. Start makes the first connection
 * through Open and passes a failure on to its caller. Later, Beat pings the hub; silence, a closed
 * socket or an unreadable record ends in LetGo, which drops the socket, starts Reconnect and fails
 * the waiting calls. Invoke leaves a task source in m_Calls under a new id, and Complete finds it
 * again by the id in the answer.
 */
#include "Realtime/HubConnection.h"

#include "Account/UserSession.h"
#include "Dispatcher.h"
#include "FrameWait.h"
#include "Json.h"
#include "Networking/HttpRequest.h"

namespace OlvexApp {

static constexpr auto KeepAliveInterval = std::chrono::seconds(1);
// Anything from the hub sets the count back to 0. With 3 allowed, a silent hub gets three pings,
// and the fourth beat, 3 to 4 s after the last sign of life, gives the connection up.
static constexpr int UnansweredPingsAllowed = 3;
/// In seconds, before each new try.
static constexpr double RetryDelay = 2;

static QByteArray CallText(const QString& id, const QString& method, const HubConnection::Args& args)
{
    const HubRecord call{
        .Type = HubRecordType::Call, .InvocationId = id, .Target = method, .Arguments = args};
    return ToJson(call, HubRecordJson);
}

HubConnection::HubConnection(QString address, HttpHeaders headers)
    : m_Address(std::move(address)),
      m_Headers(std::move(headers)),
      m_LoginEnd(UserSession::LoginEnd())
{
    QObject::connect(&m_Pulse, &QTimer::timeout, &m_Pulse, [this] { Beat(); });
}

// The connection

Task<> HubConnection::Start()
{
    m_State = EState::Connecting;
    try {
        co_await Open();
    } catch (const Exception&) {
        m_State = EState::Disconnected;
        throw;
    }
}

Task<> HubConnection::Open()
{
    // Holds for Reconnect too, since each of its tries comes through here.
    if (m_LoginEnd.stop_requested()) throw OperationCancelledException();
    m_Socket = std::make_unique<HubSocket>();
    m_Socket->OnSignOfLife.Add({this, [this] { m_UnansweredPings = 0; }});
    m_Socket->OnRecord.Add({this, &HubConnection::Receive});
    m_Socket->OnClosed.Add({this, &HubConnection::Lose});
    try {
        co_await m_Socket->Open(m_Address, m_Headers);
    } catch (const Exception&) {
        m_Socket.reset();
        throw;
    }

    // Ends the loop in Reconnect and lets Invoke and Send through. The pulse starts only now, so
    // that a slow handshake isn't taken for silence.
    m_State = EState::Connected;
    m_UnansweredPings = 0;
    m_Pulse.start(KeepAliveInterval);
}

/// The wait is counted in frames. There are none in the background, so a lost connection is only made again
/// when the player comes back.
Task<> HubConnection::Reconnect()
{
    while (m_State == EState::Reconnecting) {
        co_await FrameSeconds(RetryDelay, FrameClock::Real);
        try {
            co_await Open();
        } catch (const TokenRefusedException&) {
            OnTokenRefused.Raise();
        } catch (const Exception& exception) {
            Log::Trace(QStringLiteral("%1: %2").arg(m_Address, exception.Message()));
        }
    }
}

/// Counts pings, not time: after a pause of the app, the hub's messages still have to be read.
void HubConnection::Beat()
{
    if (++m_UnansweredPings > UnansweredPingsAllowed)
        Lose(QStringLiteral("The hub has fallen silent."));
    else
        m_Socket->Send(ToJson(HubRecord{.Type = HubRecordType::Ping}, HubRecordJson));
}

void HubConnection::Lose(const QString& reason)
{
    // After a change of the network, all connections are dead.
    HttpRequest::RenewConnections();
    LetGo(EState::Reconnecting, reason);
}

// The waiting calls are moved out of m_Calls before they fail, so the loop over them has a map of
// its own even if a caller destroys this object.
void HubConnection::LetGo(EState next, const QString& reason)
{
    Log::Trace(QStringLiteral("%1: The connection has ended. %2").arg(m_Address, reason));
    // Must come before Reconnect, whose loop ends at once in any other state, and before the calls
    // fail, so that a caller who tries again immediately is refused.
    m_State = next;
    m_Pulse.stop();
    m_Socket.reset();
    if (next == EState::Reconnecting) FireAndForget(Reconnect());
    // Comes last: the callers may destroy the connection now.
    for (const auto& [id, call] : std::exchange(m_Calls, {})) call.SetError(Exception(reason));
}

// Calls and messages

static InvalidOperationException NoConnectionFor(const QString& method)
{
    return InvalidOperationException(
        QStringLiteral("'%1' cannot be called while there is no connection.").arg(method));
}

Task<RawJson> HubConnection::Invoke(const QString& method, const Args& args)
{
    const TaskSource<RawJson> answer;
    if (m_State == EState::Connected) {
        // Ids count up from 1 and go on after a reconnection, so a late answer can't meet a newer
        // call.
        m_Calls.emplace(++m_LastCallId, answer);
        m_Socket->Send(CallText(QString::number(m_LastCallId), method, args));
    } else {
        answer.SetError(NoConnectionFor(method));
    }
    return answer.GetTask();
}

void HubConnection::Send(const QString& method, const Args& args)
{
    if (m_State != EState::Connected) throw NoConnectionFor(method);
    m_Socket->Send(CallText({}, method, args));
}

void HubConnection::Receive(const QByteArray& text)
{
    HubRecord record;
    try {
        record = FromJson<HubRecord>(text, HubRecordJson);
    } catch (const JsonException& exception) {
        return Lose(exception.Message());
    }
    switch (record.Type) {
    case HubRecordType::Call: return OnMessage.Raise(record.Target, record.Arguments.value_or(Args()));
    case HubRecordType::Completion: return Complete(record);
    case HubRecordType::Close:
        // Without leave to reconnect, the state stays Disconnected and nothing here tries again.
        return LetGo(record.AllowReconnect.value_or(false) ? EState::Reconnecting : EState::Disconnected,
                     record.Error);
    case HubRecordType::Ping: break;
    }
}

void HubConnection::Complete(const HubRecord& record)
{
    // Taking the entry out makes a second answer to the same call find nothing. An id that is no
    // number becomes 0, which no call has.
    const auto call = m_Calls.extract(record.InvocationId.toInt());
    if (call.empty()) return;
    // Messages wait for the next frame, and an answer must not overtake them.
    Dispatcher::MainThread("HubAnswer", [answer = call.mapped(), record] {
        // Only copies are used here, so the answer arrives even if the connection is gone by now.
        if (record.Error.isNull())
            answer.SetResult(record.Result.value_or(RawJson()));
        else
            answer.SetError(Exception(record.Error));
    });
}

}
