#pragma once

#include "Accounts/Accounts.h"
#include "Accounts/UnheardAnswers.h"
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
          Unheard(Store),
          Media(dataFolder + "/media")
    {}

    ServerClock Clock;
    Database Store;
    Accounts Players;
    UnheardAnswers Unheard;
    MediaLibrary Media;
    LocalServer::Battles Battles{Clock};
};

}
