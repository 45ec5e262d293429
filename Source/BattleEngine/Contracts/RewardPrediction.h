#pragma once

#include "RawJson.h"

namespace BattleEngine {

/// What a player can win or lose in this battle. The battle engine only keeps it. At the end, the server pays
/// by it, and the screen shows it.
using RewardPrediction = OlvexApp::RawJson;

}
