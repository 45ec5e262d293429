#pragma once

#include "Battle/Contestant.h"
#include "DateTime.h"

/// Who plays against somebody for whom no human can be found.
namespace LocalServer {

/// One of those who play the day's cup, with a starter deck. Has about as many trophies as the player.
Contestant SimpleOpponentFor(const Contestant& player, OlvexApp::DateTime now);

/// Lets a simple opponent play as well as people in this arena, and with cards as good as theirs.
void AdaptToArena(Contestant& opponent, int arena);

}
