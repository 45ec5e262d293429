#pragma once

#include "JsonHelper.h"
#include "Networking/HttpRequest.h"
#include "TestServer.h"
#include "WaitingTest.h"

namespace OlvexApp {

inline const QString AppHub = "/ws";
inline const QString BattleHub = "/battle";

/// A test of the client without screens. It has its own game server.
class ServerTest : public WaitingTest
{
protected:
    ServerTest()
    {
        qputenv("OLVEX_ADDRESSES", JsonHelper::SerializeUTF8(Server.Addresses()));
        HttpRequest::Init();
    }

    TestServer Server;
};

}
