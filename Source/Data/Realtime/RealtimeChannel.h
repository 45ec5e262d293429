#pragma once

#include "EventHub.h"
#include "Interactor/IBattleModeratorGateway.h"
#include "Json.h"
#include "Realtime/HubConnection.h"

#include <set>

namespace OlvexApp {

struct APITrace;

/// Logs the current exception, so call it in a `catch` block.
void LogFailedCall(const QString& method);

/// The client's connection to one hub of the server. The hub sends and receives JSON, the callers use
/// records. Handlers of messages run in the next frame, in the order in which the messages came.
class RealtimeChannel : public Mortal
{
public:
    using EState = HubConnection::EState;
    using Args = HubConnection::Args;
    using MessageHandler = BattleEngine::IBattleModeratorGateway::MessageHandler;
    /// Messages are delivered until it is released, or until `Disconnect` or another `Connect` is called.
    using Subscription = BattleEngine::IBattleModeratorGateway::Subscription;

    virtual ~RealtimeChannel() { RealtimeChannel::Dispose(); }
    /// Ends the channel for good. Callers that wait for an answer are cancelled.
    virtual void Dispose();

    const QString& Name() const { return m_Name; }
    const QString& Address() const { return m_Addr; }
    virtual EState State() const;
    /// The previous and the current state. The channel checks its state once in each frame, so it doesn't
    /// report a shorter change.
    Event<EState, EState> OnStreamStateChanged;

    /// The name of each message, before its own handlers run.
    Event<QString> OnMessage;
    /// The names of all messages that this client handles.
    std::set<QString> Messages() const;

    /// Makes a new connection, which is made again whenever it is lost. Does nothing without an address.
    Task<> Connect();
    void Disconnect();

    /// Returns the hub's answer. If the task has failed already when it is returned, the call was never sent.
    virtual Task<RawJson> InvokeAsync(QString method, Args args);
    /// Like `InvokeAsync`, but logs a failure and returns an empty `optional`. `fallback` is the value that
    /// the caller uses then: only the trace shows it.
    virtual Task<std::optional<RawJson>> TryInvokeAsync(QString method, Args args, RawJson fallback);
    /// Asks for no answer, and logs a failure.
    virtual void SendAsync(QString method, Args args);

protected:
    RealtimeChannel(QString name, QString address);

    /// Register handlers here: the hub's first message may follow at once.
    virtual void OnStartConnection() {}

    template <class T>
    static void Publish(const T& event)
    {
        EventHub<T>::Publish(event);
    }

    template <class T, class F>
    void On(const QString& method, F handler)
    {
        m_OwnSubscriptions.push_back(Subscribe(method, [handler](const RawJson& content) {
            handler(FromJson<T>(content, BattleEngine::HubJson));
        }));
    }
    template <std::invocable F>
    void On(const QString& method, F handler)
    {
        m_OwnSubscriptions.push_back(Subscribe(method, [handler](const RawJson&) { handler(); }));
    }
    Subscription Subscribe(const QString& method, MessageHandler handler);

    APITrace Trace(const QString& method, const Args& args) const;

    template <class... T>
    static Args ToArgs(const T&... values)
    {
        return {RawJson(ToJson(values, BattleEngine::HubJson))...};
    }

    /// Returns an empty `optional` when the call fails.
    template <class T, class... V>
    Task<std::optional<T>> AskAsync(QString method, const V&... values)
    {
        return ReadAnswer<T>(method, TryInvokeAsync(method, ToArgs(values...), ToArgs(T()).front()));
    }
    /// Returns an empty value when the call fails.
    template <class T, class... V>
    Task<T> TryInvokeAsync(QString method, const V&... values)
    {
        return OrEmpty(AskAsync<T>(method, values...));
    }

private:
    struct Subscriber
    {
        QString Method;
        std::weak_ptr<MessageHandler> Handler;
    };

    template <class T>
    static Task<std::optional<T>> ReadAnswer(QString method, Task<std::optional<RawJson>> call)
    {
        const std::optional<RawJson> answer = co_await std::move(call);
        try {
            if (answer) co_return FromJson<T>(*answer, BattleEngine::HubJson);
        } catch (const JsonException&) {
            LogFailedCall(method);
        }
        co_return std::nullopt;
    }
    template <class T>
    static Task<T> OrEmpty(Task<std::optional<T>> call)
    {
        const std::optional<T> answer = co_await std::move(call);
        co_return answer.value_or(T());
    }

    HttpHeaders Headers() const;
    void CheckState(double);
    void Receive(const QString& method, const Args& args);

    const QString m_Name;
    QString m_Addr;
    std::unique_ptr<HubConnection> m_Hub;
    EState m_LastState = EState::Disconnected;
    std::vector<Subscriber> m_Subscribers;
    std::vector<Subscription> m_OwnSubscriptions;
};

}
