/*
 * Shows a player's friend lists and changes friendships. Each list is a member of PlayerLists, or
 * a lambda shaped like one. Each change names the other player in the request's body and goes
 * through FriendNotices.
 */
#include "Endpoints/Endpoints.h"
#include "Endpoints/ForPlayer.h"
#include "Friends/FriendNotices.h"

#include <QUrlQuery>

namespace LocalServer {

namespace {

struct OtherPlayer
{
    int UserId = 0;
};
BOOST_DESCRIBE_STRUCT(OtherPlayer, (), (UserId))

}

void AddFriendEndpoints(Router& router, Game& game, const HubServer& hubs, const FriendNotices& notices)
{
    const auto show = [&](const QByteArray& path, auto list) {
        // bind_front fills in the PlayerLists, so what is left takes the account and, for the
        // search, the request too. ForPlayer finds out which of the two it has.
        router.Get("/api/v1/friends/" + path,
                   ForPlayer(game, std::bind_front(list, PlayerLists(game, hubs))));
    };
    show("mine", &PlayerLists::Friends);
    show("pending", &PlayerLists::Pending);
    show("suggested", &PlayerLists::Suggested);
    show("search", [](const PlayerLists& players, const Account& player, const HttpRequest& request) {
        // FullyDecoded turns percent codes back into characters, such as %20 into a space.
        return players.Search(player, QUrlQuery(request.Url).queryItemValue("username", QUrl::FullyDecoded));
    });

    const auto change = [&](auto operation) {
        // The handler keeps a reference to the notices, which must live as long as the router can
        // call it.
        return ForPlayer(game, [&notices, operation](const Account& player, const HttpRequest& request) {
            notices.Change(player, request.Json<OtherPlayer>().UserId, operation);
        });
    };
    router.Post("/api/v1/friends/request", change(&Friendships::Request));
    router.Put("/api/v1/friends/accept", change(&Friendships::Accept));
    router.Put("/api/v1/friends/reject", change(&Friendships::Reject));
    router.Delete("/api/v1/friends/break-up", change(&Friendships::BreakUp));
}

}
