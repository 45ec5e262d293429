/*
 * Builds the server from its parts and connects them. The constructor fills the router with
 * endpoints and the hubs with methods, and hooks the notices up to the events that cause them.
 * Receive then passes each HTTP request to the router, or to the control if there is one.
 * AddControl opens further paths, with which tests look into the game and change it.
 */
#include "GameServer.h"

#include "AppHub/AppHub.h"
#include "Battle/BattleHub.h"
#include "Economy/EconomyControl.h"
#include "Endpoints/Endpoints.h"
#include "Lottery/LotteryGain.h"

namespace LocalServer {

GameServer::GameServer(std::optional<quint16> port, const QString& dataFolder, EControl control)
    : m_Game(dataFolder),
      m_Http(port, std::bind_front(&GameServer::Receive, this)),
      m_Hubs(m_Router, m_Http, m_Game.Store, m_Game.Players),
      m_Matchmaker(m_Hubs.Add("/battle"), m_Game, Addresses().Server + "/moderator/")
{
    AddAuthEndpoints(m_Router, m_Game, std::bind_front(&HubServer::SendOtherPhonesAway, &m_Hubs));
    AddAvatarEndpoints(m_Router, m_Game);
    AddBattleEndpoints(m_Router, m_Game);
    AddFriendEndpoints(m_Router, m_Game, m_Hubs, m_FriendNotices);
    AddCardEndpoints(m_Router, m_Game);
    AddDraftEndpoints(m_Router, m_Game);
    AddEconomyEndpoints(m_Router, m_Game);
    AddLotteryEndpoints(m_Router, m_Game);
    AddMediaEndpoints(m_Router, m_Game);
    AddMessengerEndpoints(m_Router, m_Game);
    AddPartnerEndpoints(m_Router, m_Game);
    AddReportEndpoints(m_Router);
    AddServerEndpoints(m_Router, m_Game);
    AddShowEndpoints(m_Router, m_Game);
    AddUserEndpoints(m_Router, m_Game);
    AddAppMethods(m_AppHub, m_Game);
    // Both hooks point to members of this server, so it can't be moved once they are set.
    m_Hubs.WhenPresenceChanges(std::bind_front(&FriendNotices::TellFriends, &m_FriendNotices));
    m_Game.Lotteries.WhenAdded = std::bind_front(&LotteryScheduler::TellProgress, &m_LotteryScheduler);
    AddBattleMethods(m_Hubs.Add("/moderator/battle"), m_Game.Battles);
    // Without this, m_Control stays empty, and the paths that AddControl registers don't exist.
    if (control == EControl::ForTests) AddControl();
}

void GameServer::Receive(const HttpRequest& request, const HttpReply& reply)
{
    // The control gets the reply along with the request and has to see to the answer itself.
    // Otherwise the router's answer is sent here.
    if (m_Control)
        m_Control->Receive(request, reply);
    else
        reply.Send(m_Router.Answer(request));
}

void GameServer::AddControl()
{
    // From here on, Receive hands all requests to the control.
    m_Control.emplace(m_Router, m_Game.Clock);
    m_Hubs.AddControl();
    AddBattleControl(m_Router, m_Game.Battles);
    m_Router.Get("/control/codes", [this] { return m_Game.OneTimeCodes.Sent(); });
    AddEconomyControl(m_Router, m_Game.Economies, m_AppHub);
    m_Router.Post("/control/messages", [this](const HttpRequest& request) {
        const auto message = request.Json<TestMessage>();
        m_Game.Messages.Add(message.UserId, message.Type, message.Content);
    });
    m_Router.Post("/control/values", [this](const HttpRequest& request) {
        const auto saved = request.Json<SavedValue>();
        m_Game.Values.Save(saved.UserId, saved.Key, saved.Value);
    });
    m_Router.Post("/control/friends", [this](const HttpRequest& request) {
        const auto [one, other] = request.Json<NewFriends>();
        // The first call stores a request, and the second one, in the other direction, completes
        // the friendship. For 3 and 7, 7 is told of the request, then both are told that it was
        // accepted. If they are friends already, nothing changes and nobody is told.
        m_FriendNotices.Change(m_Game.Players.Get(one), other, &Friendships::Request);
        m_FriendNotices.Change(m_Game.Players.Get(other), one, &Friendships::Request);
    });
    m_Router.Post("/control/lottery", [this](const HttpRequest& request) {
        const auto gain = request.Json<LotteryGain>();
        m_Game.Lotteries.Add(gain.UserId, gain.Score);
    });
}

ServerAddresses GameServer::Addresses() const
{
    // The port comes from m_Http, since the one given to the constructor may be empty.
    const QString root = QStringLiteral("127.0.0.1:%1").arg(m_Http.Port());
    return {.Server = "http://" + root,
            .Media = "http://" + root + "/media/",
            .AppStream = "http://" + root + "/ws",
            .BattleStream = "http://" + root + "/battle",
            .ErrorReports = "http://" + root};
}

}
