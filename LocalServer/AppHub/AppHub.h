#pragma once

#include "Game.h"
#include "Hubs/HubServer.h"

namespace LocalServer {

/// Lets clients keep their values and decks, and tells a phone that the player has gone on on another.
void AddAppMethods(Hub& hub, const Game& game);

}
