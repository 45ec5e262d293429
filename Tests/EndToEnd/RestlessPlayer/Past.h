#pragma once

#include "ServerControl.h"

namespace OlvexApp {

/// Prepares the player's account. The first match of the tutorial is won, and one player out of three still
/// has to learn the lesson after it. Two out of three come back after years: with cards, coins, and scores
/// that unlock what beginners don't see.
void MakeUpPast(ServerControl& server, quint32 seed);

}
