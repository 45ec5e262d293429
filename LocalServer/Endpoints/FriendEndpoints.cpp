#include "Endpoints/Endpoints.h"
#include "Endpoints/ForPlayer.h"
#include "Friends/PlayerSearch.h"
#include "RestAPI/FriendsRecords.h"

#include <QUrlQuery>

using namespace OlvexApp;
using namespace OlvexApp::RestAPI::Friends;

namespace LocalServer {

namespace {

struct OtherPlayer
{
    int UserId = 0;
};
BOOST_DESCRIBE_STRUCT(OtherPlayer, (), (UserId))

/// Shows players to each other, first those who are online.
class PlayerLists
{
public:
    PlayerLists(const Game& game, const HubEntrance& hubs) : m_Game(game), m_Hubs(hubs) {}

    template <class Condition>
    UserListResp Where(Condition isShown) const
    {
        UserListResp list;
        for (const Account& player : m_Game.Players.All())
            if (isShown(player)) list.Items.push_back(std::make_shared<FriendItem>(ItemOf(player)));
        std::ranges::stable_partition(list.Items, [](const auto& item) { return item->IsOnline; });
        return list;
    }

    UserListResp Among(const QSet<int>& ids) const
    {
        return Where([&](const Account& player) { return ids.contains(player.Id); });
    }

private:
    FriendItem ItemOf(const Account& player) const
    {
        return {.UserId = player.Id,
                .Name = player.Username,
                .Avatar = player.Avatar,
                .IsOnline = m_Hubs.IsConnected(player.Id),
                .FriendCode = player.FriendCode()};
    }

    const Game& m_Game;
    const HubEntrance& m_Hubs;
};

}

static UserListResp Suggested(const Account& player, const Friendships& friends, const PlayerLists& players)
{
    constexpr std::size_t most = 20;
    const QSet known = friends.FriendsOf(player.Id) + friends.AskedBy(player.Id) + QSet{player.Id};
    UserListResp list = players.Where([&](const Account& other) { return !known.contains(other.Id); });
    list.Items.resize(std::min(list.Items.size(), most));
    return list;
}

static UserListResp Search(const Account& player, const HttpRequest& request, const Friendships& friends,
                           const PlayerLists& players)
{
    const QString text = QUrlQuery(request.Url).queryItemValue("username", QUrl::FullyDecoded);
    const QSet hidden = friends.AskedBy(player.Id) + QSet{player.Id};
    return players.Where(
        [&](const Account& other) { return !hidden.contains(other.Id) && IsFoundBy(other, text); });
}

void AddFriendEndpoints(Router& router, Game& game, const HubEntrance& hubs)
{
    const Friendships& friends = game.Friends;
    const PlayerLists players(game, hubs);
    router.Get("/api/v1/friends/mine", ForPlayer(game, [=, &friends](const Account& player) {
                   return players.Among(friends.FriendsOf(player.Id));
               }));
    router.Get("/api/v1/friends/pending", ForPlayer(game, [=, &friends](const Account& player) {
                   return players.Among(friends.Asking(player.Id));
               }));
    router.Get("/api/v1/friends/suggested", ForPlayer(game, [=, &friends](const Account& player) {
                   return Suggested(player, friends, players);
               }));
    router.Get("/api/v1/friends/search",
               ForPlayer(game, [=, &friends](const Account& player, const HttpRequest& request) {
                   return Search(player, request, friends, players);
               }));

    const auto change = [&](void (Friendships::*operation)(int, int) const) {
        return ForPlayer(game, [=, &friends](const Account& player, const HttpRequest& request) {
            (friends.*operation)(player.Id, request.Json<OtherPlayer>().UserId);
        });
    };
    router.Post("/api/v1/friends/request", change(&Friendships::Request));
    router.Put("/api/v1/friends/accept", change(&Friendships::Accept));
    router.Put("/api/v1/friends/reject", change(&Friendships::Reject));
    router.Delete("/api/v1/friends/break-up", change(&Friendships::BreakUp));
}

}
