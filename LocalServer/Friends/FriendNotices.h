/*
 * Puts a notifying layer around the methods of Friendships: callers pass one of them to Change
 * instead of calling it themselves. The game, the hubs and the hub are kept by reference and must
 * outlive it.
 */
#pragma once

#include "Friends/PlayerLists.h"

namespace LocalServer {

/// Changes friendships, and notifies the players concerned.
class FriendNotices
{
public:
    FriendNotices(const Game& game, const HubServer& hubs, const Hub& hub)
        : m_Game(game),
          m_Players(game, hubs),
          m_Hub(hub)
    {}

    using Operation = void (Friendships::*)(int player, int other) const;
    void Change(const Account& player, int other, Operation operation) const;

    void TellFriends(int player, bool isOnline) const;

private:
    void Tell(int player, const QString& message, int other) const;

    const Game& m_Game;
    PlayerLists m_Players;
    const Hub& m_Hub;
};

}
