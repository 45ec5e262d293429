#pragma once

#include "Battle/Contestant.h"
#include "DateTime.h"

/// Simple opponents for players for whom no human opponent was found.
namespace LocalServer {

/// An invented player from the day's cup, with a starter deck and about as many trophies as the player.
Contestant SimpleOpponentFor(const Contestant& player, OlvexApp::DateTime now);

/// Lets a simple opponent play as well as people in this arena, and with cards as good as theirs.
void AdaptToArena(Contestant& opponent, int arena);

}
