#pragma once

#include "Battle/Battles.h"
#include "Http/Router.h"
#include "Hubs/Hub.h"

namespace LocalServer {

/// Adds the methods by which players send their actions to the moderator of their battle. A call fails if it
/// is for another player, or for a battle in which the caller doesn't play.
void AddBattleMethods(Hub& hub, Battles& battles);

/// Lets tests change how the coming battles are played.
void AddBattleControl(Router& router, Battles& battles);

}
