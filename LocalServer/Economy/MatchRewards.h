#pragma once

#include "Battle/MatchRewardDTO.h"
#include "Contracts/ModeratorRequests.h"
#include "Economy/Economies.h"

#include <functional>

/// What matches bring.
namespace LocalServer {

/// What the player's next match will bring, unless they surrender. Only the trophies depend on its result.
OlvexApp::MatchRewardPredictionDTO PredictMatch(const PlayerEconomy& economy);

/// Counts a finished match in the statistics of its players, and pays those who have a prediction. All of it
/// is saved together. The predictions then name the rewardable battles that are really left. `whenPaid` is
/// told each player whom the match has brought a reward, and may add to it.
///
/// Never throws. When nothing could be saved, the predictions are gone: they mustn't promise anything.
void SettleMatch(const Database& database, const Economies& economies,
                 BattleEngine::BattleFinishRequestDto& finish,
                 const std::function<void(int playerId)>& whenPaid = {});

}
