/*
 * Keeps the connections of one hub, passes calls to the methods registered for them, and holds the
 * plans that tests make. A connection joins after its handshake, and stays in the list as a weak
 * pointer that turns null when it is deleted. Plans, the greeting and the fuzz flag are used up by
 * the calls, clients and messages they apply to.
 */
#include "Hubs/Hub.h"

#include "Control/FuzzJson.h"
#include "JsonHelper.h"

#include <algorithm>
#include <ranges>

using namespace OlvexApp;

namespace LocalServer {

void Hub::Join(HubConnection& connection)
{
    m_Connections.removeIf([](const auto& connection) { return connection.isNull(); });
    // Runs before the newcomer is in the list, so the handler sees only the connections that were
    // there already.
    if (m_WhenJoining) m_WhenJoining(connection);
    if (connection.IsEnding()) return;
    m_Connections.append(&connection);
    if (const auto greeting = std::exchange(m_Greeting, {}))
        connection.SendRaw(greeting->first, greeting->second);
}

void Hub::SendAway(HubConnection& connection, const Account& player)
{
    if (connection.IsEnding()) return;
    // Has to come before the close, after which nothing more is written to this client.
    if (m_WhenReplaced) m_WhenReplaced(connection, player);
    connection.CloseForGood(QStringLiteral("This account is played on another phone."));
}

RawJson Hub::Call(HubConnection& caller, const QString& method, const HubArguments& arguments) const
{
    const auto found = m_Methods.constFind(method);
    if (found == m_Methods.constEnd())
        throw ArgumentException(QStringLiteral("This hub has no such method."));
    return (*found)(caller, arguments);
}

HubConnection* Hub::FindConnection(int accountId) const
{
    // New connections are appended, so the search from the back finds the latest one first.
    for (HubConnection* connection : m_Connections | std::views::reverse)
        if (connection && !connection->IsEnding() && connection->PlayerId() == accountId) return connection;
    return nullptr;
}

QList<HubConnection*> Hub::Connections() const
{
    QList<HubConnection*> connections;
    for (HubConnection* connection : m_Connections)
        if (connection) connections.append(connection);
    return connections;
}

std::optional<PlannedCompletion> Hub::TakePlanFor(const QString& method)
{
    // The first match in planning order wins, so an early plan for any method goes before a later
    // one for this method.
    const auto plan = std::ranges::find_if(m_Plans, [&](const PlannedCompletion& plan) {
        return plan.Method.isEmpty() || plan.Method == method;
    });
    if (plan == m_Plans.end()) return std::nullopt;
    const PlannedCompletion taken = *plan;
    // With Times = 2 the first call leaves 1 and the second erases the plan. 0 serves one call,
    // just like 1. The copy above is needed because erasing destroys the plan.
    if (plan->Times-- <= 1) m_Plans.erase(plan);
    return taken;
}

HubArguments Hub::FuzzAsPlanned(HubArguments arguments)
{
    if (!std::exchange(m_IsNextFuzzed, false)) return arguments;
    return JsonHelper::DeserializeUTF8<HubArguments>(FuzzJson(JsonHelper::SerializeUTF8(arguments)));
}

void Hub::GreetNextClient(const QString& message, const HubArguments& arguments)
{
    m_Greeting = {message, arguments};
}

}
