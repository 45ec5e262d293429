#pragma once

#include "Database.h"
#include "Hubs/HubConnection.h"
#include "Interactor/IBattleModeratorGateway.h"
#include "Json.h"

#include <QHash>
#include <QObject>
#include <QPointer>

#include <functional>

namespace LocalServer {

/// One address at which clients stay connected: they call its methods, and it sends them messages.
class Hub : public QObject
{
public:
    explicit Hub(const OlvexApp::Database& database) : m_Database(database) {}

    /// The handler takes the connection that calls, then the arguments of the call. If it throws, the caller
    /// gets the error.
    template <class Handler>
    void On(const QString& method, Handler handler)
    {
        Add(method, std::function(std::move(handler)));
    }

    /// The latest connection of an account, or null. One that is ending doesn't count.
    HubConnection* FindConnection(int accountId) const;
    /// Does nothing if the account isn't connected.
    template <class... Args>
    void SendTo(int accountId, const QString& message, const Args&... args) const
    {
        if (HubConnection* connection = FindConnection(accountId)) connection->Send(message, args...);
    }

    /// Called for each client after its handshake, before it joins the others. If the handler sends the
    /// client away, it doesn't join.
    void WhenJoining(std::function<void(HubConnection&)> handler) { m_WhenJoining = std::move(handler); }

    /// Called for each client whose player plays on another phone now, right before its connection ends.
    void WhenReplaced(std::function<void(HubConnection&, const Account& player)> handler)
    {
        m_WhenReplaced = std::move(handler);
    }
    QList<HubConnection*> Connections() const;
    /// Ends the connection of a client whose player now plays on another phone. It gets no further message,
    /// and its calls are ignored.
    void SendAway(HubConnection& connection, const Account& player);

    // What a connection needs

    /// Messages wait until this database has saved what they report.
    const OlvexApp::Database& Store() const { return m_Database; }
    void Join(HubConnection& connection);
    OlvexApp::RawJson Call(HubConnection& caller, const QString& method, const HubArguments& arguments) const;

    // For tests of clients: plans change how the next calls end.

    /// The next client that connects gets this message right after the handshake.
    void GreetNextClient(const QString& message, const HubArguments& arguments);
    void Plan(const PlannedCompletion& plan) { m_Plans.push_back(plan); }
    void ForgetPlans()
    {
        m_Plans.clear();
        m_IsNextFuzzed = false;
    }
    void FuzzNextMessage() { m_IsNextFuzzed = true; }
    HubArguments FuzzAsPlanned(HubArguments arguments);
    std::optional<PlannedCompletion> TakePlanFor(const QString& method);

private:
    using Method = std::function<OlvexApp::RawJson(HubConnection&, const HubArguments&)>;

    template <class Result, class... Args>
    void Add(const QString& method, std::function<Result(HubConnection&, Args...)> handler)
    {
        m_Methods[method] = [method, handler = std::move(handler)](HubConnection& caller,
                                                                   const HubArguments& arguments) {
            if (arguments.size() != sizeof...(Args))
                throw OlvexApp::ArgumentException(
                    QStringLiteral("%1 takes %2 arguments.").arg(method).arg(sizeof...(Args)));
            [[maybe_unused]] auto argument = arguments.begin();
            // Braces read the arguments from left to right.
            std::tuple<std::decay_t<Args>...> values{
                OlvexApp::FromJson<std::decay_t<Args>>(*argument++, BattleEngine::HubJson)...};
            const auto call = [&](auto&... values) { return handler(caller, values...); };
            if constexpr (std::is_void_v<Result>) {
                std::apply(call, values);
                return OlvexApp::RawJson();
            } else {
                return OlvexApp::RawJson(OlvexApp::ToJson(std::apply(call, values), BattleEngine::HubJson));
            }
        };
    }

    const OlvexApp::Database& m_Database;
    QHash<QString, Method> m_Methods;
    QList<QPointer<HubConnection>> m_Connections;
    std::function<void(HubConnection&)> m_WhenJoining;
    std::function<void(HubConnection&, const Account&)> m_WhenReplaced;
    std::optional<std::pair<QString, HubArguments>> m_Greeting;
    std::vector<PlannedCompletion> m_Plans;
    bool m_IsNextFuzzed = false;
};

}
