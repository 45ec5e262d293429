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

    /// The handler takes the connection that calls, then the arguments of the call. What it throws is told to
    /// the caller.
    template <class Handler>
    void On(const QString& method, Handler handler)
    {
        Add(method, std::function(std::move(handler)));
    }

    /// The latest connection of an account, or null. One that is ending doesn't count.
    HubConnection* FindConnection(int accountId) const;
    /// Nothing happens when the account isn't here.
    template <class... Args>
    void SendTo(int accountId, const QString& message, const Args&... args) const
    {
        if (HubConnection* connection = FindConnection(accountId)) connection->Send(message, args...);
    }

    /// Called for each client that has shaken hands, before it joins the others. One that is sent away there
    /// doesn't join, and later handlers don't hear of it.
    void WhenJoining(std::function<void(HubConnection&)> handler)
    {
        m_WhenJoining.push_back(std::move(handler));
    }

    /// Called for each client whose player plays on another phone now, right before its connection ends.
    void WhenReplaced(std::function<void(HubConnection&, const Account& player)> handler)
    {
        m_WhenReplaced = std::move(handler);
    }
    /// Ends the connection of such a client. It gets no further message, and none of its calls counts.
    void SendAway(HubConnection& connection, const Account& player);

    // What a connection needs

    /// What a message tells of must be saved before anybody hears it.
    const OlvexApp::Database& Store() const { return m_Database; }
    void Join(HubConnection& connection);
    OlvexApp::RawJson Call(HubConnection& caller, const QString& method, const HubArguments& arguments) const;

    // For tests of clients

    QList<HubConnection*> Connections() const;
    /// The next client to come hears this right behind the handshake.
    void GreetNextClient(const QString& message, const HubArguments& arguments);
    void Plan(const PlannedCompletion& plan) { m_Plans.push_back(plan); }
    void ForgetPlans()
    {
        m_Plans.clear();
        m_IsNextFuzzed = false;
    }
    /// The next message has a wrong value.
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
    std::vector<std::function<void(HubConnection&)>> m_WhenJoining;
    std::function<void(HubConnection&, const Account&)> m_WhenReplaced;
    std::optional<std::pair<QString, HubArguments>> m_Greeting;
    std::vector<PlannedCompletion> m_Plans;
    bool m_IsNextFuzzed = false;
};

}
