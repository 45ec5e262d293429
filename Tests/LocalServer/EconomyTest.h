/*
 * Gives tests a complete game in a temporary folder with one signed-in player, and calls the
 * router in the same process. Requests from Send carry the player's token, and the typed helpers
 * convert their JSON. Derived fixtures add further endpoints to the same router and may also work
 * on the stored economies directly.
 */
#pragma once

#include "Economy/EconomyControl.h"
#include "Economy/Gift.h"
#include "Endpoints/Endpoints.h"

#include <QTemporaryDir>

#include <gmock/gmock.h>

namespace LocalServer {

/// A player who calls the economy's endpoints directly, without a network.
class EconomyTest : public testing::Test
{
protected:
    EconomyTest()
    {
        AddCardEndpoints(Paths, Served);
        AddDraftEndpoints(Paths, Served);
        AddEconomyEndpoints(Paths, Served);
        AddEconomyControl(Paths, Served.Economies, AppHub);
    }

    HttpAnswer Send(const QByteArray& method, const QString& path, const QByteArray& body = {}) const
    {
        return Paths.Answer({.Method = method,
                             .Url = "/api/v1/" + path,
                             .Headers = {{"Authorization", "Bearer " + Token}},
                             .Body = body});
    }

    template <class T>
    T Get(const QString& path) const
    {
        return OlvexApp::JsonHelper::DeserializeUTF8<T>(Send("GET", path).Body);
    }

    template <class T>
    T Post(const QString& path, const QByteArray& body) const
    {
        const HttpAnswer answer = Send("POST", path, body);
        EXPECT_EQ(answer.Status, 200) << qPrintable(path) << answer.Body.constData();
        return OlvexApp::JsonHelper::DeserializeUTF8<T>(answer.Body);
    }

    void Give(Gift gift) const
    {
        // The gift always goes to the fixture's player, so callers leave the id out. The control
        // path lies outside /api/v1 and is called without a token.
        gift.UserId = Player.Id;
        const QByteArray body = OlvexApp::JsonHelper::SerializeUTF8(gift);
        EXPECT_EQ(Paths.Answer({.Method = "POST", .Url = QString("/control/economy"), .Body = body}).Status,
                  200);
    }

    // The order of these members matters: the game needs the folder, the router and hub need the
    // game's store, and the token needs the player. Destruction runs backwards, so the folder goes
    // last.
    QTemporaryDir Folder;
    Game Served{Folder.path()};
    Router Paths{Served.Store};
    Hub AppHub{Served.Store};
    Account Player = Served.Players.Create();
    QByteArray Token = Served.Players.NewToken(Player).toUtf8();
};

}
