#pragma once

#include "RawJson.h"

namespace BattleEngine {

/// What a player is about to win or lose. The rules pass it on unread; the end of the battle shows it.
using RewardPrediction = OlvexApp::RawJson;

}
