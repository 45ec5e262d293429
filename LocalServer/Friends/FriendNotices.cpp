/*
 * Finds out what a change did by comparing the friendship before and after it, and sends messages
 * over the hub to match. Change leaves the work itself to a method of Friendships, so a call that
 * alters nothing also sends nothing. TellFriends passes on that a player came or went, and Tell
 * describes one player to another as a list item.
 */
#include "Friends/FriendNotices.h"

#include "CollectionHelper.h"
#include "Realtime/AppHubRecords.h"

using namespace OlvexApp;

namespace LocalServer {

void FriendNotices::Change(const Account& player, int other, Operation operation) const
{
    const auto areFriends = [&] {
        return CollectionHelper::Contains(m_Game.Friends.FriendsOf(player.Id), other);
    };
    const auto hasAsked = [&] { return CollectionHelper::Contains(m_Game.Friends.Asking(other), player.Id); };
    // Both must be read before the operation runs, or there is nothing to compare with afterwards.
    const bool wereFriends = areFriends();
    const bool hadAsked = hasAsked();
    (m_Game.Friends.*operation)(player.Id, other);

    if (wereFriends && !areFriends()) Tell(other, "Friend_Removed", player.Id);
    // A request that completes a friendship isn't reported here, as Asking leaves out mutual ones.
    // A rejection matches none of these cases, so nobody hears of it.
    if (!hadAsked && hasAsked()) Tell(other, "Friend_Requested", player.Id);
    if (!wereFriends && areFriends()) {
        Tell(other, "Friend_RequestAccepted", player.Id);
        // The player has only sent a request, and doesn't know that the other had sent one before.
        if (operation == &Friendships::Request) Tell(player.Id, "Friend_RequestAccepted", other);
    }
}

void FriendNotices::TellFriends(int player, bool isOnline) const
{
    for (const int friendId : m_Game.Friends.FriendsOf(player))
        m_Hub.SendTo(friendId, "Friend_StatusChanged", OnlineStatusChangedEvent{player, isOnline});
}

void FriendNotices::Tell(int player, const QString& message, int other) const
{
    m_Hub.SendTo(player, message, m_Players.ItemOf(m_Game.Players.Get(other)));
}

}
