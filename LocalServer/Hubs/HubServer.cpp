/*
 * Lets clients into the hubs, by WebSocket or by long polling, and tells when players come and go.
 * A client first negotiates and gets a token, under which a ticket remembers the hub and the
 * caller. A WebSocket that brings the token as "id" takes the ticket and becomes a HubConnection.
 * A client that polls is given a PollingClient, which gets the WebSocket address of this same
 * server with the same token, so hubs deal with one kind of connection only. The control routes
 * let tests disturb all this.
 */
#include "Hubs/HubServer.h"

#include "Control/ControlRecords.h"
#include "TryAndLog.h"

#include <boost/describe/class.hpp>

#include <QUrlQuery>
#include <QUuid>

using namespace OlvexApp;

namespace LocalServer {

namespace {

struct Transport
{
    QString Transport;
    std::vector<QString> TransferFormats{"Text"};
};
BOOST_DESCRIBE_STRUCT(Transport, (), (Transport, TransferFormats))

struct Negotiation
{
    int NegotiateVersion = 1;
    QString ConnectionId;
    QString ConnectionToken;
    std::vector<Transport> AvailableTransports{{"WebSockets"}, {"LongPolling"}};
};
BOOST_DESCRIBE_STRUCT(Negotiation, (), (NegotiateVersion, ConnectionId, ConnectionToken, AvailableTransports))

constexpr qint64 TicketLifeMilliseconds = 30'000;

QString NewId() { return QUuid::createUuid().toString(QUuid::WithoutBraces); }

// The token travels as the query's "id", for WebSockets and for polling alike.
QString TokenIn(const QUrl& address) { return QUrlQuery(address).queryItemValue("id"); }

}

HubServer::HubServer(Router& router, HttpServer& server, const Database& database, const Accounts& players)
    : m_Router(router),
      m_Http(server),
      m_Database(database),
      m_Players(players)
{
    QWebSocketServer& sockets = server.WebSockets();
    connect(&sockets, &QWebSocketServer::newConnection, this, [this, &sockets] {
        // Each socket passes into a unique_ptr at once, so LetIn owns it whether it accepts or
        // refuses the client.
        while (QWebSocket* const socket = sockets.nextPendingConnection())
            LetIn(std::unique_ptr<QWebSocket>(socket));
    });
}

Hub& HubServer::Add(const QByteArray& path)
{
    // The map holds a pointer, so the hub keeps its address when more are added. The handlers
    // below and the caller rely on that reference.
    Hub& hub = *(m_Hubs[path] = std::make_unique<Hub>(m_Database));
    hub.WhenJoining([this, &hub](HubConnection& newcomer) { TryAndLog([&] { Welcome(hub, newcomer); }); });
    m_Router.Post(path + "/negotiate", [&](const HttpRequest& request) { return Negotiate(hub, request); });
    // These three routes serve long polling: GET fetches messages, POST brings records from the
    // client, and DELETE ends the session.
    m_Router.Get(path, [this](const HttpRequest& request) { return Poll(request); });
    m_Router.Post(path,
                  [this](const HttpRequest& request) { FindPollingClient(request).Send(request.Body); });
    m_Router.Delete(path, [this](const HttpRequest& request) { FindPollingClient(request).Leave(); });
    return hub;
}

bool HubServer::IsConnected(int accountId) const
{
    // Looks through all hubs, as a player may be connected to several. A connection that is ending
    // still counts until it is deleted.
    return std::ranges::any_of(m_Hubs, [=](const auto& entry) {
        return std::ranges::count(entry.second->Connections(), accountId, &HubConnection::PlayerId) > 0;
    });
}

/// The player may have signed in on another phone since the ticket was given out.
void HubServer::Welcome(Hub& hub, HubConnection& newcomer)
{
    // Read anew, because the ticket holds the account as it was when the client negotiated.
    const Account player = m_Players.Get(newcomer.PlayerId());
    // Sending the newcomer away marks it as ending, so Hub::Join leaves it out. It returns before
    // presence is told, so a refused phone never makes the player appear online.
    if (!Accounts::IsPlayedOn(player, newcomer.Caller().Device)) return hub.SendAway(newcomer, player);
    TellPresence(player.Id, true);
    // Qt clears the weak pointers to an object before it emits destroyed. So the hub's list no
    // longer counts this connection when TellPresence looks for others.
    connect(&newcomer, &QObject::destroyed, this, [this, id = player.Id] { TellPresence(id, false); });
}

void HubServer::SendOtherPhonesAway(const Account& player) const
{
    // Waits for the commit, so that a change that is rolled back costs no phone its connection.
    // The account is captured by value, as the callback may run after this method has returned.
    m_Database.WhenSaved([this, player] {
        for (const auto& [path, hub] : m_Hubs)
            for (HubConnection* const connection : hub->Connections())
                if (connection->PlayerId() == player.Id &&
                    !Accounts::IsPlayedOn(player, connection->Caller().Device))
                    hub->SendAway(*connection, player);
    });
}

/// Called for each connection, before it joins and after it has gone. The player's presence changes only if
/// there is no other connection.
void HubServer::TellPresence(int accountId, bool isOnline) const
{
    if (m_WhenPresenceChanges && !IsConnected(accountId))
        TryAndLog([&] { m_WhenPresenceChanges(accountId, isOnline); });
}

HttpAnswer HubServer::Negotiate(Hub& hub, const HttpRequest& request)
{
    // Tickets that nobody used are cleared whenever another client negotiates: one that is 31
    // seconds old goes, one of 29 seconds stays.
    std::erase_if(m_Tickets,
                  [](const auto& entry) { return entry.second.Age.hasExpired(TicketLifeMilliseconds); });
    const Negotiation answer{.ConnectionId = NewId(), .ConnectionToken = NewId()};
    Ticket& ticket = m_Tickets[answer.ConnectionToken];
    ticket.Hub = &hub;
    // The caller is identified here, once. The WebSocket that follows has to bring only the token.
    ticket.Caller = {m_Players.SignedIn(request), request.Header("X-Device-UID"),
                     request.Header("X-Battle-Version")};
    ticket.Age.start();
    return {.Body = JsonHelper::SerializeUTF8(answer)};
}

void HubServer::LetIn(std::unique_ptr<QWebSocket> socket)
{
    // Extracting removes the ticket, so a token opens one connection and a second try with it is
    // refused.
    const auto ticket = m_Tickets.extract(TokenIn(socket->requestUrl()));
    if (ticket.empty() || !ticket.mapped().Hub) {
        socket->close(QWebSocketProtocol::CloseCodePolicyViolated, "This needs a fresh ticket.");
        // Deletion waits for the event loop, since this runs inside the server's signal for new
        // connections.
        socket.release()->deleteLater();
        return;
    }
    Hub& hub = *ticket.mapped().Hub;
    auto* connection = new HubConnection(std::move(socket), hub, ticket.mapped().Caller);
    // From here on the hub owns the connection, and deletes it if it is still there when the hub
    // goes.
    connection->setParent(&hub);
}

HttpAnswer HubServer::Poll(const HttpRequest& request)
{
    const QString token = TokenIn(request.Url);
    // Only the first poll makes a client. Its WebSocket uses up the ticket in LetIn, and later
    // polls find the client by its token. A token with neither ticket nor client gets the 404 from
    // FindPollingClient.
    if (m_Tickets.contains(token) && !m_PollingClients[token]) {
        const QString hub = QStringLiteral("ws://127.0.0.1:%1%2").arg(m_Http.Port()).arg(request.Target());
        auto* const client = new PollingClient(QUrl(hub));
        client->setParent(this);
        m_PollingClients[token] = client;
    }
    return {.Later = std::bind_front(&PollingClient::Poll, &FindPollingClient(request))};
}

PollingClient& HubServer::FindPollingClient(const HttpRequest& request)
{
    // Clients that have been deleted leave null pointers behind. They must go before the search,
    // as the result is dereferenced without a check.
    std::erase_if(m_PollingClients, [](const auto& entry) { return entry.second.isNull(); });
    const auto client = m_PollingClients.find(TokenIn(request.Url));
    if (client == m_PollingClients.end())
        throw HttpRefusal(404, QStringLiteral("Nobody polls with this id."));
    return *client->second;
}

void HubServer::AddControl()
{
    m_Router.Post("/control/hubs/completions", [this](const HttpRequest& request) {
        const auto plan = request.Json<PlannedCompletion>();
        m_Hubs.at(plan.Hub.toUtf8())->Plan(plan);
    });
    m_Router.Post("/control/hubs/completions/forget", [this] {
        for (const auto& [path, hub] : m_Hubs) hub->ForgetPlans();
    });
    // Does what the orders share: it reads the order, finds its hub or answers 404, and leaves the
    // rest to the given function.
    const auto addOrder = [this](const char* path, auto act) {
        m_Router.Post(path, [this, act](const HttpRequest& request) {
            const auto order = request.Json<HubOrder>();
            const auto hub = m_Hubs.find(order.Hub.toUtf8());
            if (hub == m_Hubs.end()) throw HttpRefusal(404, QStringLiteral("There is no such hub."));
            act(*hub->second, order);
        });
    };
    addOrder("/control/hubs/drop", [](Hub& hub, const HubOrder&) {
        for (HubConnection* connection : hub.Connections()) connection->Drop();
    });
    addOrder("/control/hubs/silence", [](Hub& hub, const HubOrder&) {
        for (HubConnection* connection : hub.Connections()) connection->FallSilent();
    });
    // The flag is used up by the next message to a single connection. A push to three clients
    // after this alters only the first one's copy.
    addOrder("/control/hubs/fuzz", [](Hub& hub, const HubOrder&) { hub.FuzzNextMessage(); });
    addOrder("/control/hubs/push", [](Hub& hub, const HubOrder& order) {
        for (HubConnection* connection : hub.Connections())
            connection->SendRaw(order.Message, order.Arguments);
    });
    // Only one greeting is kept, so a second order before the next client joins replaces the
    // first.
    addOrder("/control/hubs/greet",
             [](Hub& hub, const HubOrder& order) { hub.GreetNextClient(order.Message, order.Arguments); });
}

}
