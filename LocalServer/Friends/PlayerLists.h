#pragma once

#include "Game.h"
#include "Hubs/HubServer.h"
#include "RestAPI/FriendsRecords.h"

namespace LocalServer {

/// The lists of other players that a player sees. Those who are online come first, and teams that were given
/// up are left out.
class PlayerLists
{
public:
    using UserListResp = OlvexApp::RestAPI::Friends::UserListResp;

    PlayerLists(const Game& game, const HubServer& hubs) : m_Game(game), m_Hubs(hubs) {}

    UserListResp Friends(const Account& player) const;
    /// Who waits for the player's answer.
    UserListResp Pending(const Account& player) const;
    /// Some players to whom the player could send a request.
    UserListResp Suggested(const Account& player) const;
    UserListResp Search(const Account& player, const QString& text) const;

    OlvexApp::FriendItem ItemOf(const Account& player) const;

private:
    UserListResp Among(const std::vector<int>& ids) const;
    UserListResp Show(const std::vector<Account>& players) const;

    const Game& m_Game;
    const HubServer& m_Hubs;
};

}
