/*
 * Turns account ids or accounts into the lists that a player sees. Friends and Pending start from
 * the ids that Friendships finds, while Suggested and Search start from all accounts and strike
 * out those that don't fit. Both ways end in Show, which filters, fills in and sorts the items.
 */
#include "Friends/PlayerLists.h"

#include "CollectionHelper.h"
#include "Friends/PlayerSearch.h"

using namespace OlvexApp;
using OlvexApp::RestAPI::Friends::UserListResp;

namespace LocalServer {

static constexpr std::size_t MostSuggestions = 20;

UserListResp PlayerLists::Friends(const Account& player) const
{
    return Among(m_Game.Friends.FriendsOf(player.Id));
}

UserListResp PlayerLists::Pending(const Account& player) const
{
    return Among(m_Game.Friends.Asking(player.Id));
}

UserListResp PlayerLists::Suggested(const Account& player) const
{
    const std::vector friends = m_Game.Friends.FriendsOf(player.Id);
    const std::vector asked = m_Game.Friends.AskedBy(player.Id);
    std::vector<Account> others = m_Game.Players.All();
    // Those who have asked the player stay in, because a request to them completes the friendship.
    std::erase_if(others, [&](const Account& other) {
        return other.Id == player.Id || CollectionHelper::Contains(friends, other.Id) ||
               CollectionHelper::Contains(asked, other.Id);
    });
    UserListResp list = Show(others);
    // Cut only after Show, so that players who are online get the places first and given-up teams
    // take none. The minimum matters: resizing 3 items to 20 would append null pointers.
    list.Items.resize(std::min(list.Items.size(), MostSuggestions));
    return list;
}

UserListResp PlayerLists::Search(const Account& player, const QString& text) const
{
    const std::vector asked = m_Game.Friends.AskedBy(player.Id);
    std::vector<Account> others = m_Game.Players.All();
    // Unlike in the suggestions, friends can be found here: AskedBy holds only requests without an
    // answer.
    std::erase_if(others, [&](const Account& other) {
        return other.Id == player.Id || CollectionHelper::Contains(asked, other.Id) ||
               !IsFoundBy(other, text);
    });
    return Show(others);
}

UserListResp PlayerLists::Among(const std::vector<int>& ids) const
{
    std::vector<Account> players;
    for (const int id : ids) players.push_back(m_Game.Players.Get(id));
    return Show(players);
}

UserListResp PlayerLists::Show(const std::vector<Account>& players) const
{
    UserListResp list;
    for (const Account& player : players)
        if (!m_Game.Players.IsGivenUp(player))
            list.Items.push_back(std::make_shared<FriendItem>(ItemOf(player)));
    // Stable, so that both groups keep their order: with B and D online, A, B, C, D becomes B, D,
    // A, C.
    std::ranges::stable_partition(list.Items, [](const auto& item) { return item->IsOnline; });
    return list;
}

// The trophies and the online status are looked up at each call, so an item shows one moment and
// doesn't follow later changes.
FriendItem PlayerLists::ItemOf(const Account& player) const
{
    return {.UserId = player.Id,
            .Name = player.Username,
            .Avatar = player.Avatar,
            .Trophy = m_Game.Economies.TrophiesOf(player.Id),
            .IsOnline = m_Hubs.IsConnected(player.Id),
            .FriendCode = player.FriendCode()};
}

}
