#pragma once

#include "Game.h"
#include "Hubs/HubServer.h"

namespace LocalServer {

/// Adds the methods by which clients save their values and decks. When a player signs in on another phone,
/// the hub notifies the old one.
void AddAppMethods(Hub& hub, const Game& game);

}
