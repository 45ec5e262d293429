/*
 * Ties a named channel to at most one HubConnection. Connect replaces the connection and then
 * calls OnStartConnection; messages go from Receive to the subscribers by way of the main thread's
 * dispatcher. Calls leave by InvokeAsync, which passes failures on, TryInvokeAsync, which logs
 * them and returns an empty optional, or SendAsync, which expects no answer. Each of them is
 * published as an APITrace. CheckState compares the connection's state with m_LastState on the
 * app's updates to report changes.
 */
#include "Realtime/RealtimeChannel.h"

#include "APITrace.h"
#include "Account/UserSession.h"
#include "App.h"
#include "Dispatcher.h"
#include "EventHub.h"
#include "FrameWait.h"
#include "JsonHelper.h"
#include "Networking/HttpRequest.h"

#include <QDeadlineTimer>

namespace OlvexApp {

/// The version of the battle rules in this client.
static const QString BattleVersion = QStringLiteral("1.9.1.0");

RealtimeChannel::RealtimeChannel(QString name, QString address)
    : m_Name(std::move(name)),
      m_Addr(std::move(address))
{
    // The state is polled, so a change that is undone before the next update goes unreported.
    App::OnUpdate.Add({this, &RealtimeChannel::CheckState});
}

void RealtimeChannel::Dispose()
{
    if (IsGone()) return;
    Log::Trace(QStringLiteral("[Stream:%1] Disposed").arg(m_Name));
    EndLife();
    // Without an address, a later Connect returns at once and makes no connection.
    m_Addr.clear();
    Disconnect();
}

// The connection

RealtimeChannel::EState RealtimeChannel::State() const
{
    return m_Hub ? m_Hub->State() : EState::Disconnected;
}

Task<> RealtimeChannel::Connect()
{
    if (m_Addr.isEmpty()) co_return;
    // Drops the subscriptions as well, so they must be made again after each Connect. When the hub
    // reconnects by itself, they stay, and OnStartConnection isn't called again.
    Disconnect();
    m_Hub = std::make_unique<HubConnection>(m_Addr, Headers());
    m_Hub->OnMessage.Add({this, &RealtimeChannel::Receive});
    // Serves the tries after a loss. A refusal of the first try is thrown by Start instead.
    m_Hub->OnTokenRefused.Add(&UserSession::EndRefusedLogin);
    try {
        co_await m_Hub->Start();
    } catch (const OwnerGone&) {
        // `Disconnect` was called while the connection was being made.
        throw OperationCancelledException();
    }
    OnStartConnection();
    m_LastState = State();
}

void RealtimeChannel::Disconnect()
{
    m_Hub.reset();
    m_OwnSubscriptions.clear();
    m_Subscribers.clear();
}

HttpHeaders RealtimeChannel::Headers() const
{
    HttpHeaders headers = HttpRequest::DeviceHeaders();
    headers["X-Device"].replace(u' ', u'-');
    headers["X-Qt-Version"] = qVersion();
    headers["X-Battle-Version"] = BattleVersion;

    HttpHeaders shown = headers;
    // Anybody who knows this id can claim the device's account.
    shown["X-Device-UID"] = "***";
    Log::Trace(QStringLiteral("[Stream:%1] Connecting to %2. Headers:\n%3")
                   .arg(m_Name, m_Addr, JsonHelper::Serialize(shown, JsonHelper::DefaultOptionsIndented)));
    // Added only after the headers are logged, so the token stays out of that text.
    headers["Authorization"] = UserSession::Authorization();
    return headers;
}

void RealtimeChannel::CheckState(double)
{
    if (!m_Hub) return;
    const EState state = State();
    if (state == m_LastState) return;
    Log::Trace(QStringLiteral("[Stream:%1] Connection state changed to %2.").arg(m_Name, EnumName(state)));
    // m_LastState is already new when the handlers run. After a loss they get Connected and
    // Reconnecting, in this order.
    OnStreamStateChanged.RaiseEach(std::exchange(m_LastState, state), state);
}

// Messages

RealtimeChannel::Subscription RealtimeChannel::Subscribe(const QString& method, MessageHandler handler)
{
    std::erase_if(m_Subscribers, [](const Subscriber& subscriber) { return subscriber.Handler.expired(); });
    // The list holds only a weak reference. The caller must keep the returned pointer, and letting
    // go of it ends the subscription.
    const auto shared = std::make_shared<MessageHandler>(std::move(handler));
    m_Subscribers.push_back({method, shared});
    return shared;
}

std::set<QString> RealtimeChannel::Messages() const
{
    std::set<QString> messages;
    for (const Subscriber& subscriber : m_Subscribers) messages.insert(subscriber.Method);
    return messages;
}

void RealtimeChannel::Receive(const QString& method, const Args& args)
{
    // Handlers get the first argument only, or an empty RawJson if there is none.
    const RawJson content = args.empty() ? RawJson() : args.front();
    Dispatcher::MainThread(this, method, [=, this] { OnMessage.RaiseEach(method); });
    for (const Subscriber& subscriber : m_Subscribers) {
        if (subscriber.Method != method) continue;
        // A handler that is dropped before its turn isn't called, and the lock keeps it alive
        // while it runs.
        Dispatcher::MainThread(method, [subscriber = subscriber.Handler, content] {
            if (const auto handler = subscriber.lock()) (*handler)(content);
        });
    }
}

// Must be called inside a catch block, since it reads the current exception.
void LogFailedCall(const QString& method)
{
    Log::Error(QStringLiteral("Failed to invoke async %1\n%2").arg(method, Log::CurrentExceptionText()));
}

// Calls. They are free coroutines, since their callers must get an answer even when the channel is gone.

static void TraceEnd(APITrace trace, const RawJson& answer)
{
    trace.Type = QStringLiteral("EndInvokeAsync");
    trace.Result = answer.Text();
    EventHub<APITrace>::Publish(trace);
}

static Task<RawJson> Call(HubConnection* hub, APITrace trace, RealtimeChannel::Args args)
{
    trace.Type = QStringLiteral("BeginInvokeAsync");
    EventHub<APITrace>::Publish(trace);
    if (!hub) throw InvalidOperationException(QStringLiteral("The channel is not connected."));
    const RawJson answer = co_await hub->Invoke(trace.Method, args);
    TraceEnd(trace, answer);
    co_return answer;
}

static Task<std::optional<RawJson>> TryCall(Task<RawJson> call, APITrace trace, RawJson fallback)
{
    try {
        if (IsFetchingQuietly) {
            const QDeadlineTimer end{std::chrono::seconds(HttpRequest::Timeout)};
            // Gives up the wait, not the call: the hub may still carry it out. Without
            // IsFetchingQuietly there is no time limit here, and the wait lasts until the call
            // itself ends.
            co_await FrameUntil([&] { return call.IsDone() || end.hasExpired(); });
            if (!call.IsDone()) throw Exception(QStringLiteral("The hub hasn't answered in time."));
        }
        co_return co_await std::move(call);
    } catch (...) {
        LogFailedCall(trace.Method);
    }
    // The fallback appears only in the trace. The caller gets an empty optional.
    TraceEnd(trace, fallback);
    co_return std::nullopt;
}

APITrace RealtimeChannel::Trace(const QString& method, const Args& args) const
{
    APITrace trace;
    trace.Channel = m_Name;
    trace.Method = method;
    trace.Args = ToJson(args, {});
    return trace;
}

Task<RawJson> RealtimeChannel::InvokeAsync(QString method, Args args)
{
    return Call(m_Hub.get(), Trace(method, args), args);
}

Task<std::optional<RawJson>> RealtimeChannel::TryInvokeAsync(QString method, Args args, RawJson fallback)
{
    const APITrace trace = Trace(method, args);
    return TryCall(Call(m_Hub.get(), trace, args), trace, fallback);
}

void RealtimeChannel::SendAsync(QString method, Args args)
{
    APITrace trace = Trace(method, args);
    trace.Type = QStringLiteral("SendAsync");
    EventHub<APITrace>::Publish(trace);
    // A missing or lost connection doesn't reach the caller as an exception; it is only logged.
    try {
        if (!m_Hub) throw InvalidOperationException(QStringLiteral("The channel is not connected."));
        m_Hub->Send(method, args);
    } catch (const Exception& exception) {
        Log::Error(QStringLiteral("RealtimeAPI.SendAsync on method '%1' thrown an exception, %2")
                       .arg(method, exception.Message()));
    }
}

}
