#pragma once

#include "Control/Control.h"
#include "Draft/CupScheduler.h"
#include "Friends/FriendNotices.h"
#include "Game.h"
#include "Http/HttpServer.h"
#include "Hubs/HubServer.h"
#include "Lottery/LotteryScheduler.h"
#include "Matchmaking/Matchmaker.h"
#include "ServerAddresses.h"
#include "Show/ContestScheduler.h"

namespace LocalServer {

/// The game's server for one machine.
class GameServer
{
public:
    enum class EControl
    {
        None,
        ForTests
    };

    /// Takes the port as `HttpServer` does. Throws when it is taken or the data can't be opened.
    GameServer(std::optional<quint16> port, const QString& dataFolder, EControl control);

    ServerAddresses Addresses() const;

private:
    void Receive(const HttpRequest& request, const HttpReply& reply);
    void AddControl();

    Game m_Game;
    Router m_Router{m_Game.Store};
    std::optional<Control> m_Control;
    HttpServer m_Http;
    HubServer m_Hubs;
    Hub& m_AppHub = m_Hubs.Add("/ws");
    FriendNotices m_FriendNotices{m_Game, m_Hubs, m_AppHub};
    CupScheduler m_CupScheduler{m_AppHub, m_Game};
    ContestScheduler m_ContestScheduler{m_AppHub, m_Game.Economies, m_Game.Clock};
    LotteryScheduler m_LotteryScheduler{m_Game, m_AppHub};
    Matchmaker m_Matchmaker;
};

}
