#pragma once

#include "Game.h"
#include "Hubs/HubEntrance.h"

namespace LocalServer {

/// Lets clients keep their values and decks, and warns a player who comes from a second device.
void AddAppMethods(Hub& hub, const Game& game);

}
