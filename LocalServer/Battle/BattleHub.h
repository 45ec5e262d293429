#pragma once

#include "Battle/Battles.h"
#include "Http/Router.h"
#include "Hubs/Hub.h"

namespace LocalServer {

/// Lets the players of the battles talk to their moderators. Everybody speaks for themselves, and only where
/// they play.
void AddBattleMethods(Hub& hub, Battles& battles);

/// Lets tests change how the coming battles are played.
void AddBattleControl(Router& router, Battles& battles);

}
