#pragma once

#include "RawJson.h"

namespace BattleEngine {

/// What a player can win or lose in this battle. The battle engine doesn't read it: it only keeps it for the
/// screen that shows the result.
using RewardPrediction = OlvexApp::RawJson;

}
