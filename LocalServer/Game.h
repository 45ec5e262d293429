#pragma once

#include "Accounts/Accounts.h"
#include "Battle/Battles.h"
#include "Media/MediaLibrary.h"
#include "ServerClock.h"

namespace LocalServer {

/// Everything that the endpoints work with.
struct Game
{
    explicit Game(const QString& dataFolder)
        : Store(dataFolder + "/server.db"),
          Players(Store),
          Media(dataFolder + "/media")
    {}

    ServerClock Clock;
    Database Store;
    Accounts Players;
    MediaLibrary Media;
    LocalServer::Battles Battles{Clock};
};

}
