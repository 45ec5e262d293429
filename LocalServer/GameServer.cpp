#include "GameServer.h"

#include "Battle/BattleHub.h"
#include "Endpoints/Endpoints.h"

namespace LocalServer {

GameServer::GameServer(quint16 port, const QString& dataFolder)
    : m_Game(dataFolder),
      m_Control(m_Router, m_Game.Clock),
      m_Http(port, std::bind_front(&Control::Receive, &m_Control)),
      m_Hubs(m_Router, m_Http, m_Game.Players),
      m_Matchmaker(m_Hubs.Add("/battle"), m_Game.Battles, m_Game.Clock, Addresses().Server + "/moderator/")
{
    AddAuthEndpoints(m_Router, m_Game);
    AddMediaEndpoints(m_Router, m_Game);
    AddReportEndpoints(m_Router);
    AddServerEndpoints(m_Router, m_Game);
    AddBattleControl(m_Router, m_Game.Battles);
    AddBattleMethods(m_Hubs.Add("/moderator/battle"), m_Game.Battles);
}

ServerAddresses GameServer::Addresses() const
{
    const QString root = QStringLiteral("127.0.0.1:%1").arg(m_Http.Port());
    return {.Server = "http://" + root,
            .Media = "http://" + root + "/media/",
            .AppStream = "http://" + root + "/ws",
            .BattleStream = "http://" + root + "/battle"};
}

}
