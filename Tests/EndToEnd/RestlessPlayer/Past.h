#pragma once

#include "ServerControl.h"

namespace OlvexApp {

/// The player has won the first match, and a third still have the lesson behind it to learn. Most come back
/// after years: with cards, coins, and scores that open what beginners don't see.
void MakeUpPast(ServerControl& server, quint32 seed);

}
