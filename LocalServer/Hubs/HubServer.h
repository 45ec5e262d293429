#pragma once

#include "Accounts/Accounts.h"
#include "Http/HttpServer.h"
#include "Http/Router.h"
#include "Hubs/Hub.h"
#include "Hubs/PollingClient.h"

#include <QElapsedTimer>

#include <map>

namespace LocalServer {

/// Connects clients to the hubs. Over HTTP, a signed-in player gets a ticket for one hub, and then opens a
/// WebSocket with it, or polls. Only the phone that has signed in last may connect.
class HubServer : public QObject
{
public:
    HubServer(Router& router, HttpServer& server, const Database& database, const Accounts& players);
    ~HubServer() override { m_WhenPresenceChanges = nullptr; }

    /// Creates the hub at an address such as "/battle".
    Hub& Add(const QByteArray& path);
    /// Whether a player is in any of the hubs.
    bool IsConnected(int accountId) const;
    /// Ends the player's connections from all phones but the one that has signed in last. If a transaction is
    /// open, this happens after its commit.
    void SendOtherPhonesAway(const Account& player) const;
    /// Called when a player has connected to the first hub, or left the last one.
    void WhenPresenceChanges(std::function<void(int accountId, bool isOnline)> handler)
    {
        m_WhenPresenceChanges = std::move(handler);
    }

    /// Adds the paths by which tests send messages from the hubs, plan their answers and break connections.
    void AddControl();

private:
    struct Ticket
    {
        QPointer<LocalServer::Hub> Hub;
        HubCaller Caller;
        QElapsedTimer Age;
    };

    HttpAnswer Negotiate(Hub& hub, const HttpRequest& request);
    void LetIn(std::unique_ptr<QWebSocket> socket);
    HttpAnswer Poll(const HttpRequest& request);
    PollingClient& FindPollingClient(const HttpRequest& request);
    void Welcome(Hub& hub, HubConnection& newcomer);
    void TellPresence(int accountId, bool isOnline) const;

    Router& m_Router;
    const HttpServer& m_Http;
    const Database& m_Database;
    const Accounts& m_Players;
    std::map<QByteArray, std::unique_ptr<Hub>> m_Hubs;
    std::map<QString, Ticket> m_Tickets;
    std::map<QString, QPointer<PollingClient>> m_PollingClients;
    std::function<void(int, bool)> m_WhenPresenceChanges;
};

}
